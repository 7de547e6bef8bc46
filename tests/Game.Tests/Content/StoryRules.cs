/// <summary>Checks the tables of tasks, the paths that lead to them, features, dialogues and story steps.</summary>
public sealed class StoryRules(TableSources tables) : TableRules(tables)
{
    const int FirstTask = 101;
    const int BoxesOnScreen = 5;

    // Steps of each story, as its scene posts them.
    static readonly int[] storySteps = [9, 2, 8, 3, 3, 4, 3];

    // The window to which each kind of task leads.
    readonly Dictionary<(DataTaskTargetType, int), int> windows = [];

    public override void Check()
    {
        Each<DataTaskMainItem>(r => r.ID, r =>
        {
            Text(r.Desc, [r.TargetValue]);
            Goal(r.TargetType, r.TargetSubType, r.TargetKey, r.TargetValue);
            Rewards(r.Reward);
            Go(r.TargetType, r.TargetSubType, r.TargetKey, r.Path);
            if (r.NextID <= 0) return;
            Must(r.NextID > r.ID, "ids must rise along the chain: conditions compare them");
            Refers<DataTaskMainItem>(r.NextID, t => t.ID, "NextID");
        });
        Whole<DataTaskMainItem>(rows =>
        {
            Must(rows[0].ID == FirstTask, "the chain begins with 101");
            // Levels and floors reached before a task count: one that asks for no more than an earlier one is done when it begins.
            foreach (var alike in rows.GroupBy(r => (r.TargetType, r.TargetSubType, r.TargetKey)))
                foreach (var (before, after) in alike.Zip(alike.Skip(1)))
                    Must(after.TargetValue > before.TargetValue, $"{after.ID} asks for no more than {before.ID} did");
        });
        Each<DataTaskDailyItem>(r => r.ID, r =>
        {
            Text(r.Desc, [r.TargetValue]);
            Goal(r.TargetType, r.TargetSubType, r.TargetKey, r.TargetValue);
            Feature(r.Unlock);
            if (r.Path != 0) Go(r.TargetType, r.TargetSubType, r.TargetKey, r.Path);
            Must(r.TargetType != DataTaskTargetType.Login || r.Unlock == 0, "the log-in task may not wait for a feature");
        });
        Each<DataTaskScoreItem>(r => r.ID, r => Rewards(r.Reward));
        Whole<DataTaskScoreItem>(rows =>
        {
            foreach (var boxes in rows.GroupBy(r => r.Type))
            {
                Must(boxes.Count() == BoxesOnScreen, $"the screen has {BoxesOnScreen} boxes for {boxes.Key}, not {boxes.Count()}");
                int points = Tables.Rows<DataTaskDailyItem>().Where(t => t.Type == boxes.Key).Sum(t => t.Score);
                Must(boxes.Max(b => b.Target) <= points, $"all {boxes.Key} tasks give {points} points, too few for the last box");
            }
        });
        Each<DataTaskSevenTargetItem>(r => r.ID, r =>
        {
            Text(r.Desc, [r.TargetValue]);
            Must(r.Day is >= 1 and <= 7, "Day is 1 to 7");
            Must(r.Tips == $"task_tip_day_{r.Day}", "Tips names the day");
            Goal(r.TargetType, r.TargetSubType, r.TargetKey, r.TargetValue);
            Feature(r.Unlock);
            Rewards(r.Reward);
            if (r.Path != 0) Go(r.TargetType, r.TargetSubType, r.TargetKey, r.Path);
        });
        Each<DataTaskSevenTargetScoreItem>(r => r.ID, r => Rewards(r.Reward));
        Each<DataPathItem>(r => r.ID, r =>
        {
            if (r.Type == PathType.TextPrompts) Text(r.Desc); // elsewhere it names a control
            Must(r.Type is not (PathType.Monster or PathType.Building) || r.Pos.Count == 2, "Pos is x and y on the map");
        });
        Each<DataUnlockItem>(r => r.ID, r =>
        {
            Text(r.Name);
            if (r.Tips != "") Text(r.Tips);
            foreach (var condition in r.Unlock)
            {
                Must(condition.Type is not (DataUnlockInfoType.MainStory or DataUnlockInfoType.DungeonWin),
                    $"the condition {condition.Type} never holds");
                switch (condition.Type)
                {
                    case DataUnlockInfoType.TaskMain: Refers<DataTaskMainItem>(condition.Value, t => t.ID, "Unlock"); break;
                    case DataUnlockInfoType.Builing: Refers<DataBuildingItem>(condition.Value, b => b.ID, "Unlock"); break;
                    case DataUnlockInfoType.ActivateTalent: Wish(condition.Value); break;
                }
            }
        });
        Complete<DataUnlockItem, DataUnlockInfoID>(r => r.ID);

        Each<DataStoryItem>(r => r.ID, r =>
        {
            if (r.Speaker != "") Text(r.Speaker);
            Text(r.Content);
            if (r.Next != 0) Refers<DataStoryItem>(r.Next, s => s.ID, "Next");
        });
        Whole<DataStoryItem>(Ends);
        Each<DataStartLeveltem>(r => $"{r.MapType}.{r.ID}", r => Must(r.MapType is >= 1 and <= 4, "MapType is 1 to 4"));
        Each<DataMainStoryItem>(r => r.ID, r => Must(r.Scene is >= 1 and <= 8, "Scene is 1 to 8"));
        Whole<DataMainStoryItem>(rows =>
        {
            for (int scene = 1; scene <= storySteps.Length; scene++)
            {
                int steps = rows.Count(r => r.Scene == scene);
                Must(steps == storySteps[scene - 1], $"story {scene} has {storySteps[scene - 1]} steps, not {steps}");
            }
            foreach (var story in rows.GroupBy(r => r.Scene))
                Must(story.Max(r => r.ID) - story.Min(r => r.ID) == story.Count() - 1,
                    $"the steps of story {story.Key} must follow one another");
        });

        Each<DataLanguageItem>(r => r.Key, r =>
        {
            Must(r.Zh != "" && r.Tw != "" && r.En != "", "a language is missing");
            Must(!r.Zh.Contains('「') && !r.Tw.Contains('“'), "Simplified Chinese quotes with “”, Traditional Chinese with 「」");
            Must(Placeholders(r.Zh) == Placeholders(r.En) && Placeholders(r.Tw) == Placeholders(r.En),
                "the languages differ in their placeholders");
            Must(r.Zh.Count('|') == r.En.Count('|') && r.Tw.Count('|') == r.En.Count('|'), "the languages differ in the number of their parts");
            if (TableSources.ProgramTexts.TryGetValue(r.Key, out int values))
                Must(Placeholders(r.En) <= values,
                    $"the program puts {values} values into this text, it asks for {Placeholders(r.En)}");
        });
    }

