using Mosslight.Engine;

/// <summary>A helper that appears at a place and heals all friends around it once.</summary>
public sealed class BulletCalltofollow : BulletArea
{
    public sealed class SKill1
    {
        public float Attack_Radiu;
        public GameActor? actor;
        public int Is_In_Together;

        /// <summary>Seconds that the helper stays where it has appeared. It heals only once.</summary>
        public float BulletLife;
    }

    /// <summary>The number of the effect that appears on each actor who is healed.</summary>
    [Bound] int addhpId = 1001;
    SKill1 _sKill1 = null!;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Object.WorldPosition = info.End;
        _animation.Play("start", false);
        EndAfter(_sKill1.BulletLife);
    }

    protected override void InitExtraData(object? data) => _sKill1 = data as SKill1 ?? new();

    protected override void LifeOver() => _animation.Play("end", false);

    protected override void AnimaionComplete(string clip)
    {
        if (clip == "start") StartCyCleAttack();
        if (clip == "end") End();
    }

    void StartCyCleAttack()
    {
        var friends = Nearby(_sKill1.Attack_Radiu);
        foreach (var friend in friends)
        {
            friend.AddHP(_damage);
            friend.AddEffect(addhpId, friend.BodyOffset);
        }
        if (friends.Count == 0) End();
        else _animation.Play("loop", true);
    }
}
