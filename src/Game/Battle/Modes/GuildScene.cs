using System.Globalization;
using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// The guild's hall. The leader of the player's team walks through it, and every other member strolls there as the hero who stands for
/// him. Whoever joins or leaves meanwhile comes and goes.
/// </summary>
public class GuildScene : GameBehaviour
{
    /// <summary>The level of the skills of the player's hero in the hall. Nobody fights here, so he is as strong as in the opening levels.</summary>
    const int Skills = 3;

    /// <summary>The heroes who stand for the members, by user id.</summary>
    readonly Dictionary<int, RoleCon?> _role_village = [];

    /// <summary>The plate with a name over a hero's head, which is copied for each member.</summary>
    [Bound] SceneObject _name = null!;
    [Bound] NamePlates _names = null!;

    /// <summary>The places where members can appear.</summary>
    [Bound] SceneObject[] _list_tra = [];

    /// <summary>The places where nobody has appeared yet. When all are taken, all are free again.</summary>
    readonly List<SceneObject> free = [];

    /// <summary>The hall itself. It counts as a village, in which heroes rest and stroll.</summary>
    [Bound] MapVillageItem _hall = null!;

    bool isOpen;

    static GUserDataGuild Guild => GUserData.Instance.DGuild;

    protected override void Created()
    {
        Listen(GEventKey.E_GUILD_UPDATE_MENBER_INFO, SendAwayFormer);
        Listen(GEventKey.E_UI_RETURNMAIN, ShowGuild); // some windows, such as the chat, put all others away
    }

    protected override void Started() => Run(Begin());

    static void ShowGuild() => UIManager.Instance.OpenUI(UIManager.UIName.Guild);

    IEnumerator<Wait> Begin()
    {
        ZRAudio.Instance.PlayBgm(GAudioKey.BGM_CITY);
        // Windows belong to the active scene.
        yield return Wait.Until(static () => GSceneManager.Instance.IsCurrentScene(GSceneManager.GuildScene));
        ShowGuild();
        yield return Wait.For(Run(NavigationManager.Instance.BuildNavMeshAsync()));
        Log.Info("地图导航完成~");
        var team = new UserData.TeamData { Type = UserData.TeamType.World, TeamMax = 1, Team = [GUserData.Instance.Data.TeamLeader] };
        yield return Wait.For(Run(RoleManager.Instance.InitHeroGuild(team)));
        foreach (var role in RoleManager.Instance.Roles)
        {
            role.SetLevel(GConfigData.Instance.DParameter.StartLevelHeroLevel(role.HeroID));
            role.SkillCon.SetSkillLevel(Skills, Skills);
            CreateName(role, GUserData.Instance.Data.NickName);
        }
        Post(GEventKey.E_VILLAGE_IN, _hall);
        SetGuildMenberWalk();
    }

    /// <summary>Fetches the members and lets them in anew.</summary>
    public void SetGuildMenberWalk() => Guild.EnterGuildHall(() =>
    {
        if (!this.Alive()) return;
        foreach (int uid in _role_village.Keys.ToArray()) SendAway(uid);
        free.Clear();
        isOpen = true;
    });

    /// <summary>Lets one member into the hall in each frame, since each one's picture has to be made.</summary>
    protected override void Step()
    {
        if (!isOpen) return;
        foreach (var (uid, member) in Guild.GuildMenberInfoItems)
        {
            if (member == Guild.GuildSelfMenberInfo || _role_village.ContainsKey(uid)) continue;
            _role_village[uid] = LetIn(member);
            return;
        }
    }

    RoleCon? LetIn(Response.GuildMemberInfo member)
    {
        if (RoleManager.Instance.CreateRole(HeroOf(member), FreePlace(), Object, isWithPotions: false) is not { } role) return null;
        role.VillageIn(false);
        CreateName(role, member.nickname);
        return role;
    }

    Vector2 FreePlace()
    {
        if (free.Count == 0) free.AddRange(_list_tra);
        int chosen = Runtime.Clock.Random.Next(free.Count);
        var place = free[chosen].WorldPosition;
        free.RemoveAt(chosen);
        return place;
    }

    /// <summary>The hero who stands for a member. If this version does not know that hero, it is the one with whom everybody begins.</summary>
    static int HeroOf(Response.GuildMemberInfo member)
    {
        var config = GConfigData.Instance;
        bool isKnown = int.TryParse(member.avatar, NumberStyles.None, CultureInfo.InvariantCulture, out int hero)
            && config.DHero.TryGetInfo(hero, out _);
        return isKnown ? hero : config.DParameter.HeroInit;
    }

    void SendAwayFormer()
    {
        foreach (int uid in _role_village.Keys.ToArray())
            if (!Guild.TryGetInfo(uid, out _)) SendAway(uid);
    }

    void SendAway(int uid)
    {
        if (_role_village.Remove(uid, out var role)) role?.Destroy();
    }

    void CreateName(RoleCon role, string? name)
    {
        var plate = _name.Copy(role.Object);
        plate.Position = role.HeadTopOffset;
        plate.Active = true;
        var label = plate.Get<NamePlate>()!;
        label.Show(PlayerWords.Plain(name));
        _names.Add(label);
    }
}
