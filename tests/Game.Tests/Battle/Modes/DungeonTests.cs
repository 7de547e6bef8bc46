using Window = UIManager.UIName;

public sealed class DungeonTests : ModeGame
{
    const int OakHalls = 1001, Key = 2118, Coin = 2001;

    [Fact]
    public void A_dungeon_is_entered_fought_through_and_left_with_its_loot_and_score()
    {
        int keys = Player.DItem.ItemValue(Key);
        UIManager.Instance.OpenUI(Window.Dungeon);
        Until(() => Player.DDungeon.IsDungeonUnlock(OakHalls), "the list of dungeons");
        int score = Player.DDungeon.DungeonTaskData!.score;
        Assert.False(Game.Sees("Previous"));        // nothing has been won yet, however much is open
        Driver.Tap("Enter");
        Enter(GSceneManager.SceneDungeon);
        Assert.Equal((OakHalls, keys - 1), (Player.CurrentDungeonID, Player.DItem.ItemValue(Key)));

        int coins = Player.DItem.ItemValue(Coin);
        var results = Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH);
        FightFast();
        Until(() => results.Count > 0 || Seek(), "the end of the dungeon", 240);
        var result = Assert.Single(results);
        Assert.True(result.IsWin);
        Assert.Equal(Player.DItem.ItemValue(Coin) - coins, result.Rewards!.Find(reward => reward.type == Coin)?.num ?? 0);
        Until(() => Player.DDungeon.DungeonTaskData!.score == score + 10, "the score");

        Until(() => Game.Sees("GoOn"), "the way out");
        Driver.Tap("GoOn");
        Enter(GSceneManager.SceneMain);
        Until(() => UIManager.Instance.IsUIOnShowing(Window.Dungeon), "the dungeons again");
        Until(() => Player.DDungeon.IsDungeonStateLog(OakHalls), "the first victory in the list");
        Assert.Empty(Game.Errors);
    }

    /// <summary>The team goes where monsters are left.</summary>
    static bool Seek()
    {
        if (!RoleManager.Instance.IsAutoFight) RoleManager.Instance.StartAutoFight();
        return false;
    }
}
