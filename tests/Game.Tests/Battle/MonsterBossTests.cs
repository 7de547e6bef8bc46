using System.Numerics;
using Mosslight.Engine;

/// <summary>Tests what each boss does differently from all others.</summary>
public sealed class MonsterBossTests(MonsterBossTests.Field field) : IClassFixture<MonsterBossTests.Field>
{
    /// <summary>The place where the bosses fight, one after the other, against three opponents who hardly hurt them.</summary>
    public sealed class Field : IDisposable
    {
        public const int Second = 60;

        /// <summary>Nobody looks around in every frame. So that all fights go the same way each time, they begin at a multiple of this many.</summary>
        const int Beat = 8;

        MainSceneGame? game;

        readonly Dictionary<GameActor, Vector2> homes = [];

        MainSceneGame Game => game ??= new(1, "GalleryMonsters");

        /// <summary>One table row for each kind of monster that has skills.</summary>
        public IEnumerable<DataMonsterItem> Kinds =>
            Game.Errors.Count > 0 ? [] : GConfigData.Instance.DMonster.DicData.Values.Where(m => m.Skiil1 > 0).DistinctBy(m => m.PrefabPath);

        /// <summary>One table row for each kind of monster that strikes.</summary>
        public IEnumerable<DataMonsterItem> Fighters => Game.Errors.Count > 0 ? [] : GConfigData.Instance.DMonster.DicData.Values
            .Where(m => m.Damage > 0 && Game.Driver.Runtime.Templates.Source(m.PrefabPath) != null).DistinctBy(m => m.PrefabPath);

        public List<GameActor> Heroes => ActorManager.Instance.ActorInCircle(Vector2.Zero, 20, 0, GameActor.Type.ROLE);

        /// <summary>Brings a boss, and the heroes back to where they stood at first, rid of all that the last boss has done to them.</summary>
        public MonsterCon Bring(int kind)
        {
            var clock = Game.Driver.Runtime.Clock;
            foreach (var hero in Heroes.Cast<BattleActor>())
            {
                if (!homes.TryAdd(hero, hero.WorldPosition)) hero.SetPosition(homes[hero]);
                hero.Buff.ClearBuffs();
            }
            var stage = Game.Driver.Find("Stage")!;
            while (stage.ChildCount > 0) stage.Child(0).DestroyNow();
            do Step(1);
            while (clock.Frame % Beat != 0);
            clock.Random = new(1);
            MonsterCon? boss = null;
            MonsterManager.Instance.CreateMonster(kind, new(0, 1.5f), stage, made => boss = made);
            boss!.DropList.Clear();
            return boss;
        }

        public List<string> Heard => game!.Heard;
        public List<string> Errors => Game.Errors;

        public void Step(int frames) => game!.Driver.Step(frames);

        public void Until(Func<bool> isSo, int seconds)
        {
            for (int i = 0; i < seconds * Second && !isSo(); i++) Step(1);
            Assert.True(isSo());
        }

        public void Dispose() => game?.Dispose();
    }

    [Fact]
    public void Every_monsters_blow_hurts()
    {
        string[] runners = ["monster_1074", "monster_1901"]; // they run into their victims
        var harmless = new List<string>();
        foreach (var kind in field.Fighters.Where(kind => !runners.Contains(kind.PrefabPath)))
        {
            var monster = field.Bring(kind.ID);
            monster.Pause(); // nothing but this one blow hurts
            var hero = (BattleActor)field.Heroes[0];
            hero.Attribute!.Evade = 0;
            hero.UI.AddHpPecent(10000);
            monster.SetPosition(hero.WorldPosition + new Vector2(0.5f, 0));
            hero.SetPosition(monster.WorldPosition - new Vector2(0.5f, 0)); // some stand where they are
            int life = hero.UI.CurrentHP;
            monster.SkillCon.SearchAttackTarget();
            monster.SkillCon.DoAttackStart();
            monster.SkillCon.DoAttackEffect(hero, 1000);
            for (int i = 0; i < 3 * Field.Second && hero.UI.CurrentHP == life; i++) field.Step(1);
            if (hero.UI.CurrentHP == life) harmless.Add(kind.PrefabPath);
        }
        Assert.Empty(harmless);
    }

