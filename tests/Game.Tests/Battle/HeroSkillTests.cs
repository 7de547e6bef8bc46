using System.Numerics;
using System.Text.Json;
using Mosslight.Engine;
using VDKNetWork.Response;

/// <summary>
/// Tests each hero's skills alone against foes on an open field, with his real values, clips and bullets. Chance and buffs are shut out.
/// </summary>
public sealed partial class HeroSkillTests(HeroSkillTests.Field field) : IClassFixture<HeroSkillTests.Field>, IDisposable
{
    public sealed class Field : IDisposable
    {
        MainSceneGame? game;

        /// <summary>
        /// The game, which starts when the first test asks for it. If the content is missing, that test
        /// can say so; the fixture's constructor could not.
        /// </summary>
        public MainSceneGame Game => game ??= Begin();

        static MainSceneGame Begin()
        {
            var game = new MainSceneGame(gameServer: 1, "GalleryHeroes");
            game.Driver.Step(Second);
            game.Driver.Find("Fight")!.DestroyNow();
            RoleManager.Instance.ClearHeroTeam([]);
            RoleManager.Instance.TransmitHeros(new(5, 3), null, isHealed: false); // whatever lands in the middle of the world by mistake meets nobody
            game.Driver.Step(3 * Second);
            return game;
        }

        public void Dispose() => game?.Dispose();
    }

    const int Second = 60, Level = 30, Plenty = 100_000_000;
    static readonly HashSet<int> everyBuff = [.. Enumerable.Range(1, 30000)];

    readonly MainSceneGame game = field.Game;
    readonly RoleManager team = RoleManager.Instance;
    readonly List<RoleCon> there = [];

    RoleCon Hero(int id, int skill = 1)
    {
        RoleCon hero = null!;
        team.AddHeroSupport(id, Level, skill, skill, isAppearing: false, role => hero = role);
        Assert.True(hero != null, string.Join('\n', game.Errors));
        hero.SetPosition(team.MoveOrigin);
        return Ready(hero);
    }

    RoleCon Foe(float x, float y = 0)
    {
        var foe = team.CreateRole(1, team.MoveOrigin, team.Object)!;
        foe.AsMonster(Level, 0);
        foe.SetPosition(team.MoveOrigin + new Vector2(x, y));
        return Ready(foe);
    }

    /// <summary>Prepares a hero for a test, with so much life that he can lose some and be healed.</summary>
    RoleCon Ready(RoleCon role)
    {
        there.Add(role);
        role.Buff.ImmunityBuff = everyBuff;
        (role.Attribute.CriticalHitRate, role.Attribute.Evade, role.Attribute.Bloodsucking) = (-1, 0, 0);
        role.SetHP(Plenty);
        role.BeAttack(Plenty / 2, false);
        (role.SkillCon.First.BlowsLeft, role.SkillCon.Second.BlowsLeft) = (99, 99);
        (role.SkillCon.First.SecondsLeft, role.SkillCon.Second.SecondsLeft) = (99, 99);
        return role;
    }

    /// <summary>Lets a hero attack or cast once, and waits until all its effects are over.</summary>
    void Once(RoleCon hero)
    {
        for (int i = 0; i < 5 * Second && !hero.Model!.IsInAttack; i++) game.Driver.Step();
        Assert.True(hero.Model!.IsInAttack, "he does nothing");
        for (int i = 0; i < 10 * Second && hero.Model.IsInAttack; i++) game.Driver.Step();
        hero.Pause();
        game.Driver.Step(7 * Second);
    }

    static int Lost(RoleCon role) => Plenty - Plenty / 2 - role.HeroHP;

    static float Param(int row, string member)
    {
        using var param = JsonDocument.Parse(GConfigData.Instance.DSkill.Info(row).Param);
        var value = param.RootElement.GetProperty(member);
        return value.ValueKind == JsonValueKind.Array ? value.EnumerateArray().Sum(part => part.GetSingle()) + value[0].GetSingle() : value.GetSingle();
    }

