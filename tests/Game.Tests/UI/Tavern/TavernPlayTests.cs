using Mosslight.Engine;
using Window = UIManager.UIName;

/// <summary>A veteran at the tavern's board and with its diviner, with the real server behind them.</summary>
public sealed class TavernPlayTests(MainSceneGame.Veteran veteran) : WindowTest(veteran.Game), IClassFixture<MainSceneGame.Veteran>
{
    const int Diamonds = 2000, Bell = 2006, Ticket = 2007, DrawTicket = 2008;

    static Response.PubData Board => Player.Data.Pub;

    [Fact]
    public void The_diviner_finds_relics_for_tickets_and_sells_more_of_them()
    {
        Open(Window.Pub);
        Tap("TavernWindow/DivineTab");
        Tap("Divine/Skip/Switch");
        int tickets = Owned(Ticket), relics = Relics();
        Tap("DivineTen");
        Assert.True(Game.Sees("DrawReveal"));
        Assert.Equal((tickets - 10, relics + 10), (Owned(Ticket), Relics()));
        Game.Driver.Step(120); // until all cards have turned
        Assert.False(Game.Sees("DrawnCard/New"));
        Tap("DrawReveal/Close");

        foreach (int relic in GConfigData.Instance.DHallows.Data.Keys) Player.DItem.UserItems.Remove(relic);
        GConfigData.Instance.DHallows.DataGetHallows.Clear();
        Tap("DivineOne");
        Assert.True(Game.Driver.Until(() => Game.Sees("DrawnCard/New"), 5));
        Tap("DrawReveal/Close");

        tickets = Owned(Ticket);
        int diamonds = Owned(Diamonds), price = GConfigData.Instance.DShop.Info(1802).ConsumeParse.Need;
        Tap("Divine/BuyTickets");
        foreach (string button in new[] { "More10", "More", "Less", "Less" }) Tap("TicketShop/" + button);
        Assert.Equal("10", Game.Read("TicketShop/Number"));
        Tap("TicketShop/Buy");
        Assert.Equal((tickets + 10, diamonds - 10 * price), (Owned(Ticket), Owned(Diamonds)));
        Close();

        static int Relics() => GConfigData.Instance.DHallows.Data.Keys.Sum(Owned);
    }

    [Fact]
    public void Drawn_cards_say_who_is_new_and_who_came_in_pieces()
    {
        const int hero = 301, pieces = 3301;
        Open(Window.Pub);
        Tap("TavernWindow/DrawTab");
        var drawn = new DrawCardReward
        {
            _pubSDCList =
            [
                new() { _item = new() { ID = pieces, Value = GConfigData.Instance.DParameter.FragmentsForHero }, _isFragments = true },
                new() { _item = new() { ID = pieces, Value = 2 }, _isFragments = true },
                new() { _item = new() { ID = hero, Value = 1 }, _isNew = true },
            ],
        };
        ZREvents.Instance.PostEvent(GEventKey.E_PUB_DRAW_CARD_REWARD, drawn);
        Assert.True(Game.Comes(() => Game.Sees("HeroGetWindow/Close")));
        Tap("HeroGetWindow/Close");
        Assert.True(Game.Comes(() => Game.Driver.IsInReach("DrawReveal/Close")));
        var cards = new List<DrawCardItem>();
        Game.Driver.Find("DrawReveal")!.GetAll(cards);
        Assert.Equal(["Owned Tag", "Tag", "New"], cards.Select(static card => string.Join(' ', ((string[])["Owned", "New", "Tag"]).Where(mark => card.Object.Find("Front/" + mark)!.Active))));
        string name = GConfigData.Instance.DHero.Info(hero).Name, inPieces = GConfigData.Instance.DItem.Info(pieces).Name;
        Assert.Equal(((string[])[name, inPieces, name]).Select(static key => GConfigData.Instance.DLanguage.GetString(key)),
            cards.Select(static card => card.Object.Find("Front/Plate/Name")!.Get<Text>()!.Content));
        Tap("DrawReveal/Close");
        Close();
    }

