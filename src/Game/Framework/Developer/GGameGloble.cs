using System.Numerics;
using Mosslight.Engine;

/// <summary>Switches that hold for the whole program, and the keys by which developers change the speed of play.</summary>
public class GGameGloble : ZRSingletonMono<GGameGloble>
{
    const int FastestPlay = 100;

    readonly UnlockWord word = new(GVersion.Instance.DeveloperWord);
    bool _is_cheat_open;
    int _pre_key;
    float _pre_time_scale = 1;
    SceneObject? _node_test_ui, _img_time_scale;
    Text? _text_time_scale;

    /// <summary>The size of the window for which screens are designed, in interface units.</summary>
    public static Vector2 DesignSize => Canvas.DesignSize;

    /// <summary>Whether interfaces are fitted to the window by its width (0) or by its height (1).</summary>
    public static float GetCanvasMatchWH()
    {
        var size = Runtime.Current.Service<IWindow>().Size;
        return size.X * DesignSize.Y <= size.Y * DesignSize.X ? 0 : 1;
    }

    /// <summary>Whether every blow of a hero kills.</summary>
    public bool IsOneHitKill { get; set; }

    Clock Clock => Runtime.Clock;

    /// <summary>Sets the developers' panel, which a key shows and hides.</summary>
    public void SetTestUI(SceneObject panel) => _node_test_ui = panel;

    /// <summary>Shows at which speed the game is played, if that is not the usual one.</summary>
    public void RefreshTimeScaleView()
    {
        if (!_text_time_scale.Alive()) FindBadge();
        if (!_text_time_scale.Alive()) return;
        bool isUsual = Clock.Scale == 1;
        if (_img_time_scale.Alive()) _img_time_scale.Active = !isUsual;
        _text_time_scale.Content = isUsual ? "" : $"{Clock.Scale:G7}倍速";
    }

    protected override void Step()
    {
        var keys = Runtime.Service<IWindow>().Events;
        if (keys.Count > 0 && Runtime.FindService<Typing>() is not { IsBusy: true }) Take(keys);
        if (_img_time_scale.Alive() && _img_time_scale.ActiveInTree && Clock.Scale == 1) RefreshTimeScaleView();
    }

    void Take(List<InputEvent> events)
    {
        bool isProduction = GNetConfig.Instance.Net.Env == NetEnv.Prod;
        for (int i = 0; i < events.Count; i++)
        {
            var e = events[i];
            if (e is { Kind: InputKind.KeyDown, Repeated: false })
            {
                if (e.Key == Key.K) OpenSevenLogin();
                else if (isProduction) continue;
                else if (_is_cheat_open) Press(e.Key);
                else Unlock(e.Key);
            }
            else if (e is { Kind: InputKind.KeyUp, Key: Key.BackQuote } && _is_cheat_open && _node_test_ui.Alive())
                _node_test_ui.Active = !_node_test_ui.ActiveInTree;
        }
    }

    /// <summary>
    /// Opens the window with the log-in rewards of seven days. Because its key is also pressed by accident, it does nothing
    /// while that feature is locked or somebody is speaking to the player.
    /// </summary>
    static void OpenSevenLogin()
    {
        if (!UIManager.IsInitialized || !GUserData.Instance.IsLoadData || GSceneManager.Instance.IsInLoad || Speech.IsHeard
            || !FeatureAccess.IsUnlock(DataUnlockInfoID.Seven)) return;
        if (!UIManager.Instance.IsUIOnShowing(UIManager.UIName.SevenLogin)) UIManager.Instance.OpenUI(UIManager.UIName.SevenLogin);
    }

    void Unlock(Key key)
    {
        if (!word.Type(key is >= Key.A and <= Key.Z ? (char)('a' + (key - Key.A)) : ' ')) return;
        _is_cheat_open = true;
        Log.Info("按键作弊已启用");
    }

    void Press(Key key)
    {
        int typed = _pre_key;
        _pre_key = 0;
        switch (key)
        {
            case Key.Backspace:
                _is_cheat_open = false;
                Log.Info("按键作弊已禁用");
                break;
            case Key.Plus: SetSpeed(typed != 0 ? Math.Clamp(typed, 1, FastestPlay) : Math.Min(Clock.Scale + 1, FastestPlay)); break;
            case Key.Minus: SetSpeed(typed != 0 ? Math.Clamp(typed, 0, FastestPlay) : Math.Max(Clock.Scale - 1, 0)); break;
            case Key.P: SetSpeed(1, "复原"); break;
            case Key.Space when Clock.Scale != 0:
                _pre_time_scale = Clock.Scale;
                SetSpeed(0);
                break;
            case Key.Space: SetSpeed(_pre_time_scale, "恢复"); break;
            case >= Key.D0 and <= Key.D9:
                _pre_key = Math.Min(typed * 10 + (key - Key.D0), 1_000_000);
                Log.Info($"已输入{_pre_key}");
                break;
        }
    }

    void SetSpeed(float speed, string how = "")
    {
        Clock.Scale = speed;
        RefreshTimeScaleView();
        Log.Info($"{how}{speed:G7}倍速");
    }

    void FindBadge()
    {
        var scenes = Runtime.Scenes;
        foreach (var scene in scenes.Loaded.Append(scenes.Lasting))
            if (scene.Find("Canvas_Cheat") is { } canvas)
            {
                _img_time_scale = canvas.Find("SF/Img_Time_Scale");
                _text_time_scale = canvas.Find("SF/Text_Time_Scale")?.Get<Text>();
                return;
            }
    }
}
