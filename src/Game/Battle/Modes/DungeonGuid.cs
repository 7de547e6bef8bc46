using Mosslight.Engine;

/// <summary>The tutorial's valley: steering, fighting and the way home, each with its own hints. Nothing can be lost.</summary>
public class DungeonGuid : GameBehaviour
{
    // The keys by which the scene's areas report that heroes have come.
    const string Foes = "guid_1", NextFoes = "guid_3";

    [Bound] DungeonMapItem _map_item = null!;

    /// <summary>The hints that are shown in the four steps of the tutorial.</summary>
    [Bound] SceneObject[] _node_guid_1 = [], _node_guid_2 = [], _node_guid_3 = [], _node_guid_4 = [];

    /// <summary>The portal as it looks until the way home is open.</summary>
    [Bound] SceneObject _portal_asleep = null!;
    [Bound] MonsterCreator _guid_2_mons = null!, _guid_3_mons = null!;

    int _guid_step = 1;

    protected override void Created() => Listen(ZRJoyStick.M_JOY_END, () =>
    {
        if (_guid_step != 2) return;
        ShowGuidNode(_node_guid_2, false);
        FarActors.Pause(false, this);
    });

    protected override void Started() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        ShowGuidNode(_node_guid_1, true);
        foreach (var later in (SceneObject[][])[_node_guid_2, _node_guid_3, _node_guid_4]) ShowGuidNode(later, false);
        ZRAudio.Instance.PlayBgm(GAudioKey.BGM_FIGHT);
        yield return Wait.For(Run(NavigationManager.Instance.BuildNavMeshAsync()));
        Log.Info("地图导航完成~");
        var team = RoleManager.Instance;
        team.InitHeroPosition = _map_item.HeroPosition;
        yield return Wait.For(Run(team.InitHero(UserData.TeamType.Guid)));
        foreach (var role in team.Roles) role.ActorType = GameActor.Type.ROLE; // the areas notice heroes only
        MonsterManager.Instance.IsCanAddMonster = true;
        GUserData.Instance.DPlayer.EventLog(UserData.EventType.GuidScene, 1);
        PVManager.Instance.Report.EventReportGuid("guid_scene_start");
    }

    /// <summary>
    /// Changes the hints when a hero walks into the area of the scene that has this key. At the first foes, everybody also stands still until
    /// the player lets go of the stick.
    /// </summary>
    public void GuidTriggerEvent(string key)
    {
        switch (key)
        {
            case Foes when _guid_step == 1: // only once: later nobody may hold the stick that ends the pause
                _guid_step = 2;
                ShowGuidNode(_node_guid_1, false);
                ShowGuidNode(_node_guid_2, true);
                FarActors.Pause(true, this);
                break;
            case NextFoes: ShowGuidNode(_node_guid_3, false); break;
        }
    }

    protected override void Step()
    {
        if (_guid_step == 2 && IsBeaten(_guid_2_mons)) Next(_node_guid_3);
        else if (_guid_step == 3 && IsBeaten(_guid_3_mons))
        {
            Next(_node_guid_4);
            _portal_asleep.Active = false;
        }
    }

    static bool IsBeaten(MonsterCreator group) => group is { IsInit: true, IsMonsterLive: false };

    void Next(SceneObject[] hints)
    {
        _guid_step++;
        ShowGuidNode(hints, true);
    }

    public static void ShowGuidNode(SceneObject[] hints, bool isShown)
    {
        foreach (var hint in hints) hint.Active = isShown;
    }

    /// <summary>Leaves the tutorial through the portal, for the world map.</summary>
    public void OnClickTransmitDoor()
    {
        PVManager.Instance.Report.EventReportGuid("guid_scene_end");
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
    }
}
