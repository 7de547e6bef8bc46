using System.Globalization;
using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// An opening scene: it goes through its rows by itself, one a frame, and stops at those that hold it until something has happened. Derived
/// classes say what the kinds of rows do and call <see cref="NextStep"/> when the scene may go on.
/// </summary>
public abstract class StartLevelStory<T> : ZRSingletonInScene<T> where T : StartLevelStory<T>
{
    StartLevelSteps steps = new(new Dictionary<int, DataStartLeveltem>());
    bool isFinished;

    /// <summary>0 before the first row.</summary>
    protected int CurrentStep => steps.Number;
    protected DataStartLeveltem Row => steps.Current!;

    /// <summary>Something must happen first. Everybody who tells a story in this scene hears when it has.</summary>
    protected bool IsHeld { get => steps.IsHeld; set => steps.IsHeld = value; }

    protected static void Release() => Post(GEventKey.E_START_LEVEL_ONE_DO_SOMETHING, false);

    protected void Begin(IReadOnlyDictionary<int, DataStartLeveltem> rows)
    {
        steps = new(rows);
        isFinished = false;
        Listen<bool>(GEventKey.E_START_LEVEL_ONE_DO_SOMETHING, isHeld => IsHeld = isHeld);
    }

    /// <summary>Begins the next row, unless something holds the story.</summary>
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

    /// <summary>What the row waited for has happened.</summary>
    protected void GoOn()
    {
        IsHeld = false;
        NextStep();
    }

    /// <summary>A row begins; what it does itself comes after this.</summary>
    protected virtual void Begun() { }

    /// <summary>The last row is reached.</summary>
    protected abstract void Finish();
    protected virtual void MoveToTarget() { }
    protected virtual void CameraMove() { }
    protected virtual void Attack() { }

    /// <summary>Two speak face to face; the story goes on when all is said.</summary>
    protected static void Talk(int dialog) => Post(GEventKey.E_UI_INTERFSACE_GET_VP_DIALOG, new DialogVPUI.UIVPDialog(dialog, Release));

    /// <summary>Waits for something that a story can do without.</summary>
    protected Wait WaitAtMost(float seconds, Func<bool> holds)
    {
        double end = Runtime.Clock.Time + seconds;
        return Wait.Until(() => holds() || Runtime.Clock.Time >= end);
    }

    protected int Number(int index) => int.Parse(Row.Param[index], CultureInfo.InvariantCulture);

    /// <summary>The second and third value of the row.</summary>
    protected Vector2 Place =>
        new(float.Parse(Row.Param[1], CultureInfo.InvariantCulture), float.Parse(Row.Param[2], CultureInfo.InvariantCulture));
}
