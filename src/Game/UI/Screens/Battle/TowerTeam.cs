using Team = UserData.TeamType;

/// <summary>Every tower has a team of its own.</summary>
public static class TowerTeam
{
    public static Team Of(DataTowerType tower) => tower switch
    {
        DataTowerType.Strength => Team.Tower_Strength,
        DataTowerType.Agility => Team.Tower_Agility,
        DataTowerType.Intelligence => Team.Tower_Intelligence,
        _ => Team.Tower_Trial,
    };
}
