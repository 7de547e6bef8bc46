using Mosslight.Engine;

/// <summary>
/// Knows whether something needs the player's whole attention: a dialogue, a scene of a story, the fall of a boss or the message of a defeat.
/// Meanwhile the fights around the team are paused, no window opens without being asked for, and messages about gained items wait.
/// </summary>
public sealed class Speech : ZRSingleton<Speech>
{
    readonly List<Component> voices = [];

    /// <summary>Whether something needs the player's whole attention now, such as a dialogue or the message of a defeat.</summary>
    public static bool IsHeard => Instance.voices.Exists(static voice => voice.Alive());

    /// <summary>Whether nobody speaks, no window or menu is open or about to open, and the team is not being taken to another place.</summary>
    public static bool IsScreenFree => !IsHeard && !GUserData.Instance.DPop.IsNeedPop && !GUserData.Instance.DPop.IsBlockPop
        && UIManager.IsInitialized && UIManager.Instance.CurrentUI() == null && !UIMainSidebar.IsOpen && !RoleManager.Instance.IsTravelling;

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