    public void Dispose()
    {
        team.ClearHeroSupport();
        foreach (var role in there)
            if (role.Alive()) role.Destroy();
        game.Driver.Step(Second);
    }

    [Theory]
    [InlineData(101), InlineData(102), InlineData(103), InlineData(104), InlineData(105), InlineData(106), InlineData(107, 0.5f),
     InlineData(201, 0, 1.25f), InlineData(202), InlineData(203), InlineData(205), InlineData(206), InlineData(207), InlineData(208),
     InlineData(209), InlineData(211), InlineData(212), InlineData(213), InlineData(216, 0.95f), InlineData(217), InlineData(221),
     InlineData(301), InlineData(302), InlineData(303), InlineData(304), InlineData(305), InlineData(306), InlineData(307),
     InlineData(308), InlineData(309), InlineData(310), InlineData(311)]
    public void A_blow_lands(int id, float harm = 1, float help = 0)
    {
        var hero = Hero(id);
        var foe = Foe(1);
        Once(hero);
        for (int i = 0; i < 10 && help > 0 && Lost(hero) == 0; i++) // at times she looks after others, who are not there
        {
            hero.Resume();
            Once(hero);
        }
        float atk = hero.Attribute.Atk;
        Assert.True(MathF.Abs(Lost(foe) / atk - harm) < 0.02f && MathF.Abs(-Lost(hero) / atk - help) < 0.02f,
            $"{id} costs {Lost(foe) / atk} and heals {-Lost(hero) / atk}");
    }

    [Theory]
    [InlineData(211, false, "attack_hammer hit_flesh")]
    [InlineData(2, false, "attack_bow hit_flesh")]
    [InlineData(308, true, "attack_staff magic_fire")]
    [InlineData(302, true, "attack_staff magic_heal")]
    public void A_fight_is_heard(int id, bool isSkill, string expected)
    {
        var hero = Hero(id);
        Foe(1);
        game.Heard.Clear();
        Once(hero);
        hero.Resume();
        if (isSkill) hero.SkillCon.First.MakeReady();
        Once(hero);
        Assert.Superset(expected.Split(' ').ToHashSet(), game.Heard.ToHashSet());
    }

    [Fact]
    public void A_scroll_freezes_for_its_full_time_also_those_whom_a_hero_has_frozen()
    {
        const int EirasIce = 11022, ScrollsIce = 30104;
        var foe = Foe(1);
        foe.Buff.ImmunityBuff = [];
        foe.DoBuff(EirasIce, 0);
        foe.DoBuff(ScrollsIce, 0);
        game.Driver.Step(3 * Second);
        Assert.True(foe.Buff.IsInControlled);
        game.Driver.Step(Second);
        Assert.False(foe.Buff.IsInControlled);
    }

    [Theory]
    [InlineData(213)]
    [InlineData(310)]
    public void What_a_hero_lends_his_friends_ends_when_he_falls(int id)
    {
        var (hero, friend) = (Hero(id), Friend(-0.8f, -1));
        friend.Buff.ImmunityBuff = [];
        Foe(1);
        var second = hero.SkillCon.Second;
        var lent = GConfigData.Instance.DBuff.Info((int)Param(second.ID, "Buff")).Type;
        second.MakeReady();
        Assert.True(game.Driver.Until(() => friend.Buff.IsHasBuff(lent), 5));
        hero.Die();
        game.Driver.Step(2);
        Assert.False(friend.Buff.IsHasBuff(lent));
    }

