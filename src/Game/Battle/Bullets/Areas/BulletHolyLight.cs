/// <summary>A beam of light from above that hurts all foes around it. Just before, it calls <see cref="ExtraData.EffectAction"/>.</summary>
public sealed class BulletHolyLight : BulletArea
{
    public readonly record struct ExtraData(float EffectiveRadiu, System.Action? EffectAction);

    ExtraData _extra_data;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Object.WorldPosition = info.Start;
        Fit(_extra_data.EffectiveRadiu);
        _animation.Play(str, false);
    }

    protected override void InitExtraData(object? data) => _extra_data = data is ExtraData extra ? extra : default;

    protected override void AnimaionEvent(string name)
    {
        if (name == "effect") DoAttack();
    }

    protected override void AnimaionComplete(string clip) => End();

    void DoAttack()
    {
        _extra_data.EffectAction?.Invoke();
        Strike(Around(_extra_data.EffectiveRadiu), 0);
    }
}
