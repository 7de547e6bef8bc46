using Mosslight.LocalServer.Tables;

namespace Mosslight.LocalServer.Players;

/// <summary>The player's energy, which grows with time up to the cap of the player's level.</summary>
public sealed class Energy
{
    readonly EnergyRecord record;
    readonly GameClock clock;
    readonly int cap;
    readonly int perStep;
    readonly int step;

    internal Energy(Player player, GameTables tables, GameClock clock)
    {
        this.clock = clock;
        record = player.Get<EnergyRecord>();
        cap = tables.LevelOf(player.Get<Profile>().Experience).Energy;
        (perStep, step) = tables.Parameter.RecoverEnergy is [> 0 and var amount, > 0 and var seconds]
            ? (amount, seconds)
            : (1, 360);
        Recover();
    }

    public int Amount => record.Amount ?? 0;

    /// <summary>Seconds until the next point; 0 at the cap, where the client stops asking.</summary>
    public int Gap => Amount >= cap ? 0 : (int)Math.Clamp(step - clock.Since(record.CountedAt), 1, step);

    public void Change(int change)
    {
        bool wasFull = Amount >= cap;
        record.Amount = (int)Math.Clamp((long)Amount + change, 0, int.MaxValue);
        if (wasFull) record.CountedAt.Restart(clock.Seconds);
    }

    void Recover()
    {
        record.Amount ??= cap;
        if (Amount >= cap) return;
        long elapsed = clock.Since(record.CountedAt);
        if (elapsed < step) return;
        record.Amount = (int)Math.Min(cap, Amount + elapsed / step * perStep);
        record.CountedAt.Restart(clock.Seconds - elapsed % step);
    }
}

public sealed class EnergyRecord
{
    public int? Amount;
    public Moment CountedAt = new();
}
