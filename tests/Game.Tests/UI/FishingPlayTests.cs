using Mosslight.Engine;

/// <summary>From the jetty to the pond, with the real map and server.</summary>
public sealed class FishingPlayTests : IDisposable
{
    const int Pearls = 2003, Shrimp = 2123, ShrimpBait = 3, Energy = 5;

    readonly MainSceneGame game = new(MainSceneGame.Veterans);

    public void Dispose() => game.Dispose();

    static GUserData Player => GUserData.Instance;
    static Response.FishingSettlementDataGet Outing => Player.Data.CloseFishDatas;

    [Fact]
    public void Casts_follow_each_other_until_the_angler_stops_and_everything_paid_is_accounted_for()
    {
        var jetty = game.Driver.Find("Building_11001")!.Get<BuildingFishPoint>()!;
        RoleManager.Instance.TransmitHeros(jetty.RoleMovePosition, null, isHealed: false);
        Assert.True(game.Driver.Until(() => !game.Sees("NoTouch"), 20));
        jetty.ClickButton();
        Assert.True(game.Driver.Until(() => game.Sees("FishingWindow/Node"), 30));
        game.Answered();
        Assert.False(game.Sees("Building_11001/House/Rod"));    // the angler has it

        Tap("Ready/Cast");
        Assert.Equal(GConfigData.Instance.DLanguage.GetString("fish_now_have_no_bait"), game.Tips[^1]);
        Tap("Ready/Bait");
        Tap("BaitRow/Use#2");
        Tap("FishBaitWindow/CloseButton");
        Assert.Equal(ShrimpBait, Player.DFish.CurrentFishBait);

        int bait = Player.DItem.ItemValue(Shrimp), energy = Player.DEnergy.CurrentEnergy, casts = 0;
        Tap("Ready/Cast");
        while (casts < 4)
        {
            int before = Player.DItem.ItemValue(Shrimp);
            Assert.True(game.Driver.Until(() => Player.DItem.ItemValue(Shrimp) < before, 60));
            casts++;
            game.Answered();
            LookAtCatch();
        }
        Tap("Casting/Stop");
        game.Driver.Step(600);
        Assert.Equal(bait - casts, Player.DItem.ItemValue(Shrimp));
        Assert.Equal(energy - casts * Energy, Player.DEnergy.CurrentEnergy);

        Tap("Ready/Leave");
        game.Answered();
        Assert.Equal(casts, Outing.totalFish + Outing.emptyHook);
        if (Outing.totalFish > 0) Tap("FishSummaryWindow/CloseButton");
        Assert.True(game.Driver.Until(() => RoleManager.Instance.Roles.TrueForAll(role => role.Object.ActiveInTree)));
        Assert.False(game.Sees("Angler"));
        Assert.True(game.Sees("Building_11001/House/Rod"));
        Assert.Empty(game.Errors);
    }

    void LookAtCatch()
    {
        foreach (string button in new[] { "FishCatchWindow/CloseButton", "FishReplaceWindow/Swap/Button", "FishReplaceWindow/Sell/Button" })
            if (game.Sees(button)) Tap(button);
    }

    void Tap(string name)
    {
        game.Driver.Tap(name);
        game.Answered();
    }
}
