using System.Numerics;
using Mosslight.Engine;
using Window = UIManager.UIName;

/// <summary>Sends the team of a veteran across the world by its portals.</summary>
public sealed class TravelTests(MainSceneGame.Veteran veteran) : WindowTest(veteran.Game), IClassFixture<MainSceneGame.Veteran>
{
    static IReadOnlyList<BuildingTransmit> Portals => MapNodeForUI.Instance.Transmits;

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void A_press_on_a_portal_of_the_map_takes_the_team_there(int region)
    {
        var portal = Portals.First(portal => portal.IsHas && portal.MapID == region);
        RoleManager.Instance.TransmitHeros(portal.Position - new Vector2(0, 12), null, isHealed: false);
        Assert.True(Game.Driver.Until(() => Game.Sees("NoTouch")) && Game.Driver.Until(() => !Game.Sees("NoTouch")));
        Open(Window.Map);
        string way = $"MapWindow/Portal/Open#{Portals.Where(static portal => portal.IsHas).ToList().IndexOf(portal)}";
        var (mark, plan) = (Game.Driver.Find(way)!.Parent!, Game.Driver.Find("MapWindow/Plan")!.Get<WorldView>()!);
        var shown = plan.Centre + (plan.Object.ToLocal(mark.WorldPosition) - plan.Object.Rect!.Local.Centre) / plan.Zoom;
        Assert.Equal(0, Vector2.Distance(portal.Position, shown), 0.1f); // it stands where the map behind it shows the portal
        Tap(way);
        if (region != 1) Tap("Confirm/Yes");
        Arrive(portal);
    }

    [Fact]
    public void A_portal_leads_to_every_region_that_is_open()
    {
        Open(Window.Transmit, 1);
        Assert.Equal(GConfigData.Instance.DLanguage.GetString(GConfigData.Instance.DMap.Info(3).Name), Game.Read("TravelWindow/Fen/Plate/Name"));
        Tap("TravelWindow/Meadow");
        Tap("TravelWindow/Mountain");
        Assert.Equal([Text("current_region"), Text("map_unlock")], Game.Tips);
        Tap("TravelWindow/Fen");
        Arrive(Portals.First(static portal => portal.MapID == 3)!);

        static string Text(string key) => GConfigData.Instance.DLanguage.GetString(key);
    }

    void Arrive(BuildingTransmit portal)
    {
        Assert.Null(UIManager.Instance.CurrentUI());
        Assert.True(Game.Driver.Until(() => Vector2.Distance(RoleManager.Instance.TeamPosition, portal.Position) < 5));
        Assert.True(Game.Driver.Until(() => !Game.Sees("NoTouch")));
        Assert.Empty(Game.Errors);
    }
}
