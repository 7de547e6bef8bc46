using System.Globalization;
using Mosslight.Engine;

/// <summary>
/// Counts and shows the damage done to the guild's boss, the boxes won, and how strong the boss has become. Ends the fight when nothing is
/// left to win.
/// </summary>
public class UIGuildTrialMain : GameBehaviour
{
    [Bound] Text _treasure_box_num_text = null!, _damage_text = null!, _buff_text = null!, _text_remain_time = null!;
    [Bound] Image _progress_damage_img = null!;

    /// <summary>The panel that explains what makes the boss stronger.</summary>
    [Bound] SceneObject _btn_buff_close = null!;
    [Bound] Text _text_buff_name = null!, _text_buff_desc = null!;

    TrialScore score = null!;
    int shownTime = -1;

    static GUserDataGuildTrial Trial => GUserData.Instance.DGuildTrial;

    /// <summary>Whether hits count. Those that land after the end do not.</summary>
    public bool IsCounting { get; set; } = true;

    protected override void Created()
    {
        var config = GConfigData.Instance;
        score = new([.. config.DGuildTrialBossReward.Data.Values.Select(static box => box.Damage)], Trial.MyDamage,
            config.DParameter.Data.GuildTrialBossBuffAddCondition);
        var buff = config.DBuff.Info(Trial.BossBuff);
        _text_buff_name.Content = config.DLanguage.GetString(buff.Name);
        _text_buff_desc.Content = config.DLanguage.GetString(buff.Desc);
        _btn_buff_close.Active = false;
        Show();
        Listen<GameActor.ActorTypeAndDamage>(GEventKey.E_BOSS_DAMAGE_COUNT, CalculateMonsterBeAttackDamage);
    }

    void CalculateMonsterBeAttackDamage(GameActor.ActorTypeAndDamage hit)
    {
        if (!IsCounting || hit.ActorType != GameActor.Type.MONSTER) return;
        bool isStronger = score.Hit(hit.Damage);
        Show();
        if (score.IsOver) Post(GEventKey.E_HERO_ALL_DIE);
        else if (isStronger) Post(GEventKey.E_UI_GUILD_BOSS_BUFF_ADD);
    }

    void Show()
    {
        (Trial.CurrentDamage, Trial.TargetDamage) = (score.Damage, score.Target);
        _treasure_box_num_text.Content = score.Boxes.ToString(CultureInfo.InvariantCulture);
        _buff_text.Content = score.Strength.ToString(CultureInfo.InvariantCulture);
        ShowDamage(_damage_text, _progress_damage_img);
    }

    /// <summary>Shows the damage of the fight, and how much the next box takes.</summary>
    public static void ShowDamage(Text text, Image bar)
    {
        text.Content = $"{Trial.CurrentDamage.Grouped()}/{Trial.TargetDamage.Grouped()}";
        bar.Share = Math.Min(1, (float)Trial.CurrentDamage / Trial.TargetDamage);
    }

    public void ShowTime(float left)
    {
        int seconds = (int)MathF.Ceiling(left);
        if (seconds == shownTime) return;
        shownTime = seconds;
        _text_remain_time.Content = ZRTool.TimeTextFullMinute(seconds);
    }

    void OnClickBuff() => _btn_buff_close.Active = !_btn_buff_close.Active;
}
