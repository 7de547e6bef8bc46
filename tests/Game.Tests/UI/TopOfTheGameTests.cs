/// <summary>
/// Checks what windows show when nothing is left to reach: at the highest level, on the last floor, after the last trip of the day.
/// </summary>
public sealed class TopOfTheGameTests() : WindowTest(new(MainSceneGame.Veterans)), IDisposable
{
    static GConfigData Config => GConfigData.Instance;

    public void Dispose() => Game.Dispose();

    [Fact]
    public void Heroes_of_the_highest_level_are_no_strangers_to_the_tavern()
    {
        foreach (int id in Player.DHero.UserHeros())
        {
            Player.DHero.UserHeroInfo(id, out var hero);
            hero!.Level = Config.DHero.MaxLevel;
        }
        RoleManager.Instance.UpdateHeroAttribute();
        Open(UIManager.UIName.Pub);
        Tap("TavernWindow/BoardTab");
        var card = Game.Driver.Find("BoardCard")!.Get<UICardItem>()!;
        Assert.False(card.IsNew);
        Close();
    }

    [Fact]
    public void Nothing_leads_on_from_the_last_main_task()
    {
        var ways = new List<object?>();
        ZREvents.Instance.AddAction(GEventKey.E_UI_INTERFSACE_GUID, ways.Add);
        Config.DTask.InfoMain(Player.DTask.MainTaskID).NextID = 0;
        Player.Data.TaskMain.IsGet = true;
        Player.DTask.MainCon.TaskMain.UpdateCurrentTask();
        Assert.True(Game.Driver.Until(() => !Game.Sees("NoTouch")));
        Tap("TaskMain");
        Assert.Empty(ways);
    }

    [Fact]
    public void Forge_towers_and_trips_know_their_ends()
    {
        Player.Data.GoddessLevel = Config.DGoddessUpgrade.MaxLevel;
        Open(UIManager.UIName.Forge);
        Game.Driver.Tap(Game.Driver.PlaceOf(Game.Driver.Find("ForgeWindow")!.GetInChildren<UIEquipList>()!.Items[0].Object));
        Assert.True(Game.Sees("ForgeStrengthen/Cap"));
        Assert.False(Game.Sees("ForgeStrengthen/Advice"));
        Close();

        int floors = Config.DTower.MaxFloor(DataTowerType.Strength);
        Player.DTower.TowerPass(DataTowerType.Strength, floors);
        Game.Answered();
        Open(UIManager.UIName.Tower);
        Assert.Equal(Config.DLanguage.GetStringFormat("tower_floor", floors), Game.Read("TowersWindow/Strength/Floor"));
        Close();

        Player.Data.OfflineExploreNumber = 0;
        Player.DItem.ConsumeItem(KnownItem.Diamonds, Owned(KnownItem.Diamonds));
        Open(UIManager.UIName.Offline);
        Tap("OfflineWindow/PaidTrip");
        Assert.Equal(Config.DLanguage.GetString("use_out_time"), Game.Tips[^1]); // more diamonds would not help
        Close();
    }

    [Fact]
    public void A_house_of_the_highest_level_promises_nothing_more()
    {
        const int storehouse = 4001;
        var owned = Player.DBuilding.GetBuildingData(storehouse);
        while (Config.DBuilding.IsHasData(new(storehouse, DataBuildingType.Storage, owned.Level + 1))) owned.Level++;
        UIBuildingUpgrade.Show(Game.Driver.Find($"Building_{storehouse}")!.Get<BuildingCon>()!);
        Game.Driver.Step(40);
        Assert.True(Game.Sees("Level/Max"));
        Assert.False(Game.Sees("Level/Next") || Game.Sees("BuildingUpgradeWindow/Pay"));
        Close();
    }
}
