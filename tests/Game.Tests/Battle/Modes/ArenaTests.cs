using System.Globalization;
using Window = UIManager.UIName;

public sealed class ArenaTests : ModeGame
{
    static GUserDataArena Arena => Player.DArena;
    static int Tickets => Player.DItem.ItemValue(Arena.TicketItemId);

    [Fact]
    public void A_fight_costs_one_ticket_and_counts_once_however_it_ends()
    {
        var left = Fight(() =>
        {
            int begun = int.Parse(Game.Read("Time/Seconds"), CultureInfo.InvariantCulture);
            Until(() => int.Parse(Game.Read("Time/Seconds"), CultureInfo.InvariantCulture) < begun, "the time running out", 10);
            Driver.Tap("Pause");
            Driver.Step(Second);
            string seconds = Game.Read("Time/Seconds");
            Driver.Step(3 * Second);
            Assert.Equal(seconds, Game.Read("Time/Seconds"));
            Driver.Tap("PausePanel/Leave");
        });
        Assert.False(left.IsWin);
        Assert.True(left.ArenaScoreDiff <= 0);

        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
        Enter(GSceneManager.SceneMain);
        var fought = Fight(FightFast);
        Assert.Equal(fought.IsWin, fought.ArenaScoreDiff > 0);
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void An_opponents_woodcutter_strengthens_also_those_who_came_before_him()
    {
        const int woodcutter = 4, gem = 4101;
        Arena.ArenaOpponentListGet(false, list => Arena.ArenaChallengeStart(list[0].userID, list[0].isBot, () =>
        {
            var last = Arena.CurrentChallengeData!.heroes[^1];
            (last.ID, last.StarLevel) = (woodcutter, 5);
            Arena.CurrentChallengeData.gems = [new() { gemId = gem }];
            GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneArena);
        }));
        Enter(GSceneManager.SceneArena);
        RoleCon[] Foes() => [.. ActorManager.Instance.ActorInFarScreen(RoleManager.Instance.MoveOrigin).OfType<RoleCon>().Where(hero => hero.RoleAttribute.IsArenaRole)];
        Until(() => Foes().Length == Arena.CurrentChallengeData!.heroes.Count, "the opponent");
        Driver.Step();
        int[] lives = [.. Foes().Select(foe => foe.RoleAttribute.Life)];
        foreach (var foe in Foes()) foe.UpdateAttribute();
        Assert.Equal(Foes().Select(foe => foe.RoleAttribute.Life), lives);

        // Without his company, and then without each kind of thing that the opponent owns, they are weaker.
        var owned = Arena.CurrentChallengeData!;
        int Strength() => Enum.GetValues<DataAttributeType>().Sum(type => Foes().Sum(foe => foe.RoleAttribute.AttributeBonusValue(type)));
        foreach (var lose in (System.Action[])[static () => { }, owned.equips.Clear, owned.goddessBlessList.Clear, owned.gems.Clear])
        {
            int before = Strength();
            lose();
            Arena.InitDataForAttributeBonusValue();
            Assert.True(Strength() < before);
        }
    }

    [Fact]
    public void A_hero_whom_only_newer_tables_know_does_not_keep_the_others_from_the_fight()
    {
        int heroes = 0;
        Arena.ArenaOpponentListGet(false, list => Arena.ArenaChallengeStart(list[0].userID, list[0].isBot, () =>
        {
            var team = Arena.CurrentChallengeData!.heroes;
            heroes = team.Count;
            GConfigData.Instance.DHero.DicData.Remove(team.Find(static hero => !Player.DHero.TeamInfo(UserData.TeamType.Arena).Team.Contains(hero.ID))!.ID);
            Arena.ArenaChallengeStart(list[0].userID, list[0].isBot, static () => GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneArena));
        }));
        Enter(GSceneManager.SceneArena);
        Until(() => ActorManager.Instance.ActorInFarScreen(RoleManager.Instance.MoveOrigin).OfType<RoleCon>()
            .Count(static hero => hero.RoleAttribute.IsArenaRole) == heroes - 1, "the others");
    }

    [Fact]
    public void A_leader_whom_only_newer_tables_know_does_not_end_the_ranking()
    {
        Arena.ArenaEnterDataGet(() =>
        {
            Arena.TopLeader[0] = 999_999;
            Arena.RankDataList[^1].avatar = "999999";
            UIManager.Instance.OpenUI(Window.Arena);
        });
        Until(() => Game.Sees("ArenaWindow"), "the arena");
        Driver.Step(Second);
        Assert.Empty(Game.Errors);
    }

    UIDungeonFinish.FinishInfo Fight(System.Action end)
    {
        int tickets = Tickets;
        Arena.ArenaEnterDataGet(() => UIManager.Instance.OpenUI(Window.Arena));
        Until(() => Game.Sees("ArenaWindow/Challenge"), "the arena");
        Driver.Step(Second);
        Driver.Tap("ArenaWindow/Challenge");
        Until(() => Game.Sees("Opponent/Fight"), "the opponents");
        Driver.Step(Second);
        Driver.Tap("Opponent/Fight");
        Enter(GSceneManager.SceneArena);
        var results = Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH);
        Until(() => Game.Sees("Theirs"), "the opponent");
        Driver.Step(Second);
        Assert.Equal(tickets - 1, Tickets);
        Arena.MyRankData!.score += 100; // the ranking was fetched before somebody else won against the player
        end();
        Until(() => results.Count > 0, "the result", 120);
        Driver.Step(3 * Second);
        Assert.StartsWith($"{Arena.MyRankData.score}<", Game.Read("DungeonFinish/Arena"));
        return Assert.Single(results);
    }
}
