using System.Numerics;
using Mosslight.Engine;

/// <summary>A pack that is offered for a short time: the hero or event that it is for, what is in it, and how long it can be had.</summary>
public class UIGiftPackPushInfo : Component
{
    const int UsualHero = 401;

    [Bound] SceneObject _bg_role = null!;
    [Bound] SceneObject _bg_money = null!;
    [Bound] UIHeroFigure _hero = null!;
    [Bound] Text _text_advertisement = null!;
    [Bound] Text _text_rebate = null!;
    [Bound] Text _text_countdown = null!;
    [Bound] CellPool<UIRewardItem> _reward_node = null!;
    [Bound] UIButtonIAP _btn_pay = null!;

    DataGiftPackPushItem? _gift_pack_push_config;

    protected override void Shown() => Every(UpdateCountdown, 0, 1);
    protected override void Hidden() => CancelLater(UpdateCountdown);

    public void SetData(DataGiftPackPushItem pack)
    {
        _gift_pack_push_config = pack;
        _btn_pay.OrderID = pack.OrderID;
        _btn_pay.Enable();
        _btn_pay.CheckIsHandling();

        bool isMoney = pack.Type is GiftPackPushType.TeamLevel or GiftPackPushType.UnlockFog;
        _bg_role.Active = !isMoney;
        _bg_money.Active = isMoney;
        if (!isMoney)
        {
            _hero.UpdateHero(pack.HeroId == 0 ? UsualHero : pack.HeroId);
            _bg_role.Scale = new(pack.Scale);
            if (pack.Offset.Length == 2) _hero.Object.Position = new Vector2(pack.Offset[0], pack.Offset[1]);
        }
        _text_rebate.Content = pack.Rebate;
        _text_advertisement.Content = GConfigData.Instance.DLanguage.GetString(pack.Advertisement);
        _reward_node.Show(pack.Reward, static (cell, gift) =>
        {
            cell.UpdateData(gift.ID, gift.Value);
            cell.SetFlowingLight(true);
        });
        UpdateCountdown();
    }

    void UpdateCountdown()
    {
        if (_gift_pack_push_config == null) return;
        long left = GUserData.Instance.DGiftPackPush.GetDeadline(_gift_pack_push_config.ID) - ZRTool.UTCTimeSecondLong();
        _text_countdown.Content = GConfigData.Instance.DLanguage.GetStringFormat("gift_pack_push_countdown", ZRTool.TimeTextFullHour((int)Math.Max(0, left)));
    }
}
