public class BuffTests : BattleTest
{
    static string Row(int id, DataBuffType type, DataBuffAddType add, int number, float time, string param = "{}", int evaluate = 2) =>
        $$"""{"ID":{{id}},"Type":{{(int)type}},"AddType":{{(int)add}},"AddNum":{{number}},"Time":{{time}},"Param":{{System.Text.Json.JsonSerializer.Serialize(param)}},"IsEvaluate":{{evaluate}}}""";

    [Theory]
    [InlineData(DataBuffAddType.EffectAddTimeUpdate, 2, 200, 5)]
    [InlineData(DataBuffAddType.EffectAddTimeAdd, 2, 200, 9)] // one of ten seconds has run when the second comes
    [InlineData(DataBuffAddType.TimeUpdate, 2, 100, 5)]
    [InlineData(DataBuffAddType.Cover, 2, 100, 5)]
    public void A_second_application_counts_as_the_row_says(DataBuffAddType add, int times, int taken, float left)
    {
        Buffs(Row(1, DataBuffType.Weakness, add, 0, 5, """{"TakeDamage":100}"""));
        var buffs = Add().Buff;
        BuffBase? buff = null;
        for (int i = 0; i < times; i++)
        {
            if (i > 0) buffs.Update(1);
            buff = buffs.AddBuff(1, 0);
        }
        Assert.Equal(taken, buffs.AttributeValue(DataAttributeType.TakeDamage));
        Assert.Equal(left, buff!.TimeLeft, 0.001);
        Assert.Equal(times, buff.AddNumber);
    }

    [Fact]
    public void At_its_limit_a_buff_takes_nothing_more()
    {
        Buffs(Row(1, DataBuffType.Weakness, DataBuffAddType.EffectAddTimeUpdate, 2, 5, """{"TakeDamage":100}"""));
        var buffs = Add().Buff;
        buffs.AddBuff(1, 0);
        buffs.AddBuff(1, 0);
        buffs.Update(1);
        Assert.Equal(4, buffs.AddBuff(1, 0)!.TimeLeft, 0.001);
        Assert.Equal(200, buffs.AttributeValue(DataAttributeType.TakeDamage));
    }

    [Fact]
    public void Independent_buffs_stand_side_by_side_and_end_a_frame_late()
    {
        Buffs(Row(1, DataBuffType.Vertigo, DataBuffAddType.Independent, 1, 1));
        var buffs = Add().Buff;
        Assert.NotSame(buffs.AddBuff(1, 0), buffs.AddBuff(1, 0));
        buffs.Update(1);
        Assert.True(buffs.IsInControlled);
        buffs.Update(1);
        Assert.False(buffs.IsInControlled);
        Assert.False(buffs.IsHasBuff(DataBuffType.Vertigo));
    }

    [Fact]
    public void Some_never_take_hold()
    {
        Buffs(Row(1, DataBuffType.Vertigo, DataBuffAddType.TimeUpdate, 0, 1), Row(2, DataBuffType.Sleep, DataBuffAddType.TimeUpdate, 0, 1),
            Row(3, DataBuffType.Immune, DataBuffAddType.TimeUpdate, 0, 0, """{"Rate":10000}""", evaluate: 1),
            Row(4, DataBuffType.Invincible, DataBuffAddType.TimeUpdate, 0, 1, evaluate: 1));
        var actor = Add();
        actor.Buff.ImmunityBuff = [1];
        Assert.Null(actor.DoBuff(0, 0));
        Assert.Null(actor.DoBuff(1, 0));
        Assert.NotNull(actor.DoBuff(2, 0));
        Assert.NotNull(actor.DoBuff(3, 0));
        Assert.Null(actor.DoBuff(2, 0)); // immune to bad buffs now, but not to good ones
        Assert.NotNull(actor.DoBuff(4, 0));
        Assert.Equal(0, actor.BeAttack(10, false));
        actor.Die();
        Assert.Null(actor.DoBuff(4, 0));
    }

