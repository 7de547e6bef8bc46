using System.Numerics;
using Mosslight.Engine;

/// <summary>Outside the villages nobody fights while a story is told or a way is shown.</summary>
public static class FarActors
{
    /// <summary>Stops everybody around the team and where the player looks, or takes back that this one wanted it.</summary>
    public static void Pause(bool isPaused, Component by)
    {
        if (!isPaused) ActorManager.Instance.ResumeActorInFarScreen(by);
        if (!isPaused || !RoleManager.IsInitialized) return;
        Pause(true, RoleManager.Instance.ScreenCenter, by);
        if (RoleManager.Instance.RolesPosition(out var team)) Pause(true, team, by);
    }

    public static void Pause(bool isPaused, Vector2 centre, Component by)
    {
        if (!isPaused) ActorManager.Instance.ResumeActorInFarScreen(by);
        else if (!RoleManager.IsInitialized || !RoleManager.Instance.IsInVillage) ActorManager.Instance.PauseActorInFarScreen(centre, by);
    }
}
