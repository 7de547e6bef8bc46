using Counter = UserData.EventType;

/// <summary>Tests that a player who left the game before he took the tavern's first card is led back to it.</summary>
public sealed class TavernGuideTests : IDisposable
{
    MainSceneGame game = new(gameServer: 1);

    public void Dispose() => game.Dispose();

    /// <param name="reached">When the player left: 0 = before the server heard of the guide, 1 = before the guide was heard, 2 = before the card was taken.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Who_left_before_the_first_card_is_led_to_it_again(int reached)
    {
        const int tavern = 2003;
        GUserData.Instance.DBuilding.SaveBuildingData(new() { ID = tavern, Level = 1 }, is_unlock: true);
        GUserData.Instance.DPlayer.SetEvent(Counter.GuidePub, reached);
        game.Answered();
        game = game.StartAgain(isKilled: true);
        Assert.True(game.Comes(static () => UIManager.Instance.CurrentUI() is UIPub));
    }
}