    void Wish(int id) => Refers<DataGoddessWishItem>(id, w => w.ID, "Unlock");

    /// <summary>Checks that a task's "Go" leads to what the task names, or to the one window in which all tasks of its kind are done.</summary>
    void Go(DataTaskTargetType type, int subType, int key, int path)
    {
        Refers<DataPathItem>(path, p => p.ID, "Path");
        if (Tables.Rows<DataPathItem>().Find(p => p.ID == path) is not { } way) return;
        bool fits = way.Type switch
        {
            PathType.Monster => type == DataTaskTargetType.PlayerLevel
                || type == DataTaskTargetType.Hero && way.Desc != "" // the button of the heroes, once they can rise
                || type == DataTaskTargetType.Monster && (way.Value == key || subType != (int)DataTaskMonsterType.ID),
            PathType.Building => type == DataTaskTargetType.Building && way.Value == key,
            PathType.Resources => type == DataTaskTargetType.Item,
            PathType.TextPrompts => true, // words, where no way leads to it
            _ => type is not (DataTaskTargetType.Building or DataTaskTargetType.PlayerLevel)
                && (windows.TryAdd((type, subType), way.Value) || windows[(type, subType)] == way.Value),
        };
        Must(fits, $"\"Go\" leads elsewhere (path {path}) than with other tasks of its kind");
    }

    void Goal(DataTaskTargetType type, int subType, int key, int value)
    {
        Must(Enum.IsDefined(type) && subType > 0 && value > 0, "TargetType, TargetSubType and TargetValue are needed");
        switch (type, subType)
        {
            case (DataTaskTargetType.Monster, (int)DataTaskMonsterType.ID): Monster(key, "TargetKey"); break;
            case (DataTaskTargetType.Item, (int)DataTaskItemType.ID or (int)DataTaskItemType.GatherResourceID):
                Item(key, "TargetKey");
                break;
            case (DataTaskTargetType.Building, _) when key != 0: Refers<DataBuildingItem>(key, b => b.ID, "TargetKey"); break;
            case (DataTaskTargetType.Hero, (int)DataTaskHeroType.Upgrade):
                Must(key is 0 or 1, "TargetKey is 0 (how often) or 1 (the highest level)");
                break;
            case (DataTaskTargetType.Explore, (int)DataTaskExploreType.Time):
                Must(false, "exploring time is never counted");
                break;
        }
    }

    void Ends(List<DataStoryItem> rows)
    {
        var next = rows.GroupBy(r => r.ID).ToDictionary(g => g.Key, g => g.First().Next);
        foreach (int start in next.Keys)
        {
            int steps = 0;
            for (int id = start; id != 0 && next.TryGetValue(id, out int following); id = following)
                if (++steps > next.Count)
                {
                    Must(false, $"the dialogue from {start} never ends");
                    return;
                }
        }
    }
}
