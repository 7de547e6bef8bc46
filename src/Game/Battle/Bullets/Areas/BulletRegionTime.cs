/// <summary>An area that opens, hits in intervals for some seconds, and closes.</summary>
public sealed class BulletRegionTime : BulletArea
{
    public sealed class SKill
    {
        /// <summary>Seconds that the area stays open, and between two hits.</summary>
        public float BulletLife, InTerval;
        public float DamageRadiu;
        public int Buff;
    }

    SKill _sKill = null!;
    RepeatTimer beat;
    bool isOpen;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Object.WorldPosition = info.End;
        Fit(_sKill.DamageRadiu);
        isOpen = false;
        _animation.Play("start", false);
    }

    protected override void InitExtraData(object? data) => _sKill = data as SKill ?? new();

    protected override void AnimaionEvent(string name)
    {
        if (name == "start_end")
        {
            _animation.Play("loop", true);
            StartCyCleAttack();
            (isOpen, beat) = (true, new(_sKill.InTerval));
            EndAfter(_sKill.BulletLife);
        }
        if (name == "end_end") End();
    }

    protected override void LifeOver() => _animation.Play("end", false);

    protected override void Live(float seconds)
    {
        if (!isOpen) return;
        beat.Pass(seconds);
        while (beat.TryNext()) StartCyCleAttack();
    }

    void StartCyCleAttack() => Strike(Around(_sKill.DamageRadiu), _sKill.Buff);
}
