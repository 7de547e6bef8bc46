using Mosslight.Engine;

/// <summary>Goes through the lines of a dialogue. Each line names the one that follows it.</summary>
public sealed class DialogLines
{
    /// <summary>The line that is being spoken; null when the dialogue is over.</summary>
    public DataStoryItem? Current { get; private set; }

    /// <returns>Whether there is anything to say.</returns>
    public bool Start(int id)
    {
        Current = GConfigData.Instance.DStory.TryGetInfo(id, out var row) ? row : null;
        if (Current == null) Log.Error($"The dialogue line {id} is missing");
        return Current != null;
    }

    /// <returns>False at the end of the dialogue.</returns>
    public bool Next()
    {
        if (Current is { Next: not 0 } line) return Start(line.Next);
        Current = null;
        return false;
    }

    public static string TextOf(string key) => GConfigData.Instance.DLanguage.GetString(key);
}
