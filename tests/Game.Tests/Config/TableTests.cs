using System.Text.Json;

/// <summary>Checks what the table classes work out from their rows, such as drops, hero values and sorted lists.</summary>
public sealed class TableTests : IDisposable
{
    /// <summary>A random source that returns these draws, one after the other.</summary>
    sealed class Rigged(params int[] draws) : Random
    {
        int next;
        public override int Next(int from, int to) => Math.Min(to - 1, from + draws[next++ % draws.Length]);
    }

    readonly GConfigData config = new();
    readonly TestPlayer player = new();

    public TableTests()
    {
        Singletons.Reset();
        SettingsAssets.Add(new GConfig { HeroPowerAttribute = [DataAttributeType.CriticalHitRate] });
        config.Player = player;
        config.DParameter.Load("""
            {"Percentage":10000,"ActivityHeroUpgradeEffect":5,"GoddessDefenseEndless":[1,1.5],"MapReel":[{"Map":2,"id":[2711]}]}
            """);
    }

    public void Dispose() => Singletons.Reset();

    static string Rows(string rows) => $$"""{"Items":[{{rows}}]}""";

    [Fact]
    public void Later_rows_win_unless_a_table_refuses_repeats()
    {
        config.DMap.Load(Rows("""{"ID":1,"Power":1,"Unknown":[1]},{"ID":1,"Power":2}"""));
        Assert.Equal(2, config.DMap.Info(1).Power);
        Assert.Equal("", config.DMap.Info(1).Name);
        Assert.False(config.DMap.TryGetInfo(2, out _));
        Assert.Throws<KeyNotFoundException>(() => config.DMap.Info(2));
        Assert.Throws<ArgumentException>(() => config.DPotion.Load(Rows("""{"ID":1},{"ID":1}""")));
        Assert.False(config.DPotion.IsInit);
    }

    [Theory]
    [InlineData(3, 5000, 1)]
    [InlineData(7, 3333, 2)]
    [InlineData(-3, 5000, -1)]
    public void Shares_are_cut_off_towards_zero(int i, int p, int share) =>
        Assert.Equal(share, config.DParameter.IntByPecent(i, p));

    [Theory]
    [InlineData(5, "0.05%")]
    [InlineData(1250, "12.5%")]
    [InlineData(5000, "50%")]
    [InlineData(0, "0%")]
    public void Shares_are_shown_without_rounding_errors(int share, string shown) =>
        Assert.Equal(shown, config.DParameter.PecentString(share));

    [Fact]
    public void Parameters_beyond_their_lists()
    {
        Assert.Equal(1.5f, config.DParameter.GoddessDefenseEndlessMonster(99));
        Assert.Null(config.DParameter.MapReel(3));
        Assert.Equal(0, config.DParameter.MapReel(3, DataQuality.White));
        Assert.Equal(1, config.DParameter.StartLevelHeroLevel(12));
    }

    [Fact]
    public void Drops_roll_every_entry_or_pick_one_and_go_on_with_their_relations()
    {
        config.DDrop.Load(Rows("""
            {"ID":1,"Type":1,"Count":2,"Reward":[{"type":2001,"rate":10000,"min":5,"max":5},{"type":2002,"rate":0,"max":1}]},
            {"ID":2,"Type":2,"Count":1,"Reward":[{"type":10,"rate":1,"max":2},{"type":11,"rate":1,"max":2}],"Relation":[1]},
            {"ID":3,"Type":2,"Count":1,"Relation":[3]}
            """));
        Assert.Equal([(2001, 5), (2001, 5)], config.DDrop.DoDrop(1).Select(r => (r.type, r.num)));
        config.Random = new Rigged(1, 0);
        Assert.Equal([10, 2001, 2001], config.DDrop.DoDrop(2).Select(r => r.type)); // equal weights of 1: the first always wins
        Assert.Throws<InvalidDataException>(() => config.DDrop.DoDrop(3));
    }

    [Theory]
    [InlineData(10, DataQuality.White)]
    [InlineData(11, DataQuality.Blue)]
    [InlineData(60, DataQuality.Purple)]
    [InlineData(99, DataQuality.Orange)]
    public void Random_attributes_go_by_weight(int drawn, DataQuality quality)
    {
        config.DEquip.Load(Rows(""), Rows("""
            {"ID":1,"Prop1":[{"attr":1,"val":1}],"Prop1_Weight":10,"Prop2":[{"attr":1,"val":2}],"Prop2_Weight":20,
             "Prop3":[{"attr":1,"val":3}],"Prop3_Weight":30,"Prop4":[{"attr":1,"val":4}],"Prop4_Weight":40}
            """));
        config.Random = new Rigged(drawn);
        Assert.Equal(quality, config.DEquip.EquipRandomAttribute(1).Quality);
    }

