/// <summary>The player's skill in alchemy. It opens recipes and strengthens every magic scroll.</summary>
public class GUserDataAlchemy(GUserData root) : GUserDataBase(root)
{
    public int AlchemyLevel { get; private set; } = 1;

    /// <summary>The proficiency that the player has gained since reaching his current alchemy level.</summary>
    public int AlchemyLevelProficiency { get; private set; }

    public override void DataLoad() => AlchemyDataGet(null);
    public override void DataClear() => (AlchemyLevel, AlchemyLevelProficiency) = (1, 0);

    public void AlchemyDataGet(System.Action? success) => Ask<Response.AlchemyDataGet>(
        ServerAlchemy.Instance.AlchemyDataGet, reply =>
        {
            (AlchemyLevel, AlchemyLevelProficiency) = (reply.lv, reply.proficiency);
            success?.Invoke();
        }, isOverlayFirst: true);

    /// <summary>Tries a recipe, which may fail. The caller takes the ingredients out of the bag and puts in what was made.</summary>
    public void AlchemySynthesis(int id, Action<Response.AlchemySynthesis>? success)
    {
        Spend<Response.AlchemySynthesis>((ok, error) => ServerAlchemy.Instance.AlchemySynthesis(id, ok, error), reply =>
        {
            (AlchemyLevel, AlchemyLevelProficiency) = (reply.lv, reply.proficiency);
            success?.Invoke(reply);
        }, isOverlayFirst: true, isStep: true);
    }
}
