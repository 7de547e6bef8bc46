using Mosslight.Engine;

/// <summary>
/// A building that makes an item by the server's clock, also while the player is away. The leader of the team fetches it by standing
/// there: it flies to the player in portions, faster and faster.
/// </summary>
public abstract class BuildingProducer(int item, DataItemFlyTarget flyTarget, bool isLimited) : BuildingCon
{
    const float FirstDelta = 0.5f, Faster = 0.1f;

    /// <summary>
    /// How near the leader must come to fetch from the building, in world units. That reaches a step beyond its walls, but not as far as the
    /// places where the team arrives in villages: whoever comes home has not come to fetch.
    /// </summary>
    const float Reach = 2.5f;

    /// <summary>Seconds after which a building that was not told the server's time asks again.</summary>
    const float Patience = 60;
    const int SmallPortion = 5, PortionShare = 10, NoLimit = 10000;

    UserData.BuildingData? _user_data;
    int _produce_num, _produce_speed, _capacity, _fly_value;
    float _fly_time_delta = 1, _fly_time = 1;

    [Bound] public int ItemID { get; set; } = item;

    string Icon => Config.DItem.Info(ItemID).Icon;

    /// <summary>How many more of the item fit into the player's bag.</summary>
    int MaxDelta => isLimited && Items.ItemMaxLimit(ItemID, out int max) ? max - Items.ItemValue(ItemID) : NoLimit;

    protected override void Created()
    {
        base.Created();
        Object.Add(new CircleCollider { Radius = Reach, IsTrigger = true });
    }

    protected override void Started() => Listen(GEventKey.E_TIME_HAS_PASSED, CheckNumber);

    protected override void Shown()
    {
        if (!IsInit) base.Shown();
        else if (IsUnlock) CheckNumber();
    }

    protected override void Init()
    {
        base.Init();
        UI.UpdateNumberIcon(Icon);
        UI.EnableNumberShow(IsUnlock);
        if (!IsHas) return;
        _user_data = Buildings.GetBuildingData(ID);
        UpdateData();
    }

    void UpdateData()
    {
        var produce = Row(_user_data!.Level).Produce;
        (_produce_num, _capacity, _produce_speed) = (produce[0].Value, produce[1].Value, produce[2].Value);
        CheckNumber();
    }

    public void CheckNumber()
    {
        UpdateNumber();
        if (_user_data == null || _user_data.Value1 >= _capacity) return;
        CancelLater(CheckNumber);
        Later(CheckNumber, Patience);
        GUserData.Instance.UpdateServerTimestamp(Produce);
    }

    void Produce()
    {
        if (!this.Alive()) return;
        bool wasAhead = CountFromNow();
        int passed = GUserData.Instance.ServerTimestamp - _user_data!.Value2;
        int periods = _produce_speed > 0 ? passed / _produce_speed : 0;
        // Never below nothing, though the stored stock may be: it can come from a time when the clock was wrong.
        _user_data.Value1 = (int)Math.Clamp(_user_data.Value1 + (long)_produce_num * periods, 0, _capacity);
        _user_data.Value2 += periods * _produce_speed;
        UpdateNumber();
        CancelLater(CheckNumber);
        // Not at once again, or it would ask all through this second.
        Later(CheckNumber, Math.Max(1, passed - periods * _produce_speed));
        if (periods > 0 || wasAhead) Buildings.SaveBuildingData(_user_data, is_unlock: false);
    }

    /// <summary>If production is stored to begin in the future, because the clock was wrong, lets it begin now and returns true.</summary>
    bool CountFromNow()
    {
        int now = GUserData.Instance.ServerTimestamp;
        if (now == 0 || _user_data!.Value2 <= now) return false;
        _user_data.Value2 = now;
        return true;
    }

    void UpdateNumber() => UI.UpdateNumberText(_user_data == null ? "" : $"{(_user_data.Value1 - _fly_value).Grouped()}/{_capacity.Grouped()}");

    protected override void DoUnlock()
    {
        base.DoUnlock();
        UI.EnableNumberShow(true);
    }

    /// <summary>Stores the new building, with a full stock. It has been paid for, so it is stored even while the server's time is unknown.</summary>
    protected override void DoUnlockSava()
    {
        _user_data = new() { ID = ID, Level = 1, Value1 = FirstLevel.Produce[1].Value, Value2 = GUserData.Instance.ServerTimestamp };
        Buildings.SaveBuildingData(_user_data, is_unlock: true);
        UpdateData();
    }

    public override void DoUpgrade()
    {
        _user_data!.Level++;
        UpdateData();
        Buildings.SaveBuildingData(_user_data, is_unlock: false);
        base.DoUpgrade();
    }

    protected override void ClickUnlock() => UIBuildingUpgrade.Show(this);

    // Fetching

    protected override void ContactEnter(Collider other)
    {
        if (!IsUnlock || !IsLeader(other)) return;
        _fly_time = _fly_time_delta = FirstDelta;
        if (!IsInBuilding) CheckFly();
    }

    protected override void ContactStay(Collider other)
    {
        if (!IsUnlock || IsInBuilding || !IsLeader(other)) return;
        _fly_time -= Clock.Step;
        if (_fly_time >= 0) return;
        CheckFly();
        _fly_time = _fly_time_delta = MathF.Max(Faster, _fly_time_delta - Faster);
    }

    static bool IsLeader(Collider other) =>
        ActorManager.Instance.GetActor(other.Object.Id, out var actor) && actor is RoleCon { IsSummon: false, IsLeader: true };

    void CheckFly()
    {
        if (_user_data == null) return;
        int room = MaxDelta - _fly_value, n = Math.Min(_user_data.Value1 - _fly_value, room);
        if (n < 1) return;
        if (n > SmallPortion) n = Math.Max(n / PortionShare, SmallPortion);
        _fly_value += n;
        UpdateNumber();
        Post(GEventKey.E_UI_TIP_FLY_LOW, new UITip.FlyInfo(flyTarget, Icon, new(FlyTarget, 0), n, Arrive));
    }

    void Arrive(int n)
    {
        _fly_value -= n;
        _user_data!.Value1 -= n;
        CountFromNow();
        Items.AddItem(ItemID, n, is_max_limit: true, is_event: true, is_tip_get: isLimited);
        Buildings.SaveStock(_user_data);
        if (!this.Alive()) return;
        UpdateNumber();
        if (!IsWaiting(CheckNumber)) Later(CheckNumber, Math.Max(1, _produce_speed)); // it was full and had stopped
    }
}

public class BuildingGlod() : BuildingProducer(KnownItem.Coins, DataItemFlyTarget.Coin, isLimited: false);
public class BuildingMine() : BuildingProducer(KnownItem.Ore, DataItemFlyTarget.OreBlue, isLimited: true);
public class BuildingTree() : BuildingProducer(KnownItem.Timber, DataItemFlyTarget.Wood, isLimited: true);
