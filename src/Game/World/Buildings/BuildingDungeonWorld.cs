using Mosslight.Engine;

/// <summary>The way down into a dungeon of the story. It is open until the player has won that dungeon.</summary>
public class BuildingDungeonWorld : BuildingCon
{
    const int FirstEntrance = 9000;

    /// <summary>The entrance as it looks when the dungeon has been won, and before.</summary>
    [Bound] SceneObject _node_unlock = null!, _node_lock = null!;

    /// <summary>The figure that tells the story of the first dungeon. It appears beside that entrance when the team comes near.</summary>
    [Bound] SceneObject? _main_dungeon_obj;

    /// <summary>Whether the player has won the dungeon.</summary>
    public bool IsPass() => IsHas;

    protected override void Init()
    {
        IsUnlock = true;
        _node_unlock.Active = IsPass();
        _node_lock.Active = !IsPass();
        if (IsPass()) UI.DisableUI();
        else
        {
            UI.EnableConsumeShow(false);
            UI.HideLock();
        }
    }

    protected override void ClickUnlock()
    {
        Post(GEventKey.E_MAIN_STORY_DUNGEON_NEXT_STEP, MainStory_Dungeon.Entered);
        var player = GUserData.Instance;
        player.IsDungeonByBuilding = true;
        player.DungeonByBuildingID = ID;
        player.CurrentDungeonID = FirstLevel.Param[0];
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneDungeon);
    }

    protected override void ContactEnter(Collider other) => MarkFor(other);
    protected override void ContactExit(Collider other) => MarkFor(other);

    void MarkFor(Collider other)
    {
        if (ID != FirstEntrance || _main_dungeon_obj is not { Active: false } || !IsUnlock || IsPass() || UI.MonsterNumber > 0) return;
        if (ActorManager.Instance.GetActor(other.Object.Id, out var actor) && actor is RoleCon { IsLeader: true }
            && GUserData.Instance.DPlayer.EventNumber(UserData.EventType.IsEnterDungeon) == 0) _main_dungeon_obj.Active = true;
    }
}
