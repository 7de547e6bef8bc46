/// <summary>A relic that strengthens the other heroes for a while when one has fallen.</summary>
public sealed class HallowVoodoo : HallowBase
{
    public sealed class Parame3
    {
        /// <summary>The chance that the other heroes are not strengthened, in ten-thousandths.</summary>
        public int Probability;
        public int Buff;
    }

    readonly List<GameActor> heroes = [];
    Parame3? _parame3;

    public override DataHallowsType Type => DataHallowsType.Voodoo;

    public void BuffEffect()
    {
        if (_parame3 == null || !RoleManager.IsInitialized || Roll(_parame3.Probability)) return;
        RoleManager.Instance.InCheckRadiuMonster(heroes, BattleLayers.Mask(BattleLayers.Role), GameActor.Type.ROLE);
        foreach (var hero in heroes) hero.DoBuff(_parame3.Buff, 0);
    }

    protected override void Read(DataHallowsEffectItem effect)
    {
        _parame3 = Record<Parame3>(effect);
        ParameArry = [_parame3?.Probability ?? 0];
    }
}
