using Mosslight.Engine;

/// <summary>A volcano that can be broken.</summary>
public class MonsterSkill1070_skill_1_Bogus : GameActor
{
    const float TextHeight = 1.1f;

    [Bound] ActorUI _ui = null!;

    public void InitHP(int full)
    {
        _ui.IsFoe = true;
        _ui.SetColor(GConfig.Instance.MonsterColor);
        _ui.InitHP(full, true);
    }

    public override int BeAttack(int damage, bool isCritical, string struckWith = "")
    {
        if (IsDie) return 0;
        int lost = _ui.DeductHP(damage);
        TextTip(isCritical ? TipInSceneType.Critical : TipInSceneType.Damage, lost, TextHeight);
        if (!_ui.IsEmpty) return lost;
        IsDie = true;
        Object.Destroy();
        return lost;
    }

    protected override void Destroyed()
    {
        Destroy();
        base.Destroyed();
    }
}
