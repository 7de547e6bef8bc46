using Mosslight.Engine;

/// <summary>A buff under which its actor can neither move nor act.</summary>
public abstract class BuffControl : BuffBase
{
    public override void CountIn(BuffCon sum) => sum.IsInControlled = true;
}

/// <summary>Shuts the actor in a block of ice.</summary>
public sealed class BuffFrozen : BuffControl
{
    protected override void EffectArrived(SceneObject effect)
    {
        if (effect.GetInChildren<Skeleton>() is not { } ice) return;
        ice.Event += e =>
        {
            if (e.Name == "end") ice.Play("effect_2", true);
        };
        ice.Play("effect_1", false);
    }
}

public sealed class BuffVertigo : BuffControl
{
    protected override Anchor EffectAnchor => Anchor.Head;
}

public sealed class BuffSleep : BuffControl
{
    protected override Anchor EffectAnchor => Anchor.Head;
}

/// <summary>Throws the actor into the air. The buff has no picture of its own.</summary>
public sealed class BuffStrikeFly : BuffControl
{
    protected override Anchor EffectAnchor => Anchor.None;

    public override void InitData(BuffCon buffs, DataBuffItem info)
    {
        base.InitData(buffs, info);
        Actor.StrikeFly(info.Time);
    }
}

/// <summary>Keeps the actor from moving and acting. Meanwhile the signs of Nocthar's curse over heroes look different.</summary>
public sealed class BuffHalt : BuffControl
{
    protected override void EffectArrived(SceneObject effect) => ZREvents.Instance.PostEvent(GEventKey.E_MonsterSkill20810Skill1_Ani_2);
    protected override void Recovery() => ZREvents.Instance.PostEvent(GEventKey.E_MonsterSkill20810Skill1_Ani_1);
}

/// <summary>Turns the actor to stone: it loses its colours.</summary>
public sealed class BuffPetrifaction : BuffControl
{
    protected override void EffectArrived(SceneObject effect) => SetStone(true);
    protected override void Recovery() => SetStone(false);

    void SetStone(bool isStone)
    {
        if (Actor.AnimationNode is { IsDestroyed: false } picture && picture.GetInChildren<SpineColor>() is { } colour)
            colour.IsGrey = isStone;
    }
}
