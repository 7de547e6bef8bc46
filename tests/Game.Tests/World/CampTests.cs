/// <summary>Tests the camps in which heroes sleep until the player wakes them.</summary>
public sealed class CampTests : IDisposable
{
    const int LinnetsCamp = 8003, Linnet = 2, PosysCamp = 8004, Posy = 5, Timber = 2102;

    MainSceneGame game = new(gameServer: 1);

    public void Dispose() => game.Dispose();

    static GUserData Player => GUserData.Instance;

    [Fact]
    public void Who_is_woken_is_in_the_team_even_if_the_game_is_closed_at_once()
    {
        ZREvents.Instance.PostEvent(GEventKey.E_BUILDING_CALL_BUILD, LinnetsCamp);
        game = game.StartAgain(isKilled: false);
        Assert.True(Player.DHero.IsTeamHero(UserData.TeamType.World, Linnet));
        Assert.NotNull(RoleManager.Instance.GetRole(Linnet));
    }

    [Fact]
    public void Timber_that_the_others_fell_meanwhile_is_told_when_the_player_has_seen_the_new_hero()
    {
        ZREvents.Instance.PostEvent(GEventKey.E_BUILDING_CALL_BUILD, LinnetsCamp);
        Assert.True(game.Comes(() => game.Driver.IsInReach("HeroGetWindow/Close")));
        Player.DItem.AddItem(Timber, 7, is_max_limit: false, is_event: true, is_tip_get: true);
        game.Driver.Step(20);
        Assert.False(game.Driver.Sees("+7"));
        game.Driver.Tap("HeroGetWindow/Close");
        Assert.True(game.Comes(() => game.Driver.Sees("+7")));
    }

    [Fact]
    public void Who_was_there_already_leaves_fragments()
    {
        Player.DItem.AddItem(Posy, 1, is_max_limit: false, is_event: true, is_tip_get: false);
        ZREvents.Instance.PostEvent(GEventKey.E_BUILDING_CALL_BUILD, PosysCamp);
        Assert.True(game.Comes(() => game.Sees("RewardsWindow")));
        Assert.False(game.Sees("HeroGetWindow"));
        game = game.StartAgain(isKilled: false);
        Assert.Equal(20, Player.DHero.HeroFragment(Posy));
    }
}
