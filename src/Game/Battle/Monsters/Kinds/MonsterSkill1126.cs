using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// The Unlit King sweeps the ground before him. In the story he cannot be slain: badly wounded, he stops the battle for a dialogue
/// and then casts a last spell, the judgement.
/// </summary>
public class MonsterSkill1126 : MonsterSkill<DataSkill, MonsterSkill1126.DataSkill2>
{
    /// <summary>The data of the event <see cref="GEventKey.E_START_LEVEL_ONE_PLAY_DIALOG"/>, which asks for a dialogue.</summary>
    /// <param name="_index">The index of the dialogue's id among the parameters of the story's present step.</param>
    /// <param name="_action">Called when the player has read the dialogue.</param>
    public sealed record MonsterStory(int _index, System.Action _action);

    const int DialogueParameter = 1;

    /// <summary>The values that the tables give for the last spell, the judgement.</summary>
    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>The share of health at which, or below which, the monster speaks.</summary>
        public float BloodPecent;
        public int Damage; // not used
    }

    Vector2 _skill_1_target_pos;
    bool _playOnce = true;

    [Bound] Monster1126Skill1Bullet _skill_1_bullet = null!;
    [Bound] int _ani_skill_1_pre = MonsterSpineAnimation.FirstSkill;
    [Bound] int _ani_skill_1_use = MonsterSpineAnimation.FirstSkill + 1;
    [Bound] int _ani_skill_1_end = MonsterSpineAnimation.FirstSkill + 2;
    [Bound] int _ani_skill_2 = MonsterSpineAnimation.FirstSkill + 3;

    /// <summary>Seconds from the beginning of the cast until the blade has swept all of the marked ground.</summary>
    [Bound] float _warn_time = 1.66f;

    /// <summary>Whether the fight is part of the story, in which the monster speaks. Elsewhere it is a foe like any other.</summary>
    static bool IsInStory => ZREvents.Instance.IsHeard(GEventKey.E_START_LEVEL_ONE_PLAY_DIALOG);

    bool IsSpeechDue => Monster.UI.HPPecent <= Data2.BloodPecent;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        _skill_1_bullet.ActionEnd = () => PlayNextClip(_ani_skill_1_use, _ani_skill_1_end);
        _skill_1_bullet.ActionDamage = Sweep;
    }

    /// <summary>Begins an attack. Also true when the sweep is ready but the target too far away: the monster then waits.</summary>
    public override bool Attack()
    {
        if (_playOnce && IsSpeechDue)
        {
            _playOnce = false;
            if (IsInStory) Speak();
            else Judge();
            return true;
        }
        if (!First.IsReady) return base.Attack();
        if (!IsInReach(Data1.AttackDistance)) return true;
        UpdateDirection();
        _skill_1_target_pos = AttackTarget!.WorldPosition;
        Warned = Warning.Strip(Place, _skill_1_target_pos, _skill_1_bullet.Breadth, _skill_1_bullet.Reach, _warn_time);
        return Cast(_ani_skill_1_pre, First);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_pre_end":
                Model.PlaySkill(_ani_skill_1_use, true);
                _skill_1_bullet.StartPlay(Aim.SignedAngle(Vector2.UnitX, _skill_1_target_pos - Place));
                break;
            case "skill_2_effect": Post(GEventKey.E_START_LEVEL_PLAY_BOSS_SKILL); break;
        }
    }

    void Sweep(GameActor actor)
    {
        if (actor.IsDie || Monster.IsDie) return;
        int damage = Damage(Data1.DamageScale);
        DoDamage(actor, damage, false);
        DoBuff(actor, Data1.Buff, damage);
    }

    void Speak()
    {
        Monster.Buff.IsInvincible = true;
        Post(GEventKey.E_HERO_MOVE_TARGET_END);
        Post(GEventKey.E_UI_OPERATION_SHOW, false);
        if (RoleManager.Current is { } team)
        {
            ActorManager.Instance.PauseActorInFarScreen(team.MoveOrigin, this, isLull: true); // or the last shot would hang before him to the end
            ActorManager.Instance.PauseActorInFarScreen(team.ScreenCenter, this, isLull: true);
        }
        Post(GEventKey.E_START_LEVEL_ONE_PLAY_DIALOG, new MonsterStory(DialogueParameter, () =>
        {
            Monster.Buff.IsInvincible = true;
            Judge();
        }));
    }

    void Judge() => Cast(_ani_skill_2);

    /// <summary>Makes the monster invincible in the story before a blow can fell it, so that it can still speak.</summary>
    public override void BeAttack(int damage, bool isMiss)
    {
        if (IsInStory && (IsSpeechDue || Monster.UI.CurrentHP - damage < 1)) Monster.Buff.IsInvincible = true;
    }

    public override void Die()
    {
        base.Die();
        _skill_1_bullet.EndPlay();
    }
}
