using System.Numerics;
using Mosslight.Engine;
using Window = UIManager.UIName;

/// <summary>
/// The first scene on the map. The player's first hero lies asleep; another hero comes, knocks twice on the sleeper's helmet and
/// joins him. Meanwhile parts of the main screen are hidden.
/// </summary>
public class NewHandGuide : StartLevelStory<NewHandGuide>
{
    public const int HelperSkills = 3;

    const string Sleep = "sleep", Up = "up", Blow = "attack";
    const int Knocks = 2;

    /// <summary>
    /// Seconds after which the scene goes on, even if the other hero has not arrived, has not knocked twice, or has not joined the team.
    /// </summary>
    const float WalksFor = 8, KnocksFor = 4, JoinsFor = 5;

    const float SleepsFor = 1.5f, StandsUpFor = 1;

    /// <summary>Where the other hero appears, in world units from the place where the team begins.</summary>
    static readonly Vector2 from = new(3, 1.5f);

    /// <summary>A building that the player builds only after this scene. If he has it, the scene is not shown.</summary>
    [Bound] int _eventID2;

    /// <summary>The id of the hero who comes to the sleeping one and joins the player's team.</summary>
    [Bound] int _heroID;

    /// <summary>How near the other hero comes to the sleeping one, in world units.</summary>
    [Bound] float _tolk_dis = 2;

    /// <summary>The parts of the main screen that are hidden during this scene.</summary>
    [Bound] SceneObject[] _ui_obj = [];

    RoleCon? _roleCon, _target_role;
    bool isAsleep;
    int knocks;

    static GUserData Player => GUserData.Instance;
    static RoleManager Team => RoleManager.Instance;

    static bool IsNameless => string.IsNullOrEmpty(Player.Data.NickName);

    public int Helper => _heroID;

    /// <summary>
    /// Whether the scene is still to be shown, because the player has just begun. He chooses his name after it, so a player with a name has seen it.
    /// </summary>
    public bool IsWanted => IsNameless && !Player.DHero.IsHasHero(_heroID)
        && !Player.DBuilding.IsVillageUnLock() && !Player.DBuilding.IsHasBuilding(_eventID2);

    protected override void Started() => Listen(GEventKey.E_NEW_HAND_START_ACTION, () => Run(Tell()));

    /// <summary>Takes over the hero who is to come to the sleeping one, and prepares the scene. He joins the player's team only at its end.</summary>
    public void SetHero(RoleCon friend)
    {
        _roleCon = friend;
        Team.ClearHeroSupport();
        friend.MoveCon.SetPosition(Team.InitHeroPosition + from);
        friend.MoveCon.Land();
        friend.AnimationCon.UpdateDirection(false);
        friend.AnimationCon.SpineAnimation.Event += Struck;
        _target_role = Team.GetRole(GConfigData.Instance.DParameter.HeroInit);
        _target_role?.MoveCon.EnableAgent(false); // else the friend pushes him away, or walks round him
        _target_role?.AnimationCon.UpdateDirection(false); // his head lies towards the friend
        isAsleep = true;
        MainUIHideShow(false);
        Speech.Begin(this);
    }

    IEnumerator<Wait> Tell()
    {
        yield return Wait.Until(static () => Team.Roles.Count > 0);
        if (_roleCon == null || _target_role == null)
        {
            // The program may have ended when the friend was won but not yet in the team.
            if (IsNameless && Player.DHero.IsHasHero(_heroID)) Player.DHero.JoinTeam(UserData.TeamType.World, _heroID, null);
            Finish();
            yield break;
        }
        yield return Wait.Seconds(SleepsFor);
        Begin(GConfigData.Instance.DStartLevel.DicDataSceneThree);
        NextStep();
        yield return Wait.For(Run(WalkUp(_roleCon, _target_role.WorldPosition)));
        GoOn();
        yield return WaitAtMost(KnocksFor, () => knocks >= Knocks);
        GoOn();
        isAsleep = false;
        _roleCon.AnimationCon.PlayIdle();
        _target_role.AnimationCon.SpineAnimation.Play(Up, loop: false);
        yield return Wait.Seconds(StandsUpFor);
        _target_role.AnimationCon.PlayIdle();
        _target_role.AnimationCon.UpdateDirection(true);
        _target_role.MoveCon.EnableAgent(true);
        GoOn();
        yield return Wait.Until(() => !IsHeld); // until their dialogue is over
        GoOn();
        yield return Wait.For(Run(Join(_roleCon)));
        yield return Wait.Until(() => !IsHeld); // until the window that presents him is closed
        GoOn();
    }

    /// <summary>Lets the other hero walk up to the sleeping one while everybody else is paused.</summary>
    IEnumerator<Wait> WalkUp(RoleCon friend, Vector2 sleeper)
    {
        friend.AnimationCon.SetNotAtDestination();
        friend.MoveCon.UpdateTarget(sleeper);
        for (float left = WalksFor; left > 0 && Vector2.Distance(friend.WorldPosition, sleeper) > _tolk_dis; left -= Runtime.Clock.Delta)
        {
            friend.AnimationCon.UpdateMove(friend.MoveCon.Velocity);
            yield return Wait.Frame;
        }
        friend.MoveCon.StopMove();
        friend.AnimationCon.UpdateDirection(sleeper.X >= friend.WorldPosition.X);
    }

    /// <summary>Lets the other hero knock on the sleeping one's helmet.</summary>
    protected override void Attack() => _roleCon!.AnimationCon.SpineAnimation.Play(Blow, loop: false);

    void Struck(ClipEvent e)
    {
        if (!isAsleep || knocks >= Knocks) return;
        if (e.Name == "AttackEffect")
        {
            _target_role!.AnimationCon.BeAttack();
            ZRAudio.Instance.PlayVaried(GAudioKey.E_HIT_STONE);
        }
        if (e.Name == "AttackEnd" && ++knocks < Knocks) Attack();
    }

    IEnumerator<Wait> Join(RoleCon friend)
    {
        Player.DItem.AddItem(_heroID, 1, is_max_limit: true, is_event: false, is_tip_get: false);
        Player.SyncServer();
        Player.DHero.JoinTeam(UserData.TeamType.World, _heroID, null);
        yield return WaitAtMost(JoinsFor, () => Team.GetRole(_heroID) != null);
        Team.GetRole(_heroID)?.MoveCon.SetPosition(friend.WorldPosition);
        friend.Destroy();
        UIManager.Instance.OpenUI(Window.HeroGet, new UIHeroGet.OpenInfo(_heroID, Release));
    }

    /// <summary>Keeps the player's first hero asleep, whatever other animation he is told to play.</summary>
    protected override void LateStep()
    {
        if (isAsleep && _target_role.Alive() && _target_role.AnimationCon.SpineAnimation is { Current: not Sleep } picture) picture.Play(Sleep, loop: true);
    }

    void MainUIHideShow(bool isShown)
    {
        foreach (var part in _ui_obj) part.Active = isShown;
    }

    protected override void Finish()
    {
        if (_roleCon != null) MainUIHideShow(true);
        Speech.End(this);
        Object.Destroy();
    }
}
