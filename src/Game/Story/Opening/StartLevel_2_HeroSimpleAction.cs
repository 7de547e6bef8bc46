using System.Numerics;
using Mosslight.Engine;

/// <summary>A hero who waits beside a lantern until the team comes, and then runs to it and joins it.</summary>
public class StartLevel_2_HeroSimpleAction : GameBehaviour
{
    const float WithTeam = 2;

    [Bound] int _heroId;

    /// <summary>The place where the hero waits.</summary>
    [Bound] SceneObject _tra = null!;

    RoleCon? _role;
    bool isCalled;

    static RoleManager Team => RoleManager.Instance;

    protected override void Started() => Run(Appear());

    IEnumerator<Wait> Appear()
    {
        yield return Wait.Until(static () => Team.Roles.Count > 0);
        Team.AddHeroSupport(_heroId, GConfigData.Instance.DParameter.StartLevelHeroLevel(_heroId), OpeningHero.Skills, OpeningHero.Skills, isAppearing: false, role =>
        {
            _role = role;
            Team.Roles.Remove(role);
            role.MoveCon.SetPosition(_tra.WorldPosition);
            Wake(false);
        });
    }

    /// <summary>Foes take no notice of a hero who only waits: she could not strike back.</summary>
    void Wake(bool isAwake)
    {
        _role!.Enabled = isAwake;
        _role.ActorType = isAwake ? GameActor.Type.ROLE : GameActor.Type.MAP_RESOURCE;
        _role.MoveCon.EnableAgent(isAwake);
    }

    /// <summary>Lets the hero run to the team.</summary>
    public void BackToTeam()
    {
        if (_role == null) return;
        isCalled = true;
        Wake(true);
    }

    protected override void Step()
    {
        if (!isCalled || _role!.IsPaused || Team.AliveRoles.FirstOrDefault() is not { } leader) return;
        if (Vector2.Distance(_role.WorldPosition, leader.WorldPosition) > WithTeam)
        {
            _role.MoveToTarget(leader.WorldPosition);
            return;
        }
        isCalled = false;
        Team.Roles.Add(_role);
        _role.UpdateState(RoleCon.State.IDLE);
        _role.OperationState(Team.IsInOperation);
    }
}
