/// <summary>Tests the way into the arena, and how strong the opponents are for a player near the end of the game.</summary>
public sealed class ArenaPlayTests(MainSceneGame.Veteran veteran) : WindowTest(veteran.Game), IClassFixture<MainSceneGame.Veteran>
{
    [Fact]
    public void Who_has_no_team_for_the_arena_yet_chooses_one_and_fights()
    {
        Deploy([Player.DHero.TeamInfo(UserData.TeamType.World).Team[0]]);
        Player.DHero.TeamInfo(UserData.TeamType.Arena).Team.Clear();
        Open(UIManager.UIName.Arena);
        Tap("ArenaWindow/Challenge");
        Tap("Opponent/Fight");
        Assert.Equal([GConfigData.Instance.DLanguage.GetString("hero_team_empty_tips")], Game.Tips);
        Tap("HeroTeamWindow/Best");
        Tap("HeroTeamWindow/Fight");
        Assert.True(Game.Comes(static () => GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneArena)));
        var opponent = Player.DArena.RankDataList.Find(entry => entry.userID == Player.DArena.CurrentOpponent!.userID)!;
        Assert.Equal(opponent.teamPower.Grouped(), Game.Read("Theirs/Power")); // grown with the new team
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
        Assert.True(Game.Comes(static () => !GSceneManager.Instance.IsInLoad));
        Assert.Empty(Game.Errors);
    }

    [Theory]
    [InlineData(6)]
    [InlineData(1)]
    public void Opponents_are_as_strong_as_their_power_says(int heroes)
    {
        var team = Player.DHero.TeamInfo(UserData.TeamType.World).Team.Take(heroes).ToList();
        Deploy(team);
        var arena = Player.DArena;
        arena.ArenaEnterDataGet(null);
        Game.Answered();
        Assert.Equal(team.Sum(GConfigData.Instance.DHero.HeroPower), arena.MyRankData!.teamPower);
        double own = Strength(team.ConvertAll(hero => (hero, Player.DHero.UserHeroInfo(hero, out var info) ? info.Level : 1)),
            (hero, profession, type) => Player.DHero.AttributeBonusValue(hero, profession, type, true) + Player.DEquip.EquipAttributeBonusValue(type)
                + Player.DGoddessWish.GWAttributeBonusValue(type) + Player.DGem.GemAttributeBonusValue(type));
        foreach (var rival in arena.RankDataList.Where(entry => entry.isBot).Where((_, place) => place % 5 == 0).Take(5))
        {
            arena.ArenaChallengeStart(rival.userID, true, null);
            Game.Answered();
            arena.InitDataForAttributeBonusValue();
            double strength = Strength(arena.CurrentChallengeData!.heroes.ConvertAll(hero => (hero.ID, hero.Level)),
                (hero, profession, type) => arena.HeroAttributeBonusValue(hero, profession, type, true) + arena.EquipAttributeBonusValue(type)
                    + arena.GoddessWishAttributeBonusValue(type) + arena.GemAttributeBonusValue(type));
            double shown = (double)rival.teamPower / arena.MyRankData.teamPower;
            Assert.InRange(strength / own, shown * 0.8, shown * 1.2);
        }
    }

    void Deploy(List<int> team)
    {
        Player.DHero.OneClickDeployment(new() { memberList = team, leaderId = team[0], teamType = (int)UserData.TeamType.Arena });
        Game.Answered();
        Player.DHero.TeamPowerCalculate();
        Game.Answered();
    }

    static double Strength(List<(int Hero, int Level)> team, Func<int, DHeroProfessions, DataAttributeType, int> bonus)
    {
        var heroes = GConfigData.Instance.DHero;
        return team.Sum(entry =>
        {
            double Grown(int value, DataAttributeType flat, DataAttributeType share) =>
                (value + Of(flat)) * (1 + Of(share) / (double)GConfigData.Instance.DParameter.Data.Percentage);
            int Of(DataAttributeType type) => bonus(entry.Hero, heroes.HeroProfessions(entry.Hero), type);
            return 10 * Grown(heroes.HeroLevelAttack(entry.Hero, entry.Level), DataAttributeType.Attack, DataAttributeType.AttackPecent)
                + Grown(heroes.HeroLevelLife(entry.Hero, entry.Level), DataAttributeType.Life, DataAttributeType.LifePecent);
        });
    }
}
