using Mosslight.Engine;

/// <summary>A ring on the ground that goes with a hero for a while. It calls its skill at intervals, to hurt or heal whoever is inside.</summary>
public sealed class RoleSkillZone : Component
{
    const float FirstWork = 0.1f;

    [Bound] Skeleton _animation = null!;
    System.Action work = null!;

    public void Show(float radius, float seconds, float interval, System.Action effect)
    {
        Hide();
        // Within the hero's picture, the ring would hide the feet of all who stand behind him.
        if (Object.GetInParents<RoleCon>() is { } hero) Object.SetParent(hero.Shadow, keepWorld: false);
        work = effect;
        var puppet = _animation.Puppet!;
        Object.Scale = new(radius / (puppet.Rig.Radius * puppet.WorldScale) / Object.Parent!.Scale.X);
        Object.Active = true;
        _animation.Play("start", false);
        _animation.Queue("loop", true);
        Every(DoEffect, FirstWork, interval);
        Later(Close, seconds - puppet.FindClip("end")!.Length);
        Later(Hide, seconds);
    }

    public void Hide()
    {
        CancelAllLater();
        Object.Active = false;
    }

    protected override void Created() => BattleSounds.Follow(_animation);

    void DoEffect() => work();
    void Close() => _animation.Play("end", false);
}