    [Fact]
    public void Two_wards_are_as_good_as_two_draws()
    {
        Buffs(Row(1, DataBuffType.Immune, DataBuffAddType.EffectAddTimeUpdate, 0, 9, """{"Rate":5000}""", evaluate: 1));
        var buffs = Add().Buff;
        buffs.AddBuff(1, 0);
        Assert.Equal(7500, ((BuffImmune)buffs.AddBuff(1, 0)!).Rate);
    }

    [Fact]
    public void Clearing_takes_also_what_comes_later_in_the_frame()
    {
        Buffs(Row(1, DataBuffType.Vertigo, DataBuffAddType.TimeUpdate, 0, 0));
        var buffs = Add().Buff;
        buffs.ClearBuffs();
        buffs.AddBuff(1, 0);
        Assert.True(buffs.IsInControlled);
        buffs.Update(0.1f);
        Assert.False(buffs.IsInControlled);
    }

    [Fact]
    public void Only_the_last_poison_counts_but_burns_add_up()
    {
        Buffs(Row(1, DataBuffType.Poisoning, DataBuffAddType.EffectAddTimeUpdate, 0, 9, """{"Damage":1000,"DamageInterval":1}"""),
            Row(2, DataBuffType.Burn, DataBuffAddType.Cover, 9, 9, """{"Damage":1000,"DamageInterval":1}"""));
        var actor = Add();
        actor.DoBuff(1, 100);
        actor.DoBuff(1, 50);
        actor.Buff.Update(1);
        Assert.Equal(1000 - 10, actor.UI.CurrentHP); // a tenth of fifty, twice
        var burnt = Add(9);
        burnt.DoBuff(2, 100);
        burnt.DoBuff(2, 50);
        burnt.Buff.Update(1);
        Assert.Equal(1000 - 15, burnt.UI.CurrentHP);
    }

    [Fact]
    public void A_fire_at_its_limit_bursts_over_those_on_its_side()
    {
        Buffs(Row(1, DataBuffType.Burn, DataBuffAddType.Cover, 2, 9, """{"Damage":1000,"DamageInterval":1,"Boom":5000,"BoomRadiu":2}"""));
        var (burnt, near, hero) = (Add(), Add(1), Add(0, 1, GameActor.Type.ROLE));
        Runtime.StepOnce();
        burnt.DoBuff(1, 100);
        burnt.DoBuff(1, 100);
        Assert.Equal((950, 950, 1000), (burnt.UI.CurrentHP, near.UI.CurrentHP, hero.UI.CurrentHP));
        burnt.Buff.Update(0.1f);
        Assert.False(burnt.IsHasBuff(DataBuffType.Burn));
    }

    [Fact]
    public void A_wound_at_its_limit_costs_a_share_of_the_life_left_and_closes()
    {
        Buffs(Row(1, DataBuffType.Bleeding, DataBuffAddType.EffectAddTimeUpdate, 2, 9, """{"Damage":1000,"DamageInterval":1,"DamageLife":5000}"""));
        var actor = Add();
        actor.DoBuff(1, 100);
        Assert.Equal(1000, actor.UI.CurrentHP);
        actor.DoBuff(1, 100);
        Assert.Equal(500, actor.UI.CurrentHP);
        actor.Buff.Update(0.1f);
        Assert.False(actor.IsHasBuff(DataBuffType.Bleeding));
    }

    [Fact]
    public void Cold_at_its_limit_freezes()
    {
        Buffs(Row(1, DataBuffType.Frostbite, DataBuffAddType.EffectAddTimeUpdate, 2, 9,
                """{"Attribute":[{"Attribute":3,"Value":-2000}],"RelationBuff":2}"""),
            Row(2, DataBuffType.Frozen, DataBuffAddType.TimeUpdate, 0, 1));
        var buffs = Add().Buff;
        buffs.AddBuff(1, 0);
        Assert.Equal(-2000, buffs.AttributeValue(DataAttributeType.MoveSpeed));
        buffs.AddBuff(1, 0);
        Assert.True(buffs.IsInControlled);
        buffs.Update(0.1f);
        Assert.Equal(0, buffs.AttributeValue(DataAttributeType.MoveSpeed));
        Assert.True(buffs.IsHasBuff(DataBuffType.Frozen));
    }
}
