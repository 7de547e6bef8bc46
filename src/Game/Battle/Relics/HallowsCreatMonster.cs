using Mosslight.Engine;

/// <summary>Looks after an ally whom a relic has called: a monster that has changed sides.</summary>
public sealed class HallowsCreatMonster : GameBehaviour
{
    const float StrollRadius = 5, ShortestRest = 5, LongestRest = 10, Farewell = 0.1f, Hurry = 2;

    MonsterCon? _monsters;

    public void Init(int monster, float seconds)
    {
        Later(DestorySelf, seconds);
        Listen<bool>(GEventKey.E_HALLOWS_CALL_MOSTER_MOVE, Action);
        if (RoleManager.Instance.Roles is [var first, ..]) MonsterManager.Instance.CreateMonster(monster, first.WorldPosition, Object, Take);
    }

    /// <summary>Sends the ally away.</summary>
    public void DestorySelf()
    {
        if (!Object.Active) return;
        Object.Active = false;
        Object.Destroy(Farewell);
    }

    void Take(MonsterCon monster)
    {
        _monsters = monster;
        monster.InitMove(StrollRadius, ShortestRest, LongestRest);
        monster.OnDie = _ => DestorySelf();
        monster.JoinHeroes();
    }

    /// <summary>Lets the ally run along while the player steers the team.</summary>
    void Action(bool isSteering)
    {
        if (!_monsters.Alive() || _monsters.IsDie) return;
        if (isSteering)
        {
            _monsters.MoveCon.UpdateSpeedBackScale(Hurry);
            _monsters.UpdateState(MonsterCon.State.IN_OPERATION);
        }
        else
        {
            _monsters.MoveCon.UpdateSpeedBackScale(1);
            _monsters.UpdateState(MonsterCon.State.IDLE);
            _monsters.UpdateAttribute();
        }
    }
}
