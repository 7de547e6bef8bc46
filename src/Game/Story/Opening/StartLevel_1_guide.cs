using Mosslight.Engine;

/// <summary>
/// The first opening level: by night up the mountain to the door of the crater. One hero comes when a seal is pressed,
/// another one is freed from his chains, and a spirit clears the fog before the door.
/// </summary>
public class StartLevel_1_guide : OpeningLevel<StartLevel_1_guide>
{
    const string Opens = "animation";

    const float DoorDepth = 0.8f;

    // Rows that show a place.
    const int LookAtSeal = 105, LookAtDoor = 122;

    [Bound] SceneObject _swordFormation_Tra = null!;
    [Bound] StartLevel_1_SwordFormation _swordFormation = null!;
    [Bound] StartLevel_1_Chain _chain_script = null!;

    /// <summary>The obstacle that blocks the way until the fog is cleared.</summary>
    [Bound] SceneObject _fog_navObstacle_obj = null!;
    [Bound] Skeleton _door_animation = null!;

    bool isDoorOpen;

    protected override int Companions => 2;
    protected override IReadOnlyDictionary<int, DataStartLeveltem> Rows => GConfigData.Instance.DStartLevel.DicDataSceneOne;

    protected override void Started()
    {
        base.Started();
        _swordFormation.ActionActivatingEnd = Release;
        _door_animation.Completed += _ => isDoorOpen = true;
    }

    /// <summary>
    /// Lets the foes attack the hero Seraphine too, whom they ignore elsewhere. She cannot be hurt in this level, so that one hero always survives.
    /// </summary>
    protected override void Arrived(RoleCon role)
    {
        role.ActorType = GameActor.Type.ROLE;
        if (role.HeroID == OpeningHero.All[0].ID) role.Buff.MakeInvincible();
    }

    protected override void Begun()
    {
        base.Begun();
        switch (CurrentStep)
        {
            case 2: ShowWay(0); break;
            case 5: ShowWay(1); Open(0); break;
            case 8: _swordFormation.ActiveBtn(); break;
            case 10: _swordFormation.Fly(); break;
            case 12: _swordFormation.JoinTeam(); ShowWay(2); Open(1); break;
            case 15: _chain_script.ActiveBtn(); break;
            case 18: _chain_script.JoinTeam(); ShowWay(3); Open(2); break;
            case 27: _door_animation.Play(Opens, loop: false); break;
        }
    }

    protected override bool? Goal(int step) => step switch
    {
        3 => Beat(0),
        6 => Beat(1),
        13 => Beat(2),
        19 => !_fog_navObstacle_obj.Active,
        21 => Beat(3),
        27 => isDoorOpen,
        _ => null,
    };

    /// <summary>Hides heroes who have gone through the door, because they would be drawn above it.</summary>
    protected override void LateStep()
    {
        if (!isDoorOpen) return;
        foreach (var role in Team.Roles)
            if (role.WorldPosition.Y > _door_animation.Object.WorldPosition.Y + DoorDepth) role.ShowHeroNode(false);
    }

    protected override void CameraMove()
    {
        switch (Row.ID)
        {
            case LookAtSeal: Glance(_swordFormation_Tra.WorldPosition); break;
            case LookAtDoor: Look(Place); break;
            default: Look(Team.TeamPosition); break;
        }
    }

    protected override void Finish() => Leave(GSceneManager.StartLevel_2);
}
