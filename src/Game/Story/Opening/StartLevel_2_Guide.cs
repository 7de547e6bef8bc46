using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// The second opening level: up the dark stairs to the Great Lamp. Two more heroes join on the way. The king who guards the lamp
/// cannot be beaten. He strikes down all heroes but one, and a goddess has to help her.
/// </summary>
public class StartLevel_2_Guide : OpeningLevel<StartLevel_2_Guide>
{
    const string Strike = "animation", Hover = "idle", Bless = "attack";
    const int King = 3;

    // Rows that show the lamp; the others that move the camera lead back to the team.
    const int LookAtLamp = 130, LookAtKing = 140;

    /// <summary>The most seconds that the story waits for the animation of a spell or of the goddess.</summary>
    const float SpellTakes = 5;

    const float LooksFor = 1.5f, EyeSpeed = 8;

    /// <summary>How far below the goddess the camera looks, in world units, so that it also shows the heroes whom she helps.</summary>
    static readonly Vector2 overhead = new(0, 5);

    [Bound] StartLevel_2_HeroSimpleAction _hero_simple_act_307 = null!, _hero_simple_act_304 = null!;
    [Bound] SceneObject _goddess = null!, _boss = null!;
    [Bound] Skeleton _spine_animation_goddess = null!, _spine_animation_boss = null!;

    RoleCon _401Rolecon = null!;
    bool isBlessed;

    protected override int Companions => 4;
    protected override IReadOnlyDictionary<int, DataStartLeveltem> Rows => GConfigData.Instance.DStartLevel.DicDataSceneTwo;

    protected override void Started()
    {
        base.Started();
        _spine_animation_boss.Completed += _ => AllFall();
        _spine_animation_goddess.Completed += clip => isBlessed |= clip == Bless;
        Listen<MonsterSkill1126.MonsterStory>(GEventKey.E_START_LEVEL_ONE_PLAY_DIALOG, PlayBossDialog);
        Listen(GEventKey.E_START_LEVEL_PLAY_BOSS_SKILL, PlayBossBigAction);
    }

    protected override void Arrived(RoleCon role)
    {
        if (role.HeroID != OpeningHero.All[0].ID) return;
        _401Rolecon = role;
        role.Buff.MakeInvincible();
    }

    protected override void Begun()
    {
        base.Begun();
        switch (CurrentStep)
        {
            case 3: ShowWay(0); break;
            case 4: _hero_simple_act_307.BackToTeam(); break;
            case 6: ShowWay(1); Open(0); break;
            case 8: _hero_simple_act_304.BackToTeam(); break;
            case 10: ShowWay(2); Open(1); break;
            case 11: ShowWay(3); Open(2); break;
            case 15: Run(BeforeFairyAttack()); break;
        }
    }

    protected override bool? Goal(int step) => step switch
    {
        4 or 8 => true,
        5 => Beat(0),
        6 => Beat(1) || _monster_creator[1].Monsters.Values.Any(static foe => foe is { IsDie: false, SkillCon.AttackTarget: not null }),
        9 => Beat(1),
        10 => Beat(2),
        14 => IsBeaten(King) || Team.Roles.TrueForAll(role => role.IsDie || role == _401Rolecon),
        15 => IsBeaten(King),
        _ => null,
    };

    protected override void CameraMove() => Look(Row.ID is LookAtLamp or LookAtKing ? Place : Team.TeamPosition);

    protected override void Finish() => Complete();

    // The end of the fight

    /// <summary>Lets the king who guards the lamp speak when he is badly wounded.</summary>
    void PlayBossDialog(MonsterSkill1126.MonsterStory story) =>
        Post(GEventKey.E_UI_INTERFSACE_GET_VP_DIALOG, new DialogVPUI.UIVPDialog(Number(story._index), story._action));

    /// <summary>Lets the king who guards the lamp strike down all heroes but one.</summary>
    void PlayBossBigAction()
    {
        if (_boss.Active) return;
        _boss.Active = true;
        _spine_animation_boss.Play(Strike, loop: false);
        ZRAudio.Instance.PlayEffect(GAudioKey.E_HIT_BOOM2);
    }

    void AllFall()
    {
        _boss.Active = false;
        Team.DisableRevive();
        foreach (var role in Team.Roles.ToArray())
            if (role != _401Rolecon) role.Die();
    }

    /// <summary>Plays the end of the fight: the last hero who stands casts her great spell, and the goddess sees it and helps her.</summary>
    IEnumerator<Wait> BeforeFairyAttack()
    {
        if (IsBeaten(King)) yield break;
        FarActors.Pause(true, this);
        Team.DisableRevive();
        bool isSaid = false;
        Post(GEventKey.E_UI_INTERFSACE_GET_VP_DIALOG, new DialogVPUI.UIVPDialog(Number(1), () => isSaid = true));
        yield return Wait.Until(() => isSaid);
        TouchBlocker.Instance.Block(this); // who steers now would call the camera away from the goddess

        var spell = (RoleSkill1401)_401Rolecon.SkillCon;
        spell.PlayBigSkill();
        yield return WaitAtMost(SpellTakes, () => !spell.PlayBigSkil);

        Post(GEventKey.E_CAMERA_MOVE_TO_TARGET, new CameraFollow.CameraData(_goddess.WorldPosition - overhead, null, EyeSpeed));
        _goddess.Active = true;
        _spine_animation_goddess.Play(Hover, loop: true);
        yield return Wait.Seconds(LooksFor);
        _spine_animation_goddess.Play(Bless, loop: false);
        yield return WaitAtMost(SpellTakes, () => isBlessed);
        ZRAudio.Instance.PlayEffect(GAudioKey.E_CLEAR_FOG);
        Post(GEventKey.E_UI_WHITE_SCREEN, new UIWhiteScreen.Info(() =>
        {
            TouchBlocker.Instance.Free(this);
            foreach (var foe in _monster_creator[King].Monsters.Values) foe.Die();
            _spine_animation_goddess.Play(Hover, loop: true);
        }));
    }
}
