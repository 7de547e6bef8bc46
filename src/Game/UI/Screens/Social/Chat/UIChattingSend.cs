using Mosslight.Engine;

/// <summary>The text field for a chat message, with the button that sends it.</summary>
public class UIChattingSend : Component
{
    /// <summary>The count of letters is shown once fewer than this many are left.</summary>
    const int NearlyFull = 15;

    /// <summary>Stands for all players where otherwise a friend's ID stands.</summary>
    public const long Everybody = 0;

    [Bound] TextField _input_text = null!;

    /// <summary>Shows how many letters are written and how many are allowed, once there is little room left.</summary>
    [Bound] Text _text_count = null!;

    /// <summary>Called with the words to send. It returns whether they are on their way; if not, they stay in the field.</summary>
    public Func<string, bool>? ActionSend { get; set; }

    /// <summary>What the player has begun to write to others than the one whom he writes to now.</summary>
    readonly Dictionary<long, string> begun = [];
    long reader = Everybody;

    protected override void Started()
    {
        _input_text.Limit = GConfigData.Instance.DParameter.Data.ChatSendMessageLength;
        _input_text.Changed.Add(ShowCount);
    }

    /// <summary>Lets the player write at once.</summary>
    public void Focus() => _input_text.Focus();

    /// <summary>Makes the field belong to another reader: nobody shall get words that were meant for somebody else.</summary>
    public void TurnTo(long other)
    {
        if (other == reader) return;
        string words = _input_text.Value;
        bool isForHim = reader == TalkList.Nobody && other != Everybody && words != ""; // written before the player chose a friend
        begun[reader] = isForHim ? "" : words;
        reader = other;
        if (isForHim) return;
        _input_text.Value = begun.GetValueOrDefault(other, "");
        ShowCount(_input_text.Value);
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
