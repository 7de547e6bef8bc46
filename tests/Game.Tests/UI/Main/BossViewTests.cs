using System.Numerics;
using Mosslight.Engine;

public sealed class BossViewTests(MainSceneGame.Veteran veteran) : IClassFixture<MainSceneGame.Veteran>
{
    [Fact]
    public void The_offers_fade_before_a_boss_who_fights_behind_them()
    {
        var game = veteran.Game;
        var button = game.Driver.Find("Offers/Limited")!.Get<Group>()!;
        Go(new(-27, 128.5f)); // before Astrael's lake
        Assert.True(game.Driver.Until(() => button.Opacity < 0.5f));
        Go(new(0, -4));
        Assert.True(game.Driver.Until(() => button.Opacity == 1));
        Assert.Empty(game.Errors);

        void Go(Vector2 place)
        {
            bool isThere = false;
            RoleManager.Instance.TransmitHeros(place, () => isThere = true, isHealed: true);
            Assert.True(game.Driver.Until(() => isThere));
        }
    }
}
