using System.Globalization;
using Mosslight.Engine;

/// <summary>Tests fishing, from the jetty to the pond, with the real map and server.</summary>
public sealed class FishingPlayTests() : WindowTest(new(MainSceneGame.Veterans, luck: new(7))), IDisposable
{
    const int Fly = 2122, Shrimp = 2123, ShrimpBait = 3, Energy = 5;

    public void Dispose() => Game.Dispose();

    static Response.FishingSettlementDataGet Outing => Player.Data.CloseFishDatas;

    [Fact]
    public void Casts_follow_each_other_until_the_angler_stops_and_everything_paid_is_accounted_for()
    {
        var jetty = GoFishing();
        Assert.False(Game.Sees("Building_11001/House/Rod")); // the angler has it

        Tap("Ready/Cast");
        Assert.Equal(GConfigData.Instance.DLanguage.GetString("fish_now_have_no_bait"), Game.Tips[^1]);
        Tap("Ready/Bait");
        Tap("BaitRow/Use#2");
        Tap("FishBaitWindow/CloseButton");
        Assert.Equal(ShrimpBait, Player.DFish.CurrentFishBait);

        int bait = Player.DItem.ItemValue(Shrimp), energy = Player.DEnergy.CurrentEnergy, casts = 0;
        Tap("Ready/Cast");
        while (casts < 4) // with this luck two fish bite and two do not, each time one of them while he looks elsewhere
        {
            int before = Player.DItem.ItemValue(Shrimp);
            if (casts % 2 == 0) Open(UIManager.UIName.FishTitle); // the line stays out meanwhile, and what bites is shown afterwards
            Assert.True(Game.Driver.Until(() => Player.DItem.ItemValue(Shrimp) < before, 60));
            casts++;
            Game.Answered();
            UIManager.Instance.CloseUI(UIManager.UIName.FishTitle);
            Game.Answered();
            bool isCaught = Player.Data.FishingRewardData.isFishing;
            Assert.Equal(isCaught, Game.Sees("FishCatchWindow/Node") || Game.Sees("FishReplaceWindow/Node"));
            Assert.Equal(isCaught, Game.Heard.Remove(GAudioKey.E_FISH_BITE));
            LookAtCatch();
        }
        Game.Driver.Key(Key.Escape); // stops
        Game.Driver.Step(600);
        Assert.Equal(bait - casts, Player.DItem.ItemValue(Shrimp));
        Assert.Equal(energy - casts * Energy, Player.DEnergy.CurrentEnergy);

        // The next cast may follow at once: what the last one has cost must be known by then.
        int left = 0;
        Player.DFish.ServerBeginFishing(1, ShrimpBait, _ => left = Player.DEnergy.CurrentEnergy);
        Game.Answered();
        casts++;
        Assert.Equal((energy - casts * Energy, left), (left, Player.DEnergy.CurrentEnergy));

        Game.Driver.Key(Key.Escape); // leaves
        Game.Answered();
        Assert.Equal(casts, Outing.totalFish + Outing.emptyHook);
        if (Outing.totalFish > 0)
        {
            var used = new List<UIRewardItem>();
            Game.Driver.Find("FishSummaryWindow/Used")!.GetAll(used);
            Assert.Contains((Shrimp, casts), used.Select(static cell => (cell.ID, cell.Number)));
            var kinds = Enumerable.Range(0, 4).Select(i => Game.Read($"FishSummaryWindow/FishKind/Words#{i}").Split(' ')[^1]);
            Assert.Equal(Outing.totalFish, kinds.Sum(static number => int.Parse(number, CultureInfo.InvariantCulture)));
            Tap("FishSummaryWindow/CloseButton");
        }
        AssertIsBack();

        // A defeat or a guide takes the player away without closing the window.
        jetty.ClickButton();
        Assert.True(Game.Driver.Until(static () => UIManager.Instance.CurrentUI() != null, 30)); // the last fish may still wait for a decision
        UIManager.Instance.BackMain();
        AssertIsBack();
    }

