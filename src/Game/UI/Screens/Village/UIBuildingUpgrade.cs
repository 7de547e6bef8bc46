using System.Numerics;
using Mosslight.Engine;

/// <summary>The window in which the player raises a producing house or the storehouse by a level. Meanwhile the camera looks at it.</summary>
public class UIBuildingUpgrade : UIBase
{
    public readonly record struct Info(int ID, DataBuildingType Type, BuildingCon Building);

    [Bound] Text _text_lv = null!, _text_next_lv = null!;
    [Bound] UIBuildingUpgradeInfo[] _info_items = null!;

    /// <summary>The parts that are shown only while there is a next level.</summary>
    [Bound] SceneObject[] _nodes = null!;
    [Bound] SceneObject _max = null!, _node_upgrade = null!;
    [Bound] UIConsumeTip _consume_tip = null!;
    [Bound] Text _text_upgrade = null!;
    [Bound] Button _btn_upgrade = null!;

    /// <summary>The level that the player needs, and the one he has.</summary>
    [Bound] Text _text_need = null!, _text_own = null!;
    [Bound] Image _mark = null!;
    [Bound] Sprite _enough = null!, _missing = null!;
    [Bound] Colour _colour_enough, _colour_missing;
    [Bound] float _camera_size = 6.4f;

    /// <summary>The point at which the camera looks, as seen from the building, so that the building stands above the panel.</summary>
    [Bound] Vector2 _camera_offset = new(0, -1.65f);

    Info _info;
    bool _is_playerlv_enough;

    static GConfigData Config => GConfigData.Instance;

    public static void Show(BuildingCon building) =>
        UIManager.Instance.OpenUI(UIManager.UIName.BuildingUpgrade, new Info(building.ID, building.Type, building));

    protected override void Created()
    {
        base.Created();
        _consume_tip.Changed = ShowWhetherPayable; // the team may be fetching what is missing at this building
        Listen(GEventKey.E_UPDATE_PLAYER_LEVEL, () =>
        {
            if (IsSelf) UpdateData();
        });
    }

    public override void Open(object? value)
    {
        Post(GEventKey.E_UI_MAIN_SHOW_TOP_BTNS, false);
        EnableShow(true);
        _info = (Info)value!;
        _info.Building.UI.ShowUINameOnly();
        UpdateData();
        Post(GEventKey.E_CAMERA_BUILDING, new CameraFollow.Building(_info.Building.Position + _camera_offset, _camera_size));
    }

    public override void ReleaseWorld()
    {
        base.ReleaseWorld();
        if (_info.Building.Alive()) _info.Building.UI.HideUINameOnly();
        Post(GEventKey.E_CAMERA_BUILDING_CLOSE);
        Post(GEventKey.E_UI_MAIN_SHOW_TOP_BTNS, true);
    }

    DataBuildingItem? Row(int level)
    {
        var key = new GDataBuilding.DataKey(_info.ID, _info.Type, level);
        return Config.DBuilding.IsHasData(key) ? Config.DBuilding.Info(key) : null;
    }

    void UpdateData()
    {
        var owned = GUserData.Instance.DBuilding;
        int level = owned.IsHasBuilding(_info.ID) ? owned.GetBuildingData(_info.ID).Level : 0;
        var now = level > 0 ? Row(level) : null;
        var next = Row(level + 1);
        _text_lv.Content = $"{level}";
        _text_next_lv.Content = $"{level + 1}";
        foreach (var node in _nodes) node.Active = next != null;
        _max.Active = next == null;
        for (int i = 0; i < _info_items.Length; i++) ShowLine(i, now, next);
        _node_upgrade.Active = next != null;
        if (next != null) ShowPrice(next);
    }

    void ShowLine(int i, DataBuildingItem? now, DataBuildingItem? next)
    {
        var lines = Lines((now ?? next)!);
        _info_items[i].Object.Active = i < lines.Count;
        if (i >= lines.Count) return;
        int value = now == null ? 0 : ValueOf(now, i);
        _info_items[i].UpdateData(lines[i].Icon, Config.DLanguage.GetString(lines[i].Txt), value, next == null ? value : ValueOf(next, i));
    }

    List<DataBuildingInfo> Lines(DataBuildingItem row) => _info.Type == DataBuildingType.Storage ? row.Expansion : row.Produce;

    /// <summary>The value that a line shows for a level. For the storehouse it includes what players can keep without it.</summary>
    int ValueOf(DataBuildingItem row, int i) =>
        Lines(row)[i].Value + (_info.Type == DataBuildingType.Storage ? Config.DParameter.Data.ItemInitMax[i].Value : 0);

    void ShowPrice(DataBuildingItem next)
    {
        var price = new List<DataConsumeItem>(next.Consume);
        int needed = price.FindLastIndex(static part => part.type == DataConsumeType.PlayerLevel);
        _is_playerlv_enough = needed < 0 || GUserData.Instance.DPlayer.Level >= price[needed].num;
        _text_upgrade.Content = _is_playerlv_enough
            ? Config.DLanguage.GetString("update") : Config.DLanguage.GetStringFormat("need_playerlv", price[needed].num);
        ShowLevels(needed < 0 ? 0 : price[needed].num);
        if (needed >= 0) price.RemoveAt(needed);
        _consume_tip.UpdateData(price, is_show_inventory: false);
        ShowWhetherPayable();
    }

    void ShowWhetherPayable() => _btn_upgrade.LooksOff = !_is_playerlv_enough || !_consume_tip.IsEnough();

    void ShowLevels(int needed)
    {
        _mark.Object.Active = _text_need.Object.Active = _text_own.Object.Active = needed > 0;
        _mark.Sprite = _is_playerlv_enough ? _enough : _missing;
        _text_need.Colour = _is_playerlv_enough ? _colour_enough : _colour_missing;
        _text_need.Content = Config.DLanguage.GetStringFormat("playerlv_need", needed);
        _text_own.Content = Config.DLanguage.GetStringFormat("ui_labelled", Config.DLanguage.GetString("ui_your_level"), GUserData.Instance.DPlayer.Level);
    }

    void OnClickUpgrade()
    {
        if (!_is_playerlv_enough && _consume_tip.IsEnough()) PlayerTip.Show("lack_of_lv");
        else if (_consume_tip.TryConsume("not_enough_conditions"))
        {
            _info.Building.DoUpgrade();
            ZRAudio.Instance.PlayEffect(GAudioKey.E_HERO_LEVEL_UP);
            UpdateData();
        }
    }
}
