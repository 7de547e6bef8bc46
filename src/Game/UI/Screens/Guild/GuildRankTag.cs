using Mosslight.Engine;
using Job = UserData.GuildJob;

/// <summary>The rank that a member has in his guild.</summary>
public class GuildRankTag : Component
{
    [Bound] Text _text = null!;
    [Bound] Image _ground = null!;
    [Bound] Sprite _president = null!, _vice_president = null!, _member = null!;

    public void Show(int role)
    {
        var (sprite, key) = (Job)role switch
        {
            Job.President => (_president, "guild_job_president"),
            Job.VicePresident => (_vice_president, "guild_job_vice_president"),
            _ => (_member, "guild_job_menber"),
        };
        _ground.Sprite = sprite;
        _text.Content = GConfigData.Instance.DLanguage.GetString(key);
    }
}