    [Theory]
    [InlineData(0)] // while the angler is still throwing the line
    [InlineData(120)]
    public void A_cast_goes_on_while_the_player_chooses_another_bait(int after)
    {
        Player.DFish.CurrentFishBait = ShrimpBait;
        GoFishing();
        int fly = Player.DItem.ItemValue(Fly), shrimp = Player.DItem.ItemValue(Shrimp);
        Tap("Ready/Cast");
        Game.Driver.Step(after);
        Tap("FishingWindow/Baits");
        Tap("BaitRow/Use#1");
        Tap("FishBaitWindow/CloseButton");
        Assert.False(Game.Sees("Ready/Cast"));
        Assert.True(Game.Driver.Until(() => Player.DItem.ItemValue(Fly) < fly, 20));
        Assert.Equal(shrimp, Player.DItem.ItemValue(Shrimp));
    }

    [Fact]
    public void A_catch_fulfils_orders_fills_the_pond_and_earns_a_title()
    {
        const int pearls = 2003;
        var fish = Player.DFish;
        var decided = new HashSet<bool>();
        Open(UIManager.UIName.FishTitle);
        for (int cast = 0; cast < 300 && !Player.Data.TitleDatas.canUpgrade; cast++)
        {
            Do(done => fish.ServerBeginFishing(5, ShrimpBait, _ => done()));
            if (Player.Data.FishingRewardData is { isFishing: true, fishData: { hasFeedFish: true } caught })
            {
                if (decided.Add(IsFiner(caught.newFish, caught.FeedFish))) Decide(caught.FeedFish, caught.newFish);
                else Do(done => fish.ServerRecycleFish(paid => { Player.DoReward(paid); done(); }));
            }
            if (cast % 10 == 9) Do(fish.ServerTitle);
        }
        Close();
        AssertDots(areOn: true);
        Open(UIManager.UIName.FishTitle);
        int owned = Owned(pearls);
        Tap("FishTitlesWindow/Rise");
        Assert.True(Game.Comes(() => Game.Sees("NewTitle")));
        Assert.True(Owned(pearls) < owned);
        Close();

        Open(UIManager.UIName.FishGoods);
        var done = Player.Data.EnterOrderDatas.orderData!.FindAll(static order => order.canReceive);
        Assert.NotEmpty(done);
        var gifts = done.SelectMany(static order => GConfigData.Instance.DFishOrder.Info(order.taskId).Reward).Where(static gift => gift.ID == pearls);
        owned = Owned(pearls);
        Tap("FishOrdersWindow/Claim");
        Assert.True(Game.Comes(static () => !Player.Data.EnterOrderDatas.orderData!.Exists(static order => order.canReceive)));
        Assert.Equal(owned + gifts.Sum(static gift => gift.Value), Owned(pearls));
        owned = Owned(pearls);
        Tap("FishOrdersWindow/Refresh");
        Tap("Confirm/Yes");
        Assert.True(Game.Comes(static () => !Player.Data.EnterOrderDatas.orderData!.Exists(static order => order.finish)));
        Assert.Equal(owned - 10, Owned(pearls));
        Close();
        AssertDots(areOn: false);

        Open(UIManager.UIName.FishPond);
        owned = Owned(pearls);
        Tap("FishPondWindow/Values/Upgrade");
        Tap("PondUpgrade/Upgrade");
        Assert.True(Game.Comes(() => Game.Sees("PondRaised")));
        Assert.Equal((2, owned - 20), (Player.Data.FishPondDatas.pondLv, Owned(pearls)));
        Game.Driver.Key(Key.Escape);
        Close();

        int now = 0;
        Do(done => ServerCheat.Instance.TestTimeCheatGet(reply => { now = reply.timestamp; done(); }, null));
        ServerCheat.Instance.TestTimeCheat(now + 7200, false, null, null);
        Game.Answered();
        Open(UIManager.UIName.FishPond);
        var pond = new List<UIFishMove>();
        Game.Driver.Find("FishPondWindow")!.GetAll(pond);
        float[] places = [.. pond.Select(static fish => fish.Object.Position.X)];
        Game.Driver.Step(180); // longer than a fish rests
        Assert.NotEmpty(pond);
        Assert.DoesNotContain(pond.Zip(places), static fish => fish.First.Object.Position.X == fish.Second);
        owned = Owned(pearls);
        int waiting = int.Parse(Game.Read("FishPondWindow/Waiting/Amount"));
        Assert.InRange(waiting, 2 * fish.PearlsAnHour(4), 2 * fish.PearlsAnHour(4) + 1);
        Tap("FishPondWindow/Collect");
        Assert.True(Game.Comes(static () => UIManager.Instance.IsUIOnShowing(UIManager.UIName.RankRewardGet)));
        Assert.Equal(owned + waiting, Owned(pearls));
        Close();

        Open(UIManager.UIName.FishEnchiridion);
        Assert.Equal("1/6", Game.Read("FishBookWindow/Page"));
        string first = Game.Read("FishBookWindow/FishPage/Name");
        Tap("FishBookWindow/Right");
        Assert.Equal("2/6", Game.Read("FishBookWindow/Page"));
        Assert.NotEqual(first, Game.Read("FishBookWindow/FishPage/Name"));
        Close();

        static bool IsFiner(int one, int other) => GConfigData.Instance.DFish.Info(one).Comfort > GConfigData.Instance.DFish.Info(other).Comfort;

        void AssertDots(bool areOn)
        {
            Open(UIManager.UIName.Fishing);
            foreach (string button in new[] { "Titles", "Orders" })
                Assert.True(Game.Comes(() => Game.Sees($"FishingWindow/{button}/RedDot") == areOn), button);
            LeaveJetty();
        }

        void Decide(int old, int caught)
        {
            int before = Owned(pearls);
            Open(UIManager.UIName.Fishing); // asks what he left undecided
            var quality = GConfigData.Instance.DFish.Info(caught).Quality;
            Assert.Equal(GConfigData.Instance.FishQualityIcon(quality).Color, Game.Driver.Find("FishReplaceWindow/New/Name")!.Get<Text>()!.Colour);
            Assert.True(Game.Sees(IsFiner(caught, old) ? "FishReplaceWindow/Swap/Button" : "FishReplaceWindow/Sell/Button"));
            Game.Driver.Key(Key.Escape);
            Game.Answered();
            Assert.True(Owned(pearls) > before);
            LeaveJetty();
        }

        void LeaveJetty()
        {
            Close();
            Game.Answered();
            Close(); // the account of what he has caught
        }

        void Do(Action<System.Action> request)
        {
            bool isDone = false;
            request(() => isDone = true);
            Assert.True(Game.Comes(() => isDone));
        }
    }

