using Mosslight.Engine;

/// <summary>Writes a text before the reader's eyes, character by character.</summary>
public class UITMPTypeWritter : Component
{
    /// <summary>Letters are read faster than Chinese characters.</summary>
    const float LetterShare = 0.3f;

    /// <summary>Seconds from one character to the next.</summary>
    [Bound] float _interval_time = 0.05f;

    Text _text = null!;
    float _passed;

    /// <summary>Whether all of the text can be read.</summary>
    public bool IsComplete { get; private set; } = true;

    protected override void Created() => _text = Get<Text>()!;

    public void StartAni(string text)
    {
        _text.Content = text;
        _text.VisibleCharacters = 0;
        _passed = 0;
        IsComplete = false;
    }

    /// <summary>Shows the rest at once.</summary>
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
