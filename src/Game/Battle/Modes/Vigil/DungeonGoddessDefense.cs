using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Aurora's vigil: monsters come in waves for her statue. Their loot raises the goddess's level, and at each new level she calls another
/// hero.
/// </summary>
public class DungeonGoddessDefense : BattleMode
{
    const int Cards = 3;

    /// <summary>Seconds until fallen monsters and heroes disappear.</summary>
    const float MonsterGone = 15, HeroGone = 2;

    [Bound] SceneObject[] _tran_monster_position = [];
    [Bound] SceneObject _monster_parent = null!;
    [Bound] UIDungeonGoddessDefense _ui = null!;
    [Bound] RoleGoddess _role_goddess = null!;
    [Bound] AutoFightSwitch _auto_fight = null!;

    /// <summary>Tells what leaving means: a level is lost, while the waves of an endless vigil still count.</summary>
    [Bound] UILanguageTMP _leaving = null!;

    /// <summary>What the page of a defeat says.</summary>
    [Bound] UILanguageTMP _verdict = null!, _advice = null!;

    readonly HeroOffer offer = new();
    readonly HashSet<MonsterCon> _monsters = [];
    MonsterCrowds waves = null!;
    GoddessDefenseLevelItem _level_info = null!;
    int _exp_level = 1, _exp_current, _choices;
    float _time;
    bool _is_endless, _is_in_game;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;
    static GDataParameter Parameter => Config.DParameter;

    protected override Vector2 Centre => _role_goddess.WorldPosition;
    protected override bool IsLootAuto => true;
    protected override bool IsDefeatHeld => _choices > 0;

    int ExpMax => Parameter.Data.GoddessDefenseExp[Math.Min(_exp_level, Parameter.GoddessDefenseExpLevelMax()) - 1];
    float MonsterScale => _is_endless ? Parameter.GoddessDefenseEndlessMonster(waves.Round) : _level_info.Monster;

    protected override void Created()
    {
        base.Created();
        Listen<int>(GEventKey.E_DROP_ITEM_2115, AddExperience);
        Listen<RoleCon>(GEventKey.E_HERO_DIE, hero =>
        {
            hero.Object.Destroy(HeroGone);
            RoleManager.Instance.RemoveHero(hero);
            if (RoleManager.Instance.AliveRoles.Count == 0 && !IsDefeatHeld) End(false);
        });
        _role_goddess.ActionDie = () =>
        {
            _advice.SetKey("ui_the_statue_has_fallen"); // the heroes may still stand
            End(false);
        };
        _ui.ActionHeroSelect = HeroChosen;
    }

    protected override IEnumerator<Wait> Enter()
    {
        _auto_fight.EnableShow(true);
        _is_endless = Player.IsGoddessDefenseEndless;
        if (_is_endless) _leaving.SetKey("ui_the_waves_held_so_far");
        _level_info = Parameter.GoddessDefenseLevel(Player.Data.GoddessDefense.Level);
        _role_goddess.InitLife(Config.DPlayerLevel.Info(Player.DPlayer.Level).DeityHp);
        waves = new(wave => Config.DGoddessDefense.Info(wave)!, Config.DGoddessDefense.MaxWave, _is_endless);
        foreach (int hero in Player.DHero.UserHeros())
            if (Config.DHero.Info(hero) is { Hide: 0 } row) offer.Add(hero, Parameter.GoddessDefenseHeroWeight(row.Quality));
        ShowExperience();
        ShowWave(1);
        _ui.UpdateCD(0);
        yield return Wait.For(Run(RoleManager.Instance.InitHero(Player.CurrentTeamType)));
        RoleManager.Instance.DisableRevive();
        MonsterManager.Instance.IsCanAddMonster = true;
        Player.DTask.TaskEvent(DataTaskTargetType.Dunegeon,
            (int)(_is_endless ? DataTaskDunegeonType.GoddessDefenseEndless : DataTaskDunegeonType.GoddessDefense), 0, 1);
    }

    protected override IEnumerator<Wait> Play()
    {
        _is_in_game = true;
        _auto_fight.Begin();
        yield break;
    }