    /// <param name="times">How often the one foe is hit.</param>
    /// <param name="help">The parameter of the skill that says how much the hero heals himself; empty if he does not.</param>
    [Theory]
    [InlineData(101, 1), InlineData(102, 1), InlineData(102, 2), InlineData(103, 1), InlineData(104, 1), InlineData(105, 1),
     InlineData(105, 2), InlineData(106, 1), InlineData(106, 2, 6), InlineData(107, 1), InlineData(201, 2, 0, "TreatmentScale"),
     InlineData(202, 2, 7), InlineData(203, 2, 5), InlineData(205, 2), InlineData(207, 1), InlineData(207, 2, 8), InlineData(208, 2),
     InlineData(209, 1), InlineData(211, 2), InlineData(212, 1), InlineData(213, 1), InlineData(216, 2), InlineData(217, 1),
     InlineData(217, 2, 4), InlineData(221, 1), InlineData(221, 2, 8), InlineData(302, 1, 0, "AddHpScale", 3),
     InlineData(302, 2, 0, "AddHpScale"), InlineData(303, 1), InlineData(303, 2, 8), InlineData(304, 1), InlineData(306, 1),
     InlineData(306, 2, 1, "DamageScale"), InlineData(307, 1), InlineData(307, 2), InlineData(308, 1), InlineData(308, 2, 8), InlineData(309, 1, 3),
     InlineData(310, 1, 1, "TreatScale"), InlineData(310, 2, 10, "TreatScale", 10), InlineData(311, 1)]
    public void A_skill_does_what_its_level_says(int id, int skill, int times = 1, string help = "", int helps = 1)
    {
        foreach (int level in (ReadOnlySpan<int>)[1, 3])
        {
            var hero = Hero(id, level);
            var foe = Foe(1);
            var slot = skill == 1 ? hero.SkillCon.First : hero.SkillCon.Second;
            slot.MakeReady();
            Once(hero);
            float atk = hero.Attribute.Atk, harm = times == 0 ? 0 : times * Param(slot.ID, "DamageScale");
            string told = $"{id} skill {skill} level {level}: {Lost(foe) / atk} for {harm}, healed {-Lost(hero) / atk}";
            Assert.True(MathF.Abs(Lost(foe) / atk - harm) < 0.02f * times + 0.02f, told);
            if (help != "") Assert.True(MathF.Abs(-Lost(hero) / atk - helps * Param(slot.ID, help)) < 0.02f * helps, told);
            Dispose();
        }
    }

    /// <summary>Casts a skill at some foes and says how many it has hurt.</summary>
    int Hurt(RoleCon hero, int skill, params RoleCon[] foes)
    {
        (skill == 1 ? hero.SkillCon.First : hero.SkillCon.Second).MakeReady();
        Once(hero);
        return foes.Count(foe => Lost(foe) > 0);
    }

    /// <summary>A foe straight above is the first to be missed when a skill looks for its victims in too small a circle.</summary>
    [Theory]
    [InlineData(102, 1, 5), InlineData(106, 2, 5), InlineData(209, 2, 5), InlineData(217, 1, 5), InlineData(221, 1, 4.5f), InlineData(221, 2, 2.2f),
     InlineData(301, 2, 5), InlineData(306, 2, 2.2f), InlineData(307, 2, 2.2f), InlineData(309, 1, 4), InlineData(311, 2, 1.8f)]
    public void Who_is_near_enough_for_a_skill_feels_it(int id, int skill, float reach)
    {
        RoleCon hero = Hero(id), foe = Foe(0, reach - 0.05f);
        foe.Buff.ImmunityBuff = [];
        foe.Pause();
        (skill == 1 ? hero.SkillCon.First : hero.SkillCon.Second).MakeReady();
        Assert.True(game.Driver.Until(() => hero.ReturnName.StartsWith("skill"), 2));
        game.Driver.Until(() => !hero.Model!.IsInAttack, 10);
        hero.Pause(); // or his next blow would count
        Assert.True(game.Driver.Until(() => Lost(foe) > 0 || foe.IsHasBuff(DataBuffType.Weakness), 2));
    }

    [Fact]
    public void Sand_which_flies_only_to_the_side_is_thrown_from_near()
    {
        RoleCon hero = Hero(305), foe = Foe(0, 2.7f);
        foe.Pause();
        hero.SkillCon.Second.MakeReady();
        Assert.True(game.Driver.Until(() => hero.ReturnName == "skill_2", 5));
        Assert.InRange(Vector2.Distance(hero.WorldPosition, foe.HitPoint), 0, hero.SkillCon.AttackDistance);
    }

