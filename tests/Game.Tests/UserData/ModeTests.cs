/// <summary>Checks the player's data on the game modes, such as levels and attempts, without a server.</summary>
public sealed class ModeTests : PlayerTest
{
    [Fact]
    public void Won_levels_open_the_next_one_up_to_the_last()
    {
        Config.DAbyss.Load(Rows("""{"Wave":1},{"Wave":2},{"Wave":3}"""));
        Config.DDailyChallenge.Load(Rows("""{"Type":2,"Level":1},{"Type":2,"Level":2}"""));
        Config.DParameter.Data.GoddessDefenseLevel = [new(), new()];
        Config.DParameter.Data.GoddessDefenseItem = Coins;
        var data = Player.Data;
        data.Abyss = new() { Level = 1, MaxLevel = 1 };

        Player.DAbyss.LevelPass(12.9f);
        Player.DAbyss.SetLevel(data.Abyss.Level + 1);
        Assert.Equal((2, 2), (data.Abyss.Level, data.Abyss.MaxLevel));
        Player.DAbyss.SetLevel(9);
        Player.DAbyss.LevelPass(1);
        Assert.Equal((3, 3), (data.Abyss.Level, data.Abyss.MaxLevel));

        for (int i = 0; i < 3; i++)
        {
            Player.DGoddessDefense.SetLevel(i + 1);
            Player.DGoddessDefense.GoddessDefensePass();
        }
        Player.DGoddessDefense.SetLevel(1);
        Player.DGoddessDefense.GoddessDefensePass();
        Player.DGoddessDefense.GoddessDefenseEndlessPass(5, 200);
        Player.DGoddessDefense.GoddessDefenseEndlessPass(3, 95.7f);
        Assert.Equal((2, 5, 6), (data.GoddessDefense.MaxLevel, data.GoddessDefense.MaxWave, Player.DItem.ItemValue(Coins)));

        const DataDailyChallengeType forest = DataDailyChallengeType.Forest;
        var challenge = Player.DDailyChallenge.DCData(forest)!;
        Player.DDailyChallenge.NumberUse(forest);
        Player.DDailyChallenge.NumberUse(forest);
        Player.DDailyChallenge.LevelPass(forest, 1);
        Assert.Equal((0, 2, 2), (challenge.Number, challenge.Level, challenge.MaxLevel));
        challenge.Level = 1;
        Player.DDailyChallenge.LevelPass(forest, 1);
        Assert.Equal((1, 2), (challenge.Level, challenge.MaxLevel));
        Player.DDailyChallenge.LevelPass(forest, 2);
        Assert.Equal((2, 2), (challenge.Level, challenge.MaxLevel));
    }

    [Fact]
    public void An_opponent_is_as_strong_as_all_that_belongs_to_the_team()
    {
        const DataAttributeType attack = DataAttributeType.Attack, life = DataAttributeType.Life;
        const DHeroProfessions strength = DHeroProfessions.Strength, agility = DHeroProfessions.Agility;
        Config.DHeroEffect.Load(Rows("""
            {"ID":1,"Type":5,"Param":10,"Target":1},{"ID":2,"Type":5,"Param":100,"Target":5},{"ID":3,"Type":5,"Param":1000,"Target":3}
            """));
        Config.DHero.Load(Rows("""{"ID":6,"HeroEffect":[1,2,3]},{"ID":8,"HeroEffect":[3,2]}"""), Rows(""));
        Config.DEquip.Load(Rows("""
            {"ID":4,"BaseAttaribute":[{"attr":1,"val":55}],"GrowAttaribute":[{"attr":1,"val":2}]}
            """), Rows(""));
        Config.DGoddessUpgrade.Load(Rows("""{"Level":3,"EquipAttr":100}""")); // a tenth
        Config.DGoddessWish.Load(Rows("""{"ID":1,"RewardType":3,"Param_1":2,"Param_2":40}"""));
        Config.DGem.Load(Rows("""{"ID":5,"Attr":[{"attr":2,"val":7}]}"""));
        var opponent = new ArenaOpponent(new()
        {
            heroes = [new() { ID = 6, Level = 10 }],
            waitingHeroes = [new() { ID = 8, Level = 9 }],
            equips = [new() { id = 4, StrengthenLv = 3 }],
            goddessLevel = 3,
            goddessBlessList = [new() { ID = 1, Level = 3 }],
            gems = [new() { slotId = 1, gemId = 5 }, new() { slotId = 2, gemId = 5 }, new() { slotId = 3 }],
        });

        Assert.Equal(110, opponent.Heroes.Value(6, strength, attack, isTeam: true));
        Assert.Equal(1100, opponent.Heroes.Value(8, agility, attack, isTeam: true));
        Assert.Equal((55 + 5 + 6, 120, 14), (opponent.Equipment[attack], opponent.Wishes[life], opponent.Gems[life]));
    }

    [Fact]
    public void Fish_swim_where_all_their_layers_overlap()
    {
        SettingsAssets.Add(new GConfig
        {
            FishPondLayoutData =
            [
                new() { Layout = FishPondLayout.A, MovePos = [2000, 200] }, new() { Layout = FishPondLayout.B, MovePos = [500, -300] },
            ],
        });
        SettingsAssets.Add(new UIConfig());
        Config.Initial();
        Config.DFishBook.Load(Rows("""{"FishID":1,"HierarchyArea":[1,2]},{"FishID":2,"HierarchyArea":[1]},{"FishID":3}"""));
        Assert.Equal([2000, -300], Player.DFish.GetLimitRange(1));
        Assert.Equal([2000, 200], Player.DFish.GetLimitRange(2));
        Assert.Equal([-1000, 1150], Player.DFish.GetLimitRange(3));
    }
}
