/// <summary>What a player has is right, too, when the server is far away and the line breaks.</summary>
public sealed class DistantServerTests : IDisposable
{
    MainSceneGame game = new(gameServer: 1, isDistant: true);

    public void Dispose() => game.Dispose();

    static int Coins => GUserData.Instance.DItem.ItemValue(KnownItem.Coins);

    [Fact]
    public void What_was_earned_is_booked_once_though_the_answer_is_lost()
    {
        int before = Coins;
        game.Line.Delay = (100, 800);
        game.Line.BreakWithAnswer(Action.GamePackItemsAdd);
        GUserData.Instance.DItem.AddItem(KnownItem.Coins, 70, is_max_limit: false, is_event: true, is_tip_get: false);
        GUserData.Instance.DItem.SyncServer();
        Assert.True(game.Comes(() => game.Line.HasFailed && ZRWss.Instance.IsIdle));

        game = game.StartAgain(isKilled: true);
        Assert.Equal(before + 70, Coins);
    }
}
