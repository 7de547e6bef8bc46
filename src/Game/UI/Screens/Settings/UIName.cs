using Mosslight.Engine;

/// <summary>Where the player chooses his name. The first one is free and compulsory; later ones have a price, and a pause between them.</summary>
public sealed class UIName : UIBase
{
    /// <summary>Seconds before the player can write. A press of the space bar until then was meant for the dialogue before.</summary>
    const float WritesAfter = 0.5f;

    [Bound] TextField _input = null!;
    [Bound] Text _text_cost = null!;
    [Bound] Image _img_cost = null!;
    [Bound] Text _text_tip = null!;
    [Bound] Text _text_count = null!;
    [Bound] UIImageAdjust _image_leader = null!;
    [Bound] Button _btn_confirm = null!;

    float _timer = 1;
    bool _is_rename = true, _is_counting;

    static GUserData Player => GUserData.Instance;
    static bool HasName => !string.IsNullOrEmpty(Player.Data.NickName);
    static GDataLanguage Language => GConfigData.Instance.DLanguage;

    protected override void Started()
    {
        _btn_confirm.Clicked.Add(OnConfirmBtnClick);
        _input.Ended.Add(MethodEndEdit);
        _input.Sent.Add(OnEnter);
        _input.Changed.Add(_ => ShowCount());
    }

    public override void Open(object? value)
    {
        base.Open(value);
        _input.Limit = GConfigData.Instance.DParameter.Data.NameLengthLimit;
        _input.Value = "";
        ShowCount();
        _image_leader.UpdateSprite(GConfigData.Instance.DItem.IconSprite(Player.Data.TeamLeader));
        var cost = GConfigData.Instance.DParameter.Data.RenameConsume[0];
        _text_cost.Content = Language.GetStringFormat("ui_labelled", Language.GetString("rename_cost_tip"), cost.Value.Grouped());
        _img_cost.Sprite = GConfigData.Instance.DItem.IconSprite(cost.ID);
        RefreshView();
        if (_btn_confirm.Object.Active) Later(_input.Focus, WritesAfter);
    }

    protected override void Step()
    {
        if (!_is_counting || !IsSelf) return;
        _timer += Runtime.Clock.Delta;
        if (_timer < 1) return;
        _timer = 0;
        RefreshView();
    }

    void RefreshView()
    {
        int countdown = Player.DPlayer.RenameCountdown;
        bool isFirst = !HasName, canRename = isFirst || countdown < 0;
        _is_counting = countdown >= 0;
        _text_tip.Content = isFirst ? "" : RenameText.Tip(Language, countdown, GConfigData.Instance.DParameter.Data.RenameCycleTime);
        _text_cost.Object.Active = _img_cost.Object.Active = canRename && !isFirst;
        _btn_confirm.Object.Active = canRename;
        if (isFirst) _is_rename = false;
    }

    /// <summary>Takes emoji out of the name, as they cannot be shown everywhere.</summary>
    void MethodEndEdit(string text) => _input.Value = string.Concat(text.Where(sign => !char.IsSurrogate(sign)));

    void OnEnter(string text)
    {
        MethodEndEdit(text);
        if (_btn_confirm.Object.Active) OnConfirmBtnClick();
    }

    void OnConfirmBtnClick()
    {
        string name = _input.Value;
        if (name == "") Refuse("input_cannot_be_empty");
        else if (ZRString.IsAllSpace(name)) Refuse("invalid_input");
        else Player.DPlayer.SetNickname(name.Trim(), Renamed, failed: _input.Focus);
    }

    /// <summary>Tells what is wrong with the name, and lets the player write on at once.</summary>
    void Refuse(string reason)
    {
        PlayerTip.Show(reason);
        _input.Focus();
    }

    void Renamed()
    {
        Post(GEventKey.E_START_LEVEL_ONE_DO_SOMETHING, false);
        Post(GEventKey.REFRESH_THE_NAME);
        if (_is_rename) PlayerTip.Show("rename_success");
        _is_rename = true;
        if (this.Alive() && IsSelf) Close();
    }

    /// <summary>Closes the window, unless the player has no name yet.</summary>
    public override void OnClickClose()
    {
        if (HasName) Close();
        else Refuse("set_name");
    }

    void ShowCount() => _text_count.Content = $"{_input.Value.EnumerateRunes().Count()}/{_input.Limit}";
}
