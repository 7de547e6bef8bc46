using Mosslight.Engine;

namespace Mosslight.Client.Developer;

/// <summary>Starts a fight without a log-in: loads assets and tables, and makes a player with a few heroes, and some monsters.</summary>
public sealed class TestHeroAndMonsterScene : Component
{
    public const string Scene = "TestTeam";
    const int Level = 3000, SkillLevel = 3;

    public sealed class HeroInfo
    {
        [Bound] public int ID, Level = 1, StarLevel = 1, SkillLevel1 = 1, SkillLevel2 = 1;
    }

    /// <summary>Objects that need assets, tables and the player, and are hidden until these are there.</summary>
    [Bound] SceneObject[] _init_show_nodes = [];
    [Bound] HeroInfo[] _hero_infos = [];
    [Bound] int[] _monsters = [];
    [Bound] SceneObject _field = null!;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;

    protected override void Started() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        var assets = GAAAssetUtil.Instance;
        if (!assets.IsLoad) assets.Run(assets.Load());
        if (!Config.IsInit)
            ServerConfig.Instance.GetTablesMD5(reply =>
            {
                Config.ServerConfigMD5 = reply.list ?? [];
                Config.LoadConfigFile();
            }, static error => Log.Info("No tables: " + error.errMsg));
        yield return Wait.For(Run(NavigationManager.Instance.BuildNavMeshAsync()));
        yield return Wait.Until(static () => Config.IsInit);
        yield return Wait.Until(() => assets.IsLoad);

        if (!Player.IsLoadData) MakePlayer();
        foreach (var node in _init_show_nodes) node.Active = true;
        yield return Wait.For(Run(RoleManager.Instance.InitHero(UserData.TeamType.World)));
        foreach (var role in RoleManager.Instance.Roles)
        {
            role.SetLevel(Level);
            role.SkillCon.SetSkillLevel(SkillLevel, SkillLevel);
            role.Object.Add<TestBuffUse>();
        }
        for (int i = 0; i < _monsters.Length; i++) BringMonster(i);
    }

    /// <summary>Creates a monster, and another of its kind soon after it has died.</summary>
    void BringMonster(int i) => MonsterManager.Instance.CreateMonster(_monsters[i], new(i * 2 - _monsters.Length + 1, 4), _field, monster =>
    {
        monster.InitMove(2, 1, 3);
        monster.OnDie = _ => Later(() => BringMonster(i), 2);
    });

    void MakePlayer()
    {
        Player.Data = new()
        {
            Heros = [.. _hero_infos.Select(static hero => new UserData.Hero { ID = hero.ID, Level = hero.Level, StarLevel = hero.StarLevel })],
            TeamDatas = [new() { Type = UserData.TeamType.World, TeamMax = _hero_infos.Length, Team = [.. _hero_infos.Select(static hero => hero.ID)] }],
        };
        foreach (var part in Player.UserDatas) part.Init();
        Player.DHero.DataLoad();
        foreach (var hero in _hero_infos)
        {
            Player.DHero.HeroSkillUpgrade(hero.ID, hero.SkillLevel1, is_skill1: true);
            Player.DHero.HeroSkillUpgrade(hero.ID, hero.SkillLevel2, is_skill1: false);
        }
    }

    void OnClickBuff()
    {
        foreach (var role in RoleManager.Instance.Roles) role.Get<TestBuffUse>()?.AddBuff();
    }
}
