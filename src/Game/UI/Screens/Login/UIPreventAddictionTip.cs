using Mosslight.Engine;

/// <summary>Says that the player may not play now, and on request why.</summary>
public sealed class UIPreventAddictionTip : GameBehaviour
{
    [Bound] SceneObject _tip1 = null!;
    [Bound] SceneObject _tip2 = null!;
    [Bound] SceneObject _bg = null!;

    protected override void Started() => Listen(GEventKey.E_UNDERAGE_LOGIN_FAILURE, () => Show(_tip1, true));

    void CloseTip1() => Show(_tip1, false);
    void OpenTip2() => Show(_tip2, true);
    void CloseTip2() => Show(_tip2, false);
    public void Enable(bool isShow) => _bg.Active = isShow;

    void Show(SceneObject tip, bool isShow)
    {
        tip.Active = isShow;
        Enable(isShow);
    }
}
