/// <summary>Tests the player's data on the village and on effects that last for a time.</summary>
public sealed class VillageTests : PlayerTest
{
    [Fact]
    public void Batches_are_sent_one_by_one_until_they_arrive()
    {
        var sent = new List<string>();
        Action<bool> succeed = null!;
        Action<ResponseError> fail = null!;
        var stream = new SyncStream<string, bool>(Player, (batch, success, error) =>
        {
            sent.Add(string.Join("", batch));
            (succeed, fail) = (success, error);
        });
        stream.Sync();
        stream.Add("a");
        stream.Sync();
        stream.Add("b");
        stream.Add("x");
        stream.Sync();
        stream.SyncThen(() => sent.Add("then"));
        stream.Remove("x");
        Assert.Equal(["a"], sent);

        fail(new());
        Assert.Equal(["a", "ab", "then"], sent);
        stream.Add("c");
        succeed(true);
        stream.Sync();
        Assert.Equal("c", sent[^1]);

        // Whoever has left leaves nothing behind, nor does a late reply change what the next player does.
        var late = succeed;
        Player.ClearData();
        stream.Clear();
        stream.Add("d");
        stream.Sync();
        late(true);
        stream.Sync();
        Assert.Equal((4 + 1, true), (sent.Count, stream.IsSending));
    }

    [Fact]
    public void Buildings_and_maps_open_and_part_payments_are_remembered()
    {
        var village = Player.DBuilding;
        Player.Data.Map = 3;
        village.DataLoad();
        village.MapUnlock(2);
        Assert.Equal((3, 3, false), (village.UnlockMap, Player.Data.Map, village.IsVillageUnLock()));
        village.MapUnlock(4);
        Config.DUnlock.Load(Rows("""{"ID":21,"Unlock":[{"Type":3,"Value":3001}]}"""));
        Player.DUnlock.DataLoadLate();
        village.SaveBuildingData(new() { ID = village.UnlockVillageID, Level = 1 }, is_unlock: true);
        Assert.Equal((4, true, 1), (Player.Data.Map, village.IsVillageUnLock(), village.GetBuildingData(3001).Level));
        Assert.True(Player.DUnlock.IsUnlock(DataUnlockInfoID.Offline));

        village.SetUnlockConsumes(new() { ID = 5, Consumes = [new() { ID = Timber, Value = 9 }] });
        village.SetUnlockConsumes(new() { ID = 5, Consumes = [new() { ID = Timber, Value = 4 }] });
        Assert.Equal(4, village.GetUnlockConsumes(5)!.Consumes[0].Value);
        village.DelUnlockConsumes(5);
        Assert.Null(village.GetUnlockConsumes(5));
    }

    [Fact]
    public void Potions_end_in_their_time()
    {
        Config.DPotion.Load(Rows("""
            {"ID":1,"Group":1,"BuffID":1},{"ID":2,"Group":1,"BuffID":1},{"ID":3,"Group":2,"BuffID":1,"Time":-1}
            """));
        Config.DBuff.Load(Rows("""{"ID":1}"""));
        Config.DParameter.Data.MaxExistPotionNum = 2;
        int now = ZRTool.UTCTimeSecondInt();
        Player.Data.PotionBuffs =
            [new() { id = 1, deadline = now + 500 }, new() { id = 2, deadline = now - 1 }, new() { id = 3 }];
        var potions = Player.DPotion;
        potions.DataLoad();
        Assert.True(potions.IsFullCount);

        potions.CurrentPotionBuff[1].Timer = 1.5f;
        var ended = new List<(object?, bool)>();
        ZREvents.Instance.AddAction(GEventKey.E_POTION_BUFF_REMOVE,
            group => ended.Add((group, potions.CurrentPotionBuff.ContainsKey((int)group!))));
        Seconds(1);
        Assert.Empty(ended);
        Seconds(1);
        Assert.Equal([(1, true)], ended);
        Seconds(1000);
        Assert.Equal((false, 2), (potions.IsFullCount, potions.CurrentPotionBuff.Single().Key));
    }

    [Fact]
    public void Gems_count_once_for_each_slot()
    {
        Config.DGem.Load(Rows("""
            {"ID":1,"Attr":[{"attr":1,"val":5},{"attr":12,"val":3}]},{"ID":2,"Attr":[{"attr":1,"val":2}]}
            """));
        Player.DGem.UpdateAttrAddition([1, 1, 0, 2, 99]);
        Assert.Equal((12, 6), (Player.DGem.GemAttributeBonusValue(DataAttributeType.Attack),
            Player.DGem.GemAttributeBonusValue(DataAttributeType.Evade)));
        Assert.Equal(12, Config.Player!.AttributeBonusValue(HeroCard, DHeroProfessions.Strength, DataAttributeType.Attack));
        Player.DGem.UpdateAttrAddition([0]);
        Assert.Equal(0, Player.DGem.GemAttributeBonusValue(DataAttributeType.Attack));
    }
}
