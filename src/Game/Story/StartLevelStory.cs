using System.Globalization;
using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// An opening scene, told row by row. It goes on without the player, one row a frame, and stops at rows that wait for something, such
/// as the end of a dialogue. Derived classes say what each kind of row does, and call <see cref="NextStep"/> when the scene may go on.
/// </summary>
public abstract class StartLevelStory<T> : ZRSingletonInScene<T> where T : StartLevelStory<T>
{
    StartLevelSteps steps = new(new Dictionary<int, DataStartLeveltem>());
    bool isFinished;

    /// <summary>The number of the current row; 0 before the first one.</summary>
    protected int CurrentStep => steps.Number;
    protected DataStartLeveltem Row => steps.Current!;

    /// <summary>
    /// Whether the story waits for something, such as the end of a dialogue. <see cref="Release"/> ends the wait for every story in the scene.
    /// </summary>
    protected bool IsHeld { get => steps.IsHeld; set => steps.IsHeld = value; }

    protected static void Release() => Post(GEventKey.E_START_LEVEL_ONE_DO_SOMETHING, false);

    protected void Begin(IReadOnlyDictionary<int, DataStartLeveltem> rows)
    {
        steps = new(rows);
        isFinished = false;
        Listen<bool>(GEventKey.E_START_LEVEL_ONE_DO_SOMETHING, isHeld => IsHeld = isHeld);
    }

    /// <summary>Begins the next row, unless the current one still waits for something.</summary>
    public void NextStep()
    {
        if (IsHeld || isFinished) return;
        if (!steps.Next())
        {
            isFinished = true;
            Finish();
            return;
        }
        Begun();
        switch ((StartLevelActionType)Row.ActionType)
        {
            case StartLevelActionType.Dialog: Talk(Number(1)); break;
            case StartLevelActionType.Move: MoveToTarget(); break;
            case StartLevelActionType.CameraMove: CameraMove(); break;
            case StartLevelActionType.Battle: Attack(); break;
        }
    }

    /// <summary>Goes on to the next row, because what the current one waited for has happened.</summary>
    protected void GoOn()
    {
        IsHeld = false;
        NextStep();
    }

    /// <summary>Called when a row begins, before it shows a dialogue or does whatever else it asks for.</summary>
    protected virtual void Begun() { }

    /// <summary>Called when the last row is reached.</summary>
    protected abstract void Finish();
    protected virtual void MoveToTarget() { }
    protected virtual void CameraMove() { }
    protected virtual void Attack() { }

    /// <summary>Shows a dialogue between two speakers who face each other. The story goes on when it has been read.</summary>
    protected static void Talk(int dialog) => Post(GEventKey.E_UI_INTERFSACE_GET_VP_DIALOG, new DialogVPUI.UIVPDialog(dialog, Release));

    /// <summary>Waits until <paramref name="holds"/> is true, but no longer than this. Meant for things that a story can do without.</summary>
    protected Wait WaitAtMost(float seconds, Func<bool> holds)
    {
        double end = Runtime.Clock.Time + seconds;
        return Wait.Until(() => holds() || Runtime.Clock.Time >= end);
    }

    protected int Number(int index) => int.Parse(Row.Param[index], CultureInfo.InvariantCulture);

    /// <summary>The place on the map that belongs to the current row, from the row's second and third value.</summary>
    protected Vector2 Place =>
        new(float.Parse(Row.Param[1], CultureInfo.InvariantCulture), float.Parse(Row.Param[2], CultureInfo.InvariantCulture));
}
