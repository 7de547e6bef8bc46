using Mosslight.Engine;

/// <summary>Tells what may come out of a draw, and how likely it is.</summary>
public class UIChances : Component
{
    [Bound] CellPool<UIChanceGroup> _groups = null!;
    [Bound] ScrollView _scroll = null!;

    public void Open(List<ChanceGroup> groups)
    {
        Object.Appear();
        _groups.Show(groups, static (view, group) => view.SetData(group));
        _scroll.VerticalPosition = 1;
    }

    public void Close() => Object.Active = false;
    void OnClickClose() => Object.Vanish();
}
