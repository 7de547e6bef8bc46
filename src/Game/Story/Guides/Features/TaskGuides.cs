using Mosslight.Engine;
using Counter = UserData.EventType;

/// <summary>Points at the main task when the team has come to its first village, if no guide has pointed at it before.</summary>
public class GuideTask() : Guide(Counter.TaskNewHand)
{
    protected override void Started() =>
        On(GEventKey.E_TASK_NEW_HAND_TRANSMIT_VILLAGE, 0, () => Point(MainButton("Main_Botton_TaskMain")));
}

/// <summary>Tells the player about the village when his team comes there through the arch for the first time.</summary>
public class GuideName() : Guide(Counter.None)
{
    [Bound] int _dialog_id;

    bool isKnown;

    protected override void Started()
    {
        Run(Look());
        Listen(GEventKey.E_TASK_NEW_HAND_TRANSMIT_VILLAGE, () =>
        {
            if (!isKnown) Tell(_dialog_id);
            isKnown = true;
        });
    }

    // Found out at the start, because the arch unlocks the village before it posts its event.
    IEnumerator<Wait> Look()
    {
        yield return Wait.Until(static () => Player.IsLoadData);
        isKnown = Player.DBuilding.IsVillageUnLock();
    }
}

/// <summary>Points at the main task when the player has done the first one and can claim its reward.</summary>
public class GuideFirstTaskClaim() : Guide(Counter.TaskNewHand)
{
    [Bound] int _task_id;

    protected override void Started() => Listen<int>(GEventKey.E_TASK_MAIN_FINISH_POST, task =>
    {
        if (task != _task_id) return;
        Windows.BackMain();
        Player.DPlayer.EventLog(Counter.TaskNewHand, 1);
        Point(Counter.GuideHero, MainButton("Main_Botton_TaskMain"));
    });
}

/// <summary>Tells the player what the first timber is for.</summary>
public class GuideFirstTreeClaim() : Guide(Counter.None)
{
    const int FirstTask = 101;

    /// <summary>The building for which the timber is needed. A player who has built it already is told nothing.</summary>
    [Bound] int _building_id;
    [Bound] int _material_id, _material_count, _dialog_id;

    bool isTold;

    bool IsNeedless => Player.DBuilding.IsHasBuilding(_building_id);

    protected override void Started() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(static () => Player.IsLoadData && Player.DTask.IsTaskInit);
        if (IsNeedless || Player.DTask.MainTaskID > FirstTask)
        {
            Object.Destroy();
            yield break;
        }
        Listen(GUserDataItem.ItemEventKey(_material_id), Look);
        Look();
    }

    void Look()
    {
        if (isTold || IsNeedless || Player.DItem.ItemValue(_material_id) < _material_count) return;
        isTold = true;
        Run(TellWhenFree());
    }

    /// <summary>
    /// Speaks up when no window is open and no finger points at a button. The one at the task's reward comes first, because the task counts timber that
    /// is still on its way into the bag.
    /// </summary>
    IEnumerator<Wait> TellWhenFree()
    {
        yield return Wait.Until(static () => Windows.CurrentUI() == null && UIMask.Current is not { IsPointing: true });
        Tell(_dialog_id, () => Object.Destroy());
    }
}
