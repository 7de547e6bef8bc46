using Mosslight.Engine;

/// <summary>The story in which the fairy Pip meets the team in the village and leads it to the wishing tree, which can be heard snoring.</summary>
public class MainStory_BlessTree : MainStoryLine
{
    [Bound] MainStoryFairy _main_story_fairy = null!;

    bool _postEvent;

    protected override EventKey<int> NextKey => GEventKey.E_MAIN_STORY_BLESS_TREE_NEXT_STEP;
    protected override IReadOnlyDictionary<int, DataMainStoryItem> Rows => Table.DicDataBlessTree;

    protected override void Started() => Event();

    protected override void Step()
    {
        base.Step();
        if (_postEvent || !Team.IsInVillage || !Speech.IsScreenFree) return;
        _postEvent = true;
        _main_story_fairy.Appear(() => PostEventNext());
    }

    protected override void Act(int step)
    {
        if (step < 3) DoRow();
        else End();
    }

    protected override void ShowDialog()
    {
        if (CurrentStep == 1) Talk(_main_story_fairy.Object);
    }

    protected override void MoveToTarget()
    {
        if (CurrentStep == 2) Follow(_main_story_fairy);
        else NormalMoveToTarget();
    }
}

/// <summary>Another name for <see cref="MainStory_BlessTree"/>. No scene uses it.</summary>
public class MainStory_Hero : MainStory_BlessTree;
