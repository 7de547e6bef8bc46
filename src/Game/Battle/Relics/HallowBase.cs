using Mosslight.Engine;

/// <summary>
/// One relic at work in a battle. Its object stands hidden below the <see cref="HallowsManager"/> and is shown when the player owns
/// the relic, so its hooks run, and its numbers are there, only then.
/// <para>To add one (see <see cref="HallowOceanHorn"/>): derive, read the numbers in <see cref="UpdateHallowsData"/> after the call here,
/// put the component into the template Relics, and let the manager ask it where it matters.</para>
/// </summary>
public abstract class HallowBase : GameBehaviour
{
    /// <summary>Which relic it is; also the number of its item and of its row.</summary>
    public abstract DataHallowsType Type { get; }

    /// <summary>The player's relic, with its stars. Null until the player's relics are known.</summary>
    protected DataHallowSortItem? _dataHallowsItem { get; private set; }

    /// <summary>What the relic's window says of it, in ten-thousandths.</summary>
    public float[] ParameArry { get; protected set; } = [];

    /// <summary>The row for its stars.</summary>
    protected DataHallowsEffectItem Effect => _dataHallowsItem!.Effect_Star(_dataHallowsItem.hallowsData.starLevel);

    /// <summary>The player's relics have changed, or are known for the first time.</summary>
    public virtual void UpdateHallowsData()
    {
        if (!GConfigData.Instance.DHallows.TryDataSortGetInfo((int)Type, out var item)) return;
        _dataHallowsItem = item;
        Object.Active = item.isGet;
    }
}
