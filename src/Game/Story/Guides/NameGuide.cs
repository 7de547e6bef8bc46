using System.Globalization;
using Mosslight.Engine;

/// <summary>Asks a player who comes to the village without a name for one, until there is one.</summary>
public class NameGuide : ZRSingletonInScene<NameGuide>
{
    /// <summary>The row that opens the name window.</summary>
    const int AskForName = 154;

    StartLevelSteps? steps;

    static bool HasName => !string.IsNullOrEmpty(GUserData.Instance.Data.NickName);

    protected override void Started() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(static () => GUserData.Instance.IsLoadData && !GSceneManager.Instance.IsInLoad);
        if (HasName)
        {
            Object.Destroy();
            yield break;
        }
        steps = new(GConfigData.Instance.DStartLevel.DicDataSceneFour);
        Listen<bool>(GEventKey.E_START_LEVEL_ONE_DO_SOMETHING, isHeld => steps.IsHeld = isHeld);
    }

    protected override void Step()
    {
        if (steps == null) return;
        if (steps.Next()) Act(steps.Current!);
        else if (steps.IsFinished) Object.Destroy();
        else if (steps.Current?.ID == AskForName) ShowWindow();
    }

    void Act(DataStartLeveltem row)
    {
        if (row.ActionType == (int)StartLevelActionType.Dialog)
            Post(GEventKey.E_UI_INTERFSACE_GET_VP_DIALOG, new DialogVPUI.UIVPDialog(int.Parse(row.Param[1], CultureInfo.InvariantCulture),
                () => Post(GEventKey.E_START_LEVEL_ONE_DO_SOMETHING, false)));
        else if (row.ID == AskForName) ShowWindow();
    }

    static void ShowWindow()
    {
        if (!UIManager.Instance.IsUIOnShowing(UIManager.UIName.Name)) UIManager.Instance.OpenUI(UIManager.UIName.Name);
    }
}
