using Team = UserData.TeamType;

/// <summary>Tells which of the player's teams fights in a tower: every tower has one of its own.</summary>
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
