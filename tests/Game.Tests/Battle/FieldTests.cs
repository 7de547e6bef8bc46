using System.Numerics;
using Mosslight.Engine;

public class FieldTests : BattleTest
{
    static ActorManager Actors => ActorManager.Instance;

    [Fact]
    public void Actors_are_found_by_place_kind_and_layer()
    {
        var (near, far, dead, hero) = (Add(1), Add(3), Add(0.5f), Add(0.2f, 0, GameActor.Type.ROLE));
        dead.Die();
        Runtime.StepOnce();
        Assert.Same(near, Actors.NearestActor(default, 9, 1 << 9, GameActor.Type.MONSTER));
        Assert.Equal([near, far], Actors.NearbyActor(default, 9, 0, GameActor.Type.MONSTER));
        Assert.Equal(3, Actors.ActorInCircle(default, 9).Count);
        Assert.Equal(4, Actors.ActorInCircleRes(default, 9).Count);
        Assert.Empty(Actors.ActorInCircle(default, 9, 1 << 8));
        far.Worth.Life = 10;
        Assert.Same(far, Actors.MinHpActor(default, 9, 0, GameActor.Type.MONSTER));
        hero.Destroy();
        Assert.Equal(2, Actors.ActorInBox(default, new(9)).Count);
    }

    [Fact]
    public void A_touch_of_a_part_is_no_touch_of_the_actor()
    {
        var actor = Add(5);
        new SceneObject("Sword", actor.Object) { Position = new(-5, 0) }.Add<CircleCollider>();
        Runtime.StepOnce();
        Assert.Empty(Actors.ActorInCircle(default, 1));
    }

    [Theory]
    [InlineData(2.9, 0, 1)]
    [InlineData(-6.5, 1, 2)] // halfway between near and far, and behind
    [InlineData(6.5, 1, 1)]  // ahead of the team
    [InlineData(6.5, 0, 2)]  // the team stands
    [InlineData(11, 1, 3)]
    public void Who_falls_behind_runs(float hero, float target, float factor) =>
        Assert.Equal(factor, CatchUp.Factor(new(hero, 0), default, new(target, 0)), 0.001);

    [Fact]
    public void Who_is_sent_through_a_wall_walks_up_to_it_and_then_along()
    {
        var wall = new NavHit(new(1, 0), new(-1, 0), 1);
        Assert.Equal(wall.Point, WallWalk.Next(default, new(9, 5), wall, 0.5f));
        var at = new Vector2(0.9f, 0);
        Assert.Null(WallWalk.Next(at, new(9, 0.4f), wall, 0.5f));
        var next = WallWalk.Next(at, new(9, 5), wall, 0.5f)!.Value;
        Assert.Equal(0.9f, next.X, 0.001);
        Assert.Equal(0.5f, next.Y, 0.001);
    }

    [Fact]
    public void A_warning_fills_up_and_ends_once()
    {
        Files["Warning"] = """<object name="W"><WarnTipCircle _tran_progress="#fill" /><object id="fill" /></object>""";
        var warning = Runtime.Templates.Get("Warning").Copy<WarnTipCircle>();
        int ended = 0;
        warning.ActionEnd = () => ended++;
        warning.UpdateSize(3);
        Assert.Equal(1.95f, warning.Object.Scale.X, 0.001);
        warning.ShowWarning(0.5f);
        Runtime.Steps(15);
        Assert.Equal(0.5f, warning.Object.Child(0).Scale.X, 0.01);
        Assert.Equal(0, ended);
        Runtime.Steps(60);
        Assert.Equal((1, 1), (ended, warning.Object.Child(0).Scale.X));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void A_shot_ends_with_its_first_victim_unless_it_pierces(bool isPiercing, int hurt)
    {
        Files["Shot"] = """
            <object id="root" layer="11"><Body /><CircleCollider radius="0.1" isTrigger="true" /><BulletDirection _body="#root" /></object>
            """;
        var (dead, first, second, friend) = (Add(1), Add(3), Add(5), Add(2, 0, GameActor.Type.ROLE));
        dead.Die();
        Runtime.Templates.Get("Shot").Copy<BulletDirection>().InitData(new()
        {
            Damage = 10, TargetType = GameActor.Type.MONSTER, End = new(1, 0), Speed = 10, Life = 1, ExtraData = isPiercing,
        });
        Runtime.Steps(60);
        Assert.Equal(hurt, new[] { dead, first, second, friend }.Count(a => a.UI.CurrentHP == 990));
        Assert.Equal(990, first.UI.CurrentHP);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(20)] // while the hook flies out
    [InlineData(64)] // while it comes back empty
    public void A_thrown_hook_takes_hold_of_the_first_foe_in_its_way(int frames)
    {
        Files["Hook"] = """
            <object id="root" layer="11" active="false"><CircleCollider radius="0.35" isTrigger="true" /><SpriteRenderer />
            <MonsterSkill2 _lian_obj="#chain" /><object id="chain"><SpriteRenderer /></object></object>
            """;
        var hook = Runtime.Templates.Get("Hook").Copy<MonsterSkill2>();
        var caught = new List<GameActor>();
        hook._action_atk = caught.Add;
        hook.Init(new(default, new(4, 0), GameActor.Type.MONSTER, Speed: 4, AttackDistance: 4));
        Runtime.Steps(frames);
        Add(0, 2);
        var foe = Add(2);
        Runtime.Steps(120);
        Assert.Equal([foe], caught);
        Assert.InRange(foe.WorldPosition.X, 0, 0.5f);
        Assert.False(hook.Object.Active);
    }

    [Fact]
    public void The_field_stands_still_until_nobody_holds_it_any_more()
    {
        Component first = Add(0, 40), second = Add(0, 40);
        var early = Sleeper.At(1);
        Actors.PauseActorInFarScreen(default, first);
        Actors.PauseActorInFarScreen(default, second);
        Actors.PauseActorInFarScreen(default, second);
        var late = Sleeper.At(2);
        Runtime.StepOnce();
        late.IsAwake = true; // as if it had stood up again
        Runtime.StepOnce();
        Actors.ResumeActorInFarScreen(first);
        Assert.True(early.IsPaused && late.IsPaused);
        second.Object.Destroy();
        Runtime.Steps(2);
        Assert.False(early.IsPaused || late.IsPaused);
    }

    sealed class Sleeper : GameActor
    {
        public bool IsAwake = true;

        public static Sleeper At(float x) => new SceneObject("Sleeper") { Position = new(x, 0) }.Add<Sleeper>();

        public override bool IsPaused => !IsAwake;
        public override void Pause() => IsAwake = false;
        public override void Resume() => IsAwake = true;
    }
}
