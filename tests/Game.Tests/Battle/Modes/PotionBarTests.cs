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
        var config = GConfigData.Instance;
        Assert.Equal(config.DLanguage.GetString(config.DItem.Info(StrongerAttack).Name), Game.Read("PotionInfo/Name"));
        string left = Game.Read("PotionInfo/Left");
        Assert.Contains("01:02:0", left);
        Driver.Step(2 * Second);
        Assert.NotEqual(left, Game.Read("PotionInfo/Left"));
        working.Timer = 1;
        Until(() => !Game.Sees("Potions/Row/Potion#1"), "its end", 4);
        Assert.False(Game.Sees("PotionInfo"));
        Assert.True(Game.Sees("Potions/Row/Potion"));
        Assert.Empty(Game.Errors);
    }

    [Theory]
    [InlineData(GSceneManager.SceneDungeonAbyss, true)]
    [InlineData(GSceneManager.ActivityTrialScene, false)]
    public void A_potion_whose_answer_comes_in_a_battle_works_there_if_potions_do(string scene, bool isWorking)
    {
        var map = RoleManager.Instance;
        GSceneManager.Instance.LoadSceneAsync(scene);
        Enter(scene);
        Until(() => RoleManager.Instance.Roles.Count > 0, "the heroes");
        var hero = RoleManager.Instance.Roles[0];
        int life = hero.RoleAttribute.Life;
        Drink(Life, map);
        Assert.Equal(isWorking, hero.RoleAttribute.Life > life);
    }

    void Drink(int id, RoleManager? team = null)
    {
        var config = GConfigData.Instance;
        var potion = config.DPotion.Info(id);
        (team ?? RoleManager.Instance).UsePotion(new(potion, config.DBuff.Info(potion.BuffID), potion.Time), null);
        Game.Answered();
    }
}
