using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// The label over a building: its name, what it still needs, what keeps it locked, what it holds. It is shown while a hero of
/// the team is near, and can't be used while monsters are near.
/// </summary>
public class BuildingUI : GameBehaviour
{
    const int FirstCompanionCamp = 8003;
    const float Padding = 40, TipPadding = 110;

    /// <summary>
    /// Seconds that the label outlasts heroes who leave it to work elsewhere: the player's hand may be on its way from the stick to the button.
    /// </summary>
    const float Patience = 6;

    readonly List<RoleCon> _trigger_roles = [];
    readonly HashSet<int> monsters = [];

    /// <summary>The parts that are hidden when no hero is near.</summary>
    [Bound] SceneObject _node = null!;
    [Bound] Sign _sign = null!;

    /// <summary>The green button under the costs.</summary>
    [Bound] SceneObject _button = null!;
    [Bound] Image[] _btn_images = [];
    [Bound] Colour _btn_color_normal = Colour.White, _btn_color_disable = new(0x9A, 0x92, 0xA4);
    [Bound] float _btn_scale_press = 0.93f, _btn_scale_normal = 1;

    [Bound] SceneObject _node_consume = null!;
    [Bound] CellPool<BuildingUIIConsumeItem> _consume_items = null!;

    [Bound] Text _text_build_name = null!;
    [Bound] UILanguageTMP _ui_language_tmp = null!;
    [Bound] SceneObject _image_build_name_bg = null!;

    [Bound] SceneObject _node_number = null!;
    [Bound] Image _image_number_icon = null!;
    [Bound] Text _text_number = null!;

    /// <summary>What a lock hides, the lock for a missing level, and the lock for missing tasks.</summary>
    [Bound] SceneObject _node_unlock = null!, _node_lock = null!, _node_task_tips = null!;
    [Bound] Text _text_lock_value = null!, _text_node_task_tips = null!;

    /// <summary>The icons beside the missing tasks: a cloud if they lift a fog, otherwise a lock.</summary>
    [Bound] SceneObject _text_node_task_fog_obj = null!, _text_node_task_other_obj = null!;
    [Bound] UILanguageTMP _ui_language_tmp_tip1 = null!;

    /// <summary>The size of the building's picture in world units. A tap on it counts as one on the label.</summary>
    [Bound] Vector2 _picture = new(2.4f, 2.4f);

    /// <summary>How far the picture reaches below the building's foot. What lies flat on the ground is half below it.</summary>
    [Bound] float _below;

    DataBuildingType _building_type;
    int _unlock_task_id;
    bool isNameOnly, hasNumber;

    /// <summary>The ID of the label's building.</summary>
    public int _parentID { get; private set; }
    public System.Action? OnClick { get; set; }

    /// <summary>How many monsters stand near the building.</summary>
    public int MonsterNumber => monsters.Count;
    public ReadOnlySpan<BuildingUIIConsumeItem> ConsumeItems => _consume_items.Cells;

    static GDataLanguage Language => GConfigData.Instance.DLanguage;

    protected override void Started()
    {
        if (BuildManager.IsInitialized) BuildManager.Instance.AddLabel(this);
        Listen(ZRJoyStick.M_JOY_BEGIN, () =>
        {
            if (IsWaiting(Hide)) Hide();
        });
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (BuildManager.IsInitialized) BuildManager.Instance.RemoveLabel(this);
    }

    public void Serve(BuildingCon building)
    {
        _parentID = building.ID;
        OnClick = building.ClickButton;
    }

    public void UpdateBuildingName(string key, DataBuildingType kind)
    {
        _building_type = kind;
        _ui_language_tmp.SetKey(key, FitName);
        _text_build_name.Content = Language.GetString(key);
        FitName();
    }

    void FitName() => _image_build_name_bg.Rect!.Width = _text_build_name.PreferredSize.X + Padding;

    /// <summary>Shows nothing but the building's name, while a window shows all the rest.</summary>
    public void ShowUINameOnly() => SetNameOnly(true);
    public void HideUINameOnly() => SetNameOnly(false);

    void SetNameOnly(bool isOnly)
    {
        isNameOnly = _sign.IsAlone = isOnly;
        _node_unlock.Active = !isOnly;
        EnableNumberShow(hasNumber);
        Refresh();
    }

    // Costs

    /// <param name="left">The ids of the items that are still to be brought, and how many of each.</param>
    public void InitConsume(Dictionary<int, int> left)
    {
        _consume_items.Show(left.Count);
        int i = 0;
        foreach (var (item, number) in left) _consume_items[i++].InitData(item, number);
    }

    public void UpdateCosumeItem(int item, int number)
    {
        foreach (var row in ConsumeItems) row.UpdateNumber(item, number);
    }

    public void EnableConsumeShow(bool isShown) => _node_consume.Active = _button.Active = isShown;

    /// <summary>Shows the button without a list of materials, for plants and ores, whose price is the number on the label.</summary>
    public void ShowButtonOnly() => (_node_consume.Active, _button.Active) = (false, true);

    // The counter

