using Mosslight.Engine;

/// <summary>A player who has applied to the guild, with the buttons to let him in or refuse him.</summary>
public class UIGuildApplyItem : Component
{
    [Bound] UIImageAdjust _icon = null!;
    [Bound] Text _name = null!, _level = null!, _power = null!;
    [Bound] OnlineMark _online = null!;
    [Bound] Image _image_bg = null!;
    [Bound] Sprite _bg_online = null!, _bg_offline = null!;

    int uid;

    static GUserDataGuild Guild => GUserData.Instance.DGuild;

    public void Init(Response.GuildApplyMemberInfo person)
    {
        uid = person.uid;
        _icon.ShowFace(person.avatar);
        _name.Content = PlayerWords.Plain(person.nickname);
        _level.Content = PlayerWords.Level(person.level);
        _power.Content = person.teamPower.Grouped();
        _online.Show(person.onlineStatus);
        _image_bg.Sprite = person.onlineStatus ? _bg_online : _bg_offline;
    }

    void Agree() => Guild.GuildReview(uid, static isDone => GuildmenberApplyUI.Answered(isDone, "guild_apply_agree"));
    void Refuse() => Guild.GuildApplyReject(uid, static isDone => GuildmenberApplyUI.Answered(isDone, "guild_apply_reject"));
}
