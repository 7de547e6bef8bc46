using System.Globalization;
using Mosslight.Engine;

/// <summary>The daily sign-in: a box of gifts opens for the player, and his guild gains experience.</summary>
public class GuildSignRewardUI : GuildPanel
{
    const string Idle = "idle", Opening = "open";

    [Bound] Text _reward_number = null!;
    [Bound] UIRewardNode _reward_list = null!;
    [Bound] SceneObject _btn_sign = null!, _btn_close = null!;

    /// <summary>Stands where the gifts were, once they are taken.</summary>
    [Bound] SceneObject _node_signed = null!;
    [Bound] Skeleton _box = null!;

    Response.GuildSign? _guild_sign;

    static GDataParameter Parameter => GConfigData.Instance.DParameter;
    static bool CanSign => Guild.Guild_Enter_Hall.canSign;

    protected override void Started()
    {
        _box.Completed += BoxOpened;
        Listen(GEventKey.E_GUILD_RED_DOT, () =>
        {
            if (IsOpen && _guild_sign == null) RewardShow(); // it is another day
        });
    }

    public void Open()
    {
        Appear();
        _guild_sign = null;
        _box.Play(Idle, loop: true);
        RewardShow();
    }

    void RewardShow()
    {
        _reward_number.Content = "+" + Parameter.Data.GuildSignExp.ToString(CultureInfo.InvariantCulture);
        var gifts = GConfigData.Instance.DDrop.Info(Parameter.Data.GuildSignReward).Reward;
        _reward_list.ShowRewardTip(gifts.ConvertAll(static gift => new DataReward(gift.type, gift.max)));
        _reward_list.Object.Active = _btn_sign.Active = CanSign;
        _node_signed.Active = _btn_close.Active = !CanSign;
    }

    void OnClickSign()
    {
        if (!CanSign) return;
        Guild.GuildSign(reply =>
        {
            Guild.Guild_Enter_Hall.canSign = false;
            if (!this.Alive()) return;
            _guild_sign = reply;
            if (LateAnswers.Instance.AreBeingHandled) PlayOnEnd();
            else _box.Play(Opening, loop: false);
        });
    }

    void BoxOpened(string clip)
    {
        if (clip != Opening || _guild_sign == null) return;
        UIManager.Instance.OpenUI(UIManager.UIName.RankRewardGet,
            new UIRankRewardGet.OpenInfo(GUserData.FromDetails(_guild_sign.reward), PlayOnEnd), UIManager.UIOpenMode.Add);
    }

    /// <summary>Called when the player has seen the gifts. Adds to the guild's data what the guild has gained, and closes the panel.</summary>
    void PlayOnEnd()
    {
        if (!this.Alive() || _guild_sign == null) return;
        Guild.UpdateSignReward(_guild_sign);
        _guild_sign = null;
        Post(GEventKey.E_GUILD_UPDATE_SIGN);
        OnClickClose();
        Post(GEventKey.E_GUILD_RED_DOT);
    }

    /// <summary>Closes the panel, but not while the box opens: what the guild gains is added to its data only at the end.</summary>
    public override void OnClickClose()
    {
        if (_guild_sign == null) base.OnClickClose();
    }

    void OnClickSigned() => PlayerTip.Show("already_sign");
}
