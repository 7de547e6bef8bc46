using Mosslight.Engine;

/// <summary>A curse upon one hero. His own attacks renew it.</summary>
public class MonsterSkill20810_skill_effect : GameBehaviour
{
    [Bound] Skeleton _spine_animation = null!;

    BattleActor _rolecon = null!;
    Skeleton? _role_animation;
    Action<GameActor> renew = null!;
    int _trigger_count, limit;

    public void InitData(BattleActor hero, int triggerCount, Action<GameActor> renewal)
    {
        (_rolecon, limit, renew) = (hero, triggerCount, renewal);
        Object.Position = hero.HeadTopOffset;
        _role_animation = hero.Model?.SpineAnimation;
        if (_role_animation != null) _role_animation.Event += AnimaionEvent;
        _spine_animation.Play("effect", true);
        Listen(GEventKey.E_MonsterSkill20810Skill1_Ani_1, () => _spine_animation.Play("effect", true));
        Listen(GEventKey.E_MonsterSkill20810Skill1_Ani_2, () => _spine_animation.Play("effect2", true));
    }

    void AnimaionEvent(ClipEvent e)
    {
        if (e.Name is "AttackEnd" or "skill_1_effect" or "skill_2_effect") _trigger_count++;
        if (e.Name is not ("AttackEnd" or "skill_1_end" or "skill_2_end") || _trigger_count < limit) return;
        _trigger_count = 0;
        renew(_rolecon);
    }

    protected override void Step()
    {
        if (_rolecon.IsDie || _rolecon is RoleCon { IsInVillage: true }) Object.Destroy();
    }

    protected override void Destroyed()
    {
        if (_role_animation.Alive()) _role_animation.Event -= AnimaionEvent;
        base.Destroyed();
    }
}
