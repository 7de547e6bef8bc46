using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A building of the map. Most of them are bought by delivery: the team walks there and throws the materials in. What a tap does after
/// that is up to each kind. Its parts come with the template Building.
/// </summary>
public abstract partial class BuildingCon : GameBehaviour
{
    const string LandingPlace = "FlyPos", Front = "Front", News = "News";

    [Bound] public int ID { get; set; }
    [Bound] public DataBuildingType Type { get; set; }

    BuildingUI? _ui;
    BuildingBuild? _build;
    SceneObject? _tran_fly_pos, _role_move_pos, _node_news;
    BuildingMagicCircle? _buildingMagicCircle;

    /// <summary>Whether the player owns the building, or it costs nothing. A tap then uses it, instead of paying for it.</summary>
    public bool IsUnlock { get; protected set; }
    public bool IsInit { get; private set; }

    /// <summary>Whether the scaffold is being turned into a house.</summary>
    public bool IsInBuilding { get; private set; }

    public BuildingUI UI => _ui ??= Object.GetInChildren<BuildingUI>(inactive: true)!;
    public bool IsHas => Buildings.IsHasBuilding(ID);

    /// <summary>Whether no fog lies over the building.</summary>
    public bool IsAreaUnlock => _buildingMagicCircle == null || _buildingMagicCircle.IsHas;

    protected DataBuildingItem FirstLevel => Row(1);
    protected static GUserDataBuilding Buildings => GUserData.Instance.DBuilding;
    protected static GUserDataItem Items => GUserData.Instance.DItem;
    protected static GConfigData Config => GConfigData.Instance;

    protected DataBuildingItem Row(int level) => Config.DBuilding.Info(new(ID, Type, level));

    protected override void Created()
    {
        _build = Object.GetInChildren<BuildingBuild>(inactive: true);
        _tran_fly_pos = Object.Find(LandingPlace);
        _role_move_pos = Object.Find(Front);
        _node_news = Object.Find(News);
        UI.Serve(this);
        Listen<int>(GEventKey.E_BUILDING_CALL_BUILD, id =>
        {
            if (id == ID && !IsHas) DoUnlock();
        });
    }

    protected override void Shown()
    {
        if (IsInit) return;
        if (GUserData.Instance.IsLoadData) InitData();
        else Run(InitLater());
    }

    IEnumerator<Wait> InitLater()
    {
        yield return Wait.Until(static () => GUserData.Instance.IsLoadData);
        InitData();
    }

    public void InitData()
    {
        if (IsInit) return;
        UI.UpdateBuildingName(FirstLevel.Name, Type);
        Init();
        IsInit = true;
    }

    protected virtual void Init()
    {
        bool isFree = IsHas || !InitConsume(1);
        IsUnlock = isFree;
        UI.EnableConsumeShow(!isFree);
        if (IsHas) UI.HideLock();
        else DoPrecondition();
        UpdateBuild();
        ShowNews();
    }

    /// <summary>Locks the building's label until the player has the level, or has done the main task, that the building asks for.</summary>
    protected virtual void DoPrecondition()
    {
        var conditions = FirstLevel.Preconditions;
        if (conditions.Count == 0) UI.HideLock();
        else (Get<BuildingPreconditions>() ?? Object.Add<BuildingPreconditions>()).UpdatePreconditions(UI, conditions);
    }

    /// <summary>Where the building's picture stands on the map.</summary>
    public virtual Vector2 Position => Object.WorldPosition;

    /// <summary>The place in front of the building to which the team walks when the player taps it.</summary>
    public virtual Vector2 RoleMovePosition => _role_move_pos?.WorldPosition ?? Position;

    /// <summary>Where thrown material lands.</summary>
    protected virtual Vector2 FlyTarget => _tran_fly_pos?.WorldPosition ?? Position;

    /// <summary>Sets the moss circle whose fog lies over the building.</summary>
    public void GuardBy(BuildingMagicCircle circle) => _buildingMagicCircle = circle;

    public virtual void ClickButton()
    {
        if (!IsInit) return;
        if (IsUnlock) ClickUnlock();
        else ClickLock();
    }

    protected virtual void ClickUnlock() { }

    protected virtual void UpdateBuild()
    {
        if (_build == null) return;
        _build.EnableShow(!IsUnlock);
        _build.ActionEnd = BuildEnd;
    }

    protected virtual void BuildEnd()
    {
        IsInBuilding = false;
        RewardShow();
        ShowNews();
    }

    /// <summary>Lets the building show its red dot for news, unless it is still a scaffold.</summary>
    void ShowNews()
    {
        if (_node_news != null) _node_news.Active = IsUnlock;
    }

    protected virtual void DoUnlock()
    {
        DoUnlockSava();
        Reward();
        GUserData.Instance.SyncServer();
        Post(GEventKey.E_BUILD_DATA_INITID, ID);
        UI.EnableConsumeShow(false);
        UI.HideLock();
        IsUnlock = true;
        if (_build == null) return;
        IsInBuilding = true;
        _build.PlayAni();
    }

    protected virtual void Reward()
    {
        foreach (var reward in FirstLevel.Reward)
            Items.AddItem(reward.type, reward.num, is_max_limit: true, is_event: false, is_tip_get: false, isOwed: true);
    }

    protected virtual void DoUnlockSava() => Buildings.SaveBuildingData(new() { ID = ID, Level = 1 }, is_unlock: true);

    /// <summary>Reports that the building has risen by a level. Derived classes raise it first.</summary>
    public virtual void DoUpgrade()
    {
        GUserData.Instance.DTask.TaskEvent(DataTaskTargetType.Building, (int)DataTaskBuildingType.Upgrade, ID, 1);
        Post(GEventKey.E_BUILDING_UPGRADE, ID);
        GUserData.Instance.SyncServer(); // the new level together with its price, so that a crash can't take only one of them back
    }

    /// <summary>Shows the reward for a finished building. The player has received it already.</summary>
    protected void RewardShow()
    {
        foreach (var reward in FirstLevel.Reward)
        {
            Items.ItemGetTip(reward.type, reward.num);
            Items.ItemFlyMul(reward.type, reward.num, ZRTool.ScreenMiddle);
        }
    }

    /// <summary>Begins the story of the tower if this building is the moss circle at the mill.</summary>
    protected void UnlockStoryEvent()
    {
        if (ID == MillCircle) Post(GEventKey.E_MAIN_STORY_TOWER_NEXT_STEP, TowerStep);
    }

    const int MillCircle = 1019, TowerStep = 1;
}