    float Away(RoleCon role) => Vector2.Distance(role.WorldPosition, team.MoveOrigin);

    [Theory]
    [InlineData(106, 1, 3)]
    [InlineData(106, 3, 4)]
    [InlineData(307, 1, 3)]
    [InlineData(307, 3, 4)]
    public void Lightning_and_shadows_go_to_as_many_foes_as_the_level_says(int id, int level, int many) =>
        Assert.Equal(many, Hurt(Hero(id, level), 1, Foe(1), Foe(1.5f, 1.5f), Foe(1.5f, -1.5f), Foe(-2, 1), Foe(-2, -1)));

    [Fact]
    public void A_charm_fetches_the_first_foe_only()
    {
        RoleCon near = Foe(3), far = Foe(4.2f);
        Assert.Equal(1, Hurt(Hero(221), 1, near, far));
        Assert.InRange(Away(near), 0, 2);
        Assert.InRange(Away(far), 4, 5);
    }

    [Theory]
    [InlineData(211)]
    [InlineData(311)]
    public void Some_pull_all_foes_in(int id)
    {
        RoleCon hero = Hero(id), near = Foe(1), far = Foe(-2.1f);
        Assert.Equal(2, Hurt(hero, 2, near, far));
        Assert.InRange(Away(far), 0, 1.5f);
    }

    [Fact]
    public void A_monk_pushes_one_away()
    {
        var foe = Foe(1);
        Hurt(Hero(213), 1, foe);
        Assert.InRange(Away(foe), 1.4f, 3);
    }

    /// <param name="buff">From what the foe suffers already: poison, a curse or fire; 0 for nothing.</param>
    [Theory]
    [InlineData(305, 1, 0, "DamageScaleBuff")]
    [InlineData(305, 1, 4)]
    [InlineData(306, 2, 13061, "DamageScale", 1.5f * 1.15f)]
    [InlineData(308, 1, 1, "DamageScale", 2)]
    public void Some_hurt_those_more_who_suffer_already(int id, int skill, int buff, string scale = "DamageScale", float factor = 1)
    {
        RoleCon hero = Hero(id), foe = Foe(1);
        foe.Buff.ImmunityBuff = [];
        foe.DoBuff(buff, 0);
        foe.Buff.ImmunityBuff = everyBuff;
        Hurt(hero, skill, foe);
        var slot = skill == 1 ? hero.SkillCon.First : hero.SkillCon.Second;
        Assert.Equal(factor * Param(slot.ID, scale), Lost(foe) / (float)hero.Attribute.Atk, 0.03f);
    }

    [Fact]
    public void An_iron_giant_who_was_hit_often_enough_strikes_back_at_all_around()
    {
        RoleCon hero = Hero(211), foe = Foe(1), other = Foe(-2);
        for (int left = (int)Param(hero.SkillCon.First.ID, "BeAttackCount"); left > 0; left--) hero.BeAttack(1, false);
        for (int i = 0; i < 2; i++, hero.Resume()) Once(hero); // then he strikes as usual
        float scale = Param(hero.SkillCon.First.ID, "DamageScale"), atk = hero.Attribute.Atk;
        Assert.Equal((1 + scale, scale), (MathF.Round(Lost(foe) / atk, 1), MathF.Round(Lost(other) / atk, 1)));
    }

    /// <param name="luck">How high the die falls, as a share of its highest throw. Relics need a high one.</param>
    [Theory]
    [InlineData(0.99, true)]
    [InlineData(0.5, false)]
    public void An_anchor_stuns_and_a_fall_strengthens_the_others_if_relics_and_chance_will(double luck, bool isHelping)
    {
        RoleCon hero = Hero(3), friend = Friend(-1, 0), foe = Foe(1);
        friend.Buff.ImmunityBuff = foe.Buff.ImmunityBuff = [];
        var config = GConfigData.Instance;
        config.Random = new Die(luck);
        Own(DataHallowsType.HeavyShipAnchor, DataHallowsType.Voodoo);
        Assert.True(game.Driver.Until(() => hero.AttackCount > 0, 5));
        bool isStunned = foe.IsHasBuff(DataBuffType.Vertigo);
        hero.Die();
        bool isStronger = friend.IsHasBuff(DataBuffType.AttributeChanges);
        config.Random = null!;
        Own();
        Assert.Equal((isHelping, isHelping), (isStunned, isStronger));
    }

