using System.Numerics;

/// <summary>Outside the villages nobody fights while a story is told or a way is shown.</summary>
public static class FarActors
{
    /// <summary>Stops everybody around the team, or lets them all go on.</summary>
    public static void Pause(bool isPaused)
    {
        if (RoleManager.IsInitialized) Pause(isPaused, RoleManager.Instance.MoveOrigin);
    }

    public static void Pause(bool isPaused, Vector2 centre)
    {
        if (RoleManager.IsInitialized && RoleManager.Instance.IsInVillage) return;
        if (isPaused) ActorManager.Instance.PauseActorInFarScreen(centre);
        else ActorManager.Instance.ResumeActorInFarScreen();
    }
}
