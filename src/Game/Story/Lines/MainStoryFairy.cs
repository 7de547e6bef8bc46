using System.Numerics;
using Mosslight.Engine;

/// <summary>The fairy Pip, who appears beside the team in stories, speaks, leads it somewhere and vanishes again.</summary>
public class MainStoryFairy : GameBehaviour
{
    const string Idle = "idle", Fly = "move";
    const float Near = 2, Patience = 6, Slowest = 1;

    /// <summary>Where the fairy stands: to the right of the rightmost hero, and above the middle of the team.</summary>
    static readonly Vector2 beside = new(1.2f, 0.4f);

    /// <summary>How far to the right of the team's middle she stands at most, and how far she stays behind when the team walks on.</summary>
    const float Farthest = 3;

    [Bound] NavMoveCon _move_con = null!;
    [Bound] Skeleton _figure = null!;

    System.Action? _action;
    bool _is_move;
    Vector2 _targetPos;
    float left;

    protected override void Created() => _figure.Completed += AnimaionComplete;

    /// <summary>Lets the fairy appear beside the team.</summary>
    /// <param name="action">Called when the fairy has been on the screen for a moment.</param>
    public void Appear(System.Action action)
    {
        Object.WorldPosition = Beside;
        Object.Active = true;
        _action = action;
        PlayAni(Idle, true);
        ZRAudio.Instance.PlayEffect(GAudioKey.E_FAIRY_APEAR);
    }

    /// <summary>A place beside the team where no hero stands before the fairy.</summary>
    static Vector2 Beside
    {
        get
        {
            var team = RoleManager.Instance.TeamPosition;
            float right = RoleManager.Instance.Roles.Where(static role => !role.IsDie).Select(static role => role.WorldPosition.X).DefaultIfEmpty(team.X).Max();
            return new(Math.Min(right + beside.X, team.X + Farthest), team.Y + beside.Y);
        }
    }

    public void PlayAni(string name, bool loop) => _figure.Play(name, loop);

    /// <summary>Sends the fairy to a place, with the team following her, or stops her.</summary>
    /// <param name="action">Called when the fairy and the team have arrived, or have taken too long.</param>
    public void IsCanMove(bool isMoving, Vector2 target, System.Action? action)
    {
        (_is_move, _targetPos, _action) = (isMoving, target, action);
        left = Vector2.Distance(Object.WorldPosition, target) / Slowest + Patience;
        if (isMoving) PlayAni(Fly, true);
    }

    protected override void Step()
    {
        if (_is_move) Move();
        else KeepUp();
    }

    /// <summary>Keeps the fairy near a team that walks on while she speaks.</summary>
    void KeepUp()
    {
        var way = Beside - Object.WorldPosition;
        if (way.Length() > Farthest) _move_con.SetPosition(Object.WorldPosition + way * (1 - Farthest / way.Length()));
    }

    void Move()
    {
        var place = Object.WorldPosition;
        bool isThere = Vector2.Distance(place, _targetPos) <= Near;
        if (!isThere)
        {
            _move_con.UpdateTarget(_targetPos);
            _figure.ScaleX = _targetPos.X <= place.X ? -1 : 1;
        }
        // A team that was beaten, or that travels, does not come. The story must not wait for it.
        bool isOver = (left -= Runtime.Clock.Delta) <= 0;
        if (!isOver && !(isThere && IsFollowed(place)))
        {
            // While the player steers, the team is not called. It is called again when he lets go.
            if (RoleManager.Instance is { IsTravelling: false, IsInOperation: false }) Post(GEventKey.E_HERO_MOVE_TARGET, place);
            return;
        }
        _is_move = false;
        Done();
        Object.Active = false;
    }

    static bool IsFollowed(Vector2 place) =>
        RoleManager.Instance.Roles.Find(role => !role.IsDie) is { } first && Vector2.Distance(first.WorldPosition, place) < Near;

    void AnimaionComplete(string clip)
    {
        if (clip == Idle && !_is_move) Done();
    }

    void Done()
    {
        var action = _action;
        _action = null;
        action?.Invoke();
    }
}
