using System.Numerics;
using Mosslight.Engine;

/// <summary>A new player's way through Lantern Meadow, with the real map and server.</summary>
public sealed class MeadowTests : IDisposable
{
    const int Second = 60, Timber = 2102, WellCircle = 1001;
    const string Build = "Building_1001/Label/Board/Panel/Open/Build";

    readonly MainSceneGame game = new(gameServer: 1);

    public void Dispose() => game.Dispose();

    static GUserData Player => GUserData.Instance;

    T Find<T>(string name) where T : Component => game.Driver.Find(name)!.Get<T>()!;

    void Go(Vector2 place)
    {
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_MOVE_TARGET, place);
        game.Driver.Step(6 * Second);
    }

    static void BeAtTask(int id)
    {
        Player.Data.TaskMain.ID = id;
        ZREvents.Instance.PostEvent(GEventKey.E_TASK_MAIN_UPDATE);
    }

    [Fact]
    public void A_circle_paid_with_timber_lifts_the_fog()
    {
        var circle = Find<BuildingMagicCircle>("Building_1001");
        var portal = Find<BuildingTransmit>("Building_3011");
        bool IsWayOpen() => Runtime.Current.Navigation.TryPathLength(circle.RoleMovePosition, portal.RoleMovePosition, out _);
        game.Driver.Find("Monsters_101")!.Active = false;
        Go(circle.RoleMovePosition);
        Assert.True(game.Sees("TaskLock"));
        Assert.False(portal.IsAreaUnlock || IsWayOpen());

        BeAtTask(104);
        Player.DItem.SetItemValue(Timber, 15);
        game.Driver.Tap(Build);
        game.Driver.Step(8 * Second);
        Assert.Equal((5, 0), (circle.UI.ConsumeItems[0].Number, Player.DItem.ItemValue(Timber)));
        Assert.Equal(5, Player.DBuilding.GetUnlockConsumes(WellCircle)!.Consumes[0].Value);
        Assert.False(circle.IsHas);

        Player.DItem.SetItemValue(Timber, 30);
        game.Driver.Tap(Build);
        Assert.True(game.Driver.Until(() => circle.IsHas));
        Assert.Equal(25, Player.DItem.ItemValue(Timber));
        Assert.True(game.Driver.Until(IsWayOpen, 20));
        Assert.True(portal.IsAreaUnlock);
        game.Driver.Step(2 * Second);
        Assert.False(circle.Object.Active);
        Assert.Empty(game.Errors);
    }
}