    [Theory]
    [InlineData(0, 1, 2)]
    [InlineData(1, 2, 0)]
    [InlineData(2, 0, 1)]
    public void A_monster_goes_for_whoever_is_nearest(params int[] order)
    {
        var monster = field.Bring(1009);
        monster.Pause();
        var heroes = Array.ConvertAll(order, i => field.Heroes[i]);
        for (int i = 0; i < heroes.Length; i++) heroes[i].SetPosition(monster.WorldPosition + new Vector2(1, -1) * (i + 1));
        field.Step(1);
        Assert.True(monster.SkillCon.SearchAttackTarget());
        Assert.Same(heroes[0], monster.SkillCon.AttackTarget);
    }

    [Fact]
    public void Gruk_Chainhook_throws_his_hook_at_whoever_comes_into_its_reach()
    {
        var boss = field.Bring(1032);
        float? turned = null;
        for (int i = 0; i < 14 * Field.Second && turned == null; i++)
        {
            boss.SetPosition(new(0, 1.5f));
            foreach (var hero in field.Heroes) hero.SetPosition(new(i < 11 * Field.Second ? 5.3f : 4.95f, 1.5f));
            field.Step(1);
            if (EffectManager.Instance.Object.GetInChildren<MonsterSkill2>() is { IsActive: true } hook) turned = hook.Object.Rotation;
        }
        Assert.InRange(turned!.Value, -30, 30);
    }

    /// <summary>Frost slows the blow, and fury hastens it.</summary>
    [Theory]
    [InlineData(1009, 0)]
    [InlineData(1009, 11021)]
    [InlineData(20308, 25002)]
    public void A_warning_lasts_until_the_blow_lands(int kind, int buff)
    {
        const int near = 4;
        var boss = field.Bring(kind);
        var effects = EffectManager.Instance.Object;
        bool isWarned() => effects.GetInChildren<WarnTip>() != null;
        field.Until(isWarned, 40);
        if (buff > 0) boss.DoBuff(buff, 0);
        int frame = 0, warned = 0, landed = 0;
        for (; frame < 2 * Field.Second; frame++)
        {
            if (isWarned()) warned = frame;
            for (int i = 0; i < effects.ChildCount && landed == 0; i++)
                if (effects.Child(i).Name == "once_poof") landed = frame;
            field.Step(1);
        }
        Assert.InRange(landed, warned - near, warned + near);
    }

    [Theory]
    [InlineData(1027)] // her feather
    [InlineData(1119)] // the burst under one hero
    public void Red_ground_follows_whom_the_blow_will_follow(int kind)
    {
        field.Bring(kind);
        var effects = EffectManager.Instance.Object;
        field.Until(() => effects.GetInChildren<WarnTip>() != null, 20);
        var place = new Vector2(3, -2);
        foreach (var hero in field.Heroes) hero.SetPosition(place);
        field.Step(2);
        Assert.InRange(effects.GetInChildren<WarnTip>()!.Object.ToLocal(place).X, -0.2f, 0.2f);
    }

