/// <summary>A relic that brings more loot in dungeons, and still more for every hero who has fallen.</summary>
public sealed class HallowVictoryFlag : HallowBase
{
    /// <summary>How much more loot there is with 0, 1, 2 and more fallen heroes, in ten-thousandths.</summary>
    float[] gains = [];

    public override DataHallowsType Type => DataHallowsType.VictoryFlag;

    public float IncreaseRate() => IsInDungeon && RoleManager.IsInitialized ? RateFor(RoleManager.Instance.Roles.Count(r => r.IsDie)) : 1;
    public float RateFor(int fallen) => 1 + gains[Math.Min(fallen, gains.Length - 1)] / Whole;

    protected override void Read(DataHallowsEffectItem effect)
    {
        gains = effect.Param2;
        ParameArry = [gains[0]];
    }
}
