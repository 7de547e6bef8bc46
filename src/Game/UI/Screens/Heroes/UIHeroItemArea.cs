using Mosslight.Engine;

/// <summary>One group of heroes in a list, with its title and their number.</summary>
public class UIHeroItemArea : Component
{
    [Bound] HeroRoster.AreaType _area_type;
    [Bound] CellPool<UIHeroItem> _items = null!;
    [Bound] Text? _text_number;

    /// <summary>Shown when the group has no heroes.</summary>
    [Bound] SceneObject? _node_empty;

    public Action<UIHeroItem>? ActionItemClick { get; set; }

    /// <summary>The heroes of the area, in the order shown.</summary>
    public List<int> ArrHero { get; private set; } = [];

    public ReadOnlySpan<UIHeroItem> Items => _items.Cells;

    public void UpdateItems(UserData.TeamType team)
    {
        UpdateItems(team, HeroRoster.Of(_area_type, team));
        if (_text_number != null) _text_number.Content = ZRString.Format("{0}/{1}", ArrHero.Count, HeroRoster.SizeOf(_area_type, team));
    }

    public void UpdateItems(UserData.TeamType team, List<int> heroes)
    {
        ArrHero = heroes;
        _items.Show(heroes.FindAll(static hero => GConfigData.Instance.DHero.Info(hero).Hide == 0), (item, hero) =>
        {
            item.InitData(team, hero);
            item.ActionClick = ActionItemClick;
        });
        if (_node_empty != null) _node_empty.Active = _items.Count == 0;
    }

    public void CheckCanUpState()
    {
        foreach (var item in Items) item.CheckCanUpState();
    }

    /// <summary>The card of the first hero who can gain a level now: guides point at it.</summary>
    public SceneObject? GuideHeroBtn()
    {
        foreach (var item in Items)
            if (GUserData.Instance.DHero.IsHeroCanUp(item.ID)) return item.Object;
        return null;
    }
}
