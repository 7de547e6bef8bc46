using System.Diagnostics.CodeAnalysis;

/// <summary>The chain of main tasks, the daily and weekly tasks, the seven-day goals, and the reward boxes that their points open.</summary>
public class GDataTask(GConfigData config)
{
    const int Days = 7;

    readonly Dictionary<int, DataTaskMainItem> _dic_data_main = [];
    readonly Dictionary<int, DataTaskDailyItem> _dic_data = [];
    readonly Dictionary<int, DataTaskScoreItem> _dic_scores_items = [];
    readonly Dictionary<DataTaskDailyType, List<DataTaskScoreItem>> _dic_scores = [];
    readonly Dictionary<int, DataTaskSevenTargetItem> _dic_seven_target_items = [];
    readonly Dictionary<int, List<DataTaskSevenTargetItem>> _dic_seven_target_day_items = [];
    readonly Dictionary<int, DataTaskSevenTargetScoreItem> _dic_seven_target_scores = [];

    public bool IsInit { get; private set; }

    /// <summary>The ids of the main tasks, in the order in which the player gets them.</summary>
    public int[] DataTaskMainItemIDArry { get; private set; } = [];

    public Dictionary<int, DataTaskDailyItem> DailyData => _dic_data;
    public Dictionary<int, DataTaskSevenTargetItem> SevenTargetData => _dic_seven_target_items;
    public Dictionary<int, List<DataTaskSevenTargetItem>> SevenTargetDataDay => _dic_seven_target_day_items;
    public Dictionary<int, DataTaskSevenTargetScoreItem> SevenTargetScoreData => _dic_seven_target_scores;

    public void Load(string main, string daily, string score, string sevenTarget, string sevenTargetScore)
    {
        var chain = Rows<DataTaskMainItem>(main);
        foreach (var row in chain) _dic_data_main[row.ID] = row;
        DataTaskMainItemIDArry = [.. chain.Select(row => row.ID)];

        foreach (var row in Rows<DataTaskDailyItem>(daily)) _dic_data[row.ID] = row;

        foreach (var row in Rows<DataTaskScoreItem>(score))
        {
            if (!_dic_scores.TryGetValue(row.Type, out var boxes)) _dic_scores[row.Type] = boxes = [];
            boxes.Add(row);
            _dic_scores_items[row.ID] = row;
        }
        foreach (var boxes in _dic_scores.Values) boxes.Sort(static (a, b) => a.Target.CompareTo(b.Target));

        for (int day = 1; day <= Days; day++) _dic_seven_target_day_items[day] = [];
        foreach (var row in Rows<DataTaskSevenTargetItem>(sevenTarget))
        {
            _dic_seven_target_items[row.ID] = row;
            if (_dic_seven_target_day_items.TryGetValue(row.Day, out var tasks)) tasks.Add(row);
        }

        foreach (var row in Rows<DataTaskSevenTargetScoreItem>(sevenTargetScore)) _dic_seven_target_scores[row.ID] = row;
        IsInit = true;
    }

    public DataTaskMainItem InfoMain(int id) => _dic_data_main[id];
    public bool TryGetInfo(int id, [MaybeNullWhen(false)] out DataTaskMainItem row) => _dic_data_main.TryGetValue(id, out row);
    public DataTaskDailyItem Info(int id) => _dic_data[id];
    public DataTaskSevenTargetItem InfoSevenTarget(int id) => _dic_seven_target_items[id];
    public DataTaskSevenTargetScoreItem InfoSevenTargetScore(int id) => _dic_seven_target_scores[id];
    public DataTaskScoreItem ScoreItem(int id) => _dic_scores_items[id];
    public DataTaskDailyType TaskType(int id) => Info(id).Type;

    /// <summary>The reward boxes that the points of daily or weekly tasks open, the cheapest first.</summary>
    public List<DataTaskScoreItem> ScoreData(DataTaskDailyType type) => _dic_scores[type];

    public int DailyMaxScore(DataTaskDailyType type) => ScoreData(type) is [.., var last] ? last.Target : 0;

    public int SevenTargetMaxScore()
    {
        int max = 0;
        foreach (var box in _dic_seven_target_scores.Values) max = Math.Max(max, box.Target);
        return max;
    }

    /// <summary>How many main tasks the player still has to finish before he gets to this one.</summary>
    public int RemainTaskCount(int id) =>
        Array.IndexOf(DataTaskMainItemIDArry, id) - Array.IndexOf(DataTaskMainItemIDArry, config.Player!.MainTaskID);

    static List<TRow> Rows<TRow>(string text) => RecordReader.Read<TableRows<TRow>>(text).Items;
}
