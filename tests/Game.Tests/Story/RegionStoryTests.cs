using System.Numerics;

public sealed class RegionStoryTests(MainSceneGame.Newcomer newcomer) : IClassFixture<MainSceneGame.Newcomer>
{
    readonly MainSceneGame game = newcomer.Game;

    static GUserData Player => GUserData.Instance;

    [Theory]
    [InlineData("Fernhollow", 108, 128)]
    [InlineData("Owlgate", 130, 160)]
    [InlineData("Stiltwick", 165, 183)]
    [InlineData("CaravanRest", 190, 206)]
    [InlineData("Woolcot", 208, 228)]
    [InlineData("LampwrightTown", 230, 250)]
    public void Every_region_has_its_say_once(string place, int task, int lord)
    {
        var here = game.Driver.Find("RegionStories/" + place)!.WorldPosition;
        var path = GConfigData.Instance.DataPath.Info(GConfigData.Instance.DTask.InfoMain(lord).Path);
        Assert.Equal((true, false), (SpeaksAt(task, here), SpeaksAt(task, here)));
        Assert.Equal((true, false), (SpeaksAt(lord, new(path.Pos[0], path.Pos[1])), SpeaksAt(lord, new(path.Pos[0], path.Pos[1]))));
        ZREvents.Instance.PostEvent(GEventKey.E_TASK_MAIN_FINISH_POST, lord);
        Assert.True(game.Driver.Until(() => Speech.IsHeard, 1));
        Assert.True(game.Driver.Until(HasReadAll));
        Assert.Empty(game.Errors);

        bool SpeaksAt(int current, Vector2 team)
        {
            Player.Data.TaskMain.ID = current;
            foreach (var role in RoleManager.Instance.Roles) role.SetPosition(team);
            bool isHeard = game.Driver.Until(() => Speech.IsHeard, 2);
            Assert.True(game.Driver.Until(HasReadAll));
            return isHeard;
        }
    }

    bool HasReadAll()
    {
        if (game.Driver.IsInReach("DialogWindow/Node/Cover")) game.Driver.Tap("DialogWindow/Node/Cover");
        return !Speech.IsHeard;
    }
}
