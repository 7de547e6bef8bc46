using Window = UIManager.UIName;

/// <summary>The server has got new tables while the game was open: one thing that the game does not know takes nothing else with it.</summary>
public sealed class NewerTablesTests() : WindowTest(new(MainSceneGame.Veterans)), IDisposable
{
    static GConfigData Config => GConfigData.Instance;

    public void Dispose() => Game.Dispose();

    [Fact]
    public void Who_logs_in_again_has_all_else_and_the_rest_at_the_next_start()
    {
        int hero = Player.Data.TeamLeader, potion = Config.DPotion.DicData.Keys.First();
        ServerBuff.Instance.UsePotion(potion, static () => { }, null);
        Game.Answered();
        int[] heroes = [.. Player.DHero.UserHeros()], team = [.. Player.DHero.TeamInfo(UserData.TeamType.World).Team];
        var worn = Player.DEquip.EquipInfo(Player.DEquip.EquipEquiped[0]);
        var (place, lastPiece) = (GUserDataEquip.Position(worn), Player.DEquip.EquipInstanceID);
        var (heroRow, gearRow) = (Config.DHero.Info(hero), Config.DEquip.Info(worn.ID));
        Config.DHero.DicData.Remove(hero);
        Config.DItem.DicData.Remove(hero);
        Config.DEquip.DicData.Remove(worn.ID);
        Config.DPotion.DicData.Remove(potion);

        Player.Logout(GUserData.LogoutType.Manual);
        Assert.True(Game.Comes(static () => GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneLogin)));
        Game.Driver.Step(30);
        Assert.True(Game.Comes(() => Game.Driver.IsInReach("Start")));
        Game.Driver.Tap("Start");
        Assert.True(Game.Comes(static () => GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneMain) && !GSceneManager.Instance.IsInLoad));
        Game.Answered();
        Game.PutWindowsAway();
        Assert.Equal(heroes.Where(id => id != hero), Player.DHero.UserHeros());
        Assert.Equal((lastPiece, false), (Player.DEquip.EquipInstanceID, Player.DEquip.PositionEquip(place, out _)));
        foreach (var window in (Window[])[Window.Hero, Window.HeroTeam, Window.Pack, Window.Equip, Window.Setting])
        {
            Open(window);
            Close();
        }
        Player.DEquip.EquipChange(Player.DEquip.EquipForPosition(place)[0]);
        Game.Answered();

        Config.DHero.DicData[hero] = heroRow;
        Config.DEquip.DicData[worn.ID] = gearRow;
        Player.ClearData();
        Player.LoadData();
        Game.Answered();
        Assert.Equal(hero, Player.Data.TeamLeader);
        Assert.Equal(team, Player.DHero.TeamInfo(UserData.TeamType.World).Team);
        Assert.Single(Player.DEquip.EquipEquiped, id => GUserDataEquip.Position(Player.DEquip.EquipInfo(id)) == place);
    }

    [Fact]
    public void A_letter_gives_all_else_that_came_with_it()
    {
        int place = Player.Data.EmailInfos.FindIndex(static letter => letter.RewardNodes.Count > 1);
        var letter = Player.Data.EmailInfos[place];
        var (unknown, known) = (letter.RewardNodes[0], letter.RewardNodes[1]);
        int before = Owned(known.ID);
        Config.DItem.DicData.Remove(unknown.ID);
        Open(Window.Email);
        Tap($"MailWindow/Letter/Head#{place}");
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

    [Fact]
    public void The_tavern_shows_all_other_cards_and_takes_its_price()
    {
        const int token = 2104;
        int left = 0;
        Open(Window.Pub);
        Tap("TavernWindow/BoardTab");
        Assert.True(Game.Comes(() => Game.Driver.IsInReach("TavernWindow/Take"))); // all cards have been dealt
        foreach (var card in Player.Data.Pub.PubCards!.Skip(1)) Config.DHero.DicData.Remove(card.Hero);
        ZREvents.Instance.PostEvent(GEventKey.E_WISH_HEROS); // the board is shown anew
        Game.Answered();
        Assert.True(Game.Sees("BoardCard/Full") && Game.Sees("BoardCard/None"));
        for (int take = 0; take < 2; take++)
        {
            Assert.True(Game.Comes(() => Game.Driver.IsInReach("TavernWindow/Take")));
            Tap("TavernWindow/Take");
        }
        ServerUser.Instance.GetUserData(told => left = told.Items.Find(static item => item.ID == token)!.Value, null);
        Game.Answered();
        Assert.Equal(left, Owned(token));
        Close();
    }

    [Fact]
    public void The_feast_of_a_new_hero_has_all_else()
    {
        int hero = SaleGoods.Hero;
        Config.DHero.DicData.Remove(hero);
        Config.DItem.DicData.Remove(hero);
        Player.DActivity.NewDay();
        Game.Answered();
        Open(Window.HeroSell);
        Assert.True(Game.Sees("PageHeroSellRecruit"));
        Tap("SaleWindow/Tabs/Face#1");
        Assert.True(Game.Sees("PageHeroSellTrial"));
        Close();
    }

    [Fact]
    public void A_chest_can_be_closed_again()
    {
        Config.DItem.DicData.Clear();
        Open(Window.Treasure);
        Game.Driver.Tap("TreasureWindow/Claim");
        Game.Driver.Step(180);
        Assert.Null(UIManager.Instance.CurrentUI());
    }
}
