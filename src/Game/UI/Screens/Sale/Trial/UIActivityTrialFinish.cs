using Mosslight.Engine;

/// <summary>The result screen of the trial at a hero's feast.</summary>
public class UIActivityTrialFinish() : TrialResult(GEventKey.E_UI_HERO_SELL_TRIAL_FINISH)
{
    protected override object WindowValue => UIHeroSell.TrialTab;

    protected override bool ShowDamage(Text text)
    {
        var trial = GUserData.Instance.DActivity.HeroSellTrialCon;
        text.Content = trial.CurrentDamage.Grouped();
        return trial.TakeBest();
    }
}
