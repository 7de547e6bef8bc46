using System.Numerics;
using Mosslight.Engine;

/// <summary>Tests bullets made from their own templates and drawings, whose clips say when they hit.</summary>
public class BulletTests : BattleTest
{
    sealed class NoPictures : IPuppetParts
    {
        public Sprite? Find(string rig, string part, PuppetRecipe recipe) => null;
    }

    const string Burning = """{"ID":1,"Type":1,"AddType":2,"AddNum":9,"Time":9,"Param":"{\"DamageInterval\":9}"}""";

    readonly BulletManager manager;
    int rows;

    public BulletTests()
    {
        var files = Runtime.Templates.Source;
        var templates = Directory.GetFiles(Path.Combine(Repository.Content, "templates"), "*.xml", SearchOption.AllDirectories)
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file)!);
        Runtime.Templates.Source = name => files(name) ??
            (templates.TryGetValue(name, out string? file) ? (file, File.ReadAllText(file)) : null);
        Runtime.Templates.AssetTypes[typeof(SkeletonData)] = name =>
            new SkeletonData(RigFile.Read(File.ReadAllText(Path.Combine(Repository.Content, "art", $"{name}.json")), name),
                PuppetRecipe.Plain(name), new NoPictures());
        (GConfig.Instance.AttackActorLayer, GConfig.Instance.ActorLayer) = (768, 1792);
        manager = Make<BulletManager>();
    }

    /// <summary>Adds a row to the table of bullets, for a template of this kind with this drawing, and returns the row's id.</summary>
    int Row(string kind, string what = "")
    {
        int id = ++rows;
        Files[$"Row{id}"] = what == "" ? $"""<use template="{kind}" />""" : $"""<use template="{kind}" what="{what}" />""";
        var all = Enumerable.Range(1, rows).Select(i => $$"""{"ID":{{i}},"PrefabPath":"Row{{i}}"}""");
        GConfigData.Instance.DBullet.Load($$"""{"Items":[{{string.Join(',', all)}}]}""");
        Assert.NotNull(GAAAssetUtil.Instance.PrefabSync($"Row{id}"));
        return id;
    }

    static BulletManager.BulletInfo At(int id, Vector2 end, object? extra = null) => new()
    {
        ID = id, Damage = 10, TargetType = GameActor.Type.MONSTER, End = end, Speed = 10, Life = 1, ExtraData = extra,
    };

    int Flying => Enumerable.Range(0, manager.Object.ChildCount).Count(i => manager.Object.Child(i).Active);
    static int Hits(Fighter actor) => (1000 - actor.UI.CurrentHP) / 10;

    [Fact]
    public void A_bullet_that_has_ended_flies_again()
    {
        int shot = Row("BulletDirection", "arrow");
        var victim = Add(2);
        for (int i = 0; i < 5; i++)
        {
            BulletManager.Fire(At(shot, new(i % 2 == 0 ? 1 : -1, 0)));
            Runtime.Steps(70);
            Assert.Equal(0, Flying);
        }
        Assert.Equal(1, manager.Object.ChildCount);
        Assert.Equal(3, Hits(victim));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 3)] // this burst hits whoever burns twice more
    public void A_burst_hits_those_who_burn_three_times(int rule, int hits)
    {
        Buffs(Burning);
        var victim = Add(1);
        Add(5);
        victim.DoBuff(1, 0);
        var burst = At(Row("BulletRangAttackYc", "burst_fire"), default, new BurstData { DamageRadiu = 2, Buff = rule });
        BulletManager.Fire(burst);
        Runtime.Steps(40);
        Assert.Equal(hits, Hits(victim));
        Assert.Equal(0, Flying);
    }

    [Theory]
    [InlineData(0.3f, 0)]
    [InlineData(0, 1.5f)] // no time, no pull
    public void A_burst_may_draw_its_victims_together(float time, float left)
    {
        const int there = 10;
        var (near, far) = (Add(there + 1.5f), Add(there + 4));
        int burst = Row("BulletRangAttackYc", "burst_magic");
        var fall = new BulletFalldown.BulletSkill { BulletID = burst, DamageRaDiu = 2 };
        BulletManager.Fire(At(Row("BulletFalldown", "fireball"), new(there, 0), fall));
        Runtime.Steps(80);
        Assert.Equal((1, 0), (Hits(near), Hits(far)));
        var pull = At(burst, new(there, 0), new BurstData { DamageRadiu = 2, IsFlag = 1, TogetherTime = time });
        BulletManager.Fire(pull with { Start = pull.End });
        Runtime.Steps(40);
        Assert.Equal(there + left, near.WorldPosition.X, 0.15);
        Assert.Equal(there + 4, far.WorldPosition.X, 0.01);
    }

    [Fact]
    public void A_storm_goes_after_its_victim()
    {
        var victim = Add(6);
        var storm = new BulletSummonFollow.ExtraData { DamageRadiu = 2, InTerval = 0.5f, Actor = victim };
        BulletManager.Fire(At(Row("BulletSummonFollow", "storm_ice"), default, storm) with { Life = 3 });
        Runtime.Steps(200);
        Assert.InRange(Hits(victim), 3, 6);
    }

    [Theory]
    [InlineData("BulletSummonFollow", "storm_ice")]
    [InlineData("BulletSummonTogether", "vortex")]
    public void A_storm_rises_and_calms_down(string kind, string what)
    {
        BulletManager.Fire(At(Row(kind, what), default) with { Life = 2 });
        var drawing = manager.Object.Child(0).Get<Skeleton>()!;
        var clips = new List<string>();
        for (int i = 0; i < 3; i++, Runtime.Steps(55)) clips.Add(drawing.Player.Current(1)?.Name ?? drawing.Current);
        Assert.Equal(["start", "loop", "end"], clips);
    }

    [Fact]
    public void However_close_they_stand_the_storm_strikes_each_of_them_once()
    {
        Fighter[] victims = [Add(), Add(0.3f), Add(0.6f, 0, GameActor.Type.ROLE)];
        var clouds = Array.ConvertAll(victims, _ => Runtime.Templates.Get("BulletCloud").Copy<BulletCloud>());
        for (int i = 0; i < victims.Length; i++) clouds[i].Fire(victims[i], 400);
        Runtime.Steps(90);
        Assert.All(clouds, static cloud => Assert.False(cloud.Object.Active));
        Assert.All(victims, victim => Assert.Equal(960, victim.UI.CurrentHP));
    }

    public static TheoryData<string, string, object, float, int> Hitting => new()
    {
        { "BulletRegion", "poison_pool", new BulletRegion.SKill { DamageRadiu = 2 }, 3, 4 },
        { "BulletRegion", "poison_pool", new BulletRegion.SKill { DamageRadiu = 2 }, 0, 2 },
        { "BulletSummon", "storm_wind", 2f, 3, 3 },
        { "BulletRegionTime", "ground_flames", new BulletRegionTime.SKill { DamageRadiu = 2, BulletLife = 0.1f, InTerval = 1 }, 0, 2 },
        { "BulletRangeAttack", "starfall", new BulletRangeAttack.Skill { DamageRadiu = 2 }, 0, 1 },
        { "BulletHolyLight", "holy_light", new BulletHolyLight.ExtraData(2, null), 0, 1 },
        { "BulletSummonFollow", "storm_ice", new BulletSummonFollow.ExtraData { DamageRadiu = 2, InTerval = 0.5f }, 1.9f, 4 },
        { "BulletSummonTogether", "vortex", new BulletSummonTogether.ExtraData { DamageRadiu = 2, InTerval = 0.5f }, 1.9f, 4 },
        { "BulletParabola", "axe", 2f, 0, 1 },
        { "BulletParaTan", "flask", new BulletParaTan.BulletTan { DamageRadiu = 2, TanCount = 3 }, 0, 4 },
        { "BulletRangeAngle", "sweep", new BulletRangeAngle.Skill { DamageRadiu = 2, Angle = 360 }, 5, 1 },
        { "BulletRangeAngle", "sweep", new BulletRangeAngle.Skill { DamageRadiu = 2, Angle = 1 }, 5, 0 },
    };

    [Theory, MemberData(nameof(Hitting))]
    public void An_area_hits_as_often_as_it_should_and_is_gone(string kind, string what, object extra, float life, int hits)
    {
        const int there = 10;
        var (near, far, friend) = (Add(there + 1), Add(there - 1), Add(there + 0.5f, 0, GameActor.Type.ROLE));
        BulletManager.Fire(At(Row(kind, what), new(there + 0.5f, 0), extra) with { Start = new(there, 0), Life = life });
        Runtime.Steps(400);
        Assert.Equal(hits, kind == "BulletParaTan" ? Hits(near) + Hits(far) : Hits(near));
        Assert.Equal((0, 0), (Hits(friend), Flying));
        Assert.Empty(Errors);
    }

    public static TheoryData<string, string, object?> Pointed => new()
    {
        { "BulletDirection", "arrow", null },
        { "BulletDirectionRange", "orb_red", new BulletDirectionRange.Skill_bullet() },
        { "BulletDirRegion", "lance", new BulletDirRegion.Skill_bullet() },
        { "BulletDirectPenetration", "lance", new BulletDirectPenetration.SKillBullet { FlagDirect = true } },
        { "BulletAttackFl", "orb_green", new BulletAttackFl.AttackSKill() },
        { "BulletParabola", "axe", 2f },
        { "BulletParabolaBao", "arrow", new BurstData() },
        { "BulletParaTan", "flask", new BulletParaTan.BulletTan() },
    };

    [Theory, MemberData(nameof(Pointed))]
    public void A_shot_points_to_where_it_flies(string kind, string what, object? extra)
    {
        BulletManager.Fire(At(Row(kind, what), new(-4, -2), extra));
        Runtime.Steps(5);
        var shot = manager.Object.Child(0);
        var place = shot.WorldPosition;
        Runtime.StepOnce();
        Assert.InRange(Vector2.Dot(Aim.Direction(place, shot.WorldPosition), Aim.Turn(Vector2.UnitY, shot.Rotation)), 0.95f, 1.01f);
    }

    [Fact]
    public void A_song_strengthens_friends_and_weakens_foes()
    {
        Buffs(Burning, """{"ID":8,"Type":8,"AddType":2,"Time":9,"Param":"{}"}""");
        var (friend, foe) = (Add(1, 0, GameActor.Type.ROLE), Add(-1));
        var extra = new BulletAreaBuff.Skill { DamageRadiu = 2, GainBuff = 8, NegativeBuff = 1 };
        BulletManager.Fire(At(Row("BulletAreaBuff", "healing_ring"), default, extra) with { Damage = 0 });
        Runtime.Steps(40);
        Assert.Equal((true, false), (friend.IsHasBuff(DataBuffType.Invincible), friend.IsHasBuff(DataBuffType.Burn)));
        Assert.Equal((false, true), (foe.IsHasBuff(DataBuffType.Invincible), foe.IsHasBuff(DataBuffType.Burn)));
    }

    [Theory]
    [InlineData(false, 2)] // on its way out and on its way home
    [InlineData(true, 1)]
    public void A_ring_comes_back_to_whoever_still_stands(bool dies, int hits)
    {
        var (thrower, victim) = (Add(0, 0, GameActor.Type.ROLE), Add(2));
        var skill = new BulletCircleRoundAndRound.Skill { GetActor = thrower, IsPenetrate = true, AttackDistance = 3 };
        BulletManager.Fire(At(Row("BulletCircleRoundAndRound", "boomerang"), new(1, 0), skill) with { Life = 5 });
        Runtime.Steps(16);
        if (dies) thrower.Die();
        Runtime.Steps(100);
        Assert.Equal((hits, 0), (Hits(victim), Flying));
    }

    [Fact]
    public void A_lance_thrusts_its_victims_onwards_and_aside()
    {
        var victim = Add(2, 0.2f);
        var skill = new BulletDirectPenetration.SKillBullet { Is_In_Together = 1 };
        BulletManager.Fire(At(Row("BulletDirectPenetration", "lance"), new(1, 0), skill));
        Runtime.Steps(40);
        Assert.Equal(new Vector2(4, 2.2f), victim.WorldPosition);
    }

    [Fact]
    public void A_seed_stings_only_whom_it_seeks()
    {
        var (before, goal) = (Add(1), Add(2));
        BulletManager.Fire(At(Row("BulletAttackFl", "orb_green"), new(1, 0), new BulletAttackFl.AttackSKill { Flag = 2, AttackGoals = goal }));
        Runtime.Steps(30);
        Assert.Equal((0, 1, 0), (Hits(before), Hits(goal), Flying));
    }

    [Fact]
    public void Every_row_of_the_settings_leads_to_a_bullet()
    {
        var settings = (GAAConfig)SettingsFile.Read("GAAConfig", File.ReadAllText(Path.Combine(Repository.Content, "settings", "GAAConfig.json")));
        Assert.Distinct(settings.Bullets.Select(row => row.ID));
        var shelf = new SceneObject("Shelf", active: false);
        foreach (var row in settings.Bullets)
        {
            if (row.PrefabPath.Split('_', 2) is [var kind, var what])
                Files[row.PrefabPath] = $"""<use template="{kind}" what="{what}" />""";
            Assert.NotNull(Runtime.Templates.Get(row.PrefabPath).Copy<BulletBase>(shelf));
        }
    }

    [Fact]
    public void Steady_fire_makes_no_garbage()
    {
        int shot = Row("BulletDirection", "arrow");
        for (int i = 0; i < 40; i++) Volley();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) Volley();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);

        void Volley()
        {
            BulletManager.Fire(At(shot, new(1, 0)) with { Life = 0.2f });
            Runtime.StepOnce();
        }
    }
}
