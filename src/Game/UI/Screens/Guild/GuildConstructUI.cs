using Mosslight.Engine;

/// <summary>The form with which a player founds a guild.</summary>
public class GuildConstructUI : GuildForm
{
    const int ShortestName = 2, LongestName = 10;

    [Bound] TextField _input_fiel_guild_name = null!;
    [Bound] UIConsumeNode _ConsumeGroup = null!;
    [Bound] Button _btn_create_guild = null!;

    public void Open()
    {
        Open(joinLevel: 0, joinMethod: 1, words: "");
        _input_fiel_guild_name.Value = "";
        _ConsumeGroup.ShowRewardTip(GConfigData.Instance.DParameter.Data.CreateGuildCostItem);
        _btn_create_guild.LooksOff = !_ConsumeGroup.IsEnough();
    }

    void OnClickCreateGuild()
    {
        string name = _input_fiel_guild_name.Value;
        if (name.Length is < ShortestName or > LongestName) PlayerTip.Show("guild_create_tips");
        else if (!_ConsumeGroup.IsEnough()) PlayerTip.Show("lack_of_materials");
        else Found(name);
    }

    void Found(string name)
    {
        var written = Written();
        Guild.CreateGuild(new()
        {
            name = name, joinMethod = written.joinMethod, joinLv = written.joinLv, emblem = written.emblem, flag = written.flag, desc = written.desc,
        }, static () => Post(GEventKey.E_GUILD_PAGE_OPEN));
    }
}
