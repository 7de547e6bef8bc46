using Mosslight.Engine;

/// <summary>The story in pictures that a new player sees first. After it, or when it is skipped, the game begins.</summary>
public class UIOpeningPlot : Component
{
    /// <summary>Seconds before the first page, so that the loading screen is gone by then.</summary>
    const float Prelude = 2;

    [Bound] UIOpeningPlotSceneAction[] _action_groups = [];

    /// <summary>The marks that show which page is open, one for each page. Only that of the open page is lit.</summary>
    [Bound] SceneObject[] _marks = [];

    bool _is_started, _is_finish;

    public int CurrentIndex { get; private set; }

    protected override void Started() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        foreach (var page in _action_groups)
        {
            page.ActionEnd = NextPage;
            page.ResetAction();
        }
        yield return Wait.Seconds(Prelude);
        if (_is_finish) yield break;
        StartPage(0);
        Remember();
        PVManager.Instance.Report.EventReportGuid("guid_opening_plot_start");
    }

    /// <summary>Goes on to the next picture of the open page at once. Bound to a tap on the page.</summary>
    void OnClickFast()
    {
        if (_is_started && !_is_finish) _action_groups[CurrentIndex].OnClickFast();
    }

    /// <summary>Skips the rest of the story. Bound to the button for it.</summary>
    void OnClickPass()
    {
        if (_is_finish) return;
        PVManager.Instance.Report.EventReportGuid("guid_opening_plot_pass");
        Remember();
        Finish();
    }

    void NextPage()
    {
        if (_is_finish) return;
        if (CurrentIndex + 1 < _action_groups.Length) StartPage(CurrentIndex + 1);
        else Finish();
    }

    void StartPage(int index)
    {
        CurrentIndex = index;
        for (int i = 0; i < _marks.Length; i++) _marks[i].Active = i == index;
        _action_groups[index].StartAction();
    }

    /// <summary>
    /// Stores that the player has seen the story, so that it is not told again. This also holds for players who skip it before its first page.
    /// </summary>
    void Remember()
    {
        if (_is_started) return;
        _is_started = true;
        GUserData.Instance.DPlayer.EventLog(UserData.EventType.OpeningPlot, 1);
    }

    void Finish()
    {
        _is_finish = true;
        PVManager.Instance.Report.FinishCGWatch();
        PVManager.Instance.Report.Charactar();
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
    }
}
