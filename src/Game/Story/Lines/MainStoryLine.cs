using System.Globalization;
using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A story that is told while the game goes on. Each of its rows is a step, and an event of its own says which step begins. Whatever ends a
/// step posts the next one: words that were heard, a way that was walked, a fight that was won.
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
/// The player may steer away, fall, or open a window at any time. So no step waits for ever: what takes longer than it can is taken as done.
/// </summary>
public abstract class MainStoryLine : GameBehaviour
{
    const float Near = 2, PanSpeed = 30, PanStays = 1, WalkSpeed = 2, LineTakes = 3, Patience = 2;

    int _guid_step_start_id, _step;
    Vector2? way;
    float left;
    System.Action? late;

    /// <summary>The event that begins a step; it comes with the step's number.</summary>
    protected abstract EventKey<int> NextKey { get; }
    protected abstract IReadOnlyDictionary<int, DataMainStoryItem> Rows { get; }

    /// <summary>What happens in a step. Numbers that the story does not know do nothing.</summary>
    protected abstract void Act(int step);

    protected static GDataMainStory Table => GConfigData.Instance.DMainStory;
    protected static GUserData Player => GUserData.Instance;
    protected static RoleManager Team => RoleManager.Instance;

    protected DataMainStoryItem Row { get; private set; } = new();

    /// <summary>0 before the story begins.</summary>
    public int CurrentStep => _step;

    /// <summary>The second value of a row: a dialogue.</summary>
    protected int Dialog => int.Parse(Row.Param[1], CultureInfo.InvariantCulture);

    /// <summary>The second and third value of a row: a place.</summary>
    protected Vector2 Place => new(float.Parse(Row.Param[1], CultureInfo.InvariantCulture), float.Parse(Row.Param[2], CultureInfo.InvariantCulture));

    /// <summary>From now on the story hears its event.</summary>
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

    /// <summary>The story is over for now.</summary>
    protected void End()
    {
        Hold(false);
        Object.Active = false;
    }

    /// <summary>Nobody fights until the next step, or until the story lets go.</summary>
    protected void Hold(bool isHeld) => FarActors.Pause(isHeld, this);

    protected static void ShowControls(bool isShown) => Post(GEventKey.E_UI_OPERATION_SHOW, isShown);

    // What a row may ask for

    /// <summary>Does what the row asks for: to speak, to walk or to look. A story answers the kinds of rows that it knows.</summary>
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

    /// <summary>Lets those in the scene speak the row's dialogue.</summary>
    /// <param name="others">Speakers who are no heroes, line by line; the last one goes on speaking.</param>
    protected void Talk(params SceneObject[] others)
    {
        var speakers = new List<SceneObject>();
        int next = 0;
        var lines = new DialogLines();
        for (bool goesOn = lines.Start(Dialog); goesOn; goesOn = lines.Next())
        {
            var speaker = StoryTalkHero(lines.Current!)?.Object ?? (others.Length > 0 ? others[Math.Min(next++, others.Length - 1)] : null);
            if ((speaker ?? Team.AliveRoles.FirstOrDefault()?.Object) is { } somebody) speakers.Add(somebody);
        }
        Post(GEventKey.E_UI_INTERFSACE_GET_SCENE_DIALOG, new DialogSceneUI.DialogScene(Dialog, [.. speakers], NextOnce()));
        AtLatest(speakers.Count * LineTakes + Patience, NextOnce());
    }

    /// <summary>The hero who speaks a line. Null when he is not here, or when it is nobody's of the team.</summary>
    protected static RoleCon? StoryTalkHero(DataStoryItem line) =>
        line.Spine.StartsWith("hero_") && int.TryParse(line.Spine["hero_".Length..], out int hero) ? Team.GetRole(hero) : null;

    /// <summary>Lets somebody speak to the player who is not in the scene.</summary>
    protected void Tell() => Post(GEventKey.E_UI_INTERFSACE_GETDIALOG, new DialogUI.DialogData(Dialog, UserData.EventType.None));

    /// <summary>Lets somebody speak to the player in a window, as soon as no other one is open.</summary>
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

    /// <summary>Sends the team to the row's place. There the player takes over; the step goes on.</summary>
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

    /// <summary>Lets the fairy lead the team to the row's place.</summary>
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
        if (!Team.IsTravelling) Team.UpdateOperation(false);        // a team that was sent somewhere would stop
    }

    /// <summary>The player has something else in mind. He is not called back from there.</summary>
    void LeaveWay()
    {
        if (way == null) return;
        (way, late) = (null, null);
        ShowControls(true);
    }

    /// <summary>The next step, unless the story has gone on by other means.</summary>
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
