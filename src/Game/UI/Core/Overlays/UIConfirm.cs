using Mosslight.Engine;

/// <summary>Asks the player a question that is answered with yes or no.</summary>
public class UIConfirm : GameBehaviour
{
    public record Data
    {
        // All texts are in the player's language already.
        public string? Title;
        public string? Content;
        public string? TextConfirm;
        public string? TextCancel;

        /// <summary>Whether the player can only agree. The button for "no" is hidden.</summary>
        public bool IsNotice;

        /// <summary>The key of a picture beside the question.</summary>
        public string? Icon;

        /// <summary>Called once with the answer: true for "yes".</summary>
        public Action<bool>? ActionConfirm;
    }

    /// <summary>Makes an <see cref="Data.ActionConfirm"/> that acts on a "yes" and ignores a "no".</summary>
    public static Action<bool> IfYes(System.Action then) => isYes =>
    {
        if (isYes) then();
    };

    /// <summary>Asked when the server can't be reached or has refused: "yes" tries again, "no" leads back to the start of the game.</summary>
    public record Fault : Data
    {
        /// <summary>The number of the fault, which the dialog shows for the support.</summary>
        public int Code;
    }

    Data? _datastr;

    /// <summary>Whether this dialog shows only faults. Another one shows all other questions.</summary>
    [Bound] bool _is_for_faults;
    [Bound] SceneObject _bg = null!;
    [Bound] Text _text_title = null!;
    [Bound] Text _text_content = null!;
    [Bound] Text _text_confirm = null!;
    [Bound] Text _text_cancel = null!;
    [Bound] SceneObject _node_cancel = null!;
    [Bound] Text? _text_code;
    [Bound] Image? _icon;

    protected override void Started() => Listen<Data>(GEventKey.E_UI_TIP_CONFIRM, Ask);

    void Ask(Data data)
    {
        if (data is Fault != _is_for_faults) return;
        _datastr = data;
        bool isFault = data is Fault;
        _text_title.Content = Said(data.Title, isFault ? "ui_no_answer" : "");
        _text_title.Object.Parent!.Active = _text_title.Content != "";
        _text_content.Content = Said(data.Content, isFault ? "ui_the_village_does_not_answer" : "");
        _text_confirm.Content = Said(data.TextConfirm, isFault ? "ui_try_again" : "confirm_confirm");
        _node_cancel.Active = !data.IsNotice;
        _text_cancel.Content = Said(data.TextCancel, isFault ? "ui_to_the_start" : "confirm_cancel");
        if (_text_code != null && data is Fault fault)
            _text_code.Content = GConfigData.Instance.DLanguage.GetStringFormat("ui_code", fault.Code);
        if (_icon != null) ShowIcon(_icon, data.Icon);
        Enable(true);
    }

    static string Said(string? text, string otherwise) =>
        !string.IsNullOrEmpty(text) ? text : otherwise == "" ? "" : GConfigData.Instance.DLanguage.GetString(otherwise);

    void ShowIcon(Image icon, string? key)
    {
        icon.Object.Active = key != null;
        if (key != null) icon.Sprite = Runtime.Service<Assets>().Load<Sprite>(key);
        _text_content.Align = key == null ? TextAlign.Centre : TextAlign.Left;
    }

    public void OnClickGo() => Answer(true);
    public void OnClickClose() => Answer(false);

    public void Enable(bool flag)
    {
        if (flag) _bg.Appear();
        else _bg.Vanish();
    }

    // The answer may lead to the next question, which must stay when this one is hidden.
    void Answer(bool isYes)
    {
        var asked = _datastr;
        _datastr = null;
        asked?.ActionConfirm?.Invoke(isYes);
        if (_datastr == null) Enable(false);
    }
}
