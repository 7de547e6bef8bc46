using System.Globalization;
using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A story that is told while the game goes on. Each row of its table is a step. A step begins when the story's own event is posted with the
/// step's number. That happens when the step before is over: a dialogue was read, the team has arrived somewhere, or a fight was won.
/// <code>
/// public class MainStory_Fish : MainStoryLine
/// {
///     protected override EventKey&lt;int> NextKey => GEventKey.E_MAIN_STORY_FISH_NEXT_STEP;
///     protected override IReadOnlyDictionary&lt;int, DataMainStoryItem> Rows => Table.DicDataFish;
///     protected override void Started() => Event();
///     protected override void Act(int step) { if (step &lt;= 3) DoRow(); else End(); }
///     protected override void ShowDialog() => Tell();
/// }
/// </code>
/// The player may steer away, fall, or open a window at any time. So a speech bubble, a walk or a look at a place counts as done when it
/// takes too long.
/// </summary>
public abstract class MainStoryLine : GameBehaviour
{
    const float Near = 2, PanSpeed = 30, PanStays = 1, WalkSpeed = 2, LineTakes = 3.5f, Patience = 2;

    /// <summary>
    /// Where a speaker is well seen, in world units from the middle of the picture: nothing of him is cut off, and his bubble has room below the
    /// player's panel.
    /// </summary>
    static readonly Rect wellSeen = new(-4, -7, 8, 10);

    int _guid_step_start_id, _step;
    Vector2? way;
    float left;
    System.Action? late;

    /// <summary>The event that begins a step of this story. It carries the number of the step.</summary>
    protected abstract EventKey<int> NextKey { get; }
    protected abstract IReadOnlyDictionary<int, DataMainStoryItem> Rows { get; }

    /// <summary>Carries out a step.</summary>
    protected abstract void Act(int step);

    protected static GDataMainStory Table => GConfigData.Instance.DMainStory;
    protected static GUserData Player => GUserData.Instance;
    protected static RoleManager Team => RoleManager.Instance;

    protected DataMainStoryItem Row { get; private set; } = new();

    /// <summary>The number of the current step; 0 before the story begins.</summary>
    public int CurrentStep => _step;

    /// <summary>The id of the current step's dialogue, from the second value of its table row.</summary>
    protected int Dialog => int.Parse(Row.Param[1], CultureInfo.InvariantCulture);

    /// <summary>The current step's place on the map, from the second and third value of its table row.</summary>
    protected Vector2 Place => new(float.Parse(Row.Param[1], CultureInfo.InvariantCulture), float.Parse(Row.Param[2], CultureInfo.InvariantCulture));

    /// <summary>Lets the story listen for the event that begins its steps.</summary>
    public void Event()
    {
        _guid_step_start_id = Rows.Keys.First() - 1;
        Listen<int>(NextKey, Begin);
        Listen<Vector2>(GEventKey.E_HERO_MOVE_TARGET, place =>
        {
            if (place != way) LeaveWay();
        });
        Listen(ZRJoyStick.M_JOY_BEGIN, LeaveWay);
    }

    /// <summary>Goes on to the next step, or to the one after <paramref name="step"/>.</summary>
    public void PostEventNext(int step = 0)
    {
        if (!ZREvents.Instance.IsHeard(NextKey)) Event();
        if (step != 0) _step = step;
        Post(NextKey, _step + 1);
    }

    /// <summary>Begins a certain step.</summary>
    public void GoTo(int step)
    {
        _step = step - 1;
        PostEventNext();
    }

    void Begin(int step)
    {
        if (!Object.ActiveInTree || !Table.TryGetInfo(_guid_step_start_id + step, out var row)) return;
        (_step, Row, way, late) = (step, row, null, null);
        Hold(false);
        Act(step);
    }

    /// <summary>Ends the story and switches its object off.</summary>
    protected void End()
    {
        Hold(false);
        Object.Active = false;
    }

    /// <summary>Stops the fights around the team until the next step, or lets them go on.</summary>
    protected void Hold(bool isHeld) => FarActors.Pause(isHeld, this);

    protected static void ShowControls(bool isShown) => Post(GEventKey.E_UI_OPERATION_SHOW, isShown);

    // What a row may ask for

    /// <summary>
    /// Does what the current step's table row says: shows a dialogue, sends the team to a place or moves the
    /// camera. Each story overrides the methods for what its rows say.
    /// </summary>
    protected void DoRow()
    {
        switch ((MainStory)Row.ActionType)
        {
            case MainStory.Dialog: ShowDialog(); break;
            case MainStory.Move: MoveToTarget(); break;
            case MainStory.CameraMove: CameraMove(); break;
        }
    }

    protected virtual void ShowDialog() { }
    protected virtual void MoveToTarget() { }
    protected virtual void CameraMove() { }

    // What a story may wait for

    protected bool IsTeamNear(float distance) =>
        Team.RolesPosition(out var team) && Vector2.Distance(team, Object.WorldPosition) < distance;

    // What a step may do

