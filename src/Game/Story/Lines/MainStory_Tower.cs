using Mosslight.Engine;

/// <summary>The story that tells the player of the tower: the fairy Pip has seen the light run from the mill to it.</summary>
public class MainStory_Tower : MainStoryLine
{
    /// <summary>The ids of the moss circle at the mill and of the tower. Once the tower is built, the story is not told any more.</summary>
    const int MillCircle = 1019, Tower = 2013;

    protected override EventKey<int> NextKey => GEventKey.E_MAIN_STORY_TOWER_NEXT_STEP;
    protected override IReadOnlyDictionary<int, DataMainStoryItem> Rows => Table.DicDataTower;

    protected override void Started()
    {
        Event();
        // Whoever closed the game too early hears of it the next time he comes by.
        if (Player.DBuilding.IsHasBuilding(MillCircle) && !Player.DBuilding.IsHasBuilding(Tower)) PostEventNext();
    }

    protected override void Act(int step) => DoRow();

    protected override void ShowDialog()
    {
        if (CurrentStep == 1) Tell();
    }
}

/// <summary>Starts the story of the tower when the team comes by the cellar below the mill and has won the fight there.</summary>
public class MainStory_Tower_Trigger : StoryTrigger
{
    [Bound] BuildingCon _building_magic_circle = null!;
    [Bound] SceneObject _main_story_tower_obj = null!;

    protected override void LeaderPasses()
    {
        if (_building_magic_circle.IsHas && _building_magic_circle.UI.MonsterNumber < 1) _main_story_tower_obj.Active = true;
    }
}
