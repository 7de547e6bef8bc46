/// <summary>
/// Presses "Again" in a hurry for as long as the drawn cards stay open, while the server takes its time. That must end with the tickets:
/// the player has not asked to spend diamonds.
/// </summary>
public sealed class DrawAgainTests(MainSceneGame.DistantVeteran veteran) : WindowTest(veteran.Game), IClassFixture<MainSceneGame.DistantVeteran>
{
    static int Ticket => GConfigData.Instance.DParameter.Data.PubSeniorDrawCard.ID;

    [Fact]
    public void At_the_feast()
    {
        Draw("PageHeroSellRecruit/DrawOne", tickets: 2, left: 0);
        Draw("PageHeroSellRecruit/DrawTen", tickets: 25, left: 5);
    }

    [Fact]
    public void At_the_tavern()
    {
        Draw("Draw/FreeDraw", tickets: 0, left: 0);
        Draw("Draw/DrawOne", tickets: 2, left: 0);
        Draw("Draw/DrawTen", tickets: 25, left: 5);

        // So many draws have brought points for another one.
        int points = Player.Data.PubSeniorDrawData.drawScore;
        Open(UIManager.UIName.Pub);
        Tap("TavernWindow/DrawTab");
        Tap("Draw/Claim");
        Assert.True(Game.Comes(() => Game.Sees("DrawReveal")));
        Assert.Equal(points - GConfigData.Instance.DParameter.Data.PubSeniorScoreDraw, Player.Data.PubSeniorDrawData.drawScore);
        Close();
    }

    void Draw(string button, int tickets, int left)
    {
        Player.DItem.ConsumeItem(Ticket, Owned(Ticket));
        Player.DItem.AddItem(Ticket, tickets, is_max_limit: false, is_event: true, is_tip_get: false, isOwed: true);
        int diamonds = Owned(KnownItem.Diamonds);
        bool isFeast = button.StartsWith("PageHeroSell", StringComparison.Ordinal);
        Open(isFeast ? UIManager.UIName.HeroSell : UIManager.UIName.Pub);
        if (!isFeast) Tap("TavernWindow/DrawTab");

        Game.Line.Delay = (100, 400);
        Game.Driver.Tap(button);
        Assert.True(Game.Comes(() => Game.Sees("DrawReveal")));
        Game.Comes(() =>
        {
            foreach (string next in (string[])["HeroGetWindow/Close", "DrawReveal/Again"])
                if (Game.Driver.IsInReach(next)) Game.Driver.Tap(next);
            return !Game.Sees("DrawReveal") || Owned(KnownItem.Diamonds) < diamonds;
        });
        Game.Line.Delay = default;
        Assert.Equal((left, diamonds), (Owned(Ticket), Owned(KnownItem.Diamonds)));
        Assert.False(Game.Sees("DrawReveal"));
        Close();
    }
}
