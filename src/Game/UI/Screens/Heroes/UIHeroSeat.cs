using Mosslight.Engine;

/// <summary>A seat in the team's ring: empty, or with a hero on it.</summary>
public class UIHeroSeat : Component
{
    [Bound] UIHeroFigure _model = null!;
    [Bound] Image _image_seat = null!;
    [Bound] Sprite _seat_normal = null!, _seat_leader = null!;
    [Bound] SceneObject _node_add = null!;
    [Bound] SceneObject _node_leader = null!;

    /// <summary>A mark around the hero while he can be made leader.</summary>
    [Bound] SceneObject _node_choice = null!;

    /// <summary>The hero on the seat; 0 if it is empty.</summary>
    public int ID { get; private set; }
    public Action<int>? ActionClick { get; set; }

    public void UpdateHero(int hero, bool isLeader, bool isInLeaderChange)
    {
        if (ID != hero && hero != 0) _model.UpdateHero(hero);
        ID = hero;
        _model.Object.Active = hero != 0;
        _node_add.Active = hero == 0;
        _node_leader.Active = isLeader;
        _node_choice.Active = isInLeaderChange && hero != 0 && !isLeader;
        _image_seat.Sprite = isLeader ? _seat_leader : _seat_normal;
    }

    /// <summary>Turns the hero to the left or back. Those on the right side of the ring look to the left, at the others.</summary>
    public void SetMirrored(bool isMirrored)
    {
        var scale = _model.Object.Scale;
        _model.Object.Scale = scale with { X = isMirrored ? -MathF.Abs(scale.X) : MathF.Abs(scale.X) };
    }

    void OnClick()
    {
        if (ID != 0) ActionClick?.Invoke(ID);
    }
}
