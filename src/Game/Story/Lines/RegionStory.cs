using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Begins the dialogues of a region: when the team comes to its people, and when it faces the lord who keeps the lantern dark. Every player is
/// told each of them once. What people say when the lantern burns belongs to its <see cref="TaskScenery"/>.
/// </summary>
public class RegionStory : GameBehaviour
{
    const int PerRegion = 100, FirstDialog = 5000, Welcome = 1, Challenge = 11;
    const float LooksEvery = 0.5f, PanSpeed = 15;

    /// <summary>How far the lord may be to the side and above or below, in world units, to be seen on the screen.</summary>
    static readonly Vector2 inView = new(4.5f, 7);

    /// <summary>How far below those who are to be seen the camera looks, so that the dialogue's box doesn't hide them.</summary>
    static readonly Vector2 overBox = new(0, 1.5f);

    [Bound] int _map;

    /// <summary>The main task from which on the people here greet the team, and the one in which the region's lord must be beaten.</summary>
    [Bound] int _first_task, _boss_task;

    /// <summary>How near the team must come for the people here to speak, in world units. While fog hides them, they wait.</summary>
    [Bound] float _near = 12;

    readonly HashSet<int> waiting = [];

    static GUserData Player => GUserData.Instance;
    static RoleManager Team => RoleManager.Instance;

    protected override void Started() => Every(Look, LooksEvery, LooksEvery);

    void Look()
    {
        if (!Player.IsLoadData || !Speech.IsScreenFree || !Team.RolesPosition(out var team)) return;
        // A camera that is on its way would never arrive where it was sent.
        if (Team.CameraState is CameraFollow.State.MOVE_TO_TARGET or CameraFollow.State.MOVE_TO_TARGET_END) return;
        int task = Player.DTask.MainTaskID;
        var home = Object.WorldPosition;
        if (task >= _first_task && task <= _boss_task && Vector2.Distance(team, home) < _near && !SceneContents.Of(Object.Scene).IsHidden(home))
            Tell(Welcome, home - overBox);
        else if (task == _boss_task && Lord is { IsDie: false } lord && Vector2.Abs(team - lord.WorldPosition) is var away && away.X < inView.X && away.Y < inView.Y)
            Tell(Challenge, (team + lord.WorldPosition) / 2 - overBox);
    }

    /// <summary>The region's lord, wherever the heroes have lured him.</summary>
    MonsterCon? Lord => MonsterManager.Instance.DicTaskBossForRevie.GetValueOrDefault(GConfigData.Instance.DTask.InfoMain(_boss_task).TargetKey);

    /// <param name="stage">The place that the camera shows meanwhile.</param>
    void Tell(int part, Vector2 stage)
    {
        int dialog = FirstDialog + PerRegion * _map + part;
        if (HeardDialogs.Contains(dialog) || !waiting.Add(dialog) || Player.DPop.IsDialogWaiting(dialog)) return;
        TouchBlocker.Instance.Block(this); // a finger that is still on the stick would call the camera away
        Post(GEventKey.E_UI_MAIN_SHOW, false); // nothing but what they speak of is on the screen
        Show(stage);
        Player.DPop.PopUI(UIManager.UIName.DialogIcon,
            new DialogIconUI.DialogData(dialog, UserData.EventType.None, () =>
            {
                Post(GEventKey.E_UI_MAIN_SHOW, true);
                TouchBlocker.Instance.Free(this);
                if (!Team.IsInOperation) Show(Team.TeamPosition, Team.ResumeAutoFight);
                HeardDialogs.Add(dialog);
            }, IsSceneBright: true));
    }

    static void Show(Vector2 place, System.Action? shown = null) =>
        Post(GEventKey.E_CAMERA_MOVE_TO_TARGET, new CameraFollow.CameraData(place, shown, PanSpeed));
}
