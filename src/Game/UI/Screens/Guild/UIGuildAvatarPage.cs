using Mosslight.Engine;
using Job = UserData.GuildJob;

/// <summary>
/// The page of a member of the guild. It has all that any player's page has, and buttons to promote or dismiss him, if the player's own
/// rank allows it.
/// </summary>
public class UIGuildAvatarPage : UIAvatarPage
{
    [Bound] Text _server_name = null!;
    [Bound] GuildRankTag _job = null!;
    [Bound] SceneObject _guild_group = null!, _btn_guild_upgrade_vice_president = null!, _btn_guild_cancel_vice_president = null!;

    static GUserDataGuild Guild => GUserData.Instance.DGuild;

    int Uid => (int)UID;

    public static void Show(Response.GuildMemberInfo member) => UIManager.Instance.OpenUI(UIManager.UIName.GuildAvatar,
        new AvatarPage(member.uid, member == Guild.GuildSelfMenberInfo), UIManager.UIOpenMode.Add);

    protected override void Started() => Listen(GEventKey.E_GUILD_UPDATE_MENBER_INFO, () =>
    {
        if (IsSelf) RefreshGuildBtn();
    });

    public override void Open(object? value)
    {
        base.Open(value);
        _server_name.Content = GUserData.Instance.DServer.ServerName;
        RefreshGuildBtn();
    }

    void RefreshGuildBtn()
    {
        bool isMember = Guild.TryGetInfo(Uid, out var member);
        _job.Object.Active = isMember;
        _guild_group.Active = false;
        if (!isMember) return;
        _job.Show(member!.role);
        var (own, other) = ((Job)(Guild.GuildSelfMenberInfo?.role ?? (int)Job.Menber), (Job)member.role);
        _guild_group.Active = own < other && own != Job.Menber; // the higher the rank, the smaller its number
        _btn_guild_upgrade_vice_president.Active = own == Job.President && other != Job.VicePresident;
        _btn_guild_cancel_vice_president.Active = own == Job.President && other == Job.VicePresident;
    }

    void OnClickGuildFireMember()
    {
        int uid = Uid;
        Guild.GuildFireMember(uid, isDone =>
        {
            if (!isDone) return;
            Guild.FireMenber(uid);
            Post(GEventKey.E_GUILD_UPDATE_MENBER_INFO);
            PlayerTip.Show("guild_fire_menber");
        });
    }

    void OnClickGuildUpgradeVicePresident()
    {
        int uid = Uid;
        Guild.GuildUpgradeVicePresident(uid, isDone =>
            Changed(isDone, uid, Job.VicePresident, "guild_upgrade_vice_president", "guild_vice_president_full"));
    }

    void OnClickGuildCancelVicePresident()
    {
        int uid = Uid;
        Guild.GuildCancelVicePresident(uid, isDone =>
            Changed(isDone, uid, Job.Menber, "guild_cancel_vice_president", "guild_cancel_vice_president_fail"));
    }

    static void Changed(bool isDone, int uid, Job job, string done, string refused)
    {
        if (isDone) Guild.RoleChange(uid, (int)job);
        PlayerTip.Show(isDone ? done : refused);
    }
}
