using Mosslight.Engine;

/// <summary>
/// Who is speaking to the player, or has to be dealt with first, as a defeat. Meanwhile nobody around the team fights, no window opens by
/// itself, and what was found is told afterwards.
/// </summary>
public sealed class Speech : ZRSingleton<Speech>
{
    readonly List<Component> voices = [];

    /// <summary>Somebody is speaking.</summary>
    public static bool IsHeard => Instance.voices.Exists(static voice => voice.Alive());

    /// <summary>Nobody speaks, no window is open or about to open, and the team is not on a journey.</summary>
    public static bool IsStageFree => !IsHeard && !GUserData.Instance.DPop.IsNeedPop && !GUserData.Instance.DPop.IsBlockPop
        && UIManager.IsInitialized && UIManager.Instance.CurrentUI() == null && !RoleManager.Instance.IsTravelling;

    public static void Begin(Component voice)
    {
        if (!Instance.voices.Contains(voice)) Instance.voices.Add(voice);
        FarActors.Pause(true, voice);
    }

    public static void End(Component voice)
    {
        FarActors.Pause(false, voice);
        if (!Instance.voices.Remove(voice) || IsHeard) return;
        if (UIManager.IsInitialized) UIManager.Instance.PopUI();
    }
}
