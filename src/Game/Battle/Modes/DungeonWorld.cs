using System.Numerics;
using Mosslight.Engine;

/// <summary>The world map: brings in the team where the player left it, and remembers the place.</summary>
public class DungeonWorld : GameBehaviour
{
    const float DailyItemsAfter = 1, KeepEvery = 1;

    static GUserData Player => GUserData.Instance;

    protected override void Started() => Run(Begin());

    /// <summary>Checks the daily items when the player comes back to the game's window, perhaps on another day.</summary>
    protected override void Step()
    {
        foreach (var e in Runtime.Service<IWindow>().Events)
            if (e.Kind == InputKind.FocusGained && Player.IsLoadData) Player.CheckDailyItem();
    }

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(static () => Player.IsLoadData);
        var team = RoleManager.Instance;
        if (Player.IsHasPlayerPosition) team.InitHeroPosition = new(Player.PlayerPosition.X, Player.PlayerPosition.Y);
        ZRAudio.Instance.PlayBgm(GAudioKey.BGM_CITY);
        yield return Wait.For(Run(NavigationManager.Instance.BuildNavMeshAsync()));
        yield return Wait.For(Run(team.InitHero(Player.CurrentTeamType)));
        yield return Wait.Seconds(DailyItemsAfter);
        Player.CheckDailyItem();
        while (true)
        {
            yield return Wait.Seconds(KeepEvery);
            if (Player.IsLogin) Keep(team.IsInVillage && team.Village is { } village ? village.HeroLogPosition : team.MoveOrigin);
        }
    }

    static void Keep(Vector2 place)
    {
        Player.IsHasPlayerPosition = true;
        Player.PlayerPosition = new(place, 0);
    }
}
