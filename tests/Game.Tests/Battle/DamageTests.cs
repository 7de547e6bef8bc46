using Mosslight.Engine;

public class DamageTests : BattleTest
{
    [Theory]
    [InlineData(100, 0, 0, 0, 100)]
    [InlineData(100, 2000, 3000, 5, 85)] // the shares of more and of less damage are added up first
    [InlineData(100, 3000, 3000, 20, 80)]
    [InlineData(7, 0, 1000, 0, 7)] // cut off, not rounded
    [InlineData(10, 0, 0, 50, 0)]
    public void Defence_lessens_a_hit_but_never_heals(int damage, int more, int less, int flat, int hurt) =>
        Assert.Equal(hurt, new ActorAttribute { TakeDamagePecent = more, ReduceDamagePecent = less, ReduceDamage = flat }.FinalHurt(damage));

    [Fact]
    public void Chances_are_drawn_against_the_whole()
    {
        var sure = new ActorAttribute { CriticalHitRate = Whole, CriticalDamage = 15000, Evade = Whole };
        Assert.Equal(150, sure.Critical(100, out bool isCritical));
        Assert.True(isCritical);
        Assert.True(sure.IsEvade());

        // An actor who cannot evade draws nothing, so that the others' luck stays the same.
        int next = new Random(5).Next(0, Whole);
        GConfigData.Instance.Random = new Random(5);
        Assert.False(new ActorAttribute().IsEvade());
        Assert.Equal(next, GConfigData.Instance.Random.Next(0, Whole));
    }

    [Fact]
    public void A_hit_costs_what_there_is_and_kills()
    {
        var actor = Add();
        var texts = Hear<TipInScene.TextInfo>(TipInScene.E_TEXT_TIP);
        Assert.Equal(970, actor.BeAttack(970, false));
        Assert.False(actor.IsDie);
        actor.AddHP(20);
        Assert.Equal(50, actor.BeAttack(100, true));
        Assert.True(actor.IsDie);
        Assert.Equal(0, actor.BeAttack(100, false));
        actor.AddHP(20);
        Assert.Equal([(TipInSceneType.Damage, "-970"), (TipInSceneType.AddHp, "+20"), (TipInSceneType.Critical, "-50!")], texts.Select(t => (t.Type, t.Text!)));
    }

    [Fact]
    public void Hits_can_be_evaded_swallowed_or_only_counted()
    {
        var actor = Add();
        actor.Evades = true;
        Assert.Equal(0, actor.BeAttack(10, false));
        (actor.Evades, actor.BeAttackMiss) = (false, true);
        Assert.Equal(0, actor.BeAttack(10, false));
        (actor.BeAttackMiss, actor.InfiniteBloodVolume) = (false, true);
        var counted = Hear<GameActor.ActorTypeAndDamage>(GEventKey.E_BOSS_DAMAGE_COUNT);
        Assert.Equal(5000, actor.BeAttack(5000, false));
        Assert.Equal(GameActor.Type.MONSTER, Assert.Single(counted).ActorType);
        Assert.Equal(1000, actor.UI.CurrentHP);
    }

    [Fact]
    public void Shares_of_health_are_hits_too()
    {
        var actor = Add();
        actor.BeAttackLifePecent(5000);
        actor.BeAttackLifePecent(5000);
        Assert.Equal(250, actor.UI.CurrentHP);
        actor.BeAttackFullLifePecent(1000);
        Assert.Equal(150, actor.UI.CurrentHP);
    }

    [Fact]
    public void Healing_ends_at_full_health_and_is_cut_off()
    {
        var health = new HealthRecord();
        health.Fill(100);
        Assert.False(health.Add(10));
        Assert.Equal(50, health.Deduct(50));
        Assert.True(health.Add(7, 1.5f));
        Assert.Equal(60, health.Current);
        health.Add(int.MaxValue, 2);
        Assert.Equal(100, health.Current);
        Assert.Equal(100, health.Deduct(1000));
        Assert.True(health.IsEmpty);
    }

    [Fact]
    public void The_bar_goes_three_seconds_after_the_last_change()
    {
        var actor = Add();
        var bar = actor.UI.Object.Child(0);
        Assert.False(bar.Active);
        actor.BeAttack(1, false);
        Runtime.Steps(120);
        actor.BeAttack(1, false);
        Runtime.Steps(170);
        Assert.True(bar.Active);
        Runtime.Steps(15);
        Assert.False(bar.Active);
    }

    [Fact]
    public void A_skill_strikes_only_its_foes_and_as_far_as_it_reaches()
    {
        const int stun = 1;
        Buffs($$"""{"ID":{{stun}},"Type":{{(int)DataBuffType.Vertigo}},"AddType":{{(int)DataBuffAddType.TimeUpdate}},"Time":9,"Param":"{}"}""");
        var skill = new SceneObject("Skill").Add<Blow>();
        (skill.AttackLayer, skill.AttackType) = (1 << 9, GameActor.Type.MONSTER);
        var (near, far, friend) = (Add(2), Add(4), Add(2, 0, GameActor.Type.ROLE));
        Runtime.StepOnce();
        skill.CloseAttack(default, far.HitPoint, 10, 2, 0.5f, stun); // reaches two units, towards the far one
        Assert.Equal((990, 1000, 1000), (near.UI.CurrentHP, far.UI.CurrentHP, friend.UI.CurrentHP));
        Assert.Equal((true, false, false), (near.Buff.IsInControlled, far.Buff.IsInControlled, friend.Buff.IsInControlled));
        Assert.Equal(10, skill.Dealt);
        Assert.False(skill.DoDamage(friend, 10, false, out int dealt));
        Assert.Equal(0, dealt);
    }

    sealed class Blow : ActorSkill
    {
        public int Dealt { get; private set; }
        public override void DamageEffect(int damage) => Dealt += damage;
    }
}