    [Fact]
    public void A_tree_is_felled_with_an_axe_and_ore_is_not()
    {
        var hero = Hero(1);
        bool IsAxe(DataMapResourceType node)
        {
            hero.AnimationCon.Gather(node);
            return hero.ReturnName.EndsWith("axe");
        }
        Assert.Equal((true, false), (IsAxe(DataMapResourceType.Tree), IsAxe(DataMapResourceType.Ore)));
    }

    static void Own(params DataHallowsType[] relics)
    {
        GConfigData.Instance.DHallows.SetHallowsDatas(new() { hallows = [.. relics.Select(static relic => new HallowsData { id = (int)relic, starLevel = 1 })] });
        ZREvents.Instance.PostEvent(GEventKey.E_HALLOWS_DATA_REFRESH);
    }

    [Fact]
    public void Orbs_circle_their_mage_and_she_waits_for_the_next_until_they_are_gone()
    {
        RoleCon hero = Hero(304), foe = Foe(1.5f);
        Assert.Equal(1, Hurt(hero, 2, foe));
        float wait = Param(hero.SkillCon.Second.ID, "CD");
        Assert.Equal(wait, hero.SkillCon.Second.SecondsLeft, 0.1f);
        game.Driver.Step(2 * Second);
        Assert.InRange(hero.SkillCon.Second.SecondsLeft, wait - 2, wait - 0.1f);
    }

