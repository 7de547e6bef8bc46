using System.Numerics;
using static MonsterPlaces;

/// <summary>How monsters and trees live at their places on the map, far from the player's heroes.</summary>
public sealed class MonsterTests(MainSceneGame.Newcomer newcomer) : IClassFixture<MainSceneGame.Newcomer>, IDisposable
{
    const int Second = 60;

    readonly MainSceneGame game = newcomer.Game;
    readonly Func<DateTime> usualTime = newcomer.Game.Driver.Runtime.Clock.LocalNow;

    /// <summary>Puts the clock right again, which some tests move.</summary>
    public void Dispose() => game.Driver.Runtime.Clock.LocalNow = usualTime;

    MonsterCreator Place(int kind = 102) => Make(game, kind);

    [Fact]
    public void The_fallen_are_back_at_their_second_also_if_the_player_was_away()
    {
        var clock = game.Driver.Runtime.Clock;
        var now = new DateTime(2030, 1, 1, 12, 0, 0);
        clock.LocalNow = () => now;
        var place = Place();
        Kill(place.Monsters[2]);
        Assert.Equal((true, true), (place.Monsters[2].IsDie, place.IsMonsterLive));
        place.Object.DestroyNow();

        place = Place();
        Assert.Equal([false, true, false, false], place.Monsters.Values.Select(m => m.IsDie));
        now = now.AddSeconds(19);
        game.Driver.Step(Second);
        Assert.False(place.Monsters[2].Object.Active);
        now = now.AddSeconds(1);
        game.Driver.Step(Second);
        var back = place.Monsters[2];
        Assert.Equal((false, true, back.UI.FullHP), (back.IsDie, back.Object.Active, back.UI.CurrentHP));

        Kill(back);
        now = now.AddHours(-1); // the end of summer time
        game.Driver.Step(Second);
        Assert.False(back.IsDie);
        place.Object.DestroyNow();
    }

    [Fact]
    public void A_felled_tree_stands_again_at_its_second_also_if_the_player_was_away()
    {
        var now = new DateTime(2030, 1, 1, 12, 0, 0);
        game.Driver.Runtime.Clock.LocalNow = () => now;
        var tree = Tree();
        tree.BeAttack(int.MaxValue, false);
        Assert.True(tree.IsDie);
        tree.Object.Parent!.DestroyNow();

        tree = Tree();
        Assert.True(tree.IsDie);
        now = now.AddSeconds(9);
        game.Driver.Step(Second);
        Assert.True(tree.IsDie);
        now = now.AddSeconds(1);
        game.Driver.Step(Second);
        Assert.False(tree.IsDie);
        tree.BeAttack(int.MaxValue, false);
        now = now.AddSeconds(10);
        game.Driver.Step(Second);
        tree.BeAttack(1, false); // it is as strong as before
        Assert.False(tree.IsDie);
        tree.Object.Parent!.DestroyNow();

        MapResourceCon Tree()
        {
            const string grove = """<object at="-9 -25"><MapResourceCreator InstanceIndex="99"><mapResourceInfo ID="11" /></MapResourceCreator></object>""";
            var trees = Make<MapResourceCreator>(game, "Grove99", grove);
            Assert.True(game.Driver.Until(() => trees.IsInit));
            return trees.Object.GetInChildren<MapResourceCon>()!;
        }
    }

    [Fact]
    public void Whoever_was_called_back_early_stays_away_as_long_as_ever_the_next_time()
    {
        var clock = game.Driver.Runtime.Clock;
        var now = new DateTime(2030, 1, 1, 12, 0, 0);
        clock.LocalNow = () => now;
        var place = Place();
        var boss = place.Monsters[1];
        Kill(boss);
        boss.Revive();
        now = now.AddSeconds(10);
        Kill(boss);
        now = now.AddSeconds(19);
        game.Driver.Step(Second);
        Assert.True(boss.IsDie);
        now = now.AddSeconds(1);
        game.Driver.Step(Second);
        Assert.False(boss.IsDie);
        place.Object.DestroyNow();
    }

