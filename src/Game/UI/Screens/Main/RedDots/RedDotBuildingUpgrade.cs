using Mosslight.Engine;

/// <summary>Tells that the player has all that a building's next level takes.</summary>
public class RedDotBuildingUpgrade : RedDot
{
    [Bound] int _building_id;
    [Bound] DataBuildingType _type;

    readonly HashSet<EventName> _listen_keys = [];

    protected override IEnumerable<EventName> Events => _listen_keys;

    protected override void Shown()
    {
        CheckState();
        Listen<int>(GEventKey.E_BUILDING_UPGRADE, OnUpgrade);
    }

    protected override void Hidden()
    {
        StopListening(GEventKey.E_BUILDING_UPGRADE, OnUpgrade);
        base.Hidden();
        _listen_keys.Clear();
    }

    protected override bool IsNews()
    {
        if (!Player.DBuilding.IsHasBuilding(_building_id)) return false;
        int next = Player.DBuilding.GetBuildingData(_building_id).Level + 1;
        if (!Config.DBuilding.TryGetInfo(new(_building_id, _type, next), out var row)) return false;
        foreach (var need in row.Consume)
        {
            if (IsMet(need)) continue;
            Follow(need); // the rest of the price does not matter yet
            return false;
        }
        row.Consume.ForEach(Follow); // other things are paid with the same
        return true;
    }

    void Follow(DataConsumeItem need)
    {
        EventName key = need.type == DataConsumeType.PlayerLevel ? GEventKey.E_UPDATE_PLAYER_LEVEL : GUserDataItem.ItemEventKey(need.id);
        if (_listen_keys.Add(key)) Listen(key, CheckState);
    }

    static bool IsMet(DataConsumeItem need) => need.type == DataConsumeType.PlayerLevel
        ? Player.DPlayer.Level >= need.num
        : Player.DItem.IsItemEnough(need.id, need.num);

    void OnUpgrade(int building)
    {
        if (building == _building_id) CheckState();
    }
}
