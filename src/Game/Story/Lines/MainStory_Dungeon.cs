/// <summary>
/// The story of a child who has heard something in the cellar below the mill. It is told when the team comes to the cellar, once
/// after each return to the map, until the team has won the fight there.
/// </summary>
public class MainStory_Dungeon : MainStoryLine
{
    /// <summary>The number of the step that begins when the team enters the cellar.</summary>
    public const int Entered = 2;

    protected override EventKey<int> NextKey => GEventKey.E_MAIN_STORY_DUNGEON_NEXT_STEP;
    protected override IReadOnlyDictionary<int, DataMainStoryItem> Rows => Table.DicDataDungeon;

    protected override void Started()
    {
        if (Player.DPlayer.EventNumber(UserData.EventType.IsEnterDungeon) != 0)
        {
            End();
            return;
        }
        Event();
        GoTo(1);
    }

    protected override void Act(int step)
    {
        if (step == 1) DoRow();
        else if (step == Entered) End();
    }

    protected override void ShowDialog() => TellInWindow(UserData.EventType.IsEnterDungeon);
}
