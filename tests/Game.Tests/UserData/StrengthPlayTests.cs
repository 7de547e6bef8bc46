/// <summary>Tests that a real server keeps what the player has reached with heroes, equipment and the village.</summary>
public sealed class StrengthPlayTests
{
    const int Coins = 2001, Food = 2103, Dust = 2106, WishStar = 2108, Experience = 2111, Fragments = 3003;
    const int Hero = 3, WhiteRing = 17011, PurpleRing = 17013, BlueWeapon = 11012;
    const UserData.TeamType World = UserData.TeamType.World;

    [Fact]
    public async Task Heroes_are_as_strong_after_the_next_log_in()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        var player = game.Player;
        Earn(player, (Coins, 50_000), (Food, 5_000), (Dust, 100), (WishStar, 50), (Fragments, 60), (Experience, 3_000));
        int power = player.DHero.TeamPower;

        // Each is paid with what was earned only now.
        for (int i = 0; i < 5; i++) game.Do(done => player.DHero.ServerHeroUpgrade(Hero, done));
        Rises("levels");
        for (int i = 0; i < 3; i++) game.Do(done => player.DHero.ServerHeroUpgradeStar(Hero, done));
        Rises("stars");
        game.Do(done => player.DGoddessWish.GWItemUpgrade(1, done));
        Rises("wishes");

        player.DEquip.EquipGet(BlueWeapon);
        int weapon = player.DEquip.EquipInstanceID;
        game.Do(done => player.DEquip.EquipStrengthenUpgrade(weapon, done));
        player.DEquip.EquipChange(weapon);
        Rises("equipment");
        game.Do(done => player.DEquip.EquipStrengthenUpgrade(weapon, done));
        Rises("strengthening");

        int hero = player.DHero.TeamInfo(World).Team[0];
        Assert.True(player.DHero.UserHeroInfo(hero, out var record));
        Assert.Equal((6, 3, 2), (record.Level, record.StarLevel, player.DHero.HeroSkillLevel(hero, true)));

        game = ground.Enter();
        Assert.Equal(power, game.Player.DHero.TeamPower);
        Assert.Equal((6, 3), game.Player.DHero.UserHeroInfo(hero, out record) ? (record.Level, record.StarLevel) : default);
        Assert.Equal([weapon], game.Player.DEquip.EquipEquiped);
        Assert.Equal(2, game.Player.DEquip.EquipInfo(weapon).StrengthenLv);
        game.Close();

