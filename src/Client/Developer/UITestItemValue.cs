using System.Globalization;
using Mosslight.Engine;

namespace Mosslight.Client.Developer;

/// <summary>
/// The developers' panel, which changes items, levels, tasks, buildings, the server's clock and the view. The back-quote key shows and
/// hides it once the developers' password has been typed.
/// </summary>
public sealed class UITestItemValue : GameBehaviour
{
    const string Clock = "yyyy-MM-dd HH:mm:ss";

    static readonly (int Item, int Amount)[] store = [(2100, 100_000), (2102, 100_000), (2103, 100_000), (2101, 100), (2106, 10_000)];

    [Bound] TextField _input_type = null!, _input_value = null!;

    /// <summary>The fields for a time: year, month, day, hour, minute and second.</summary>
    [Bound] TextField[] _input_time = [];
    [Bound] Text _text_time = null!;
    [Bound] Toggle _toggle_freeze_time = null!, _toggle_one_hit_kill = null!;

    static GUserData Player => GUserData.Instance;
    static GUserDataCheat Cheat => Player.DCheat;
    int Type => Number(_input_type) ?? 0;
    int Value => Number(_input_value) ?? 0;

    static int? Number(TextField field) =>
        int.TryParse(field.Text.Content, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;

    protected override void Created()
    {
        GGameGloble.Instance.SetTestUI(Object);
        _toggle_one_hit_kill.Changed.Add(static isOn => GGameGloble.Instance.IsOneHitKill = isOn);
    }

    protected override void Started() => Object.Active = false; // until the key is pressed

    protected override void Shown()
    {
        var now = DateTime.Now;
        int[] parts = [now.Year, now.Month, now.Day, now.Hour, now.Minute, now.Second];
        for (int i = 0; i < parts.Length; i++) _input_time[i].Text.Content = $"{parts[i]}";
        _toggle_one_hit_kill.SetQuietly(GGameGloble.Instance.IsOneHitKill);
        Every(ShowTime, 0, 1);
        Cheat.TestTimeCheatGet(RefreshTime);
    }

    protected override void Hidden() => CancelLater(ShowTime);

    void ShowTime() => _text_time.Content = DateTimeOffset.FromUnixTimeSeconds(Cheat.Timestamp).LocalDateTime.ToString(Clock, CultureInfo.InvariantCulture);

    void RefreshTime()
    {
        if (!this.Alive()) return;
        ShowTime();
        _toggle_freeze_time.SetQuietly(Cheat.IsFixed);
    }

    void OnTimeCheatBtnClick()
    {
        string written = string.Join(' ', _input_time.Select(static field => field.Text.Content));
        if (!DateTime.TryParseExact(written, "yyyy M d H m s", CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal | DateTimeStyles.AdjustToUniversal, out var time))
        {
            Post(GEventKey.E_UI_TIP_SHOW, $"No such time: {written}");
            return;
        }
        Cheat.TestTimeCheat((int)new DateTimeOffset(time).ToUnixTimeSeconds(), _toggle_freeze_time.IsOn, () => Cheat.TestTimeCheatGet(RefreshTime));
    }

    void OnTimeResetBtnClick() => Cheat.TestTimeCheat(0, false, () => Cheat.TestTimeCheatGet(RefreshTime));

    void OnJumpMainTask()
    {
        if (Number(_input_type) is { } task) Cheat.TestTaskMainCheat(task, Value, () => Log.Info($"Main task {task}"));
    }

    void OnBuildingDeleteBtnClick()
    {
        if (Number(_input_type) is { } building) Cheat.TestBuildingCheat(building);
    }

    void OnClickAddItem()
    {
        if (Number(_input_type) is not { } item) return;
        int amount = Number(_input_value) ?? 1;
        if (amount < 0) Player.DItem.ConsumeItem(item, Math.Min(-amount, Player.DItem.ItemValue(item)));
        else Player.DItem.AddItem(item, amount, is_max_limit: true, is_event: true, is_tip_get: true);
        Player.SyncServer();
    }

    void OnWarehouseFullBtnClick()
    {
        foreach (var (item, amount) in store) Player.DItem.AddItem(item, amount, is_max_limit: true, is_event: true, is_tip_get: true);
        Player.SyncServer();
    }

    /// <summary>
    /// Raises the player by as many levels as the first field says, with as much experience in the last one as the second field
    /// says.
    /// </summary>
    void OnClickLevelUp()
    {
        var table = GConfigData.Instance.DPlayerLevel;
        int level = Player.DPlayer.Level, levels = Math.Clamp(Type, 0, table.MaxLevel - level), exp = Value;
        if (levels >= 1) exp -= Player.DPlayer.LevelExp;
        for (int i = 1; i <= levels; i++) exp += table.Info(level + i).Exp;
        if (exp < 1) return;
        Player.DPlayer.AddExp(exp, is_sync: true);
        Player.SyncServer();
    }

    void SliderValue(float value) => Post(GEventKey.E_CAMERA_SIZE_SCALE, value);

    /// <summary>Hides the main screen, or shows it again. The team can be steered all the time, as the stick is only invisible.</summary>
    void OnClickHideMain()
    {
        if (Runtime.Scenes.Find(GSceneManager.SceneMain)?.Find("MainUI/BG") is not { } screen) return;
        var group = screen.Get<Group>() ?? screen.Add<Group>();
        group.Blocks = !group.Blocks;
        group.Opacity = group.Blocks ? 1 : 0;
    }

    void OnClickClose() => Object.Active = false;

    /// <summary>Sends the server many small reports at once, to test the queue that has to send them one by one.</summary>
    void TestHttp()
    {
        for (int i = 0; i < 10; i++)
        {
            ServerUser.Instance.AddItems([new() { ID = 2001, Value = 1 }], null, null);
            ServerBuilding.Instance.UpdateBuildings([new() { ID = 1001, Level = 1 }], null, null);
        }
    }
}
