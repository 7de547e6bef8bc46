using Window = UIManager.UIName;

/// <summary>A house that opens the window of a feature.</summary>
public abstract class WindowBuilding(Window window) : BuildingCon
{
    protected override void ClickUnlock() => FeatureAccess.Open(window);
}

public class BuildingAlchemicPot() : WindowBuilding(Window.AlchemicPot);
public class BuildingBoard() : WindowBuilding(Window.TaskDaily);
public class BuildingDungeon() : WindowBuilding(Window.Dungeon);
public class BuildingFishPond() : WindowBuilding(Window.FishPond);
public class BuildingFishShop() : WindowBuilding(Window.FishShop);
public class BuildingForge() : WindowBuilding(Window.Forge);
public class BuildingGoddess() : WindowBuilding(Window.Equip);
public class BuildingGoddessWish() : WindowBuilding(Window.GoddessWish);
public class BuildingOffline() : WindowBuilding(Window.Offline);
public class BuildingPub() : WindowBuilding(Window.Pub);

/// <summary>The entrance to the towers. It opens the list of all towers, or the trial tower's own window while no other is unlocked.</summary>
public class BuildingTower : BuildingCon
{
    protected override void ClickUnlock()
    {
        if (FeatureAccess.IsUnlock(DataUnlockInfoID.TowerStrength)) FeatureAccess.Open(Window.Tower);
        else UIManager.Instance.OpenUI(Window.TowerInfo, DataTowerType.Trial);
    }
}

/// <summary>The guild house. The main screen decides whether to show the player's guild or the list of all.</summary>
public class BuildingUnion : BuildingCon
{
    protected override void ClickUnlock() => Post(GEventKey.E_GUILD_PAGE_OPEN);
}
