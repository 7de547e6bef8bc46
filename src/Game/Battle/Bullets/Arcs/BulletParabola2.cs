/// <summary>A bullet that is lobbed at a place and draws together all foes round it. It hurts nobody.</summary>
public sealed class BulletParabola2 : BulletParabola
{
    public readonly record struct ExtraData(float EffectiveRadiu, float TogetherTime);

    readonly Pull pull = new() { MovesAll = true };
    ExtraData _extra_data;
    bool _is_in_together;

    public override void InitData(BulletManager.BulletInfo info)
    {
        _is_in_together = false;
        base.InitData(info);
    }

    protected override void InitExtraData(object? data) => _extra_data = data is ExtraData extra ? extra : default;

    protected override void DoAttack()
    {
        _is_in_together = true;
        var actors = ActorManager.Instance.ActorInCircle(Object.WorldPosition, _extra_data.EffectiveRadiu,
            GConfig.Instance.AttackActorLayer, _target_type);
        pull.Begin(actors, Object.WorldPosition, _extra_data.TogetherTime);
    }

    protected override void Live(float seconds)
    {
        if (!_is_in_together)
        {
            base.Live(seconds);
            return;
        }
        pull.Step(seconds);
        if (pull.IsOver) End();
    }
}