    protected override void Step()
    {
        if (!_is_in_game || IsEnded || IsPaused || _choices > 0) return;
        _time += Runtime.Clock.Delta;
        if (waves.Advance(Runtime.Clock.Delta, AddMonster)) ShowWave(waves.Begun);
        _ui.ShowCDText(!waves.IsLast);
        _ui.UpdateCD(waves.Countdown);
        if (waves.IsOver && _monsters.Count == 0) End(true);
    }

    void ShowWave(int wave)
    {
        if (_is_endless) _ui.UpdateEndlessWave(wave);
        else _ui.UpdateWave(wave, Config.DGoddessDefense.MaxWave);
    }

    void AddMonster(int id, int place) => MonsterManager.Instance.CreateMonster(
        id, _tran_monster_position[place - 1].WorldPosition, _monster_parent, monster =>
        {
            monster.MonsterAttribute.UpdateOriginAtk(MonsterScale);
            monster.MonsterAttribute.UpdateOriginLife(MonsterScale);
            monster.UI.UpdateFullHp(monster.MonsterAttribute.Life);
            _monsters.Add(monster);
            monster.OnDie = fallen =>
            {
                _monsters.Remove(fallen);
                fallen.Object.Destroy(MonsterGone);
            };
        });

    void AddExperience(int amount)
    {
        if (IsEnded || _exp_level >= Parameter.GoddessDefenseExpLevelMax()) return;
        _exp_current += amount;
        if (_exp_current >= ExpMax)
        {
            _exp_current -= ExpMax;
            _exp_level++;
            OfferHeroes();
        }
        ShowExperience();
    }

    void ShowExperience()
    {
        bool isTop = _exp_level >= Parameter.GoddessDefenseExpLevelMax();
        _ui.UpdateLevel(_exp_level);
        _ui.UpdateLevelExp(isTop ? ExpMax : _exp_current, ExpMax);
    }

    /// <summary>Lets the player choose one of several heroes, who may be in the team already. The field stands still until he has chosen.</summary>
    void OfferHeroes()
    {
        _choices++;
        if (_choices > 1) return;
        ActorManager.Instance.PauseActorInFarScreen(Centre, _ui);
        _ui.ShowHeros(offer.Draw(Cards, Runtime.Clock.Random));
    }

    void HeroChosen()
    {
        if (--_choices > 0) _ui.ShowHeros(offer.Draw(Cards, Runtime.Clock.Random));
        else ActorManager.Instance.ResumeActorInFarScreen(_ui);
    }

    protected override void PauseCountdown(bool isPaused) { }

    protected override void ShowResult(bool isWin, bool isExit)
    {
        Log.Info(isWin ? "游戏过关~" : "游戏失败~");
        _ui.HideHeros(); // nobody can join any more
        int passed = Math.Max(0, waves.Begun - 1);
        var defence = Player.DGoddessDefense;
        bool isEndless = _is_endless && !isExit; // whoever leaves has lost, even an endless vigil
        string mode = isEndless ? "endless" : "", reached = $"{(isEndless ? passed : Player.Data.GoddessDefense.Level)}";
        Player.DTrack.BattleFuben("", $"goddess_defense_{mode}", reached, isWin || isEndless ? "win" : "failure");
        if (isWin)
        {
            Post(GEventKey.E_UI_DUNGEON_FINISH, new UIDungeonFinish.FinishInfo
            {
                IsWin = true, IsNoAdsReward = true, Rewards = [.. Config.DDrop.DoDrop(_level_info.Drop)], IsPromised = true,
            });
            defence.GoddessDefensePass();
        }
        else if (isEndless) _ui.ShowEndlessEnd(passed, _time);
        else
        {
            if (_is_endless) // nobody has fallen, and the waves count
            {
                _verdict.SetKey("ui_the_night_is_over");
                _advice.SetStringFormatKey("ui_labelled", null, Config.DLanguage.GetString("ui_waves_held"), passed);
            }
            Post(GEventKey.E_UI_DUNGEON_FINISH, new UIDungeonFinish.FinishInfo { IsWin = false });
            defence.GoddessDefenseEndlessPass(passed, _time);
        }
    }
}
