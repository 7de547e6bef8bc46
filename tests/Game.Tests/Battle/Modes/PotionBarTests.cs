public sealed class PotionBarTests : ModeGame
{
    const int Attack = 2601, StrongerAttack = 2602, Life = 2604;

    [Fact]
    public void A_battle_shows_one_potion_of_each_kind_until_it_wears_off()
    {
        foreach (int potion in (int[])[Attack, Life, StrongerAttack]) Drink(potion);
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneDungeonAbyss);
        Enter(GSceneManager.SceneDungeonAbyss);
        Until(() => Game.Sees("Potions/Row/Potion#1"), "two potions");
        Assert.False(Game.Sees("Potions/Row/Potion#2"));

        var working = Player.DPotion.CurrentPotionBuff.Values.First(potion => potion.PotionConfig.ID == StrongerAttack);
        int place = Player.DPotion.CurrentPotionBuff.Values.ToList().IndexOf(working);
        working.Timer = 3725;
        Driver.Tap($"Potions/Row/Potion#{place}");
        Driver.Step();
        Assert.Contains("01:02:0", Game.Read("PotionInfo/Left"));
        working.Timer = 1;
        Until(() => !Game.Sees("Potions/Row/Potion#1"), "its end", 4);
        Assert.False(Game.Sees("PotionInfo"));
        Assert.True(Game.Sees("Potions/Row/Potion"));
        Assert.Empty(Game.Errors);
    }

    void Drink(int id)
    {
        var config = GConfigData.Instance;
        var potion = config.DPotion.Info(id);
        RoleManager.Instance.UsePotion(new(potion, config.DBuff.Info(potion.BuffID), potion.Time), null);
        Game.Answered();
    }
}
