using Mosslight.Engine;

/// <summary>A member of the player's guild. A press leads to his page.</summary>
public class GuildMenberItem : Component
{
    [Bound] UIImageAdjust _icon = null!;
    [Bound] Text _name = null!, _level = null!, _contribution = null!;
    [Bound] GuildRankTag _job = null!;
    [Bound] OnlineMark _online = null!;
    [Bound] Image _image_bg = null!, _ring = null!;
    [Bound] Sprite _bg_online = null!, _bg_offline = null!, _bg_self = null!;
    [Bound] Colour _colour_online, _colour_offline;

    Response.GuildMemberInfo _info = new();

    public void Init(Response.GuildMemberInfo member)
    {
        _info = member;
        _icon.ShowFace(member.avatar);
        _name.Content = PlayerWords.Plain(member.nickname);
        _level.Content = PlayerWords.Level(member.level);
        _contribution.Content = member.contribution.Grouped();
        _job.Show(member.role);

        bool isHere = member.onlineStatus;
        _online.Show(isHere);
        _image_bg.Sprite = member == GUserData.Instance.DGuild.GuildSelfMenberInfo ? _bg_self : isHere ? _bg_online : _bg_offline;
        _icon.Image.Grey = _ring.Grey = isHere ? 0 : 1;
        _name.Colour = isHere ? _colour_online : _colour_offline;
    }

    void ShowGuildMenberDetail() => UIGuildAvatarPage.Show(_info);
}
