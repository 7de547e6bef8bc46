using Mosslight.Engine;

// How a building is paid for: piece by piece, by heroes who stand near and throw.
public abstract partial class BuildingCon
{
    const int ThrowEvery = 10, MostChunks = 10;

    /// <summary>
    /// How many world units away a tree or ore vein may be to be shown as a source of missing
    /// material, and the seconds for which the way there is marked.
    /// </summary>
    const float SourceReach = 100, WayStays = 15;

    readonly List<BuildingFly> _fly_nodes = [];

    /// <summary>How near to the building a hero must be to throw material into it, in world units.</summary>
    [Bound] float _check_fly_radiu = 5;

    bool _is_fly;

    /// <summary>How many chunks of material are in the air.</summary>
    int _fly_number;

    /// <summary>Shows at the building which materials are still to be brought for a level.</summary>
    /// <returns>False when the level costs nothing.</returns>
    protected virtual bool InitConsume(int level)
    {
        var row = Row(level);
        if (row.Consume.Count == 0) return false;
        var left = new Dictionary<int, int>();
        foreach (var item in Buildings.Needs(row)) left[item.ID] = item.Value;
        UI.InitConsume(left);
        return true;
    }

    protected virtual void ClickLock()
    {
        if (_fly_number > 0) return;
        if (Buildings.IsPaid(FirstLevel))
        {
            Finish(); // the team had left before the last chunk landed
            return;
        }
        Post(GEventKey.E_HERO_MOVE_TARGET, RoleMovePosition);
        InitFlyNode();
        _is_fly = true;
    }

    /// <summary>Prepares the chunks that the heroes will throw: all material that the building still needs and the player has.</summary>
    protected virtual void InitFlyNode()
    {
        ForgetChunks();
        foreach (var item in Buildings.Needs(FirstLevel))
        {
            int have = Items.ItemValue(item.ID);
            if (have < 1 && item.Value > 0) TellLack(item.ID);
            int rest = Math.Min(item.Value, have), size = rest / MostChunks + 1;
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

    /// <summary>
    /// Removes the chunks of material that no hero has thrown. They are still in the player's bag: a chunk is paid for when it is thrown.
    /// </summary>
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

    /// <summary>Lets every hero who stands near enough throw a chunk of material into the building.</summary>
    /// <returns>Whether there are chunks left to throw.</returns>
    protected virtual bool FlyNode()
    {
        foreach (var role in RoleManager.Instance.RoleInRange(Position, _check_fly_radiu))
        {
            if (_fly_nodes.Count == 0) return false;
            var chunk = _fly_nodes[0];
            if (!Buildings.Bring(FirstLevel, chunk.ID, chunk.Number))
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
        if (Buildings.IsPaid(FirstLevel)) Finish();
        else
        {
            TellLack();
            Buildings.SetUnlockConsumes(new() { ID = ID, Consumes = Buildings.Needs(FirstLevel) });
        }
    }

    void Finish()
    {
        DoUnlock();
        Buildings.DelUnlockConsumes(ID);
    }

    void TellLack()
    {
        foreach (var item in Buildings.Needs(FirstLevel))
        {
            if (item.Value < 1 || Items.ItemValue(item.ID) >= 1) continue;
            TellLack(item.ID);
            return;
        }
    }

    /// <summary>Tells the player which item he lacks, and marks the way to the nearest tree or ore vein if it can be had there.</summary>
    static void TellLack(int item)
    {
        PlayerTip.ShowLack(item);
        if (item is not (KnownItem.Timber or KnownItem.Ore) || !RoleManager.Instance.RolesPosition(out var team)) return;
        var source = item == KnownItem.Timber ? DataMapResourceType.Tree : DataMapResourceType.Ore;
        if (ActorManager.Instance.NearestActorRes(team, SourceReach, GameActor.Type.MAP_RESOURCE, source) is { } nearest)
            RoleManager.Instance.ShowPathLine(team, nearest.WorldPosition, WayStays);
    }
}
