using Mosslight.Engine;

/// <summary>
/// The frame of a window with many pages: a row of tabs, the page of the chosen one, and counters of what can be spent there. Pages
/// are made when they are first chosen.
/// </summary>
public class NodeTabFrame : Component
{
    public enum ParentNodeType { Page = 1, ActionBar = 2, Pop = 3, Foreground = 4 }

    /// <param name="IsCanJumpToShop">Whether the counter leads to the shop.</param>
    public readonly record struct ResourceConfig(int ItemId, bool IsCanJumpToShop);

    /// <summary>One tab, as the window describes it.</summary>
    public record TabEntity
    {
        /// <summary>The template of the page.</summary>
        public required string ObjName;
        public required string TabNameKey;
        public string IconKey = "";
        public DataUnlockInfoID UnlockID;
        public ResourceConfig[] ArrResource = [];

        Func<bool>? _func_check_active;

        /// <summary>Whether the tab's page has anything to show now. Otherwise the tab is left out.</summary>
        public bool IsActive => _func_check_active?.Invoke() ?? true;

        public void SetFuncCheckActive(Func<bool> check) => _func_check_active = check;
    }

    readonly Dictionary<int, BasePage> _dict_index_page = [];
    List<TabEntity> _list_tab_entity = [];

    [Bound] SceneObject _node_page_parent = null!;
    [Bound] SceneObject _node_foreground_parent = null!;
    [Bound] SceneObject _node_action_bar = null!;
    [Bound] SceneObject _node_pop_parent = null!;
    [Bound] CellPool<UIDItemShow> _node_resource_template = null!;
    [Bound] CellPool<NodeTabItem> _node_tab_template = null!;

    /// <summary>The mark that lies behind the chosen tab.</summary>
    [Bound] SceneObject _node_tab_chosen = null!;

    public bool IsInit { get; private set; }

    /// <summary>The index of the tab that is shown; -1 if none was shown yet.</summary>
    public int CurrentIndex { get; private set; } = -1;

    public void Init(List<TabEntity> tabs, NodeTabItem.AnimType anim = NodeTabItem.AnimType.None)
    {
        IsInit = true;
        _list_tab_entity = tabs;
        _node_tab_template.Show(tabs.Count);
        for (int i = 0; i < tabs.Count; i++)
        {
            var item = _node_tab_template[i];
            item.SetData(i, new(tabs[i].TabNameKey, tabs[i].IconKey, tabs[i].UnlockID), OnTabPressed);
            item.SetAnimType(anim);
            if (!tabs[i].IsActive) item.Hide();
        }
    }

    protected override void Shown()
    {
        if (IsInit) RefreshTabs();
    }

    /// <summary>Shows the tabs that have content. That may have changed while the window was closed.</summary>
    void RefreshTabs()
    {
        int first = -1;
        for (int i = 0; i < _list_tab_entity.Count; i++)
        {
            bool isActive = _list_tab_entity[i].IsActive;
            _node_tab_template[i].Object.Active = isActive;
            if (isActive && first < 0) first = i;
        }
        if (CurrentIndex >= 0 && first >= 0 && !_list_tab_entity[CurrentIndex].IsActive) OnTabClick(first);
    }

    /// <param name="reopen">Shows the tab anew even if it is the current one.</param>
    public void Show(int index, object? param = null, bool reopen = false)
    {
        if (_list_tab_entity.Count == 0) return;
        index = Math.Clamp(index, 0, _list_tab_entity.Count - 1);
        if (index != CurrentIndex || reopen) OnTabClick(index, param);
    }

    void OnTabPressed(int index)
    {
        if (index != CurrentIndex) OnTabClick(index);
        else ComeBack();
    }

    /// <summary>Shows the current page again if it has hidden itself, as those of a feast do when it ends, and has something to show now.</summary>
    public void ComeBack()
    {
        bool isGone = _dict_index_page.GetValueOrDefault(CurrentIndex) is { Object.Active: false };
        if (isGone && _list_tab_entity[CurrentIndex].IsActive) OnTabClick(CurrentIndex);
    }

    public void OnTabClick(int index, object? param = null)
    {
        var previous = _dict_index_page.GetValueOrDefault(CurrentIndex);
        if (CurrentIndex >= 0) _node_tab_template[CurrentIndex].PlayAnimBack();
        CurrentIndex = index;
        var tab = _node_tab_template[index];
        tab.PlayAnim();
        _node_tab_chosen.SetParent(tab.ChosenBgParent, keepWorld: false);
        _node_tab_chosen.SiblingIndex = 0;

        previous?.Hide();
        if (PageOf(index) is { } page)
            if (param != null) page.Show(param);
            else page.Show();
        ShowResources(_list_tab_entity[index].ArrResource);
    }

    BasePage? PageOf(int index)
    {
        if (_dict_index_page.TryGetValue(index, out var known)) return known;
        if (GAAAssetUtil.Instance.PrefabSync(_list_tab_entity[index].ObjName) is not { } template) return null;
        var page = template.Copy<BasePage>(_node_page_parent);
        page.SetPopParent(_node_pop_parent);
        return _dict_index_page[index] = page;
    }

    void ShowResources(ResourceConfig[] resources)
    {
        _node_resource_template.Show(resources.Length);
        for (int i = 0; i < resources.Length; i++)
        {
            var counter = _node_resource_template[i];
            counter.ChangeItem(resources[i].ItemId);
            if (resources[i].IsCanJumpToShop) counter.EnableClick();
            else counter.DisableClick();
        }
    }

    /// <summary>Puts an object that belongs to a page into one of the frame's own areas, such as the action bar.</summary>
    public void SetChild(ParentNodeType type, SceneObject child)
    {
        var parent = type switch
        {
            ParentNodeType.Page => _node_page_parent,
            ParentNodeType.ActionBar => _node_action_bar,
            ParentNodeType.Pop => _node_pop_parent,
            ParentNodeType.Foreground => _node_foreground_parent,
            _ => null,
        };
        if (parent != null) child.SetParent(parent, keepWorld: false);
    }

    public void SetRedDot(int index, bool isShowRed)
    {
        if (isShowRed) _node_tab_template[index].ShowRedDot();
        else _node_tab_template[index].HideRedDot();
    }
}