    void LoadHero()
    {
        config.DHero.Load(
            Rows("""
                {"ID":3,"Atk":1000,"Atkgrow":10,"Hp":500,"Fragments":3003,"HeroEffect":[1,2,3],"Skill1":[11,12],"Skill2":[21]},
                {"ID":401}
                """),
            Rows("""{"Level":2,"PlayerLv":2},{"Level":1}"""));
        const string star = """{\"Attribute\":[{\"Attribute\":101,\"Value\":1000}]}""";
        config.DHeroStar.Load(Rows($$"""
            {"StarLevel":0,"Skill":[1,0],"Additon":"{{star}}"},{"StarLevel":1,"Skill":[2,1],"Additon":"{{star}}"}
            """));
        config.DHeroEffect.Load(Rows("""
            {"ID":1,"Type":6,"Target":1,"Param":300},{"ID":2,"Type":2,"Target":5,"Param":400},
            {"ID":3,"Type":1,"Target":1,"Param":500}
            """));
        config.DSkill.Load(Rows("""{"ID":11},{"ID":12,"Attribute":1,"Occupation":1,"Value":13},{"ID":21}"""));
        config.DAttribute.Load(Rows("""{"ID":1,"Power":10},{"ID":2,"Power":1},{"ID":9,"Power":2}"""));
    }

    [Fact]
    public void Stars_compound_and_bonuses_follow()
    {
        LoadHero();
        Assert.Equal(1090, config.DHero.HeroLevelAttack(3, 10));
        Assert.Equal(1210, config.DHero.HeroAttack(3, 1, 1));
        player.Bonuses[DataAttributeType.Attack] = 90;
        player.Bonuses[DataAttributeType.AttackPecent] = 1000;
        Assert.Equal(1430, config.DHero.HeroAttack(3, 1, 1));

        player.Bonuses.Clear();
        player.Bonuses[DataAttributeType.CriticalHitRate] = 5;
        Assert.Equal(1100 * 10 + 500 + 5 * 2, config.DHero.HeroPower(3)); // not owned: level 1 without stars
        player.Heroes[3] = new PlayerRecords.Hero { Level = 1, StarLevel = 1 };
        Assert.Equal(1210 * 10 + 500 + 5 * 2, config.DHero.HeroPower(3));
    }

    [Fact]
    public void Talents_open_every_five_levels()
    {
        LoadHero();
        config.DHero.DoHeroEffectInit(3, 12, 1);
        Assert.Equal([(3, DataAttributeType.Life, 300), (3, DataAttributeType.Attack, 13)], player.OwnBonuses);
        Assert.Equal(DataAttributeType.AttackPecent, Assert.Single(player.SharedBonuses).Attribute);

        player.OwnBonuses.Clear();
        config.DHero.DoHeroUpgrade(3, 15);
        Assert.Equal([(3, DataAttributeType.LifePecent, 500)], player.OwnBonuses);
    }

    [Theory]
    [InlineData(9, 1, 0)]
    [InlineData(10, 1, 1)]
    [InlineData(20, 2, 1)]
    [InlineData(30, 2, 2)]
    [InlineData(40, 3, 2)]
    [InlineData(50, 3, 3)]
    public void Skill_levels_follow_hero_levels(int level, int skill1, int skill2) =>
        Assert.Equal((skill1, skill2), (config.DHero.Skill1Level(level), config.DHero.Skill2Level(level)));

    [Fact]
    public void Heroes_are_found_by_their_fragments()
    {
        LoadHero();
        Assert.True(config.DHero.TryGetHeroID(3003, out int hero));
        Assert.Equal(3, hero);
        Assert.False(config.DHero.TryGetHeroID(1, out hero));
        Assert.Equal(-1, hero);
        Assert.Equal([3], config.DHero.AllHeros()); // without the hero of the opening
        Assert.Equal(0, config.DHeroStar.NeedStar(0, 9));
    }

    [Fact]
    public void Parameters_inside_rows_are_read_once_and_as_one_type()
    {
        config.DBuff.Load(Rows("""{"ID":1,"Param":"{\"Damage\":3}"},{"ID":2,"Param":"broken"}"""));
        Assert.Same(config.DBuff.GetBuffData<DataBuffBurn>(1), config.DBuff.GetBuffData<DataBuffBurn>(1));
        Assert.Throws<InvalidCastException>(() => config.DBuff.GetBuffData<DataBuffPoisoning>(1));
        Assert.ThrowsAny<JsonException>(() => config.DBuff.GetBuffData<DataBuffBurn>(2));
    }

