using Mosslight.Engine;

/// <summary>Writes the text of its language key into the <see cref="Text"/> of the same object. Without a key it leaves the text alone.</summary>
public class UILanguageTMP : UILanguageBase
{
    Text _text = null!;
    bool _is_started;
    object?[] _args = [];
    System.Action? _action;

    [Bound] public string Key = "";

    /// <summary>Whether the text has places for arguments.</summary>
    [Bound] public bool IsStringFormat { get; set; }

    protected override void Created()
    {
        _text = Get<Text>()!;
        WriteEarly();
    }

    protected override void Started()
    {
        _is_started = true;
        Refresh();
        GeneratToManager();
    }

    /// <param name="action">Called whenever <see cref="Refresh"/> has written the text.</param>
    public void SetKey(string key, System.Action? action = null)
    {
        (Key, _action) = (key, action);
        WriteEarly();
    }

    /// <inheritdoc cref="SetKey"/>
    public void SetStringFormatKey(string key, System.Action? action, params object?[] args)
    {
        (Key, _action, _args, IsStringFormat) = (key, action, args, true);
        WriteEarly();
    }

    public override void Refresh()
    {
        if (Key == "" || _text == null! || !GConfigData.Instance.IsInit && !Language.Has(Key)) return;
        Write();
        _action?.Invoke();
    }

    /// <summary>Writes the text before the component has started, because a frame may be drawn before that, and should not lack its texts.</summary>
    void WriteEarly()
    {
        if (!_is_started && _text != null! && Language.Has(Key) && (!IsStringFormat || _args.Length > 0)) Write();
    }

    void Write() => _text.Content = IsStringFormat ? Language.GetStringFormat(Key, _args) : Language.GetString(Key);

    static GDataLanguage Language => GConfigData.Instance.DLanguage;
}
