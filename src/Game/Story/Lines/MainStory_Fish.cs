using Mosslight.Engine;

/// <summary>The story of the jetty. Monsters sit on it, and only when the team has beaten them can it be built.</summary>
public class MainStory_Fish : MainStoryLine
{
    const int Asked = 2, Built = 3;

    [Bound] MainStory_Fish_Trigger _main_story_fish_trigger = null!;

    protected override EventKey<int> NextKey => GEventKey.E_MAIN_STORY_FISH_NEXT_STEP;
    protected override IReadOnlyDictionary<int, DataMainStoryItem> Rows => Table.DicDataFish;

    protected override void Started()
    {
        Event();
        _main_story_fish_trigger.Monsters.ActionClearMonster = _ => PostEventNext(Asked);
        Listen(GEventKey.E_UI_INTERFSACE_GetDIALOG_END, () =>
        {
            if (CurrentStep == 1) PostEventNext();
        });
        Listen<int>(GEventKey.E_BUILD_DATA_INITID, id =>
        {
            if (id == _main_story_fish_trigger.Jetty.ID) PostEventNext(Built);
        });
    }

    protected override void Act(int step)
    {
        if (step < 4)
        {
            DoRow();
            return;
        }
        _main_story_fish_trigger.Object.Active = false;
        End();
    }

    protected override void MoveToTarget() => NormalMoveToTarget();

    protected override void ShowDialog()
    {
        if (CurrentStep == 1) Tell();
    }
}

/// <summary>Begins the story of the jetty when the team comes by, if only the monsters on the jetty keep the player from building it.</summary>
public class MainStory_Fish_Trigger : StoryTrigger
{
    [Bound] BuildingFishPoint _builiding_fish_point = null!;
    [Bound] MonsterCreator _monster_creater = null!;
    [Bound] MainStory_Fish _main_story_fish_obj = null!;

    public BuildingFishPoint Jetty => _builiding_fish_point;
    public MonsterCreator Monsters => _monster_creater;

    protected override void Started()
    {
        if (_builiding_fish_point.IsHas) Object.Active = _main_story_fish_obj.Object.Active = false;
        else
        {
            Listen(GEventKey.E_TASK_MAIN_UPDATE, () => Later(SitDown, 0)); // a moment later, when the jetty has heard of it too
            SitDown();
        }
    }

    void SitDown()
    {
        if (!_builiding_fish_point.IsHas && _builiding_fish_point.Get<BuildingPreconditions>() is not { IsUnLock: false }) _monster_creater.Object.Active = true;
    }

    protected override void LeaderPasses()
    {
        if (_main_story_fish_obj.CurrentStep == 0 && _monster_creater.IsMonsterLive) _main_story_fish_obj.GoTo(1);
    }
}
