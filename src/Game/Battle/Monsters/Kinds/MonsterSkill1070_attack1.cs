using Mosslight.Engine;

/// <summary>A ball of lava. Where it hits it leaves a pool behind.</summary>
public class MonsterSkill1070_attack1 : BulletDirection
{
    [Bound] Template _explore_ojb = null!;

    protected override void Touched(GameActor actor)
    {
        if (!DoDamage(actor)) return;
        _explore_ojb.Copy(EffectManager.Instance.Object).WorldPosition = actor.WorldPosition;
        End();
    }
}
