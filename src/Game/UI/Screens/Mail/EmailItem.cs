using Mosslight.Engine;
using Letter = UserData.EmailType;

/// <summary>One letter: a title to press, and under it what it says and what came with it.</summary>
public class EmailItem : GameBehaviour
{
    [Bound] Text _tile_text = null!, _tile_text_time = null!, _neirong_text = null!;
    [Bound] SceneObject _neirong_text_obj = null!;
    [Bound] UIRewardNode _reward_node = null!;
    [Bound] SceneObject _reward_node_obj = null!;
    [Bound] Button _btn_reward = null!;
    [Bound] SceneObject _readalready = null!, _red_dot = null!, _node_arrow = null!;
    [Bound] Colour _color_title, _color_title_done;

    /// <summary>The picture of a letter without gifts: sealed, and read.</summary>
    [Bound] Sprite _email_icon = null!, _email_icon_read = null!;

    /// <summary>The picture of a letter with gifts: taken, and still inside.</summary>
    [Bound] Sprite _sprite_open = null!, _sprite_close = null!;
    [Bound] Image _image_box = null!;

    [Bound] Image _top_image_bg = null!;
    [Bound] Sprite _top_image_bg_open = null!, _top_image_bg_close = null!, _top_image_bg_done = null!;

    UserData.EmailInfo info = null!;

    /// <summary>Called when the letter is opened, so that the others can be closed.</summary>
    public Action<EmailItem>? Opened;

    /// <summary>Called whenever the letter is shown anew or leaves the list.</summary>
    public System.Action? Changed;

    static GUserDataEmail Mail => GUserData.Instance.DEmail;
    bool HasGifts => info.RewardNodes.Count > 0;

    /// <summary>Whether nothing is left to do with the letter.</summary>
    public bool IsDone => info.Type == Letter.Received || (info.Type == Letter.Readalready && !HasGifts);

    public bool HasGiftsInside => HasGifts && info.Type != Letter.Received;
    public bool IsOpen { get; private set; }

    public void Init(UserData.EmailInfo letter)
    {
        info = letter;
        _tile_text.Content = PlayerWords.Translated(letter.Title);
        UpdateTimeText();
        Close();
    }

    public void Close()
    {
        IsOpen = false;
        Refresh();
    }

    /// <summary>Called every second. A letter whose time is over leaves the list.</summary>
    public void CheckTime()
    {
        if (info.Time > 0) UpdateTimeText();
        else Leave();
    }

    void UpdateTimeText() => _tile_text_time.Content = ZRTool.TimeText(info.Time);

    void Refresh()
    {
        _image_box.Sprite = (HasGifts, IsDone) switch
        {
            (true, true) => _sprite_open,
            (true, false) => _sprite_close,
            (false, true) => _email_icon_read,
            _ => _email_icon,
        };
        _top_image_bg.Sprite = IsOpen ? _top_image_bg_open : IsDone ? _top_image_bg_done : _top_image_bg_close;
        _tile_text.Colour = IsDone && !IsOpen ? _color_title_done : _color_title;
        _readalready.Active = IsDone;
        _red_dot.Active = _node_arrow.Active = !IsDone;
        _node_arrow.Rotation = IsOpen ? -90 : 0;
        _neirong_text_obj.Active = IsOpen;
        if (IsOpen) ShowContent();
        Changed?.Invoke();
    }

    void ShowContent()
    {
        _neirong_text.Content = PlayerWords.Translated(info.Content);
        _reward_node_obj.Active = _btn_reward.Object.Active = HasGifts;
        if (!HasGifts) return;
        bool isTaken = info.Type == Letter.Received;
        _reward_node.ShowRewardTip(info.RewardNodes, isTaken);
        _reward_node.SetItemGray(isTaken);
        _btn_reward.Usable = !isTaken;
        _btn_reward.LooksOff = isTaken;
    }

    void BtnSelet()
    {
        IsOpen = !IsOpen;
        Refresh();
        if (!IsOpen) return;
        Opened?.Invoke(this);
        if (info.Type == Letter.Unread) SetState(Letter.Readalready, Refresh);
    }

    void BtnReward() => SetState(Letter.Received, Refresh);

    /// <summary>Deletes the letter, unless it is unread or still holds gifts.</summary>
    void Del()
    {
        if (info.Type == Letter.Unread) PlayerTip.Show("email_unread");
        else if (!IsDone) PlayerTip.Show("reward_no_receive");
        else SetState(Letter.Del, Leave);
    }

    /// <summary>Changes the letter's state on the server, and then calls <paramref name="done"/> if this row still shows the letter.</summary>
    void SetState(Letter state, System.Action done)
    {
        var letter = info;
        Mail.ServerEmailState(letter.ID, state, () =>
        {
            if (this.Alive() && letter.ID == info.ID) done();
        });
    }

    void Leave()
    {
        Object.Active = false;
        Changed?.Invoke();
    }

    void TMPLinkEvent(string address)
    {
        Log.Info("点击链接:" + address);
        Runtime.Service<IWindow>().OpenAddress(address);
    }
}
