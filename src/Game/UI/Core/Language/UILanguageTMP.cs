using Mosslight.Engine;

/// <summary>Writes the text of a key into the text beside it. Without a key it leaves the text alone.</summary>
public class UILanguageTMP : UILanguageBase
{
    Text _text = null!;
    object?[] _args = [];
    System.Action? _action;

    [Bound] public string Key = "";

    /// <summary>Whether the text has places for arguments.</summary>
    [Bound] public bool IsStringFormat { get; set; }

    protected override void Started()
    {
        _text = Get<Text>()!;
        Refresh();
        GeneratToManager();
    }

    /// <param name="action">Called whenever the text was written.</param>
    public void SetKey(string key, System.Action? action = null)
    {
        Key = key;
        _action = action;
    }

    /// <inheritdoc cref="SetKey"/>
    public void SetStringFormatKey(string key, System.Action? action, params object?[] args)
    {
        SetKey(key, action);
        IsStringFormat = true;
        _args = args;
    }

    public override void Refresh()
    {
        if (Key == "" || _text == null!) return;
        var language = GConfigData.Instance.DLanguage;
        _text.Content = IsStringFormat ? language.GetStringFormat(Key, _args) : language.GetString(Key);
        _action?.Invoke();
    }
}
