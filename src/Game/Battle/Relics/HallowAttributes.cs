/// <summary>A relic that raises attributes of all heroes.</summary>
public abstract class HallowAttributes : HallowBase
{
    protected sealed override void Read(DataHallowsEffectItem effect)
    {
        var bonus = Bonus(effect);
        Config.DHallowsEffect.UpdateAttrAddition(Type, bonus);
        ParameArry = bonus == null ? [] : [.. bonus.Attribute.Select(a => (float)a.Value)];
    }

    protected virtual HallowsEffectParame3_Attribute_Sub? Bonus(DataHallowsEffectItem effect) =>
        Record<HallowsEffectParame3_Attribute_Sub>(effect);
}

public sealed class HallowLuckyDice : HallowAttributes
{
    public override DataHallowsType Type => DataHallowsType.LuckyDice;
}

public sealed class HallowFlyingLegBoots : HallowAttributes
{
    public override DataHallowsType Type => DataHallowsType.FlyingLegBoots;
}

public sealed class HallowSmartCode : HallowAttributes
{
    public override DataHallowsType Type => DataHallowsType.SmartCode;

    /// <summary>Reads this relic's bonus, which its row holds singly and not in a list.</summary>
    protected override HallowsEffectParame3_Attribute_Sub? Bonus(DataHallowsEffectItem effect) =>
        Record<BuffAttributeBonus>(effect) is { } one ? new() { Attribute = [one] } : null;
}