    public void EnableNumberShow(bool isShown)
    {
        hasNumber = isShown;
        _node_number.Active = isShown && !isNameOnly;
    }

    public void UpdateNumberIcon(string icon) => _image_number_icon.Sprite = GSpriteAtlas.Instance.Icon(icon);
    public void UpdateNumberText(string text) => _text_number.Content = text;

    // Locks

    public void HideLock() => ShowLock(null);

    public void ShowLockPlayerLevel(int level)
    {
        ShowLock(_node_lock);
        _text_lock_value.Content = $"Lv.{level}";
    }

    /// <param name="id">The main task after which the building opens.</param>
    public void ShowLockPlayerTask(int id)
    {
        _unlock_task_id = id;
        RefreshTaskTips();
    }

    public void RefreshTaskTips()
    {
        int left = GConfigData.Instance.DTask.RemainTaskCount(_unlock_task_id);
        bool isFog = _building_type == DataBuildingType.MagicCircle;
        if (isFog) left++; // a moss circle opens when its task has been claimed, so that one counts, too
        if (left < 1)
        {
            HideLock(); // houses may be begun while the last task is under way
            return;
        }
        ShowLock(_node_task_tips);
        (_text_node_task_fog_obj.Active, _text_node_task_other_obj.Active) = (isFog, !isFog);
        _ui_language_tmp_tip1.SetStringFormatKey("tip_finish_main_task_number_text", FitTaskTip, left);
        _text_node_task_tips.Content = Language.GetStringFormat("tip_finish_main_task_number_text", left);
        FitTaskTip();
    }

    void FitTaskTip() => _node_task_tips.Rect!.Width = _text_node_task_tips.PreferredSize.X + TipPadding;

    void ShowLock(SceneObject? shown)
    {
        _node_unlock.Active = shown == null && !isNameOnly;
        _node_lock.Active = shown == _node_lock;
        _node_task_tips.Active = shown == _node_task_tips;
    }

    // The whole label

    public void EnableUI() => Object.Active = true;
    public void DisableUI() => Object.Active = false;

    // Taps

    void OnPointerDown() => _button.Scale = new(_btn_scale_press);
    void OnPointerUp() => _button.Scale = new(_btn_scale_normal);

    /// <summary>Whether the label can be seen, and what stands at a place would hide the building or be hidden by it.</summary>
    public bool IsNear(Vector2 place) =>
        _node.ActiveInTree && Vector2.Distance(place, Object.WorldPosition + new Vector2(0, _picture.Y / 4)) < _picture.X / 2 + 1;

    /// <summary>Whether a place of the world lies on the building's picture, and the label can be seen.</summary>
    public bool IsOnBuilding(Vector2 place)
    {
        var from = place - Object.WorldPosition;
        return _node.ActiveInTree && MathF.Abs(from.X) <= _picture.X / 2 && from.Y >= -_below && from.Y <= _picture.Y;
    }

    public void Tap()
    {
        if (MonsterNumber >= 1) PlayerTip.Show("kill_nearby_monsters");
        else if (_node_lock.Active || _node_task_tips.Active) return;
        else if (_parentID == GUserData.Instance.DBuilding.UnlockVillageID && !GUserData.Instance.DBuilding.IsHasBuilding(FirstCompanionCamp))
            PlayerTip.Show("need_bony_join_team");
        else OnClick?.Invoke();
    }

    // Who stands near

    protected override void ContactEnter(Collider other)
    {
        if (!ActorManager.Instance.GetActor(other.Object.Id, out var actor)) return;
        if (actor.ActorType == GameActor.Type.MONSTER) monsters.Add(actor.InstanceID);
        else if (actor is RoleCon { IsSummon: false } role && !_trigger_roles.Contains(role)) _trigger_roles.Add(role);
        Refresh();
    }

    /// <summary>Forgets an actor that has left or was removed. The <see cref="ActorManager"/> may not know it any more.</summary>
    protected override void ContactExit(Collider other)
    {
        monsters.Remove(other.Object.Id);
        _trigger_roles.RemoveAll(role => !role.Alive() || role.Object == other.Object);
        Refresh();
    }

    void Refresh()
    {
        bool isNear = isNameOnly;
        foreach (var role in _trigger_roles) isNear |= role.Alive() && role.RoleState != RoleCon.State.VILLAGE;
        if (isNear || !HasTeamLeftByItself) Show(isNear);
        else if (!IsWaiting(Hide)) Later(Hide, Patience);
        var colour = MonsterNumber < 1 ? _btn_color_normal : _btn_color_disable;
        foreach (var image in _btn_images) image.Colour = colour;
    }

    /// <summary>Whether heroes who are no longer near have walked off without the player. While somebody fishes, they are hidden instead.</summary>
    static bool HasTeamLeftByItself =>
        RoleManager.Current is { IsInOperation: false } team && team.Roles.Exists(static role => role.Object.ActiveInTree);

    void Hide() => Show(false);

    void Show(bool isShown)
    {
        CancelLater(Hide);
        _node.Active = isShown;
    }
}
