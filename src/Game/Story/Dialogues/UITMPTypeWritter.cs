using Mosslight.Engine;

/// <summary>Shows a text bit by bit, as if it were being typed.</summary>
public class UITMPTypeWritter : Component
{
    /// <summary>How long a letter takes, as a share of the time for a Chinese character, because letters are read faster.</summary>
    const float LetterShare = 0.3f;

    /// <summary>Seconds from one Chinese character to the next. Letters follow each other faster.</summary>
    [Bound] float _interval_time = 0.05f;

    Text _text = null!;
    float _passed;

    /// <summary>Whether the whole text is visible.</summary>
    public bool IsComplete { get; private set; } = true;

    protected override void Created() => _text = Get<Text>()!;

    /// <summary>Writes a line of a dialogue. A sound that is named like the key of its text is played with it, over softer music.</summary>
    public void Speak(DataStoryItem line)
    {
        StartAni(DialogLines.TextOf(line.Content));
        if (GAAAssetUtil.Instance.AudioClip(line.Content, out _)) ZRAudio.Instance.PlayJingle(line.Content);
    }

    public void StartAni(string text)
    {
        _text.Content = text;
        _text.VisibleCharacters = 0;
        _passed = 0;
        IsComplete = false;
    }

    /// <summary>Shows the rest of the text at once.</summary>
    public void EndAni()
    {
        _text.VisibleCharacters = int.MaxValue;
        IsComplete = true;
    }

    public float IntervalTime() => GUserData.Instance.AppLanguage is SystemLanguage.ChineseSimplified or SystemLanguage.ChineseTraditional
        ? _interval_time
        : _interval_time * LetterShare;

    protected override void Step()
    {
        if (IsComplete) return;
        _passed += Runtime.Clock.Delta;
        float interval = IntervalTime();
        int written = interval > 0 ? (int)(_passed / interval) : int.MaxValue;
        if (written >= _text.CharacterCount) EndAni();
        else _text.VisibleCharacters = written;
    }
}
