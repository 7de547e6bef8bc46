using Mosslight.Engine;

/// <summary>
/// The tutorial's valley: steering, fighting and the way home, each with its hints when the team comes there. Nothing can be lost.
/// </summary>
public class DungeonGuid : GameBehaviour
{
    // What the scene's areas tell.
    const string Foes = "guid_1", NextFoes = "guid_3";

    [Bound] DungeonMapItem _map_item = null!;

    /// <summary>The hints of the four steps.</summary>
    [Bound] SceneObject[] _node_guid_1 = [], _node_guid_2 = [], _node_guid_3 = [], _node_guid_4 = [];

    /// <summary>Stands there until the way home is open.</summary>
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
        foreach (var role in team.Roles) role.ActorType = GameActor.Type.ROLE;      // the areas notice heroes only
        MonsterManager.Instance.IsCanAddMonster = true;
        GUserData.Instance.DPlayer.EventLog(UserData.EventType.GuidScene, 1);
        PVManager.Instance.Report.EventReportGuid("guid_scene_start");
    }

    /// <summary>Bound to the scene's areas: a hero has come by.</summary>
    public void GuidTriggerEvent(string key)
    {
        switch (key)
        {
            case Foes when _guid_step == 1:         // heroes who come back later would wait for a stick that nobody holds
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

    /// <summary>Bound to the portal's button.</summary>
    public void OnClickTransmitDoor()
    {
        PVManager.Instance.Report.EventReportGuid("guid_scene_end");
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
    }
}
