using Window = UIManager.UIName;

/// <summary>The server has got new tables while the game was open: one thing that the game does not know takes nothing else with it.</summary>
public sealed class NewerTablesTests() : WindowTest(new(MainSceneGame.Veterans)), IDisposable
{
    static GConfigData Config => GConfigData.Instance;

    public void Dispose() => Game.Dispose();

    [Fact]
    public void A_letter_gives_all_else_that_came_with_it()
    {
        var letter = Player.Data.EmailInfos.Find(static letter => letter.RewardNodes.Count > 1)!;
        var (unknown, known) = (letter.RewardNodes[0], letter.RewardNodes[1]);
        int before = Owned(known.ID);
        Config.DItem.DicData.Remove(unknown.ID);
        Open(Window.Email);
        Tap("MailWindow/Letter/Head");
        Tap("MailWindow/Letter/Claim");
        Assert.Equal((before + known.Value, UserData.EmailType.Received), (Owned(known.ID), letter.Type));
    }

    [Fact]
    public void A_draw_shows_and_brings_all_other_cards()
    {
        int[] heroes = [.. Config.DHero.AllHeros()];
        int[] before = [.. heroes.Select(Player.DHero.HeroFragment)];
        foreach (int hero in heroes.Where(static hero => hero % 2 == 1)) Config.DItem.DicData.Remove(Config.DHero.HeroFragment(hero));
        Open(Window.Pub);
        Tap("Draw/DrawTen");
        Assert.True(Game.Comes(() => Game.Sees("DrawReveal"), 5));
        Assert.NotEqual(before, heroes.Select(Player.DHero.HeroFragment));
        Close();
    }
}
