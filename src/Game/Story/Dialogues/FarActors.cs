using System.Numerics;
using Mosslight.Engine;

/// <summary>Stops the fights outside the villages while a story is told or the player is shown a place.</summary>
public static class FarActors
{
    /// <summary>Pauses the actors around the team and on the screen, or ends the pause that <paramref name="by"/> has asked for.</summary>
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