    [Fact]
    public void Whoever_was_called_back_early_is_still_there_at_the_next_visit()
    {
        var place = Place();
        Kill(place.Monsters[1]);
        place.Monsters[1].Revive();
        game.Driver.Step(Second);
        place.Object.DestroyNow();
        place = Place();
        Assert.False(place.Monsters[1].IsDie);
        place.Object.DestroyNow();
    }

    [Fact]
    public void A_cleared_place_says_so_and_a_stage_keeps_its_dead()
    {
        var place = Place();
        place.DisableRevive();
        int cleared = 0;
        place.ActionClearMonster = _ => cleared++;
        var player = GUserData.Instance.DPlayer;
        var before = (player.Level, player.LevelExp);
        foreach (var monster in place.Monsters.Values) Kill(monster);
        Assert.Equal((1, false), (cleared, place.IsMonsterLive));
        Assert.True((player.Level, player.LevelExp).CompareTo(before) > 0);
        game.Driver.Step(4 * Second);
        Assert.All(place.Monsters.Values, m => Assert.False(m.Object.Active));
        Assert.False(GUserData.Instance.ActorReviveTimeGet(place.InstanceIndex, 1, out _));
        place.Object.DestroyNow();
    }

    [Fact]
    public void In_the_fog_nobody_is_hit()
    {
        MonsterManager.Instance.IsCanAddMonster = false;
        var place = Make<MonsterCreator>(game, "Clouded", """<use template="MonsterGroup" kind="102" at="-9 -25" />""");
        place.InFog(); // before its monsters have come
        MonsterManager.Instance.IsCanAddMonster = true;
        Assert.True(game.Driver.Until(() => place.IsInit));
        Assert.False(CanBeHit());
        place.OutFog();
        Assert.True(CanBeHit());
        place.InFog();
        Assert.False(CanBeHit());
        place.Object.DestroyNow();

        bool CanBeHit()
        {
            var monster = place.Monsters[1];
            game.Driver.Step();
            return ActorManager.Instance.ActorInCircle(monster.HitPoint, 1, BattleLayers.Mask(BattleLayers.Monster)).Contains(monster);
        }
    }

    [Fact]
    public void The_amount_by_which_a_monster_is_healed_is_shown_also_at_full_health()
    {
        var place = Place();
        var shown = new List<TipInSceneType>();
        ZREvents.Instance.AddAction(TipInScene.E_TEXT_TIP, tip => shown.Add(((TipInScene.TextInfo)tip!).Type));
        place.Monsters[1].AddHP(10);
        Assert.Equal([TipInSceneType.AddHp], shown);
        place.Object.DestroyNow();
    }

    [Fact]
    public void A_boss_recovers_after_a_second_without_a_fight()
    {
        MonsterCon boss = null!;
        MonsterManager.Instance.CreateMonster(1014, new(-20, -24), MonsterManager.Instance.Object, made => boss = made);
        boss.InitMove(1, 5, 5);
        boss.BeAttackFullLifePecent(9000);
        int left = boss.UI.CurrentHP;
        game.Driver.Step(Second - 5);
        Assert.Equal(left, boss.UI.CurrentHP);
        game.Driver.Step(10);
        Assert.Equal(left + boss.UI.FullHP / 5, boss.UI.CurrentHP);
        boss.Object.DestroyNow();
    }

    [Fact]
    public void A_boss_is_at_home_when_it_has_lost_its_foes_or_comes_back_to_life()
    {
        MonsterCon boss = null!;
        MonsterManager.Instance.CreateMonster(1014, new(-20, -24), MonsterManager.Instance.Object, made => boss = made);
        var home = boss.WorldPosition;
        foreach (var comeHome in (System.Action[])[boss.SetToOrigin, ComeBackToLife])
        {
            boss.SetPosition(home + new Vector2(3, 0));
            comeHome();
            game.Driver.Step(8);
            Assert.InRange(Vector2.Distance(home, boss.WorldPosition), 0, 0.5f);
        }
        boss.Object.DestroyNow();

        void ComeBackToLife()
        {
            var shadow = boss.Object.Find("Shadow")!;
            boss.Die();
            Assert.True(game.Driver.Until(() => !shadow.Active));
            boss.Revive();
            Assert.True(shadow.Active);
        }
    }
}
