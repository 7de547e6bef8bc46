using Mosslight.Engine;

/// <summary>What a fight against the guild's boss has brought.</summary>
public class UIGuildTrialFinish() : TrialResult(GEventKey.E_UI_GUILD_FINISH)
{
    [Bound] Image _progress_damage_img = null!;

    /// <summary>His guild may have sent the player away meanwhile.</summary>
    protected override bool IsWelcome => GUserData.Instance.Data.GuildInfo.Id != 0;

    protected override bool ShowDamage(Text text)
    {
        var trial = GUserData.Instance.DGuildTrial;
        UIGuildTrialMain.ShowDamage(text, _progress_damage_img);
        return trial.MyDamage < trial.CurrentDamage;
    }
}
