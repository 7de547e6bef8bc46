using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A volcano that Cindra has raised: it hurts all heroes around from time to time. The real one dies out by itself and cannot be hurt;
/// the false ones last until somebody breaks them, see <see cref="MonsterSkill1070_skill_1_Bogus"/>.
/// </summary>
public class MonsterSkill1070_skill_1 : Component
{
    const int Kind = 1070;

    [Bound] Skeleton _spine_animation = null!;

    MonsterSkill1070.DataSkill1 _data_skill1 = null!;
    float _disppear_time, _gap_time;

    /// <param name="life">Seconds that the volcano lasts.</param>
    public void InitData(Vector2 at, MonsterSkill1070.DataSkill1 data, float life = float.PositiveInfinity)
    {
        Object.WorldPosition = at;
        (_data_skill1, _disppear_time, _gap_time) = (data, life, data.AttackGap);
        _spine_animation.Completed += clip =>
        {
            if (clip != "idle") _spine_animation.Play("idle", true);
        };
        _spine_animation.Play("born", false);
    }

    protected override void Step()
    {
        float seconds = Runtime.Clock.Delta;
        _disppear_time -= seconds;
        _gap_time -= seconds;
        if (_disppear_time <= 0 || RoleManager.Current is { IsInVillage: true }) Object.Destroy();
        else if (_gap_time <= 0) Erupt();
    }

    void Erupt()
    {
        _gap_time = _data_skill1.AttackGap;
        _spine_animation.Play("hit", false);
        int damage = (int)(_data_skill1.DamageScale * GConfigData.Instance.DMonster.Info(Kind).Damage);
        int layer = GConfig.Instance.AttackActorLayer;
        foreach (var hero in ActorManager.Instance.ActorInCircle(Object.WorldPosition, _data_skill1.AttackDistance, layer, GameActor.Type.ROLE))
            hero.BeAttack(damage, false);
    }
}
