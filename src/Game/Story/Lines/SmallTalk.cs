using Mosslight.Engine;

/// <summary>
/// Writes what somebody in a village says, each time his next sentence. All go on together, because some answer others, and only after talks
/// that the player has heard.
/// </summary>
public class SmallTalk : UILanguageBase
{
    /// <summary>
    /// The last talk that was heard, and the round of turns in which it was. Kept until the program ends. The first talk is any, or short visits
    /// would always bring the same.
    /// </summary>
    sealed class Heard : ZRSingleton<Heard>
    {
        public int Talk = Runtime.Current.Clock.Random.Next(100), Round = -1;
    }

    /// <summary>The key of his sentences, one for each talk.</summary>
    [Bound] string _key = "";

    /// <summary>The id of a main task; 0 if nothing ever changes.</summary>
    [Bound] int _task;

    /// <summary>The key of what he says in place of his first sentences once the task is done.</summary>
    [Bound] string _then = "";
    [Bound] Sign _sign = null!;

    /// <summary>Gives him the word once in each round.</summary>
    [Bound] ClipPlayer _turn = null!;

    int talk, round;

    protected override void Started() => GeneratToManager();

    protected override void Shown()
    {
        round = (int)(Runtime.Clock.Time / _turn.Clips.Find(_turn.Clip)!.Length);
        talk = Heard.Instance.Talk + (Heard.Instance.Round == round ? 0 : 1);
        Refresh();
    }

    protected override void Hidden()
    {
        if (_sign.IsSeen) (Heard.Instance.Talk, Heard.Instance.Round) = (talk, round);
    }

    public override void Refresh()
    {
        string[] all = Sentences(_key), changed = TaskAftermath.IsAfter(_task) ? Sentences(_then) : [];
        int place = talk % all.Length;
        Get<Text>()!.Content = place < changed.Length ? changed[place] : all[place];
    }

    static string[] Sentences(string key) => GConfigData.Instance.DLanguage.GetString(key).Split('|');
}
