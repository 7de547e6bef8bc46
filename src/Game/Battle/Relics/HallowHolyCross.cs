using Mosslight.Engine;

/// <summary>Once in each dungeon the first hero to fall stands up again, with part of his health.</summary>
public sealed class HallowHolyCross : HallowBase
{
    float share;

    public override DataHallowsType Type => DataHallowsType.HolyCross;

    /// <summary>It has not been used yet.</summary>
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

    /// <summary>Whoever falls loses all buffs with his next frame; those he gets for standing up must come after.</summary>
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