    [Fact]
    public void Behind_his_barrier_Old_Rampart_cannot_be_hurt_until_it_breaks_and_it_comes_back()
    {
        var boss = field.Bring(2101);
        int swallowed = 0;
        while (boss.BeAttack(100, false) == 0 && swallowed < 100)
        {
            swallowed++;
            field.Step(1);
        }
        Assert.InRange(swallowed, 15, 26); // the others hit him meanwhile
        Assert.True(boss.IsHasBuff(DataBuffType.Vertigo));
        field.Until(() => boss.BeAttackMiss, 8);
        Assert.Equal(0, boss.BeAttack(100, false));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Lady_Gloam_returns_with_all_her_life_unless_her_souls_shield_is_broken(bool isBroken)
    {
        var boss = field.Bring(1092);
        boss.BeAttackFullLifePecent(5000);
        field.Until(() => boss.BeAttackMiss, 20);
        int shield = boss.UI.FullHP;
        Assert.True(shield < boss.Attribute.Life / 10);
        if (isBroken) boss.BeAttack(shield * 10, false);
        Assert.False(boss.IsDie);
        field.Until(() => !boss.BeAttackMiss, 10);
        Assert.Equal(boss.Attribute.Life, boss.UI.FullHP);
        Assert.Equal(!isBroken, boss.UI.CurrentHP > boss.UI.FullHP * 0.9f);
    }

    [Fact]
    public void Lady_Gloams_soul_chases_on_after_a_pause()
    {
        var boss = field.Bring(1092);
        field.Until(() => boss.BeAttackMiss, 20);
        field.Step(Field.Second);
        ActorManager.Instance.PauseActorInFarScreen(boss.WorldPosition, boss);
        field.Step(5);
        ActorManager.Instance.ResumeActorInFarScreen(boss);
        var place = boss.WorldPosition;
        for (int i = 0; i < Field.Second; i++)
        {
            foreach (var hero in field.Heroes) hero.SetPosition(boss.WorldPosition + new Vector2(place.X > 0 ? -3 : 3, 0));
            field.Step(1);
        }
        Assert.True(Vector2.Distance(place, boss.WorldPosition) > 2);
    }

    [Theory]
    [InlineData(1038, "attack_throw")]   // her web
    [InlineData(1063, "attack_hammer")]  // his roll ends
    [InlineData(1082, "attack_swing")]   // his whirl
    [InlineData(1901, "hit_wood")]       // hooves
    [InlineData(20910, "magic_thunder")] // the gaze
    public void What_a_boss_is_known_for_can_be_heard(int kind, string sound)
    {
        field.Bring(kind);
        int before = field.Heard.Count;
        field.Until(() => field.Heard.LastIndexOf(sound) >= before, 40);
    }

    [Theory]
    [InlineData(1042, 2)]  // a dash
    [InlineData(1501, 1)]  // a charge
    [InlineData(1800, 1)]  // crystals, after which she sweeps the ground
    [InlineData(1092, -1)] // a soul that chases
    public void A_boss_who_is_paused_in_the_middle_of_a_skill_stands_still(int kind, int clip)
    {
        var boss = field.Bring(kind);
        field.Until(() => clip < 0 ? boss.BeAttackMiss : boss.AnimationCon.CurrentIndex == MonsterSpineAnimation.FirstSkill + clip, 40);
        field.Step(clip < 0 ? 60 : 5);
        ActorManager.Instance.PauseActorInFarScreen(boss.WorldPosition, boss);
        string stands = boss.ReturnName;
        field.Step(5);
        var place = boss.WorldPosition;
        for (int i = 0; i < 8 * Field.Second; i++)
        {
            field.Step(1);
            Assert.True(boss.ReturnName == stands && Vector2.Distance(place, boss.WorldPosition) < 0.1f, $"{boss.ReturnName} at {boss.WorldPosition}");
        }
        ActorManager.Instance.ResumeActorInFarScreen(boss);
        field.Until(() => boss.AnimationCon.IsInAttack, 20);
    }

    [Theory]
    [InlineData(1800)]
    [InlineData(2001)]
    [InlineData(20810)]
    [InlineData(20910)]
    public void A_rooted_boss_who_has_come_back_to_life_is_still_rooted(int kind)
    {
        var boss = field.Bring(kind);
        boss.InitMove(2, 0, 0.5f);
        foreach (var hero in field.Heroes) hero.SetPosition(new(0, -12));
        var place = boss.WorldPosition;
        boss.Die();
        boss.Revive();
        field.Step(2 * Field.Second);
        Assert.Equal(place, boss.WorldPosition);
    }

    /// <summary>A boss whose cast was interrupted neither stands idle afterwards nor goes on with that cast.</summary>
    [Theory]
    [InlineData("stunned")]
    [InlineData("turned into something else")]
    [InlineData("paused")]
    [InlineData("sent home")]
    public void Who_is_broken_off_in_the_middle_of_a_cast_has_had_it(string how)
    {
        const int stun = 5, metamorphosis = 11, soon = 5 * Field.Second / 2;
        var wrong = new List<string>();
        foreach (var kind in field.Kinds)
        {
            var boss = field.Bring(kind.ID);
            if (boss.SkillCon is MonsterSkillModeBoss) continue;
            string Skill() => boss.AnimationCon.IsInAttack && boss.ReturnName.StartsWith("skill") ? boss.ReturnName[..7] : "";
            for (int i = 0; i < 40 * Field.Second && Skill() == ""; i++) field.Step(1);
            string skill = Skill();
            if (skill == "") continue; // it has only an attack
            field.Step(20);
            boss.Buff.ImmunityBuff = [];
            if (how == "stunned") boss.DoBuff(stun, 0);
            else if (how == "sent home") boss.SetToOrigin();
            else if (how == "turned into something else") boss.DoBuff(metamorphosis, 0);
            else
            {
                ActorManager.Instance.PauseActorInFarScreen(boss.WorldPosition, boss);
                field.Step(Field.Second);
                ActorManager.Instance.ResumeActorInFarScreen(boss);
            }
            bool isBack = false;
            for (int i = 0; i < soon; i++)
            {
                field.Step(1);
                isBack |= boss.AnimationCon.IsInAttack && boss.ReturnName != "idle";
                if (Skill() == skill) break;
            }
            if (!isBack || Skill() == skill) wrong.Add($"{kind.PrefabPath} {skill}{(isBack ? " again" : " and then nothing")}");
        }
        Assert.Empty(wrong);
    }

    [Fact]
    public void The_Nightbound_King_speaks_once_and_only_where_somebody_tells_the_story()
    {
        var boss = field.Bring(1126);
        boss.BeAttackFullLifePecent(8000);
        field.Until(() => boss.ReturnName == "skill_2", 5);
        Assert.False(boss.Buff.IsInvincible);

        var told = new List<MonsterSkill1126.MonsterStory>();
        void Hear(object? story) => told.Add((MonsterSkill1126.MonsterStory)story!);
        ZREvents.Instance.AddAction(GEventKey.E_START_LEVEL_ONE_PLAY_DIALOG, Hear);
        try
        {
            boss = field.Bring(1126);
            boss.BeAttackFullLifePecent(8000);
            field.Until(() => told.Count > 0, 5);
            Assert.Equal(0, boss.BeAttack(int.MaxValue, false));
            told[0]._action();
            Assert.Equal("skill_2", boss.ReturnName);
            field.Step(5 * Field.Second);
            Assert.Single(told);
        }
        finally
        {
            ZREvents.Instance.DeleteAction(GEventKey.E_START_LEVEL_ONE_PLAY_DIALOG, Hear);
        }
    }

    [Theory]
    [InlineData(1502)] // flames
    [InlineData(1050)] // a broad sweep
    public void The_warning_of_a_blow_that_sweeps_opens_towards_its_target(int kind)
    {
        foreach (int side in (int[])[-1, 1])
        {
            var boss = field.Bring(kind);
            WarnTipSector? warning = null;
            field.Until(() =>
            {
                foreach (var hero in field.Heroes) hero.SetPosition(boss.WorldPosition + new Vector2(side, 0));
                return (warning = EffectManager.Instance.Object.GetInChildren<WarnTipSector>()) != null;
            }, 40);
            var sector = warning!.Object.GetInChildren<SpriteRenderer>()!;
            var middle = sector.Object.ToWorld(Aim.Turn(Vector2.UnitX, -sector.Sector / 2)) - sector.Object.WorldPosition;
            Assert.InRange(Aim.Unit(middle).X * side, 0.9f, 1);
            warning.Object.DestroyNow();
        }
    }

    [Fact]
    public void What_makes_a_monster_furious_makes_it_stronger_and_faster()
    {
        const int fury = 22003;
        var monster = field.Bring(1009);
        monster.Buff.ImmunityBuff = [];
        (float, float, float) Force() => (monster.Attribute.Atk, monster.Get<NavAgent>()!.Speed, monster.Attribute.AttackSpeed);
        var (strength, pace, haste) = Force();
        monster.DoBuff(fury, 0);
        Assert.Equal((1.4f * strength, 1.2f * pace, 1.3f * haste), Force());
        monster.Buff.ClearBuffs();
        field.Step(1);
        Assert.Equal((strength, pace, haste), Force());
    }

    [Fact]
    public void Baron_Woolbash_who_is_stunned_in_his_race_rests_before_the_next_one()
    {
        const int stun = 5;
        var boss = field.Bring(1901);
        bool IsRacing() => boss.MonsterState == MonsterCon.State.SPRINT;
        field.Until(() => IsRacing() && boss.MoveCon.Velocity.Length() > 2, 30);
        boss.Buff.ImmunityBuff = [];
        boss.DoBuff(stun, 0);
        field.Until(() => !IsRacing(), 1);
        for (int i = 0; i < 3 * Field.Second; i++)
        {
            field.Step(1);
            Assert.False(IsRacing());
        }
    }

    [Fact]
    public void Rollo_ends_his_stroll_before_he_winds_up_for_a_roll()
    {
        var boss = field.Bring(1063);
        boss.InitMove(6, 0, 0.1f);
        foreach (var hero in field.Heroes) hero.SetPosition(new(0, -12));
        field.Until(() => boss.MoveCon.Velocity.Length() > 2, 5);
        foreach (var hero in field.Heroes) hero.SetPosition(boss.WorldPosition + new Vector2(2, 0));
        field.Until(() => boss.AnimationCon.IsInAttack, 2);
        var place = boss.WorldPosition;
        field.Step(Field.Second / 2);
        Assert.InRange(Vector2.Distance(place, boss.WorldPosition), 0, 0.1f);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void Rollo_looks_at_whom_he_rolls_for_even_if_that_one_runs_past_him(int side)
    {
        var boss = field.Bring(1063);
        void PlaceHeroes(int side)
        {
            foreach (var hero in field.Heroes) hero.SetPosition(boss.WorldPosition + new Vector2(3 * side, 0));
        }
        PlaceHeroes(-side);
        field.Until(() => boss.ReturnName == "attack_2", 10);
        PlaceHeroes(side);
        field.Step(1);
        Assert.Equal(("attack_2", side), (boss.ReturnName, MathF.Sign(boss.AnimationCon.ScaleX)));
    }

    [Fact]
    public void Voss_takes_his_marks_and_his_monsters_with_him()
    {
        var boss = field.Bring(1093);
        field.Until(() => field.Heroes.Exists(h => h.DisableAddHp), 20);
        field.Until(() => boss.Object.Parent!.ChildCount > 1, 30);
        Assert.Equal("summon", EffectManager.Instance.Object.GetInChildren<Monster1093Gate>()!.Get<Skeleton>()!.Current);
        field.Until(() => field.Heroes.Exists(h => h.DisableAddHp), 20);
        boss.Die();
        field.Step(2);
        Assert.DoesNotContain(field.Heroes, h => h.DisableAddHp);
        var stage = boss.Object.Parent!;
        Assert.DoesNotContain(Enumerable.Range(0, stage.ChildCount), i => stage.Child(i).Get<MonsterCon>() is { IsDie: false });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whom_Gruk_drags_to_a_wall_stands_before_it(bool isBrokenOff)
    {
        var boss = field.Bring(1032);
        var ground = boss.Runtime.Navigation.Mesh;
        Assert.True(ground.TryNearest(new(0, 100), 100, out var wall));
        static bool IsOut() => EffectManager.Instance.Object.GetInChildren<MonsterSkill2>() is { IsActive: true };
        field.Until(static () => !IsOut(), 5); // an earlier test may have left one
        field.Until(() =>
        {
            boss.SetPosition(wall);
            foreach (var hero in field.Heroes) hero.SetPosition(wall - new Vector2(0, 4));
            return IsOut();
        }, 20);
        field.Until(() => !IsOut() || isBrokenOff && field.Heroes.Exists(hero => !ground.Contains(hero.WorldPosition)), 5);
        if (isBrokenOff)
        {
            Assert.True(IsOut());
            boss.SkillCon.Interrupt();
        }
        Assert.Contains(field.Heroes, hero => Vector2.Distance(hero.WorldPosition, wall) < 2);
        Assert.All(field.Heroes, hero => Assert.True(ground.Contains(hero.WorldPosition), $"{hero.WorldPosition} lies off the ground"));
    }

    [Theory]
    [InlineData(1009)]
    [InlineData(20510)]
    [InlineData(1074)]
    [InlineData(1063, "attack_2", "attack_3")]
    [InlineData(1063, "skill_1_use", "skill_1_end")]
    public void A_boss_whose_leap_or_run_ends_off_the_ground_comes_back_to_it(int kind, string run = "", string last = "")
    {
        var boss = field.Bring(kind);
        var ground = boss.Runtime.Navigation.Mesh;
        Assert.True(ground.TryNearest(new(0, 100), 100, out var wall));
        boss.MoveCon.SetPosition(wall);
        field.Until(() =>
        {
            foreach (var hero in field.Heroes) hero.SetPosition(wall + new Vector2(0, 2));
            return !ground.Contains(boss.WorldPosition) && (run == "" || boss.ReturnName == run);
        }, 40);
        if (last == "") boss.SkillCon.Interrupt();
        else field.Until(() => boss.ReturnName == last, 3); // it ends by itself
        Assert.True(ground.Contains(boss.WorldPosition));
    }

    [Theory]
    [InlineData(1093)]
    [InlineData(1119)]
    public void Whom_a_boss_calls_at_a_wall_stands_where_heroes_can_walk(int kind)
    {
        var boss = field.Bring(kind);
        var ground = boss.Runtime.Navigation.Mesh;
        Assert.True(ground.TryNearest(new(-100, 0), 100, out var rim));
        var stage = boss.Object.Parent!;
        field.Until(() =>
        {
            boss.SetPosition(rim);
            foreach (var hero in field.Heroes) hero.SetPosition(rim + Vector2.UnitX);
            return stage.ChildCount > 2;
        }, 40);
        Assert.All(Enumerable.Range(0, stage.ChildCount), i => Assert.True(ground.Contains(stage.Child(i).WorldPosition)));
    }

    [Fact]
    public void Of_Cindras_volcanoes_all_but_one_can_be_broken()
    {
        field.Bring(1070);
        var effects = EffectManager.Instance.Object;
        List<MonsterSkill1070_skill_1> Volcanoes() =>
            [.. Enumerable.Range(0, effects.ChildCount).Select(i => effects.Child(i).Get<MonsterSkill1070_skill_1>()).OfType<MonsterSkill1070_skill_1>()];
        field.Until(() => Volcanoes().Count > 0, 20);
        field.Step(1);
        var bogus = Volcanoes().Select(v => v.Get<MonsterSkill1070_skill_1_Bogus>()).OfType<MonsterSkill1070_skill_1_Bogus>().ToList();
        Assert.Equal((3, 2), (Volcanoes().Count, bogus.Count));
        Assert.Equal(100, bogus[0].BeAttack(100, false));
        foreach (var volcano in bogus) volcano.BeAttack(1_000_000, false);
        field.Until(() => Volcanoes().Count == 0, 8);
    }

    [Theory]
    [InlineData(0, 1.3f)]
    [InlineData(1.1f, 1.1f)]
    [InlineData(1.5f, 0)]
    public void The_ground_breaks_open_under_the_target_of_the_Dune_Maw(float x, float y)
    {
        var boss = field.Bring(20510);
        var home = boss.WorldPosition;
        var hero = (BattleActor)field.Heroes[0];
        int broken = (int)(0.9f * boss.Attribute.Atk), life = hero.UI.CurrentHP;
        bool isStruck = false;
        field.Until(() =>
        {
            isStruck |= life - hero.UI.CurrentHP == broken;
            life = hero.UI.CurrentHP;
            boss.SetPosition(home);
            foreach (var one in field.Heroes) one.SetPosition(home + new Vector2(x, y));
            return isStruck;
        }, 11);
    }

    [Fact]
    public void Whom_Nocthar_flings_walks_as_fast_as_ever_afterwards()
    {
        var boss = field.Bring(20810);
        var hero = (BattleActor)field.Heroes[0];
        float Speed() => hero.Get<NavAgent>()!.Speed;
        float usual = Speed();
        field.Until(() => boss.ReturnName == "skill_2", 25);
        field.Until(() => Speed() < usual * 0.6f, 6);
        boss.Die();
        field.Step(5 * Field.Second);
        Assert.Equal(usual, Speed(), 0.01f);
    }

    [Fact]
    public void Who_goes_on_striking_under_Nocthars_curse_bleeds_again()
    {
        var boss = field.Bring(20810);
        bool IsBleeding() => field.Heroes.Exists(static hero => hero.IsHasBuff(DataBuffType.Bleeding));
        field.Until(IsBleeding, 20);
        foreach (var hero in field.Heroes.Cast<BattleActor>()) hero.Buff.ClearBuffs();
        field.Step(1);
        Assert.False(IsBleeding());
        field.Until(IsBleeding, 20); // he curses only once
        Assert.False(boss.IsDie);
    }

    [Fact]
    public void Samoons_whirl_stops_at_its_target_and_hurts_nobody_all_the_time()
    {
        var boss = field.Bring(1082);
        field.Until(() => boss.ReturnName == "skill_2", 60);
        int[] lives = [.. field.Heroes.Select(Life)];
        int frames = 0, turns = 0;
        for (float look = boss.AnimationCon.ScaleX; boss.ReturnName == "skill_2"; look = boss.AnimationCon.ScaleX, frames++)
        {
            field.Step(1);
            if (boss.AnimationCon.ScaleX != look) turns++;
        }
        // Twice a second, and once more by an orb that was still on its way.
        double most = (2.0 * frames / Field.Second + 2) * boss.Attribute.Atk;
        var losses = lives.Zip(field.Heroes.Select(Life), (before, after) => before - after).ToList();
        Assert.True(losses.Max() > 0);
        Assert.All(losses, loss => Assert.True(loss <= most));
        Assert.InRange(turns, 0, 4);

        static int Life(GameActor hero) => ((BattleActor)hero).UI.CurrentHP;
    }
}