        void Rises(string by)
        {
            Assert.True(player.DHero.TeamPower > power, $"No stronger by {by}");
            power = player.DHero.TeamPower;
        }
    }

    [Fact]
    public async Task A_wish_for_more_chests_counts_on_the_same_day()
    {
        const int moreChests = 1007;
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        var player = game.Player;
        Earn(player, (Coins, 50_000), (WishStar, 50), (Experience, 100_000));
        int chests = player.Data.TreasureDialyNumber;
        game.Do(done => player.DGoddessWish.GWItemUpgrade(moreChests, done));
        game.Until(() => player.Data.TreasureDialyNumber == chests + 1);
        game.Close();
    }

    [Fact]
    public async Task Rings_are_forged_and_taken_apart_for_good()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter(syncTime: 1000);
        var equipment = game.Player.DEquip;
        for (int i = 0; i < 11; i++) equipment.EquipGet(WhiteRing);
        equipment.EquipInfo(1).StrengthenLv = 1;
        equipment.EquipComposeAll();
        var rings = equipment.EquipForPosition(DataEquipPosition.Ring);
        Assert.Equal([WhiteRing, WhiteRing, PurpleRing], rings.Select(id => equipment.EquipInfo(id).ID));
        Assert.Equal(1, rings[0]); // a strengthened one stays
        Assert.Equal(2, equipment.EquipInfo(rings[2]).RandomAttribute.Count);

        // The server has not heard of the last one when it is to be taken apart.
        equipment.EquipGet(WhiteRing);
        List<UserData.Item>? yield = null;
        equipment.EquipDecompose([rings[0], equipment.EquipInstanceID], items => yield = items);

        // Until the answer is here, they can neither be worn nor forged nor taken apart once more.
        equipment.EquipChange(rings[0]);
        equipment.EquipComposeAll();
        equipment.EquipDecompose([rings[0]], null);
        Assert.Empty(equipment.EquipEquiped);
        game.Until(() => yield != null);
        Assert.Equal((Dust, 8), (yield![0].ID, yield[0].Value));

        game = ground.Enter();
        Assert.Equal([rings[1], rings[2]], game.Player.DEquip.Equips.Keys);
        Assert.Equal(8, game.Player.DItem.ItemValue(Dust));
        game.Close();
    }

    [Fact]
    public async Task What_was_spent_on_a_ring_comes_back_when_it_is_forged()
    {
        const int level = 3;
        await using var ground = await Playground.Open();
        var game = ground.Enter(syncTime: 1000);
        var equipment = game.Player.DEquip;
        for (int i = 0; i < 3; i++) equipment.EquipGet(WhiteRing);
        equipment.EquipInfo(1).StrengthenLv = level;
        int coins = game.Player.DItem.ItemValue(Coins);
        var spent = GConfigData.Instance.DEquipUpgrade.Info(level).ResetReward.ToDictionary(static item => item.ID, static item => item.Value);
        equipment.EquipCompose([.. equipment.Equips.Keys]);
        game.Until(static () => ZRWss.Instance.IsIdle);

        game = ground.Enter();
        Assert.Equal((coins + spent[Coins], spent[Dust]), (game.Player.DItem.ItemValue(Coins), game.Player.DItem.ItemValue(Dust)));
        Assert.Single(game.Player.DEquip.Equips);
        game.Close();
    }

    [Fact]
    public async Task Rings_that_are_forged_as_soon_as_they_are_given_do_not_come_back()
    {
        const int task = 156, mossCircle = 1024, greenRing = 17012;
        await using var ground = await Playground.Open(isDeveloper: true);
        var game = ground.Enter(syncTime: 1000);
        game.Do(done => game.Player.DCheat.TestBuildingCheat(mossCircle, done));
        game.Do(done => game.Player.DCheat.TestTaskMainCheat(task, 1, done));
        game.Do(game.Player.DTask.MainCon.TaskRewardGet);
        var equipment = game.Player.DEquip;
        Assert.Equal([WhiteRing, WhiteRing, WhiteRing], equipment.Equips.Values.Select(static piece => piece.ID));
        equipment.EquipCompose([.. equipment.Equips.Keys]);
        game.Until(static () => ZRWss.Instance.IsIdle);

        game = ground.Enter(); // the program was killed in between
        Assert.Equal([greenRing], game.Player.DEquip.Equips.Values.Select(static piece => piece.ID));
        game.Close();
    }

    [Fact]
    public async Task The_village_stands_and_what_was_bought_still_works()
    {
        const int herbs = 10101, herb = 2130, meal = 2301, potion = 2601, gem = 4101, slot = 1, recruit = 1, recruitFragments = 3001;
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        var player = game.Player;
        Earn(player, (meal, 1), (potion, 1), (gem, 1), (recruitFragments, 10));

        player.DBuilding.SaveBuildingData(new() { ID = player.DBuilding.UnlockVillageID, Level = 1 }, is_unlock: true);
        player.DBuilding.SaveBuildingData(new() { ID = player.DBuilding.UnlockVillageID, Level = 2 }, is_unlock: false);
        player.DBuilding.SetUnlockConsumes(
            new() { ID = player.DBuilding.ForgeBuidingId, Consumes = [new() { ID = Coins, Value = 5 }] });
        player.DBuilding.MapUnlock(2);

        player.DHero.HeroFragmentSynthesis(recruit, () => player.DHero.JoinTeam(World, recruit, null));
        game.Until(() => player.DHero.IsTeamHero(World, recruit));
        player.DHero.LeaveTeam(World, Hero, null);
        game.Until(() => player.DHero.TeamHeroNumber(World) == 1);

        game.Until(() => player.DEnergy.CurrentEnergy > 0);
        int energy = player.DEnergy.CurrentEnergy;
        player.DEnergy.AddEnergyByItem(meal, null);
        List<Response.Item>? gathered = null;
        player.DEnergy.CollectHerb(herbs, changes => gathered = changes, null);
        game.Until(() => gathered != null && player.DEnergy.CurrentEnergy == energy + 20 - 5);
        Assert.Equal([KnownItem.Energy, herb], gathered!.Select(change => change.ID));

        var config = GConfigData.Instance;
        var row = config.DPotion.Info(potion);
        bool isDrunk = false;
        player.DPotion.UsePotion(new(row, config.DBuff.Info(row.BuffID), row.Time), former => isDrunk = former.Count == 0);
        game.Until(() => isDrunk);
        player.DGem.GemMosaic(gem, slot, (_, _) => player.DBuff.AutoFight(null));
        foreach (int stay in (int[])[9, 6])
        {
            bool isUp = false;
            player.DArcherTower.Start(() => isUp = true);
            game.Until(() => player.Data.AutoFightDeadline > 0 && isUp);
            for (int i = 0; i < stay; i++) player.DArcherTower.CountTime();
            player.DArcherTower.End();
            game.Until(() => !player.DArcherTower.IsInSync && !game.IsWaiting);
        }
        var gemBonus = config.DGem.Info(gem).Attr[0];
        Assert.Equal(gemBonus.val, player.DGem.GemAttributeBonusValue(gemBonus.attr));
        Assert.Empty(game.Tips.FindAll(tip => tip != config.DLanguage.GetString(config.DBuff.Info(row.BuffID).Desc)));
        game.Close();

        game = ground.Enter();
        player = game.Player;
        Assert.Equal((2, 2), (player.DBuilding.GetBuildingData(3001).Level, player.DBuilding.UnlockMap));
        Assert.Equal(5, player.DBuilding.GetUnlockConsumes(2008)!.Consumes[0].Value);
        Assert.Equal([recruit], player.DHero.TeamInfo(World).Team);
        Assert.Equal((0, 0, 0), (player.DItem.ItemValue(meal), player.DItem.ItemValue(potion), player.DItem.ItemValue(gem)));
        Assert.InRange(player.DPotion.CurrentPotionBuff.Single().Value.Timer, row.Time - 60, row.Time);
        Assert.True(player.Data.AutoFightDeadline > ZRTool.UTCTimeSecondInt());
        Assert.Equal(config.DParameter.ArcherTowerTime - 15, player.Data.ArcherTowerRemindTime);
        game.Close();
    }

    static void Earn(GUserData player, params (int ID, int Number)[] items)
    {
        foreach (var (id, number) in items) player.DItem.AddItem(id, number, is_max_limit: false, is_event: true, is_tip_get: false);
    }
}
