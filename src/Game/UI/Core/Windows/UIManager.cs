using System.Diagnostics.CodeAnalysis;
using Mosslight.Engine;

/// <summary>
/// Opens and closes the windows of a scene. Open windows form a stack; when the last one closes, those that wait in the pop-up
/// queue have their turn.
/// </summary>
public partial class UIManager : ZRSingletonInScene<UIManager>
{
    /// <summary>The canvas order from which windows are counted: over everything of the scene, and below tips and overlays.</summary>
    const int FirstOrder = 100;

    readonly Dictionary<string, SceneObject> _dic_rects = [];
    readonly Dictionary<UIName, UIBase> _dic_ui = [];
    readonly List<UIInfo> _list_ui_open = [];
    UIBase? _pre_ui;
    bool _is_can_pop_coro = true, _is_loading_ui;

    [Bound] RectInfo[] RectInfos = [];

    /// <summary>Whether waiting windows open by themselves. During the log-in and in a battle they wait until the player is home.</summary>
    [Bound] bool _is_pop = true;

    /// <summary>Windows that are made with the scene, so that they open without a moment's delay.</summary>
    [Bound] List<UIName> _pre_load_ui = [];

    /// <summary>An object on the screen that can be found by its key, so that guides can point at it.</summary>
    public sealed class RectInfo
    {
        [Bound] public string Key = "";
        [Bound] public SceneObject Rect = null!;
    }

    static GUserDataPop PopQueue => GUserData.Instance.DPop;

    /// <summary>Whether a window waits that may open by itself.</summary>
    public bool IsPopDue => _is_pop && PopQueue.IsNeedPop && !Speech.IsHeard && !GSceneManager.Instance.IsInLoad;

    public Dictionary<string, SceneObject> DicRects => _dic_rects;

    /// <summary>The window in front.</summary>
    public UIBase? CurrentUI() => _pre_ui;

    protected override void Created()
    {
        base.Created();
        if (Instance != this) return;
        foreach (var info in RectInfos) _dic_rects[info.Key] = info.Rect;
        Listen(GEventKey.E_LANGUAGE_SET, DoLanguageSet);
        Listen(GEventKey.E_TIME_HAS_PASSED, () =>
        {
            foreach (var info in _list_ui_open.ToArray()) _dic_ui[info.Name].TimeHasPassed();
        });
        PopQueue.Waiting += PopUI;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (GUserData.Exists) PopQueue.Waiting -= PopUI;
    }

