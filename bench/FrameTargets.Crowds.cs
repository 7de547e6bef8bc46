using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Bench;

// Where the game is fullest: the wild place with the most monsters, a long vigil, a guild of a hundred, a pond with every kind of fish.
static partial class FrameTargets
{
    const int Members = 100;

    static void Crowds(string built)
    {
        using var game = new PlayedGame(built);
        game.Until(static () => RoleManager.IsInitialized && RoleManager.Instance.Roles.Count > 0);
        game.Steps(60);
        OpenPond(game);
        Measure(game, "the pond with all its fish");
        UIManager.Instance.BackMain();
        StandAmongMonsters(game);
        Measure(game, "the fullest place of the map", allowed: 2);

        var driver = new Driver(game.Host);
        KeepVigil(game, ChooseCard);
        Measure(game, "the vigil after three minutes", allowed: 2, () =>
        {
            ChooseCard();
            LetNobodyFall();
        });
        game.Switch(GSceneManager.SceneMain);
        OpenGuild(game);
        Measure(game, $"the hall of a guild of {Members}");

        void ChooseCard()
        {
            if (driver.IsInReach("VigilCard/Choose")) driver.Tap("VigilCard/Choose");
        }
    }

    /// <summary>Keeps a fight going, which the veterans would win within seconds.</summary>
    static void LetNobodyFall()
    {
        foreach (var actor in ActorManager.Instance.ActorInFarScreen(RoleManager.Instance.MoveOrigin)) actor.InfiniteBloodVolume = true;
    }

    static void StandAmongMonsters(PlayedGame game)
    {
        const float sight = 12;
        var camps = new List<MonsterCreator>();
        foreach (var root in game.Host.Runtime.Scenes.Active.Roots) root.GetAll(camps, inactive: true);
        int Around(MonsterCreator camp) =>
            camps.Sum(other => Vector2.Distance(camp.Object.WorldPosition, other.Object.WorldPosition) < sight ? other.Infos.Count : 0);
        bool isThere = false;
        RoleManager.Instance.TransmitHeros(camps.MaxBy(Around)!.Object.WorldPosition, () => isThere = true, isHealed: false);
        game.Until(() => isThere);
        LetNobodyFall();
        game.Steps(600);
    }

    static void OpenPond(PlayedGame game)
    {
        UIManager.Instance.OpenUI(UIManager.UIName.FishPond);
        game.Until(() => UIManager.Instance.IsUIOnShowing(UIManager.UIName.FishPond));
        game.Steps(300);
        var swimmers = new List<UIFishMove>();
        foreach (var root in game.Host.Runtime.Scenes.Active.Roots) root.GetAll(swimmers, inactive: true);
        foreach (int kind in GConfigData.Instance.DFishBook.DicData.Keys)
        {
            var fish = swimmers[0].Object.Copy(swimmers[0].Object.Parent!);
            fish.Active = true;
            fish.Get<UIFishMove>()!.Init(kind, 700);
        }
        game.Steps(300);
    }

    static void KeepVigil(PlayedGame game, System.Action chooseCard)
    {
        (GUserData.Instance.CurrentTeamType, GUserData.Instance.IsGoddessDefenseEndless) = (UserData.TeamType.GoddessDefense, true);
        game.Switch(GSceneManager.SceneGoddessDefense);
        for (int second = 0; second < 180; second++)
        {
            chooseCard();
            game.Steps(60);
        }
    }

    static void OpenGuild(PlayedGame game)
    {
        var guild = GUserData.Instance.DGuild;
        bool isFounded = false;
        guild.CreateGuild(new() { name = "Fern", desc = "", joinMethod = 1, joinLv = 1 }, () => isFounded = true);
        game.Until(() => isFounded);
        game.Switch(GSceneManager.GuildScene);
        int calm = 0;
        game.Until(() => ++calm > 300); // by then the hall has asked the server who is there
        var hall = guild.Guild_Enter_Hall;
        var heroes = GUserData.Instance.DHero.UserHeros();
        for (int id = 1000; hall.memberList.Count < Members; id++)
            hall.memberList.Add(new() { uid = id, nickname = $"Fern {id}", avatar = $"{heroes[id % heroes.Count]}", level = id % 50, onlineStatus = true });
        guild.SetEnterHallInfo(hall);
        ZREvents.Instance.PostEvent(GEventKey.E_GUILD_UPDATE_MENBER_INFO);
        game.Steps(1200);
    }
}
