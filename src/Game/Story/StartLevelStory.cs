using System.Globalization;
using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// An opening scene, told step by step; each step is a row of its table. Derived classes say what each kind of step does, and call
/// <see cref="NextStep"/> to go on. That has no effect while a step waits for something, such as the end of a dialogue.
/// </summary>
public abstract class StartLevelStory<T> : ZRSingletonInScene<T> where T : StartLevelStory<T>
{
    StartLevelSteps steps = new(new Dictionary<int, DataStartLeveltem>());
    bool isFinished;

    /// <summary>The number of the current step; 0 before the first one.</summary>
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

    /// <summary>Begins the next step, unless the current one still waits for something.</summary>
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

    /// <summary>Goes on to the next step, because what the current one waited for has happened.</summary>
    protected void GoOn()
    {
        IsHeld = false;
        NextStep();
    }

    /// <summary>Called when a step begins, before it shows a dialogue, sends the team somewhere or moves the camera.</summary>
    protected virtual void Begun() { }

    /// <summary>Called when the last step is reached.</summary>
    protected abstract void Finish();
    protected virtual void MoveToTarget() { }
    protected virtual void CameraMove() { }
    protected virtual void Attack() { }

    /// <summary>Shows a dialogue between two speakers who face each other. The story goes on when it has been read.</summary>
    protected static void Talk(int dialog) => Post(GEventKey.E_UI_INTERFSACE_GET_VP_DIALOG, new DialogVPUI.UIVPDialog(dialog, Release));

    /// <summary>
    /// Waits until <paramref name="holds"/> is true, or until the seconds have passed. Meant for things that a story can do without.
    /// </summary>
    protected Wait WaitAtMost(float seconds, Func<bool> holds)
    {
        double end = Runtime.Clock.Time + seconds;
        return Wait.Until(() => holds() || Runtime.Clock.Time >= end);
    }

    protected int Number(int index) => int.Parse(Row.Param[index], CultureInfo.InvariantCulture);

    /// <summary>The current step's place on the map, from the second and third value of its table row.</summary>
    protected Vector2 Place =>
        new(float.Parse(Row.Param[1], CultureInfo.InvariantCulture), float.Parse(Row.Param[2], CultureInfo.InvariantCulture));
}