    [Fact]
    public void New_cards_cost_a_bell_or_diamonds()
    {
        Open(Window.Pub);
        Tap("TavernWindow/BoardTab");
        int bells = Owned(Bell), diamonds = Owned(Diamonds);
        Refresh();
        Assert.Equal((bells - 1, diamonds), (Owned(Bell), Owned(Diamonds)));
        Player.DItem.SetItemValue(Bell, 0);
        Refresh();
        Assert.Equal(diamonds - GConfigData.Instance.DParameter.Data.PubUpdateDiamondNumber, Owned(Diamonds));

        // While another payment is under way, the old cards come back.
        Assert.True(Player.Spending.TryBegin(isStep: true));
        Tap("TavernWindow/Refresh/Button");
        Tap("BoardRefresh/Deal");
        Assert.True(Game.Comes(() => Game.Tips.Contains(GConfigData.Instance.DLanguage.GetString("ui_one_moment"))));
        Player.Spending.End();
        Assert.True(Game.Comes(() => Game.Driver.IsInReach("TavernWindow/Take")));
        Close();

        void Refresh()
        {
            Assert.True(Game.Comes(() => Game.Driver.IsInReach("TavernWindow/Refresh/Button")));
            var cards = Board.PubCards;
            Tap("TavernWindow/Refresh/Button");
            Tap("BoardRefresh/Deal");
            Assert.True(Game.Comes(() => Game.Driver.IsInReach("TavernWindow/Take")));
            Assert.NotSame(cards, Board.PubCards);
            string time = Game.Read("Board/Controls/Time");
            Assert.True(Game.Driver.Until(() => Game.Read("Board/Controls/Time") != time, 2)); // until the next ones come by themselves
        }
    }

    [Fact]
    public void A_multiplier_that_was_only_looked_at_is_forgotten_until_the_next_visit()
    {
        for (int visit = 0; visit < 2; visit++)
        {
            Open(Window.Pub);
            Tap("TavernWindow/BoardTab");
            Assert.True(Game.Comes(() => Game.Driver.IsInReach("TavernWindow/Times5")));
            Assert.False(Game.Driver.Find($"TavernWindow/Times{Board.GetMul}")!.Get<Button>()!.Usable);
            Tap("TavernWindow/Times5");
            Close();
        }
    }

    [Fact]
    public void Without_tickets_each_draw_is_paid_with_diamonds()
    {
        int tickets = Owned(DrawTicket);
        Player.DItem.SetItemValue(DrawTicket, 0);
        Open(Window.Pub);
        var price = GConfigData.Instance.DParameter.Data.PubSeniorDrawCardStandby;
        var button = Game.Driver.Find("TavernWindow/Draw/DrawTen")!.Get<DrawCard_item_Btn>()!;
        Assert.Equal((price.ID, 10 * price.Value), (button.Item, button.Price));
        Close();
        Player.DItem.SetItemValue(DrawTicket, tickets);
    }

    [Fact]
    public void The_lucky_hero_is_the_one_who_was_chosen()
    {
        Open(Window.Pub);
        Tap("TavernWindow/BoardTab");
        Assert.True(Game.Comes(() => Game.Driver.IsInReach("TavernWindow/Lucky/Choose")));
        foreach (int choice in new[] { 1, 2 })
        {
            Tap("TavernWindow/Lucky/Choose");
            int hero = Game.Driver.Find($"WishItem#{choice}")!.Get<UIWishItem>()!.HeroId;
            Tap($"WishItem#{choice}");
            Tap("LuckyHeroWindow/Confirm");
            Assert.Equal((hero, Window.Pub), (Board.LuckyHero, UIManager.Instance.CurrentUI()?.Name));
        }
        Close();
    }
}