    protected override void Started() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() => !GSceneManager.Instance.IsInLoad);
        foreach (var name in _pre_load_ui)
        {
            LoadUI(name, null);
            yield return Wait.Frame;
        }
        if (GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneMain)) PopUI();
    }

    public bool GetRect(string key, [NotNullWhen(true)] out SceneObject? rect) => _dic_rects.TryGetValue(key, out rect);
    public bool IsUILoad(UIName name) => _dic_ui.ContainsKey(name);
    public bool IsUIOnShowing(UIName name) => _dic_ui.TryGetValue(name, out var ui) && ui.IsSelf;

    /// <summary>Hands over the window in front, as soon as there is one.</summary>
    public void GetCurrentBase(Action<UIBase> action)
    {
        if (_pre_ui != null) action(_pre_ui);
        else Run(WaitCurrentUI(action));
    }

    IEnumerator<Wait> WaitCurrentUI(Action<UIBase> action)
    {
        yield return Wait.Until(() => _pre_ui != null);
        action(_pre_ui!);
    }

    /// <summary>Registers a window. Every window calls this when it is made.</summary>
    public void GeneratUI(UIBase ui)
    {
        _dic_ui[ui.Name] = ui;
        ui.ActionClose = OnClosed;
    }

    /// <summary>Makes a window without showing it. The callback gets whether the window is there now.</summary>
    public void LoadUI(UIName name, Action<bool>? finish)
    {
        if (!_dic_ui.ContainsKey(name))
        {
            if (!GConfigData.Instance.UIInterfacePath(name, out string? path)) Log.Warning("vdk:ui no config:" + name);
            else GAAAssetUtil.Instance.PrefabSync(path)?.Copy();
        }
        finish?.Invoke(_dic_ui.ContainsKey(name));
    }

    /// <summary>
    /// Opens a window, unless it follows from an answer of the server that the player no longer waits for, see <see cref="LateAnswers"/>.
    /// </summary>
    /// <param name="value">The value that is passed to the window; each one says what it understands.</param>
    public void OpenUI(UIName name, object? value = null, UIOpenMode mode = UIOpenMode.Replace)
    {
        if (!LateAnswers.Instance.AreBeingHandled) Show(name, value, mode);
    }

    void Show(UIName name, object? value, UIOpenMode mode)
    {
        var before = mode == UIOpenMode.Replace ? _pre_ui : null;
        before?.EnableShow(false);
        _is_loading_ui = true;
        LoadUI(name, isLoaded =>
        {
            _is_loading_ui = false;
            if (!isLoaded)
            {
                before?.EnableShow(true);
                return;
            }
            _list_ui_open.Add(new(name, value, mode));
            _pre_ui = _dic_ui[name];
            _pre_ui.SetOrder(FirstOrder + _list_ui_open.Count);
            _pre_ui.IsTakingOver = before != null;
            _pre_ui.Open(value);
        });
    }

    public void CloseUI(UIName name)
    {
        if (IsUIOnShowing(name)) _dic_ui[name].Close();
    }

    /// <summary>Closes a window and opens another in its place. Those that wait have their turn when that one has closed, too.</summary>
    public void SwitchUI(UIBase from, UIName to, object? value = null)
    {
        bool isPop = _is_pop;
        _is_pop = false;
        try { from.Close(); } // first, as it takes the top off the stack
        finally { _is_pop = isPop; }
        OpenUI(to, value, UIOpenMode.Add);
    }

    /// <summary>Hides all windows at once, without a sound and without calling <see cref="UIBase.ActionClose"/>.</summary>
    public void BackMain()
    {
        foreach (var info in _list_ui_open) _dic_ui[info.Name].ReleaseWorld(); // also of windows that are hidden behind others
        foreach (var ui in _dic_ui.Values)
            if (ui.IsSelf) ui.EnableShow(false);
        _list_ui_open.Clear();
        _pre_ui = null;
        Later(PopUI, 0); // waiting windows have their turn, unless another one opens at once
    }

    /// <summary>Opens the first of the waiting windows, unless another is open.</summary>
    public void PopUI()
    {
        if (_list_ui_open.Count > 0 || _is_loading_ui || !IsPopDue || PopQueue.IsBlockPop) return;
        if (PopQueue.PopUIInfo.Name != UIName.FeatureUnlock) DoPopUI();
        else if (_is_can_pop_coro) Run(CoroDoPopUI());
    }

    /// <summary>Opens the first waiting window at the end of the frame, and only one, even if several features were unlocked in that frame.</summary>
    IEnumerator<Wait> CoroDoPopUI()
    {
        _is_can_pop_coro = false;
        yield return Wait.EndOfFrame;
        _is_can_pop_coro = true;
        if (_list_ui_open.Count == 0 && IsPopDue) DoPopUI();
    }

    void DoPopUI()
    {
        var head = PopQueue.PopUIInfo;
        PopQueue.RemovePopUIInfo();
        Show(head.Name, head.Value, head.Mode);
    }

    /// <summary>Removes the top of the stack, even if another window has closed, and shows the one below it or the first that waits.</summary>
    void OnClosed(UIBase closed)
    {
        if (_list_ui_open.Count == 0) return;
        var gone = _list_ui_open[^1];
        _list_ui_open.RemoveAt(_list_ui_open.Count - 1);
        if (_list_ui_open.Count > 0)
        {
            var top = _list_ui_open[^1];
            _pre_ui = _dic_ui[top.Name];
            // The window below an added one has stayed, unless it was opened again further up, like a second list of gifts, and closed there.
            if (gone.Mode != UIOpenMode.Replace && (_pre_ui.IsSelf || gone.Name != closed.Name)) return;
            closed.EnableShow(false);
            _pre_ui.SetOrder(FirstOrder + _list_ui_open.Count);
            _pre_ui.IsTakingOver = _pre_ui.IsComingBack = true;
            _pre_ui.Open(top.Value);
            _dic_ui[top.Name].IsComingBack = false;
            return;
        }

        _pre_ui = null;
        var queue = PopQueue;
        while (queue.IsNeedPop && queue.PopUIInfo.Name == closed.Name && GUserDataPop.IsToldAtOnce(closed.Name))
            queue.RemovePopUIInfo();
        if (IsPopDue) DoPopUI();
        else Post(GEventKey.E_UI_RETURNMAIN);
    }

    /// <summary>Deletes all values that <see cref="ZRPrefsX"/> keeps on this device.</summary>
    public void ClearUserData() => ZRPrefsX.DeleteAll();
}
