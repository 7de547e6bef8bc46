using Mosslight.Engine;

/// <summary>Counts and shows the damage done in a fight of the trial, and shows the time that is left.</summary>
public class UIActitityTrialMain : GameBehaviour
{
    [Bound] Text _text_remain_time = null!, _damage_text = null!;
    int shownTime = -1;

    static GUserDataActivityHeroSellTrial Trial => GUserData.Instance.DActivity.HeroSellTrialCon;

    /// <summary>Whether hits count. Those that land after the end do not.</summary>
    public bool IsCounting { get; set; } = true;

    protected override void Created()
    {
        ResetData();
        Listen<GameActor.ActorTypeAndDamage>(GEventKey.E_BOSS_DAMAGE_COUNT, CalculateMonsterBeAttackDamage);
    }

    void ResetData()
    {
        Trial.CurrentDamage = 0;
        ShowDamage();
    }

    void CalculateMonsterBeAttackDamage(GameActor.ActorTypeAndDamage hit)
    {
        if (!IsCounting || hit.ActorType != GameActor.Type.MONSTER) return;
        Trial.CurrentDamage += hit.Damage;
        ShowDamage();
    }

    void ShowDamage() => _damage_text.Content = Trial.CurrentDamage.Grouped();

    /// <summary>Shows the time that is left, rounded down to whole seconds.</summary>
    public void ShowTime(float left)
    {
        int seconds = (int)left;
        if (seconds == shownTime) return;
        shownTime = seconds;
        _text_remain_time.Content = ZRTool.TimeTextFullMinute(seconds);
    }
}
