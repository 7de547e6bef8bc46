using Mosslight.Engine;

/// <summary>The light that is set free at the mill runs up to the tower, and Pip sees it.</summary>
public class MainStory_Tower : MainStoryLine
{
    /// <summary>The mill's moss circle, and the tower: once it stands, nobody has to be told of it.</summary>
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

/// <summary>Wakes the story of the tower when the team comes by the cellar that it has won.</summary>
public class MainStory_Tower_Trigger : StoryTrigger
{
    [Bound] BuildingCon _building_magic_circle = null!;
    [Bound] SceneObject _main_story_tower_obj = null!;

    protected override void LeaderPasses()
    {
        if (_building_magic_circle.IsHas && _building_magic_circle.UI.MonsterNumber < 1) _main_story_tower_obj.Active = true;
    }
}
