public partial class FeatureUnlock
{
    /// <summary>The feature to announce, and what follows when the player has seen it.</summary>
    public sealed record FeatureUnlockParam(DataUnlockInfoID _unlock_id, System.Action? _action = null);
}
