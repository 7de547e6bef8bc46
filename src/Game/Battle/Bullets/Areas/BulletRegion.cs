/// <summary>An area that hits once when it appears and once after every loop of its clip. Its life is the number of loops.</summary>
public sealed class BulletRegion : BulletArea
{
    public sealed class SKill
    {
        public float DamageRadiu;
        public int buff2;
    }

    SKill _sKill = null!;
    float life_time;
    int count;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Object.WorldPosition = info.End;
        Fit(_sKill.DamageRadiu);
        (life_time, count) = (info.Life, 0);
        _animation.Play("loop", true);
        StartCyCleAttack();
    }

    protected override void InitExtraData(object? data) => _sKill = data as SKill ?? new();

    protected override void AnimaionComplete(string clip)
    {
        if (clip == "end") End();
        if (clip != "loop") return;
        count++;
        StartCyCleAttack();
        if (life_time <= count) _animation.Play("end", false);
    }

    void StartCyCleAttack() => Strike(Around(_sKill.DamageRadiu), _sKill.buff2);
}