    [Fact]
    public void Wishes_ask_for_level_other_wishes_and_items()
    {
        config.DGoddessWish.Load(Rows("""
            {"ID":1,"WishType":1,"PlayerLevel":3,"Level":2,"PreCondition":[{"ID":2,"LV":1}],"Cost":[{"type":2108,"num":5}],
             "RewardType":4,"Param_2":2},{"ID":2,"WishType":2,"PlayerLevel":1}
            """));
        Assert.False(config.DGoddessWish.IsCanUpgrade(1));
        player.Level = 3;
        player.Items[2108] = 5;
        Assert.False(config.DGoddessWish.IsCanUpgrade(1));
        player.Wishes[2] = 1;
        Assert.True(config.DGoddessWish.IsCanUpgrade(1));
        player.Wishes[1] = 2;
        Assert.False(config.DGoddessWish.IsCanUpgrade(1));

        int posted = 0;
        ZREvents.Instance.AddAction(GEventKey.E_GODDESS_WISH_DAILY_TREASURE, _ => posted++);
        for (int i = 0; i < 3; i++) config.DGoddessWish.DoUpgrade(1);
        Assert.Equal((6, 3), (player.GWData.TreasureNumber, posted));
    }

    [Fact]
    public void Relics_stand_by_ownership_quality_stars_and_id()
    {
        config.DHallows.Load(Rows("""
            {"ID":5,"Quality":4,"UpgradeType":2},{"ID":7,"Quality":4},{"ID":9,"Quality":4},{"ID":3,"Quality":4},
            {"ID":4,"Quality":1}
            """));
        config.DHallowsDevelop.Load(Rows("""{"Type":1,"Number":1,"Consume":15},{"Type":2,"Number":3,"Consume":4}"""));
        config.DHallows.SetHallowsDatas(new()
        {
            hallows = [new() { id = 7, starLevel = 2 }, new() { id = 9 }, new() { id = 5, starLevel = 2 }, new() { id = 4 }],
        });
        Assert.Equal([9, 7, 5, 4, 3], config.DHallows.ListDatSortItem.Select(i => i.dataHallowsItem.ID));
        Assert.False(config.DHallows.InfoDataSortGet(3).isGet);

        config.DHallows.UpGrade(5, 0);
        Assert.Equal((3, -4), (config.DHallows.InfoDataGet(5).starLevel, player.Items[5]));
    }

    [Fact]
    public void Texts_follow_the_players_language()
    {
        Assert.Equal("coin", config.DLanguage.GetString("coin"));
        config.DLanguage.Load(Rows("""{"Key":"coin","Zh":"金币","Tw":"金幣","En":"{0} coins"}"""));
        Assert.Equal("5 coins", config.DLanguage.GetStringFormat("coin", 5));
        player.AppLanguage = 40;
        Assert.Equal("金币", config.DLanguage.GetString("coin"));
        Assert.Equal("金幣", config.DLanguage.GetString("coin", 41));
    }

    [Fact]
    public void Guild_boxes_stop_before_the_last_one()
    {
        var boxes = config.DGuildTrialBossReward;
        boxes.Load(Rows("""{"ID":1,"Damage":100},{"ID":2,"Damage":200},{"ID":3,"Damage":300}"""));
        Assert.Equal([1, 2, 2, 2], new long[] { 50, 150, 250, 1000 }.Select(damage => boxes.ChallengeId(damage).ID));
        boxes.TreasureBoxNum = 5;
        Assert.Equal(2, boxes.GetRewardList().Count);
        Assert.False(boxes.IsMaxDamage(300));
    }

    [Fact]
    public void Dungeons_are_listed_by_series_in_table_order()
    {
        config.DDungeon.Load(Rows("""
            {"ID":1,"Series":3,"Difficulty":1,"Cost":[{"ID":2118,"Value":1}]},{"ID":2,"Series":1},{"ID":3,"Series":2},
            {"ID":4,"Series":3,"Difficulty":1}
            """));
        Assert.Equal([3, 2], config.DDungeon.DungeonSeriesList);
        Assert.True(config.DDungeon.TryGetInfo(3, 1, out var first));
        Assert.Equal((1, 1), (first.ID, config.DDungeon.ItemToDungeon(2118)));
    }

    [Fact]
    public void Tasks_stand_by_day_and_boxes_by_points()
    {
        config.DTask.Load(Rows("""{"ID":101},{"ID":102},{"ID":103}"""), Rows(""),
            Rows("""{"ID":1,"Type":1,"Target":60},{"ID":2,"Type":1,"Target":20}"""),
            Rows("""{"ID":1,"Day":2},{"ID":2,"Day":8}"""), Rows(""));
        Assert.Equal([20, 60], config.DTask.ScoreData(DataTaskDailyType.Daily).Select(b => b.Target));
        Assert.Equal(60, config.DTask.DailyMaxScore(DataTaskDailyType.Daily));
        Assert.Equal([0, 1, 0], new[] { 1, 2, 3 }.Select(day => config.DTask.SevenTargetDataDay[day].Count));
        Assert.Equal(2, config.DTask.RemainTaskCount(103));
    }
}
