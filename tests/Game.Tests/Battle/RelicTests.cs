using System.Text.Json;
using Mosslight.Engine;
using VDKNetWork.Response;

/// <summary>Tests the effects of relics on a field without heroes.</summary>
public class RelicTests : BattleTest
{
    static readonly (int Relic, string Effect)[] relics =
    [
        (6000, "\"Param\":10000"), (6004, "\"Param\":5000"), (6006, Record("""{"Probability":1,"BuffType":7}""")),
        (6007, Record("""{"Probability":10000,"BuffType":7}""")), (6009, "\"Param\":5000"), (6003, "\"Param2\":[0,1000,2000,5000]"),
        (6013, Record("""{"Attribute":[{"Attribute":9,"Value":300}]}""")), (6021, Record("""{"Attribute":101,"Value":200}""")),
        (6016, Record("""{"Kill":15,"Coin":2,"Drop":1}""")),
    ];

    static string Record(string record) => $"\"Param3\":{JsonSerializer.Serialize(record)}";

    public RelicTests()
    {
        var config = GConfigData.Instance;
        config.DHallowsEffect.Load(Items(relics.Select(r => $$"""{"ID":{{r.Relic}},"Type":{{r.Relic - 5999}},{{r.Effect}}}""")));
        config.DHallows.Load(Items(relics.Select(r => $$"""{"ID":{{r.Relic}},"Effect":[{{r.Relic}}]}""")));
        Buffs("""{"ID":1,"Type":6,"Time":1,"Param":"{}"}""", """{"ID":2,"Type":7,"Time":1,"Param":"{}"}""",
            """{"ID":3,"Type":5,"Time":1,"Param":"{}"}""");
        Files["Relics"] = File.ReadAllText(Path.Combine(Repository.Content, "templates", "battle", "Relics.xml"));
        Runtime.Templates.Get("Relics").Copy();
        Runtime.StepOnce();
    }

    static string Items(IEnumerable<string> rows) => $$"""{"Items":[{{string.Join(',', rows)}}]}""";

    static void Own(params int[] owned) => GConfigData.Instance.DHallows.SetHallowsDatas(
        new HallowsDataGet { hallows = [.. owned.Select(id => new HallowsData { id = id })] });

    [Fact]
    public void Without_relics_nothing_changes()
    {
        Own();
        Assert.All([1, 2, 3], buff => Assert.True(HallowsManager.IsHallowsBuffWork(buff)));
        Assert.Equal((true, 1f, 1f), (HallowsManager.Coler(), HallowsManager.OceanHornWork(), HallowsManager.VictoryFlag()));
        Assert.All([0, 1, 19, 20, 28], effect => Assert.Empty(HallowsManager.ParameArry(effect)));
    }

    [Fact]
    public void Owned_relics_answer_with_their_numbers()
    {
        Own(6000, 6003, 6009, 6016);
        Assert.Equal((false, 1.5f), (HallowsManager.Coler(), HallowsManager.OceanHornWork()));
        Assert.Equal([15, 2], HallowsManager.ParameArry(17));
        Assert.Equal([0], HallowsManager.ParameArry(4));
        var flag = HallowsManager.Active<HallowVictoryFlag>()!;
        Assert.Equal([1, 1.1f, 1.2f, 1.5f, 1.5f], Enumerable.Range(0, 5).Select(flag.RateFor));
    }

    [Theory]
    [InlineData(GameActor.Type.ROLE, 650)]
    [InlineData(GameActor.Type.MONSTER, 600)]
    public void Foes_gain_nothing_from_the_players_relics(GameActor.Type side, int life)
    {
        Own(6009);
        var fighter = Add(type: side);
        fighter.BeAttack(500, false);
        fighter.AddHP(100);
        Assert.Equal(life, fighter.UI.CurrentHP);
    }

    [Fact]
    public void A_draw_counts_for_one_frame_and_never_for_good()
    {
        Own(6004);
        var answers = new List<bool>();
        for (int i = 0; i < 60; i++)
        {
            Runtime.StepOnce();
            bool first = HallowsManager.IsHallowsBuffWork(1);
            Assert.All(Enumerable.Range(0, 5), _ => Assert.Equal(first, HallowsManager.IsHallowsBuffWork(1)));
            answers.Add(first);
        }
        Assert.InRange(answers.Count(a => a), 15, 45);
        Assert.True(HallowsManager.IsHallowsBuffWork(3)); // no relic minds a stun
    }

    [Fact]
    public void Of_two_relics_against_one_buff_the_first_decides()
    {
        Own(6007);
        Assert.True(HallowsManager.IsHallowsBuffWork(2));
        Own(6006, 6007);
        Assert.False(HallowsManager.IsHallowsBuffWork(2));
        Assert.Null(Add().DoBuff(2, 0));
    }

    [Fact]
    public void Attributes_are_told_to_the_heroes()
    {
        Own(6013, 6021);
        var effects = GConfigData.Instance.DHallowsEffect;
        Assert.Equal(300, effects.HallowsAttributeBonusValue(DataAttributeType.CriticalHitRate));
        Assert.Equal(200, effects.HallowsAttributeBonusValue(DataAttributeType.AttackPecent));
        Assert.Equal([200], HallowsManager.ParameArry(22));

        GUserData.Instance.ClearData();
        Own(); // the next player has none
        Assert.Equal(0, effects.HallowsAttributeBonusValue(DataAttributeType.AttackPecent));
    }
}
