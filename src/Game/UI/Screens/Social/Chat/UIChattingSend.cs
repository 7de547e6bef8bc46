using Mosslight.Engine;

/// <summary>The text field for a chat message, with the button that sends it.</summary>
public class UIChattingSend : Component
{
    /// <summary>The count of letters is shown once fewer than this many are left.</summary>
    const int NearlyFull = 15;

    [Bound] TextField _input_text = null!;

    /// <summary>Shows how many letters are written and how many are allowed, once there is little room left.</summary>
    [Bound] Text _text_count = null!;

    /// <summary>Called with the words to send. It returns whether they are on their way; if not, they stay in the field.</summary>
    public Func<string, bool>? ActionSend { get; set; }

    protected override void Started()
    {
        _input_text.Limit = GConfigData.Instance.DParameter.Data.ChatSendMessageLength;
        _input_text.Changed.Add(ShowCount);
    }

    void ShowCount(string words)
    {
        int length = words.EnumerateRunes().Count();
        _text_count.Content = length > _input_text.Limit - NearlyFull ? $"{length}/{_input_text.Limit}" : "";
    }

    void OnClickSend()
    {
        if (string.IsNullOrWhiteSpace(_input_text.Value))
        {
            if (!Runtime.Service<Pointers>().IsRepeat) PlayerTip.Show("invalid_input"); // else the first press has sent it
        }
        else if (GUserData.Instance.Data.NickName.Length == 0) UIManager.Instance.OpenUI(UIManager.UIName.Name);
        else if (ActionSend?.Invoke(_input_text.Value) == true)
        {
            _input_text.Value = "";
            ShowCount("");
            _input_text.Focus();
        }
    }

    void OnEnter(string _) => OnClickSend();
}
