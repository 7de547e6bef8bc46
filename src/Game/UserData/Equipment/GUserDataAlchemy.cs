/// <summary>The player's skill in alchemy. It opens recipes and strengthens every magic scroll.</summary>
public class GUserDataAlchemy(GUserData root) : GUserDataBase(root)
{
    public int AlchemyLevel { get; private set; } = 1;

    /// <summary>The progress since the last level.</summary>
    public int AlchemyLevelProficiency { get; private set; }

    public override void DataLoad() => AlchemyDataGet(null);
    public override void DataClear() => (AlchemyLevel, AlchemyLevelProficiency) = (1, 0);

    public void AlchemyDataGet(System.Action? success) => Ask<Response.AlchemyDataGet>(
        ServerAlchemy.Instance.AlchemyDataGet, reply =>
        {
            (AlchemyLevel, AlchemyLevelProficiency) = (reply.lv, reply.proficiency);
            success?.Invoke();
        }, isOverlayFirst: true);

    /// <summary>Tries a recipe. The caller books what it took and brought, for it may fail.</summary>
    public void AlchemySynthesis(int id, Action<Response.AlchemySynthesis>? success)
    {
        Spend<Response.AlchemySynthesis>((ok, error) => ServerAlchemy.Instance.AlchemySynthesis(id, ok, error), reply =>
        {
            (AlchemyLevel, AlchemyLevelProficiency) = (reply.lv, reply.proficiency);
            success?.Invoke(reply);
        }, isOverlayFirst: true, isStep: true);
    }
}
