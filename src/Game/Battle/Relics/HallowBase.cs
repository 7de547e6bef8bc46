/// <summary>
/// One relic and what it does in battles. Its object stands below the <see cref="HallowsManager"/> and is active only if the player owns
/// the relic.
/// <para>To add one (see <see cref="HallowOceanHorn"/>): derive, read its values in <see cref="Read"/>, put the component into the
/// template Relics, and let the manager ask it where it matters.</para>
/// </summary>
public abstract class HallowBase : GameBehaviour
{
    /// <summary>Which relic it is; also the number of its item and of its row.</summary>
    public abstract DataHallowsType Type { get; }

    /// <summary>The numbers in the relic's description. Shares are in ten-thousandths.</summary>
    public float[] ParameArry { get; protected set; } = [];

    protected static GConfigData Config => GConfigData.Instance;
    protected static float Whole => Config.DParameter.Data.Percentage;
    protected static bool IsInDungeon => GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneDungeon);

    /// <summary>Called when the player's relics are known or have changed. Lets the relic work if he owns it.</summary>
    public void UpdateHallowsData()
    {
        if (!Config.DHallows.TryDataSortGetInfo((int)Type, out var item)) return;
        if (item.isGet) Read(item.Effect_Star(item.hallowsData.starLevel));
        Object.Active = item.isGet;
    }

    /// <summary>Reads the relic's values from its effect, whose row depends on the relic's number of stars.</summary>
    protected virtual void Read(DataHallowsEffectItem effect) => ParameArry = [effect.Param];

    /// <summary>The effect's further values, read as this type; null if it has none.</summary>
    protected static T? Record<T>(DataHallowsEffectItem effect) where T : class =>
        effect.Param3 == "" ? null : Config.DHallowsEffect.GetParaData<T>(effect.ID);

    /// <summary>Decides by chance, which is given in ten-thousandths.</summary>
    protected static bool Roll(float chance) => Config.Random.Range(1, (int)Whole) < (int)chance;
}
