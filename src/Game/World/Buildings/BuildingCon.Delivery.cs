using Mosslight.Engine;

// How a building is paid for: piece by piece, by heroes who stand near and throw.
public abstract partial class BuildingCon
{
    const int ThrowEvery = 10, MostChunks = 10;

    readonly List<BuildingFly> _fly_nodes = [];

    /// <summary>How near a hero must be to throw.</summary>
    [Bound] float _check_fly_radiu = 5;

    bool _is_fly;

    /// <summary>How many chunks are in the air.</summary>
    int _fly_number;

    /// <summary>Shows what is still to be brought for a level.</summary>
    /// <returns>False when it costs nothing.</returns>
    protected virtual bool InitConsume(int level)
    {
        var costs = Row(level).Consume;
        if (costs.Count == 0) return false;
        var left = new Dictionary<int, int>();
        if (Buildings.GetUnlockConsumes(ID) is { } paid) foreach (var item in paid.Consumes) left[item.ID] = item.Value;
        else
            foreach (var cost in costs)
                if (cost.type == DataConsumeType.Item) left[cost.id] = cost.num;
        UI.InitConsume(left);
        return true;
    }

    protected virtual void ClickLock()
    {
        if (_fly_number > 0) return;
        Post(GEventKey.E_HERO_MOVE_TARGET, RoleMovePosition);
        InitFlyNode();
        _is_fly = true;
    }

    /// <summary>Makes the chunks of everything that is needed and that the player has.</summary>
    protected virtual void InitFlyNode()
    {
        ForgetChunks();
        foreach (var item in UI.ConsumeItems)
        {
            int have = Items.ItemValue(item.ID);
            if (have < 1 && item.Number > 0) PlayerTip.ShowLack(item.ID);
            int rest = Math.Min(item.Number, have), size = rest / MostChunks + 1;
            for (; rest > 0; rest -= size) AddChunk(item.ID, Math.Min(size, rest));
        }
    }

    void AddChunk(int item, int number)
    {
        var chunk = BuildManager.Instance.FlyPrefab.Copy<BuildingFly>(Object);
        chunk.InitData(item, number);
        chunk.OnEnd = FlyNodeFlyEnd;
        _fly_nodes.Add(chunk);
    }

    /// <summary>What nobody has thrown has not been paid for either.</summary>
    void ForgetChunks()
    {
        foreach (var chunk in _fly_nodes) chunk.Object.Destroy();
        _fly_nodes.Clear();
    }

    protected override void Step()
    {
        if (!_is_fly || Runtime.Clock.Frame % ThrowEvery != 0 || FlyNode()) return;
        _is_fly = false;
        ForgetChunks();
    }

    /// <summary>Every hero who is near enough throws a chunk.</summary>
    /// <returns>Whether throwing goes on.</returns>
    protected virtual bool FlyNode()
    {
        foreach (var role in RoleManager.Instance.RoleInRange(Position, _check_fly_radiu))
        {
            if (_fly_nodes.Count == 0) return false;
            var chunk = _fly_nodes[0];
            if (!Items.ConsumeItem(chunk.ID, chunk.Number))
            {
                Log.Info(Config.DLanguage.GetString("lack_of_materials"));
                return false;
            }
            _fly_nodes.RemoveAt(0);
            _fly_number++;
            chunk.StartFly(role.WorldPosition, FlyTarget);
        }
        return _fly_nodes.Count > 0;
    }

    protected virtual void FlyNodeFlyEnd(BuildingFly chunk)
    {
        _fly_number--;
        if (IsUnlock) return;
        UI.UpdateCosumeItem(chunk.ID, chunk.Number);
        if (_fly_number > 0) return;
        if (UI.ConsumeFinish())
        {
            DoUnlock();
            Buildings.DelUnlockConsumes(ID);
        }
        else KeepRest();        // more may be thrown yet, but who knows whether the team comes back
    }

    void KeepRest()
    {
        var rest = new UserData.BuildingUnlockConsume { ID = ID };
        bool isTold = false;
        foreach (var item in UI.ConsumeItems)
        {
            rest.Consumes.Add(new() { ID = item.ID, Value = item.Number });
            if (isTold || item.Number < 1 || Items.ItemValue(item.ID) >= 1) continue;
            PlayerTip.ShowLack(item.ID);
            isTold = true;
        }
        Buildings.SetUnlockConsumes(rest);
    }
}