    /// <summary>Shows the step's dialogue in bubbles above those in the scene who speak it.</summary>
    /// <param name="others">
    /// The speakers who are not heroes, one for each of their lines. The last one also speaks all the lines that are left.
    /// </param>
    protected void Talk(params SceneObject[] others)
    {
        var speakers = new List<SceneObject>();
        int next = 0;
        var lines = new DialogLines();
        for (bool goesOn = lines.Start(Dialog); goesOn; goesOn = lines.Next())
        {
            var speaker = StoryTalkHero(lines.Current!, speakers.LastOrDefault())?.Object ?? (others.Length > 0 ? others[Math.Min(next++, others.Length - 1)] : null);
            if ((speaker ?? Team.AliveRoles.FirstOrDefault()?.Object) is { } somebody) speakers.Add(somebody);
        }
        // Heroes who have just fought may stand at the edge of the picture.
        if (others.Length == 0 && Team.CameraState == CameraFollow.State.IDLE)
            Post(GEventKey.E_CAMERA_MOVE_TO_TARGET, new CameraFollow.CameraData(Team.TeamPosition, null, PanSpeed));
        Post(GEventKey.E_UI_INTERFSACE_GET_SCENE_DIALOG, new DialogSceneUI.DialogScene(Dialog, [.. speakers], NextOnce()));
        AtLatest(speakers.Count * LineTakes + Patience, NextOnce());
    }

    /// <summary>
    /// The hero who speaks a line; null when the speaker is no hero. For one who has fallen, is not in the team or strolls through the village
    /// where he is not well seen, another one speaks, if possible not the one who has spoken <paramref name="before"/>.
    /// </summary>
    RoleCon? StoryTalkHero(DataStoryItem line, SceneObject? before)
    {
        if (!line.Spine.StartsWith("hero_")) return null;
        var heroes = Team.AliveRoles;
        if (Team.IsInVillage && Runtime.Service<Cameras>().Main is { } camera
            && heroes.FindAll(role => wellSeen.Contains(role.WorldPosition - camera.View.Centre)) is { Count: > 0 } seen) heroes = seen;
        return heroes.Find(role => line.Spine == $"hero_{role.HeroID}") ?? heroes.Find(role => role.Object != before) ?? heroes.FirstOrDefault();
    }

    /// <summary>Shows the step's dialogue in a box on the screen. The speaker need not be in the scene.</summary>
    protected void Tell() => Post(GEventKey.E_UI_INTERFSACE_GETDIALOG, new DialogUI.DialogData(Dialog, UserData.EventType.None));

    /// <summary>Shows the step's dialogue in a window, as soon as no other window is open.</summary>
    protected void TellInWindow(UserData.EventType key) =>
        Player.DPop.PopUI(UIManager.UIName.DialogIcon, new DialogIconUI.DialogData(Dialog, key));

    /// <summary>Shows the player a place. The camera stays there.</summary>
    protected void LookAt(Vector2 place)
    {
        Hold(true);
        Post(GEventKey.E_UI_INTERFSACE_GUID_POS_NOT_BACK, new UIBootScreenFun(new(place, PanSpeed, PanStays), NextOnce()));
        AtLatest(Vector2.Distance(Team.ScreenCenter, place) / PanSpeed + Patience, () =>
        {
            ShowControls(true);
            PostEventNext();
        });
    }

    /// <summary>Sends the team to the step's place. The player may steer it elsewhere. The step is not over when the team arrives.</summary>
    protected void NormalMoveToTarget()
    {
        way = Place;
        if (IsThere)
        {
            HandOver();
            return;
        }
        Post(GEventKey.E_HERO_MOVE_TARGET, Place);
        AtLatest(Vector2.Distance(Team.MoveOrigin, Place) / WalkSpeed + Patience, HandOver);
    }

    /// <summary>Lets the fairy lead the team to the step's place.</summary>
    protected void Follow(MainStoryFairy fairy, System.Action? arrived = null)
    {
        ShowControls(false);
        fairy.IsCanMove(true, Place, () =>
        {
            arrived?.Invoke();
            PostEventNext();
            Post(GEventKey.E_HERO_MOVE_TARGET_END);
            ShowControls(true);
        });
    }

    bool IsThere => Team.AliveRoles.FirstOrDefault() is not { } leader || Vector2.Distance(leader.WorldPosition, way!.Value) < Near;

    void HandOver()
    {
        (way, late) = (null, null);
        ShowControls(true);
        if (!Team.IsTravelling) Team.UpdateOperation(false); // a team that is travelling would stop
    }

    /// <summary>Ends the walk on which the story has sent the team, because the player steers it elsewhere.</summary>
    void LeaveWay()
    {
        if (way == null) return;
        (way, late) = (null, null);
        ShowControls(true);
    }

    /// <summary>Makes an action that begins the next step, unless the story has left the current step by then.</summary>
    System.Action NextOnce()
    {
        int step = _step;
        return () =>
        {
            if (_step == step) PostEventNext();
        };
    }

    void AtLatest(float seconds, System.Action then) => (left, late) = (seconds, then);

    protected override void Step()
    {
        if (way != null && IsThere) HandOver();
        if (late is not { } then || (left -= Runtime.Clock.Delta) > 0) return;
        late = null;
        then();
    }
}