    [Fact]
    public void A_night_runner_leaps_to_his_friend()
    {
        RoleCon hero = Hero(209), friend = Hero(3), foe = Foe(3);
        friend.Pause();
        friend.SetPosition(team.MoveOrigin + new Vector2(0, -3));
        Assert.Equal(1, Hurt(hero, 2, foe));
        Assert.Equal(MathF.Sqrt(2), Vector2.Distance(hero.WorldPosition, friend.WorldPosition), 0.3f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0.8f)] // broken off, because a window opens for instance
    public void A_leap_beyond_the_ground_ends_on_it(float share)
    {
        var ground = game.Driver.Runtime.Navigation.Mesh;
        var hero = Hero(209);
        Assert.True(ground.RayCast(hero.WorldPosition, hero.WorldPosition + new Vector2(50, 0), out var edge));
        var leap = new Leap();
        leap.Begin(edge.Point + new Vector2(1, 0), 0.5f);
        for (int i = 0; i <= share * Second / 2; i++, game.Driver.Step()) leap.Step(hero);
        leap.End(hero);
        Assert.Equal(edge.Point.X, hero.WorldPosition.X, 0.1f);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(221, true)] // in the middle of his aura
    public void Who_was_sent_somewhere_fights_there(int id, bool isCasting)
    {
        var hero = Hero(id);
        if (isCasting)
        {
            Foe(1);
            hero.SkillCon.Second.MakeReady();
            Assert.True(game.Driver.Until(() => hero.ReturnName == "skill_2_use", 5));
        }
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_MOVE_TARGET, team.MoveOrigin + new Vector2(2, 0));
        game.Driver.Step(8 * Second);
        Foe(1);
        int before = hero.AttackCount;
        game.Driver.Step(3 * Second);
        Assert.True(hero.AttackCount > before, hero.ReturnName);
    }

    [Fact]
    public void A_star_fights_beside_its_lynx_until_its_time_is_over()
    {
        RoleCon hero = Hero(309), foe = Foe(1);
        hero.SkillCon.Second.MakeReady();
        Once(hero);
        Assert.InRange(Lost(foe) / (float)hero.Attribute.Atk, 1 + 6 * 0.59f, 1 + 8 * 0.6f);
        Assert.False(hero.Model!.Object.Find("Star")!.Active);
    }

    [Theory]
    [InlineData(103, "Buff1")]
    [InlineData(107, "Buff2")]
    [InlineData(212, "Buff")]
    public void Banner_song_and_moss_strengthen_a_friend(int id, string buff)
    {
        RoleCon hero = Hero(id), friend = Hero(3), foe = Foe(1);
        friend.Buff.ImmunityBuff = [];
        hero.SkillCon.Second.MakeReady();
        var given = GConfigData.Instance.DBuff.Info((int)Param(hero.SkillCon.Second.ID, buff)).Type;
        Assert.True(game.Driver.Until(() => friend.IsHasBuff(given), 5));
    }

    [Fact]
    public void Sun_guards_a_friend_once_however_long_he_stands_in_it()
    {
        RoleCon hero = Hero(310), friend = Hero(3), foe = Foe(1);
        friend.Pause();
        friend.Buff.ImmunityBuff = [];
        int most = 0;
        game.Driver.Until(() =>
        {
            hero.SkillCon.Second.MakeReady(); // a relic may let him cast again at once
            return (most = Math.Max(most, friend.Attribute.ReduceDamagePecent)) > 1000;
        }, 5);
        Assert.Equal(1000, most);
    }

    [Fact]
    public void Steering_costs_neither_the_guard_of_a_monk_nor_the_wait_for_a_flurry()
    {
        RoleCon monk = Hero(213), friend = Hero(3), foe = Foe(1);
        friend.Buff.ImmunityBuff = [];
        monk.SkillCon.Second.MakeReady();
        Assert.True(game.Driver.Until(() => friend.Attribute.ReduceDamagePecent == 2000, 5));
        Steer(monk);
        Assert.Equal(2000, friend.Attribute.ReduceDamagePecent);
        monk.Pause();
        friend.Pause(); // from here on only the duellist hurts the foe
        Assert.True(game.Driver.Until(() => friend.Attribute.ReduceDamagePecent == 0, 6));

        var duellist = Hero(307);
        duellist.SkillCon.Second.MakeReady();
        int before = Lost(foe);
        Assert.True(game.Driver.Until(() => Lost(foe) > before, 5));
        Steer(duellist);
        Assert.False(duellist.SkillCon.Second.IsReady);
    }

    [Fact]
    public void A_pull_and_a_song_are_not_had_again_for_a_touch_of_the_stick()
    {
        const int poison = 4;
        RoleCon giant = Hero(211), foe = Foe(2.1f);
        giant.SkillCon.Second.MakeReady();
        Assert.True(game.Driver.Until(() => Away(foe) < 2, 5));
        Steer(giant);
        Assert.False(giant.SkillCon.Second.IsReady);
        giant.Pause();

        RoleCon singer = Hero(302), friend = Hero(3);
        friend.Buff.ImmunityBuff = [];
        friend.DoBuff(poison, 0);
        singer.SkillCon.Second.MakeReady();
        Assert.True(game.Driver.Until(() => !friend.IsHasBuff(GConfigData.Instance.DBuff.Info(poison).Type), 3));
        Steer(singer);
        Assert.False(singer.SkillCon.Second.IsReady);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(206)]
    public void Nobody_strikes_faster_for_touching_the_stick_again_and_again(int id)
    {
        RoleCon hero = Hero(id), foe = Foe(1);
        game.Driver.Step(20 * Second);
        int calm = Lost(foe), last = calm;
        for (int frame = 0; frame < 20 * Second; frame++)
        {
            game.Driver.Step();
            if (last == Lost(foe)) continue;
            last = Lost(foe);
            Steer(hero);
            frame += 4;
        }
        Assert.InRange(last - calm, calm / 2, calm * 1.05);
    }

    void Steer(RoleCon role)
    {
        role.OperationState(true);
        game.Driver.Step();
        role.OperationState(false);
        game.Driver.Step(3);
    }

    [Fact]
    public void Starlight_comes_with_every_cast_and_the_great_skill_is_for_the_eye()
    {
        RoleCon hero = Hero(401), foe = Foe(2);
        Once(hero);
        Assert.Equal(1, Lost(foe) / (float)hero.Attribute.Atk, 0.02f);
        var skill = (RoleSkill1401)hero.SkillCon;
        skill.PlayBigSkill();
        game.Driver.Step(Second);
        Assert.True(skill.PlayBigSkil);
        game.Driver.Step(Second);
        Assert.Equal((false, 0), (skill.PlayBigSkil, Lost(hero)));
    }

    [Fact]
    public void Those_who_strike_from_near_begin_a_battle_in_front()
    {
        RoleCon archer = Hero(2), knight = Hero(1), spearman = Hero(3);
        Formation.Take([archer, knight, spearman], team.MoveOrigin, ahead: Vector2.UnitX);
        Assert.All([knight, spearman], near => Assert.True(near.WorldPosition.X > archer.WorldPosition.X + 0.8f));
        Assert.True(Vector2.Distance(knight.WorldPosition, spearman.WorldPosition) > 1);
    }

    static readonly int[] closeFighters = [1, 3, 4, 101, 103, 104];

    [Theory]
    [InlineData(20810, 0)]  // rooted
    [InlineData(109, 0.3f)] // can be pushed, and must not be driven away
    public void There_is_room_for_everybody_around_a_foe(int kind, float give)
    {
        var heroes = closeFighters.Select(id => Hero(id)).ToList();
        var foe = Monster(kind, 0, 4);
        var allies = new List<MonsterCon> { Monster(303, -1, 3.3f), Monster(503, 0, 3), Monster(303, 1, 3.3f) }; // called by relics, and first at the foe
        allies.ForEach(static ally => ally.JoinHeroes());
        game.Driver.Step(10 * Second);
        var place = foe.WorldPosition;
        var idle = IdleAmong(heroes);
        float moved = Vector2.Distance(place, foe.WorldPosition);
        foreach (var monster in allies.Append(foe)) monster.Object.DestroyNow();
        Assert.Empty(idle);
        Assert.InRange(moved, 0, give);
    }

    MonsterCon Monster(int kind, float x, float y)
    {
        var monster = GAAAssetUtil.Instance.PrefabSync("Monster")!.Copy<MonsterCon>(team.Object.Parent);
        monster.Init(kind, team.MoveOrigin + new Vector2(x, y), GAAAssetUtil.Instance.PrefabSync(GConfigData.Instance.DMonster.Info(kind).PrefabPath)!);
        monster.UI.SetHp(Plenty, Plenty);
        return monster;
    }

    [Fact]
    public void Nobody_stands_idle_when_two_teams_fight()
    {
        var all = new List<RoleCon>();
        for (int i = 0; i < closeFighters.Length; i++)
        {
            var place = new Vector2(2 + i / 3, 1.2f * (i % 3 - 1));
            var hero = Hero(closeFighters[i]);
            hero.SetPosition(team.MoveOrigin - place);
            var foe = team.CreateRole(closeFighters[i], team.MoveOrigin, team.Object)!;
            foe.AsMonster(Level, 10);
            foe.SetPosition(team.MoveOrigin + place);
            all.AddRange([hero, Ready(foe)]);
        }
        game.Driver.Step(5 * Second);
        Assert.Empty(IdleAmong(all));
    }

    /// <summary>Those who do not strike once in five seconds.</summary>
    List<int> IdleAmong(List<RoleCon> fighters)
    {
        var strikes = fighters.ConvertAll(fighter => fighter.AttackCount);
        game.Driver.Step(5 * Second);
        return [.. fighters.Where((fighter, i) => fighter.AttackCount == strikes[i]).Select(fighter => fighter.HeroID)];
    }
}
