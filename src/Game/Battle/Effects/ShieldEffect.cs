using Mosslight.Engine;

/// <summary>A shield that swallows a number of hits and then breaks.</summary>
public class ShieldEffect : Component
{
    [Bound] Skeleton _spine_animation = null!;

    int _avoidInjuryNum, _remindAvoidInjuryNum;

    /// <summary>Called when the shield breaks.</summary>
    public System.Action? HideAction { get; set; }
    public bool IsShow { get; private set; }

    public void Init(int avoidInjuryNum) => _avoidInjuryNum = avoidInjuryNum;

    public void Show()
    {
        IsShow = true;
        _remindAvoidInjuryNum = _avoidInjuryNum;
        Object.Active = true;
        _spine_animation.Play("Start", false);
    }

    /// <summary>Takes a number of hits off those that the shield can still swallow, and returns how many are left.</summary>
    public int Subtract(int num) =>
        _remindAvoidInjuryNum = Math.Clamp(_remindAvoidInjuryNum - num, 0, _avoidInjuryNum);

    public void Hide()
    {
        IsShow = false;
        _spine_animation.Play("End", false);
        HideAction?.Invoke();
    }

    protected override void Started()
    {
        _spine_animation.Completed += Ended;
        Object.Active = IsShow;
    }

    protected override void LateStep()
    {
        if (IsShow && _remindAvoidInjuryNum == 0) Hide();
    }

    void Ended(string clip)
    {
        if (clip == "Start") _spine_animation.Play("Loop", true);
        else if (clip == "End") Object.Active = false;
    }
}
