using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// An actor's health with the bar over its head. The bar appears when the health changes and goes three seconds after the last
/// change. A fallen hero shows a ring that fills until he stands up again.
/// </summary>
public class ActorUI : Component
{
    const float ShownFor = 3;

    readonly HealthRecord health = new();
    float left;

    [Bound] HealthBar _bar = null!;
    [Bound] SpriteRenderer? _image_revive_progress;

    public bool IsBoss => _bar.IsBoss;

    /// <summary>Whether the actor fights against the player, whose relics then don't help it.</summary>
    public bool IsFoe { get; set; }
    public int CurrentHP => health.Current;
    public int FullHP => health.Full;
    public bool IsFullHp => health.IsFull;
    public bool IsEmpty => health.IsEmpty;

    /// <summary>How full the bar looks, 0 to 1.</summary>
    public float HPPecent => _bar.Share;

    // The component steps only while the bar waits to be hidden.
    protected override void Created() => Enabled = left > 0;

    public void InitHP(int full, bool isBoss)
    {
        _bar.IsWatched = !IsFoe;
        _bar.IsBoss = isBoss;
        health.Fill(full);
        _bar.Share = 1;
        UpdateHpShowState();
    }

    public void ResetHp() => InitHP(FullHP, IsBoss);

    /// <summary>Sets the actor's full health, and heals it completely.</summary>
    public void UpdateFullHp(int full) => health.Fill(full);

    /// <summary>Changes the full health in proportion to the actor's life. He keeps the share of it that he has.</summary>
    public void FollowLife(int former, int life)
    {
        health.Set(Follow(CurrentHP), Follow(FullHP));

        int Follow(int amount) => (int)(((long)amount * life + former - 1) / former); // rounded up: nobody loses his last point
    }

    public void SetHp(int current, int full)
    {
        health.Set(current, full);
        ShowHp();
    }

    /// <summary>Sets the health without showing the bar.</summary>
    public void SetCurrentHp(int current)
    {
        health.Set(current, FullHP);
        _bar.Share = health.Share;
    }

    /// <summary>Heals the actor; relics may increase the amount. False when the health was full already.</summary>
    public bool AddHp(int amount)
    {
        if (!health.Add(amount, IsFoe ? 1 : HallowsManager.OceanHornWork())) return false;
        ShowHp();
        return true;
    }

    public bool AddHpPecent(int share) => AddHp(HpPecent(share));

    /// <summary>Takes health away, and returns how much the actor has really lost: never more than it had left.</summary>
    public int DeductHP(int damage)
    {
        int lost = health.Deduct(damage);
        ShowHp();
        return lost;
    }

    public int HpPecent(int share) => GConfigData.Instance.DParameter.IntByPecent(FullHP, share);

    public void UpdateHpShowState() => _bar.Object.Active = FullHP != CurrentHP;

    public void ShowHp()
    {
        _bar.Share = health.Share;
        _bar.Object.Active = true;
        left = ShownFor;
        Enabled = true;
    }

    public void HideHp() => _bar.Object.Active = false;

    /// <summary>Sets where the bar hangs, measured from the actor's feet.</summary>
    public void UpdateHpOffset(Vector2 offset) => Object.Position = offset;
    public void UpdateHpScale(float scale) => _bar.Object.Scale = new(scale);
    public void SetColor(Colour colour) => _bar.Colour = colour;
    public void EnableUI(bool isShow) => Object.Active = isShow;

    public void ShowRevive()
    {
        HideHp();
        UpdateReviveProgress(0);
        SetRevive(true);
    }

    public void HideRevive() => SetRevive(false);

    public void UpdateReviveProgress(float share)
    {
        if (_image_revive_progress != null) _image_revive_progress.Sector = Math.Clamp(share, 0, 1) * 360;
    }

    protected override void Step()
    {
        if ((left -= Runtime.Clock.Delta) > 0) return;
        HideHp();
        Enabled = false;
    }

    void SetRevive(bool isShow)
    {
        if (_image_revive_progress != null) _image_revive_progress.Object.Parent!.Active = isShow;
    }
}
