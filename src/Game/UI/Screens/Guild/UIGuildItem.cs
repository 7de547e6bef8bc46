using System.Globalization;
using Mosslight.Engine;

/// <summary>A guild in the list of all guilds, with the one button that fits it and the player.</summary>
public class UIGuildItem : GameBehaviour
{
    enum Way { Apply, Withdraw, Join, Full, TooYoung, None }

    [Bound] GuildFlag _flag = null!;
    [Bound] Text _name = null!, _contribution = null!, _menber = null!, _text_limit = null!;
    [Bound] Colour _color_enough, _color_noenough;
    [Bound] Image _image_bg = null!;
    [Bound] Sprite _bg_open = null!, _bg_closed = null!;

    /// <summary>The buttons to apply, to withdraw, to join and so on, in the order of <see cref="Way"/>. Only one is shown.</summary>
    [Bound] SceneObject[] _btn_list = [];

    /// <summary>Shown in place of a button when the guild takes nobody.</summary>
    [Bound] SceneObject _closed = null!;

    Response.GuildInfo _info = new();

    /// <summary>Called when a request to the guild was refused: it may be full by now, or closed, or gone.</summary>
    public System.Action? ActionRefused { get; set; }

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;
    static List<int> Applied => Player.DGuild.Guild_List_Datas.appliedList ??= [];

    public void Init(Response.GuildInfo guild)
    {
        _info = guild;
        _flag.Show(guild.flag, guild.emblem);
        _name.Content = Config.DLanguage.GetStringFormat("friend_lv", $" {guild.level} {PlayerWords.Plain(guild.name)}");
        _contribution.Content = guild.contribution.Grouped();
        _menber.Content = guild.memberNum.ToString(CultureInfo.InvariantCulture);
        _text_limit.Content = Config.DLanguage.GetStringFormat("guild_join_limit", Math.Max(1, guild.joinLv));
        bool isOldEnough = Player.DPlayer.Level >= guild.joinLv;
        _text_limit.Colour = isOldEnough ? _color_enough : _color_noenough;
        _image_bg.Sprite = isOldEnough ? _bg_open : _bg_closed;
        UpdateBtnStage();
    }

    void UpdateBtnStage()
    {
        int way = (int)WayInto(_info);
        for (int i = 0; i < _btn_list.Length; i++) _btn_list[i].Active = i == way;
        _closed.Active = way == (int)Way.None;
    }

    static Way WayInto(Response.GuildInfo guild)
    {
        if (Player.DPlayer.Level < guild.joinLv) return Way.TooYoung;
        if (Config.DGuild.IsGuildFull(Math.Max(1, guild.level), guild.memberNum)) return Way.Full;
        return guild.joinMethod switch
        {
            1 => Way.Join,
            2 when Applied.Contains(guild.Id) => Way.Withdraw,
            3 => Way.None,
            _ => Way.Apply,
        };
    }

    // The row may show another guild by the time the server answers.

    void Apply()
    {
        if (!FeatureAccess.IsUnlock(DataUnlockInfoID.Guild))
        {
            PlayerTip.Show("guild_function_not_enabled");
            return;
        }
        int id = _info.Id;
        Player.DGuild.GuildJoin(id, () =>
        {
            if (!Applied.Contains(id)) Applied.Add(id);
            if (this.Alive()) UpdateBtnStage();
        }, ActionRefused);
    }

    void ApplyCancel()
    {
        int id = _info.Id;
        Player.DGuild.GuildCancelApply(id, () =>
        {
            Applied.Remove(id);
            if (this.Alive()) UpdateBtnStage();
            PlayerTip.Show("guild_apply_cancel");
        }, ActionRefused);
    }

    void Join()
    {
        int id = _info.Id;
        Player.DGuild.GuildJoin(id, () =>
        {
            Player.Data.GuildInfo.Id = id;
            Post(GEventKey.E_GUILD_PAGE_OPEN);
            PlayerTip.Show("guild_join");
        }, ActionRefused);
    }

    void Full() => PlayerTip.Show("guild_people_full");
    void Limit() => Post(GEventKey.E_UI_TIP_SHOW, _text_limit.Content);
}
