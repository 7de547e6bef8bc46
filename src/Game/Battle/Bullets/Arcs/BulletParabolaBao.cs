using Mosslight.Engine;

/// <summary>A bullet that is lobbed at a place and bursts there.</summary>
public sealed class BulletParabolaBao : BulletBursting
{
    public sealed class Skill_bullet : BurstData;

    /// <summary>How high the bullet flies, in units for each second of its flight.</summary>
    [Bound] float _hight_time = 5;
    [Bound] ActionJump _action_jump = null!;
    System.Action? landed;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Arc.Start(_action_jump, info.Start, info.End, info.Speed, _hight_time, landed ??= DoAttack);
    }

    protected override void Live(float seconds) => Face(Arc.Way(_action_jump));
}
