/// <summary>A buff that changes the actor's attributes, such as attack or speed.</summary>
public abstract class BuffAttributes : BuffBase
{
    readonly Dictionary<DataAttributeType, int> _dic_attribute = [];

    protected abstract List<BuffAttributeBonus> Bonuses { get; }

    /// <summary>A list of one bonus, for kinds of buffs that change only one attribute and don't name it in their rows.</summary>
    protected static List<BuffAttributeBonus> One(DataAttributeType attribute, int value) => [new() { Attribute = attribute, Value = value }];

    public override void CountIn(BuffCon sum)
    {
        foreach (var (type, value) in _dic_attribute) sum.AddBonus(type, value);
    }

    protected override void DoEffectData(bool isAdd, int damage)
    {
        if (!isAdd) _dic_attribute.Clear();
        foreach (var bonus in Bonuses)
            _dic_attribute[bonus.Attribute] = _dic_attribute.GetValueOrDefault(bonus.Attribute) + bonus.Value;
    }
}

/// <summary>A buff that raises or lowers any attributes of the actor. Changes of his speed have pictures of their own.</summary>
public sealed class BuffAttributeChanges : BuffAttributes
{
    const int Slower = 1120, Faster = 1121;

    protected override List<BuffAttributeBonus> Bonuses => Param<DataBuffAttributeChanges>().Attribute;

    protected override int EffectId =>
        Bonuses[0] is { Attribute: DataAttributeType.MoveSpeed, Value: var speed } ? speed >= 1 ? Faster : Slower : base.EffectId;
}

/// <summary>Slows the actor and tints him blue. Stacked as high as it goes, it ends and another buff takes its place.</summary>
public sealed class BuffFrostbite : BuffAttributes
{
    protected override List<BuffAttributeBonus> Bonuses => Param<DataBuffFrostbite>().Attribute;

    public override void InitData(BuffCon buffs, DataBuffItem info)
    {
        base.InitData(buffs, info);
        Actor.SetColorFill(GConfig.Instance.BeAttacBuffColor);
        Actor.PaDdingColorFill();
    }

    protected override void DoEffectData(bool isAdd, int damage)
    {
        base.DoEffectData(isAdd, damage);
        if (!IsAtLimit) return;
        ApplyToOwner(Param<DataBuffFrostbite>().RelationBuff);
        DoEnd();
    }

    protected override void Recovery() => Actor.ResetAttackColorFill();
}

/// <summary>Lets the actor take more damage. Stacked as high as it goes, it costs him a share of the health he has left, and ends.</summary>
public sealed class BuffDamnation : BuffAttributes
{
    protected override List<BuffAttributeBonus> Bonuses => One(DataAttributeType.TakeDamage, Param<DataBuffDamnation>().TakeDamage);

    protected override void DoEffectData(bool isAdd, int damage)
    {
        base.DoEffectData(isAdd, damage);
        if (!IsAtLimit) return;
        Actor.BeAttackLifePecent(Param<DataBuffDamnation>().DamageLife);
        DoEnd();
    }
}

public sealed class BuffWeakness : BuffAttributes
{
    protected override List<BuffAttributeBonus> Bonuses => One(DataAttributeType.TakeDamage, Param<DataBuffWeakness>().TakeDamage);
}

public sealed class BuffReduceDamageHalo : BuffAttributes
{
    protected override List<BuffAttributeBonus> Bonuses =>
        One(DataAttributeType.ReduceDamagePecent, Param<DataBuffReduceDamageHalo>().ReduceDamage);
}

public sealed class BuffInvincible : BuffBase
{
    protected override Anchor EffectAnchor => Anchor.Foot;
    public override void CountIn(BuffCon sum) => sum.IsInvincible = true;
}

public sealed class BuffMetamorphosis : BuffBase
{
    public override void CountIn(BuffCon sum) => sum.IsInMetamorphosis = true;
}

/// <summary>A buff that gives the actor a chance to ward off each harmful buff.</summary>
public sealed class BuffImmune : BuffBase
{
    public int Rate { get; private set; }

    public bool IsImmuneHappen() => Rate >= GConfigData.Instance.Random.Range(0, GConfigData.Instance.DParameter.Data.Percentage);

    protected override void DoEffectData(bool isAdd, int damage)
    {
        int own = Param<DataBuffImmune>().Rate;
        int whole = GConfigData.Instance.DParameter.Data.Percentage;
        if (!isAdd) Rate = own;
        // Two wards are as good as two draws: what passes the first must pass the second.
        else if (Rate <= whole) Rate = whole - (int)MathF.Round((float)((long)(whole - Rate) * (whole - own)) / whole);
    }
}
