/// <summary>
/// One relic at work in a battle. Its object stands hidden below the <see cref="HallowsManager"/> and is shown when the player owns
/// the relic, so its hooks run, and its numbers are there, only then.
/// <para>To add one (see <see cref="HallowOceanHorn"/>): derive, read the numbers in <see cref="Read"/>, put the component into the
/// template Relics, and let the manager ask it where it matters.</para>
/// </summary>
public abstract class HallowBase : GameBehaviour
{
    /// <summary>Which relic it is; also the number of its item and of its row.</summary>
    public abstract DataHallowsType Type { get; }

    /// <summary>What the relic's window says of it, in ten-thousandths.</summary>
    public float[] ParameArry { get; protected set; } = [];

    protected static GConfigData Config => GConfigData.Instance;
    protected static float Whole => Config.DParameter.Data.Percentage;
    protected static bool IsInDungeon => GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneDungeon);

    /// <summary>The player's relics have changed, or are known for the first time.</summary>
    public void UpdateHallowsData()
    {
        if (!Config.DHallows.TryDataSortGetInfo((int)Type, out var item)) return;
        if (item.isGet) Read(item.Effect_Star(item.hallowsData.starLevel));
        Object.Active = item.isGet;
    }

    /// <summary>Takes over the numbers for the relic's stars.</summary>
    protected virtual void Read(DataHallowsEffectItem effect) => ParameArry = [effect.Param];

    /// <summary>The row's own record; null when the row has none.</summary>
    protected static T? Record<T>(DataHallowsEffectItem effect) where T : class =>
        effect.Param3 == "" ? null : Config.DHallowsEffect.GetParaData<T>(effect.ID);

    /// <summary>Draws a chance in parts of <see cref="Whole"/>.</summary>
    protected static bool Roll(float chance) => Config.Random.Range(1, (int)Whole) < (int)chance;
}
