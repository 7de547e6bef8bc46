using Mosslight.Engine;

/// <summary>The heroes of a team, on seats around a campfire.</summary>
public class UIHeroSeatCon : Component
{
    [Bound] float _seat_radiu = 220;
    [Bound] CellPool<UIHeroSeat> _seats = null!;

    SeatRing ring = new(0, []);
    UserData.TeamType _team_type;
    bool isInLeaderChange;

    public Action<int>? ActionClick { get; set; }

    public void InitData(UserData.TeamType team)
    {
        _team_type = team;
        var data = GUserData.Instance.DHero.TeamInfo(team);
        ring = new(data.TeamMax, data.Team);
        _seats.Show(ring.Count);
        for (int i = 0; i < ring.Count; i++)
        {
            var place = ring.Place(i, _seat_radiu);
            _seats[i].Object.Position = place;
            _seats[i].SetMirrored(place.X > 1);
            _seats[i].ActionClick = ActionClick;
        }
        // Who sits nearer covers who sits farther away.
        foreach (int i in Enumerable.Range(0, ring.Count).OrderByDescending(i => ring.Place(i, 1).Y))
            _seats[i].Object.SiblingIndex = Object.ChildCount - 1;
        UpdateSeats();
    }

    public void NewTeamHero(int hero)
    {
        ring.TrySeat(hero);
        UpdateSeats();
    }

    public void HeroLeaveTeam(int hero)
    {
        ring.Leave(hero);
        UpdateSeats();
    }

    /// <summary>Marks the heroes who could become the leader, or removes the marks.</summary>
    public void SetInLeaderChange(bool isOn)
    {
        isInLeaderChange = isOn;
        UpdateSeats();
    }

    public void UpdateSeats()
    {
        int leader = _team_type == UserData.TeamType.World ? GUserData.Instance.Data.TeamLeader : -1;
        for (int i = 0; i < ring.Count; i++) _seats[i].UpdateHero(ring[i], ring[i] == leader, isInLeaderChange);
    }
}
