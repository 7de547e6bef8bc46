using Mosslight.Engine;

/// <summary>Where the player writes what to say.</summary>
public class UIChattingSend : Component
{
    /// <summary>How many letters are left when their number shows.</summary>
    const int NearlyFull = 15;

    [Bound] TextField _input_text = null!;

    /// <summary>Letters written and allowed, once there are nearly too many.</summary>
    [Bound] Text _text_count = null!;

    /// <summary>Says whether the words are on their way; those that are not stay in the field.</summary>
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
            _input_text.Value = "";
            if (!Runtime.Service<Pointers>().IsRepeat) PlayerTip.Show("invalid_input"); // else the first press has sent it
        }
        else if (GUserData.Instance.Data.NickName.Length == 0) UIManager.Instance.OpenUI(UIManager.UIName.Name);
        else if (ActionSend?.Invoke(_input_text.Value) == true)
        {
            _input_text.Value = "";
            ShowCount("");
        }
    }

    void OnEnter(string _) => OnClickSend();
}