    BuildingFishPoint GoFishing()
    {
        var jetty = Game.Driver.Find("Building_11001")!.Get<BuildingFishPoint>()!;
        RoleManager.Instance.TransmitHeros(jetty.RoleMovePosition, null, isHealed: false);
        Assert.True(Game.Driver.Until(() => !Game.Sees("NoTouch"), 20));
        jetty.ClickButton();
        Assert.True(Game.Driver.Until(() => Game.Sees("FishingWindow/Node"), 30));
        Game.Answered();
        return jetty;
    }

    void AssertIsBack()
    {
        Assert.True(Game.Driver.Until(() => RoleManager.Instance.Roles.TrueForAll(role => role.Object.ActiveInTree)));
        Assert.False(Game.Sees("Angler"));
        Assert.True(Game.Sees("MainUI/Menu"));
        Assert.True(Game.Sees("Building_11001/House/Rod"));
        Assert.Empty(Game.Errors);
    }

    void LookAtCatch()
    {
        if (Game.Sees("FishCatchWindow/FishTank"))
        {
            Assert.True(Game.Comes(() => Game.Driver.Find("FishCatchWindow/FishTank/Place")!.ChildCount > 0));
            Game.Driver.Tap("FishCatchWindow/CloseButton");
            Assert.True(Game.Driver.Until(() => Game.Sees("FishingWindow/Banner")));
            Game.Answered();
        }
        foreach (string button in new[] { "FishCatchWindow/CloseButton", "FishReplaceWindow/Swap/Button", "FishReplaceWindow/Sell/Button" })
            if (Game.Sees(button)) Tap(button);
    }
}
