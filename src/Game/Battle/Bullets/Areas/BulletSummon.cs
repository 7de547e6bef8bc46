/// <summary>A helper that is called to a place, strikes a number of times, and leaves. Its life is the number of strikes.</summary>
public sealed class BulletSummon : BulletArea
{
    float _attack_radiu = 2, life_time;
    int count;
    bool Flag;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Object.WorldPosition = info.End;
        Fit(_attack_radiu);
        (life_time, count, Flag) = (info.Life, 0, false);
        _animation.Play("start", false);
    }

    /// <param name="data">The radius in which the helper strikes foes.</param>
    protected override void InitExtraData(object? data) => _attack_radiu = data is float radius ? radius : 2;

    protected override void AnimaionComplete(string clip)
    {
        if (clip == "start") _animation.Play("loop", true);
    }

    protected override void AnimaionEvent(string name)
    {
        switch (name)
        {
            case "effect":
                count++;
                Strike(Nearby(_attack_radiu), 0);
                Flag |= life_time <= count;
                break;
            case "effect_end" when Flag:
                _animation.Play("end", false);
                break;
            case "end_end":
                End();
                break;
        }
    }
}
