public sealed class HeroTests : PlayerTest
{
    const int Starter = 6, Archer = 8, Mage = 9;
    const UserData.TeamType World = UserData.TeamType.World;

    GUserDataHero Heroes => Player.DHero;

    public HeroTests()
    {
        Config.DHero.Load(
            Rows("""
                {"ID":6,"Quality":1,"Professions":1,"Atk":10,"Fragments":2},
                {"ID":8,"Quality":4,"Professions":2,"Atk":30,"Fragments":7},
                {"ID":9,"Quality":1,"Professions":3,"Atk":20}
                """),
            Rows("""{"Level":1},{"Level":2,"PlayerLv":2,"Cost":[{"ID":1,"Value":8},{"ID":2,"Value":1}]}"""));
        Config.DHeroStar.Load(Rows("""{"StarLevel":0,"Skill":[0,0],"Additon":"{}"},{"StarLevel":1,"Fragment":5,"Skill":[0,0]}"""));
        Config.DAttribute.Load(Rows("""{"ID":1,"Power":1},{"ID":2,"Power":1}"""));
        Config.DParameter.Data.TeamInit = 2;
        SettingsAssets.Add(new GConfig());
        Heroes.TeamMaxUpdate();
        Player.DPlayer.CalculateLevel();
    }

    static DataAttributeBonus Attack(DataHeroEffectTarget target, int value, bool combat = false) =>
        new() { Attribute = DataAttributeType.Attack, Occupation = target, Value = value, Combat = combat };

    [Fact]
    public void Bonuses_reach_whom_they_are_meant_for()
    {
        Heroes.AddAttributeBonus(Attack(DataHeroEffectTarget.All, 1), false);
        Heroes.AddAttributeBonus(Attack(DataHeroEffectTarget.All, 2), false);
        Heroes.AddAttributeBonus(Attack(DataHeroEffectTarget.Agility, 10, combat: true), false);
        Heroes.AddAttributeBonus(Attack(0, 1000), true);
        Heroes.AddSelfAttributeBonus(Archer, DataAttributeType.Attack, 100, true);
        Assert.Equal(3, Heroes.AttributeBonuss.Count);
        Assert.Equal((3, 3), Bonus(Mage, DHeroProfessions.Intelligence));
        Assert.Equal((103, 113), Bonus(Archer, DHeroProfessions.Agility));
        Player.ClearData();
        Assert.Equal((0, 0), Bonus(Archer, DHeroProfessions.Agility)); // the next player gets none of them

        (int Power, int Fight) Bonus(int hero, DHeroProfessions profession) =>
            (Heroes.AttributeBonusValue(hero, profession, DataAttributeType.Attack, false),
                Heroes.AttributeBonusValue(hero, profession, DataAttributeType.Attack, true));
    }

    [Fact]
    public void Bonuses_of_a_fight_end_by_their_handles()
    {
        int first = Heroes.AddTeamAttributeBonus(Attack(DataHeroEffectTarget.Strength, 1));
        int second = Heroes.AddTeamAttributeBonus(Attack(DataHeroEffectTarget.Strength, 10));
        Heroes.DeleteTeamAttributeBonus(second, is_just_delete: true);
        Assert.Equal(11, Value());
        Heroes.DeleteTeamAttributeBonus(0, is_just_delete: false);
        Assert.Equal(1, Value());
        int third = Heroes.AddTeamAttributeBonus(Attack(DataHeroEffectTarget.Strength, 100));
        Assert.Equal((1, 2, 3, 101), (first, second, third, Value()));

        int Value() => Heroes.AttributeBonusValueTeam(Starter, DHeroProfessions.Strength, DataAttributeType.Attack, true);
    }

    [Fact]
    public void Levels_and_stars_ask_for_their_price()
    {
        Assert.False(Heroes.IsHasHeroCanUp());
        Player.DPlayer.AddExp(100, is_sync: false);
        Player.DItem.SetItemValue(Timber, 1);
        Assert.True(Heroes.IsHeroCanUp(Starter));
        Player.DItem.SetItemValue(Coins, 7);
        Assert.False(Heroes.IsHeroCanUp(Starter));
        Assert.False(Heroes.IsHeroCanUp(Starter, Config.DHero.MaxLevel));
        Assert.False(Heroes.IsHeroCanUp(Archer));

        Player.DItem.SetItemValue(Timber, 4);
        Assert.False(Heroes.IsHasHeroCanUpStar());
        Player.DItem.SetItemValue(Timber, 5);
        Assert.True(Heroes.IsHasHeroCanUpStar());
        Heroes.UserHeroInfo(Starter, out var hero);
        hero!.StarLevel = 1;
        Assert.False(Heroes.IsHasHeroCanUpStar());
    }

    [Fact]
    public void Stronger_heroes_are_missed_in_the_team()
    {
        Heroes.TeamPowerUpdate();
        Assert.Equal((10, false), (Heroes.TeamPower, Heroes.IsCanJoinTeamMoreSuit()));
        Heroes.UnlockHero(Archer);
        Heroes.UnlockHero(Mage);
        Assert.True(Heroes.IsCanJoinTeamMoreSuit());

        var tips = Heard(GEventKey.E_UI_TIP_GET);
        Heroes.TeamInfo(World).Team = [Archer, Mage];
        Heroes.TeamPowerUpdate();
        Heroes.TeamPowerUpdate();
        Assert.Equal([new UITip.GetInfo(DataItemPromptType.PowerUpdate, 10, 50)], tips);
        Assert.False(Heroes.IsCanJoinTeamMoreSuit());
    }

    [Fact]
    public void Full_teams_and_the_last_hero_stay_as_they_are()
    {
        var waiting = Heard(GEventKey.E_NET_WAIT_UI);
        Heroes.LeaveTeam(World, Starter, null);
        Heroes.JoinTeam(World, Starter, null);
        Heroes.JoinTeamTemp(World, Archer, null);
        Heroes.JoinTeamTemp(World, Mage, null);
        Heroes.JoinTeam(World, Mage, null);
        Heroes.LeaveTeam(World, Mage, null);
        Assert.Empty(waiting);
        Assert.Equal([Starter, Archer], Heroes.TeamInfo(World).Team);
    }

    [Fact]
    public void Seats_follow_wishes_and_the_hero_of_the_opening_leaves()
    {
        Config.DGoddessWish.Load(
            Rows("""{"ID":1,"RewardType":7,"Param_2":1},{"ID":2,"RewardType":3,"Param_1":1,"Param_2":50}"""));
        Player.Data.GoddessWish = [new() { ID = 1, Level = 2 }, new() { ID = 2, Level = 3 }];
        Player.Data.Heros = [new() { ID = Archer, Level = 7 }, new() { ID = 401, Level = 60 }];
        Player.Data.TeamDatas = [new() { Type = World, TeamMax = 9, Team = [Archer] }];
        Player.Data.Events = [new() { Type = UserData.EventType.StartLevel, Number = 1 }];
        foreach (var part in Player.UserDatas.Take(5)) part.DataLoad();
        Assert.Equal((4, 0), (Heroes.TeamHeroMax(World), Heroes.TeamHeroMax(UserData.TeamType.Guid)));
        Assert.Equal([Starter, Archer], Heroes.UserHeros());
        Assert.Equal((7, 150), (Heroes.HeroMaxLevel, Player.DGoddessWish.GWAttributeBonusValue(DataAttributeType.Attack)));

        Player.ClearData();
        Assert.Equal((0, 0), (Heroes.HeroMaxLevel, Player.DGoddessWish.GWAttributeBonusValue(DataAttributeType.Attack)));
    }
}
