using Mosslight.Engine;

/// <summary>The result screen of a fight against the guild's boss.</summary>
public class UIGuildTrialFinish() : TrialResult(GEventKey.E_UI_GUILD_FINISH)
{
    [Bound] Image _progress_damage_img = null!;

    /// <summary>Whether the player still has a guild. It may have sent him away during the fight.</summary>
    protected override bool CanOpenTrialWindow => GUserData.Instance.Data.GuildInfo.Id != 0;

    protected override bool ShowDamage(Text text)
    {
        var trial = GUserData.Instance.DGuildTrial;
        UIGuildTrialMain.ShowDamage(text, _progress_damage_img);
        return trial.MyDamage < trial.CurrentDamage;
    }
}
