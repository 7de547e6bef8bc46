using Mosslight.Engine;

/// <summary>Pip meets the team in the village and leads it to the tree that snores.</summary>
public class MainStory_BlessTree : MainStoryLine
{
    [Bound] MainStoryFairy _main_story_fairy = null!;

    bool _postEvent;

    protected override string NextKey => GEventKey.E_MAIN_STORY_BLESS_TREE_NEXT_STEP;
    protected override IReadOnlyDictionary<int, DataMainStoryItem> Rows => Table.DicDataBlessTree;

    protected override void Started() => Event();

    protected override void Step()
    {
        base.Step();
        if (_postEvent || !Team.IsInVillage || !Speech.IsStageFree) return;
        _postEvent = true;
        _main_story_fairy.Appear(() => PostEventNext());
    }

    protected override void Act(int step)
    {
        switch (step)
        {
            case 1: Talk(_main_story_fairy.Object); break;
            case 2: Follow(_main_story_fairy); break;
            case 3: End(); break;
        }
    }
}

/// <summary>The same story for another place.</summary>
public class MainStory_Hero : MainStory_BlessTree;
