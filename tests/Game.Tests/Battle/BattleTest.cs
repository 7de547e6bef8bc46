using System.Numerics;
using Mosslight.Engine;

/// <summary>The base of tests with a few simple fighters on an empty field, and with buffs that each test defines.</summary>
public abstract class BattleTest : GameWorld
{
    protected const int Whole = 10000;

    protected sealed class Fighter : BattleActor
    {
        public ActorAttribute Worth { get; } = new() { Life = 1000, Atk = 100 };
        public int Updates { get; private set; }
        public bool Evades { get; set; }
        public override ActorAttribute Attribute => Worth;
        public void Begin() => InitBattle();
        protected override bool IsEvade() => Evades;
        protected override void BuffUpdate() => Updates++;
    }

    protected BattleTest()
    {
        Singletons.Reset();
        SettingsAssets.Add(new GConfig { ScreenSizeFar = new(16, 26) });
        GConfigData.Instance.DParameter.Load($$"""{"Percentage":{{Whole}}}""");
        GConfigData.Instance.Random = new Random(1);
        var picture = new Sprite { Name = "", Page = new Texture(1, 1), Size = new(100), UvMin = default, UvMax = new(1) };
        Runtime.Templates.AssetTypes[typeof(Sprite)] = _ => picture;
        Files["Fighter"] = """
            <object id="root" name="Fighter" layer="9">
              <NavAgent /><NavMoveCon _agent="#root" /><CircleCollider radius="0.5" isTrigger="true" />
              <Fighter _move_con="#root" _ui="#ui" _tran_model="#body" />
              <object id="body" /><object id="ui"><ActorUI _bar="#bar" /><object id="bar"><HealthBar _frame="a" _fill="b" /></object></object>
            </object>
            """;
    }

    protected static void Buffs(params string[] rows) =>
        GConfigData.Instance.DBuff.Load($$"""{"Items":[{{string.Join(',', rows)}}]}""");

    protected Fighter Add(float x = 0, float y = 0, GameActor.Type type = GameActor.Type.MONSTER)
    {
        var fighter = Runtime.Templates.Get("Fighter").Copy<Fighter>();
        fighter.ActorType = type;
        fighter.AttackType = type == GameActor.Type.ROLE ? GameActor.Type.MONSTER : GameActor.Type.ROLE;
        fighter.Begin();
        fighter.SetPosition(new Vector2(x, y));
        return fighter;
    }

    protected static List<T> Hear<T>(EventKey<T> name)
    {
        var heard = new List<T>();
        ZREvents.Instance.AddAction(name, value => heard.Add((T)value!));
        return heard;
    }
}
