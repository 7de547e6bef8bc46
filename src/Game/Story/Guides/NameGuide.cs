using Mosslight.Engine;

/// <summary>Makes a player who comes to the map without a name choose one, after the scene of <see cref="NewHandGuide"/>.</summary>
public class NameGuide : StartLevelStory<NameGuide>
{
    /// <summary>The id of the story row that opens the window in which the player chooses his name.</summary>
    const int AskForName = 154;

    static bool HasName => !string.IsNullOrEmpty(GUserData.Instance.Data.NickName);

    protected override void Started() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(static () => GUserData.Instance.IsLoadData && !GSceneManager.Instance.IsInLoad);
        if (HasName)
        {
            Finish();
            yield break;
        }
        Speech.Begin(this); // nothing else comes up until the name is there
        yield return Wait.Until(static () => !NewHandGuide.IsInitialized);
        Begin(GConfigData.Instance.DStartLevel.DicDataSceneFour);
        NextStep();
    }

    protected override void Step()
    {
        if (CurrentStep == 0) return;
        if (IsHeld && Row.ID == AskForName) Attack();
        NextStep();
    }

    protected override void Attack()
    {
        if (Row.ID == AskForName && !UIManager.Instance.IsUIOnShowing(UIManager.UIName.Name)) UIManager.Instance.OpenUI(UIManager.UIName.Name);
    }

    protected override void Finish()
    {
        Speech.End(this);
        Object.Destroy();
    }
}
