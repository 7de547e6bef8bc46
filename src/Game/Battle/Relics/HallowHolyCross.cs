using Mosslight.Engine;

/// <summary>A relic that revives the first hero to fall in each dungeon, with part of his health.</summary>
public sealed class HallowHolyCross : HallowBase
{
    float share;

    public override DataHallowsType Type => DataHallowsType.HolyCross;

    /// <summary>Whether the relic can still revive a hero in this dungeon.</summary>
    public bool IsRelive { get; private set; } = true;

    protected override void Started() => Listen<bool>(GEventKey.E_HALLOWS_CROSS_RESET, isReady => IsRelive = isReady);

    public void IsRelife(int hero)
    {
        if (!IsRelive || !IsInDungeon) return;
        IsRelive = false;
        if (RoleManager.Instance.GetRole(hero) is not { IsDie: true } fallen) return;
        fallen.IsRescued = true;
        Run(Revive(fallen));
    }

    /// <summary>Revives a hero two frames after his fall. By then his old buffs are gone, so those that he gets on reviving stay.</summary>
    IEnumerator<Wait> Revive(RoleCon hero)
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        if (!hero.Alive() || !hero.IsDie) yield break;
        hero.Revive();
        hero.UI.SetHp((int)(hero.HeroFullHP * share), hero.HeroFullHP);
    }

    protected override void Read(DataHallowsEffectItem effect)
    {
        base.Read(effect);
        share = effect.Param / Whole;
    }
}
