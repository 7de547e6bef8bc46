/// <summary>A whirl that hits in intervals, and may each time draw all foes around towards its middle.</summary>
public sealed class BulletSummonTogether : BulletArea
{
    public sealed class ExtraData
    {
        public float DamageRadiu;

        /// <summary>Seconds for which the foes are drawn in after each hit.</summary>
        public float TogetherTime;

        /// <summary>Seconds between two hits.</summary>
        public float InTerval;

        /// <summary>Whether the whirl draws its victims to the middle.</summary>
        public bool IsTogether = true;

        /// <summary>Whether the picture looks to where the whirl was sent.</summary>
        public bool IsEngle;
    }

    readonly Pull pull = new() { SlowsWalkers = true };
    ExtraData _extra_data = null!;
    RepeatTimer beat;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Object.WorldPosition = info.End;
        Fit(_extra_data.DamageRadiu);
        if (_extra_data.IsEngle) LookTo(info.End);
        StayFor(info.Life);
        beat = new(_extra_data.InTerval);
    }

    protected override void InitExtraData(object? data) => _extra_data = data as ExtraData ?? new();

    protected override void Live(float seconds)
    {
        beat.Pass(seconds);
        while (beat.TryNext())
        {
            var victims = Nearby(_extra_data.DamageRadiu);
            if (_extra_data.IsTogether) pull.Begin(victims, Object.WorldPosition, _extra_data.TogetherTime);
            Strike(victims, 0);
        }
        pull.Step(seconds);
    }

    protected override void LifeOver()
    {
        pull.Release();
        End();
    }
}
