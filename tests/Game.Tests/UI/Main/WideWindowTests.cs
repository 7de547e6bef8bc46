using System.Numerics;
using Mosslight.Engine;

/// <summary>Tests that the interface makes room for the world in a wide window.</summary>
public sealed class WideWindowTests : IClassFixture<MainSceneGame.Veteran>, IDisposable
{
    readonly MainSceneGame game;

    public WideWindowTests(MainSceneGame.Veteran veteran) => game = veteran.Game;

    public void Dispose() => Resize(1080, 1920);

    void Resize(int width, int height)
    {
        ((NoWindow)game.Driver.Runtime.Service<IWindow>()).Size = new(width, height);
        game.Driver.Step(2);
    }

    [Theory]
    [InlineData(1280, 960)]
    [InlineData(1920, 1080)]
    [InlineData(2560, 1080)]
    public void Only_the_row_of_windows_lies_over_the_middle_of_the_world(int width, int height)
    {
        Resize(width, height);
        var view = game.Driver.Runtime.Service<Cameras>().Main!.View;
        var taken = new List<Rect>();
        SignPlacer.Instance.AddTaken(taken, view);
        float side = Canvas.DesignSize.X / Sprite.PixelsPerUnit / 2;
        var inTheWay = Assert.Single(taken, part => part.Min.X < view.Centre.X + side && part.Max.X > view.Centre.X - side);
        Assert.Equal(Place("MainUI/Foot").Height, inTheWay.Height * view.PixelsPerUnit, 0.1f);
    }

    [Theory]
    [InlineData(1080, 1920, UIManager.UIName.Email)]
    [InlineData(1280, 960, UIManager.UIName.Email)]
    [InlineData(2560, 1080, UIManager.UIName.Email)]
    [InlineData(2560, 1080, UIManager.UIName.Map)]
    public void What_the_player_has_stays_in_its_corner_when_a_window_opens(int width, int height, UIManager.UIName window)
    {
        Resize(width, height);
        UIManager.Instance.OpenUI(window);
        game.Driver.Step(60);
        AssertCovered();
        if (width < height) return;
        UIManager.Instance.CloseUI(UIManager.UIName.Email);
        game.Driver.Step(4); // the window has begun to shrink
        AssertCovered();

        void AssertCovered() => Assert.Equal(Place("MainUI/Coins").Centre, Place("Purse/Coins").Centre, (a, b) => Vector2.Distance(a, b) < 0.1f);
    }

    [Theory]
    [InlineData(UIManager.UIName.GiftPackPush, "GiftPushWindow/Row")]
    [InlineData(UIManager.UIName.EasyShop, "EasyShopWindow/Row")]
    public void More_than_a_slim_window_shows_side_by_side_stands_in_the_middle_of_a_wide_one(UIManager.UIName window, string name)
    {
        Resize(2560, 1080);
        UIManager.Instance.OpenUI(window);
        game.Driver.Step(60);
        var row = Place(name);
        Assert.Equal(2560, row.Min.X + row.Max.X, 1f);
        Assert.True(game.Driver.Find(name)!.ChildCount > 3);
    }

    [Theory]
    [InlineData(1280, 800)]
    [InlineData(1920, 1080)]
    [InlineData(2560, 1080)]
    public void Nothing_that_stands_over_the_world_hides_another_part(int width, int height)
    {
        Resize(width, height);
        AssertApart("SF/Player", "SF/TaskMain", "SF/Rest", "Goods/Counters", "Offers/Times", "Goods/Menu", "Side/Pass", "Side/Privilege", "MainUI/Foot", "ChatRoom/Chat", "JoyStick/Base",
            "Lower/ChatTicker", "Lower/Return", "Lower/Archers");
        UIManager.Instance.OpenUI(UIManager.UIName.Email);
        ZREvents.Instance.PostEvent(GEventKey.E_UI_TIP_GET, new UITip.GetInfo(DataItemPromptType.PowerUpdate, 9695, 10070));
        game.Driver.Step(60);
        AssertApart("FoundInFront/Line", "SF/Player", "Purse/Coins");
    }

    void AssertApart(params string[] names)
    {
        for (int i = 0; i < names.Length; i++)
            for (int k = 0; k < i; k++)
            {
                var (one, other) = (Place(names[i]), Place(names[k]));
                bool isApart = one.Max.X <= other.Min.X || other.Max.X <= one.Min.X || one.Max.Y <= other.Min.Y || other.Max.Y <= one.Min.Y;
                Assert.True(isApart, $"{names[i]} lies on {names[k]}");
            }
    }

    [Fact]
    public void The_map_shows_more_land_than_the_game_behind_it()
    {
        Resize(1800, 700);
        UIManager.Instance.OpenUI(UIManager.UIName.Map);
        game.Driver.Step(60);
        var plan = game.Driver.Find("MapWindow/Node/Content/Map/View/Plan")!.Get<WorldView>()!;
        Assert.InRange(plan.Object.Rect!.Width / plan.Zoom, game.Driver.Runtime.Service<Cameras>().Main!.View.Bounds.Width, float.MaxValue);
    }

    /// <summary>Where a part of the interface lies in the window, in pixels.</summary>
    Rect Place(string name)
    {
        var part = game.Driver.Find(name)!;
        return Rect.Between(part.ToWorld(part.Rect!.Local.Min), part.ToWorld(part.Rect.Local.Max));
    }
}
