using Mosslight.Engine;

/// <summary>A fund for the player's level and one for the floors of the tower, of which one is shown.</summary>
public class UIShopPayFundNode : BasePage
{
    [Bound] Text _text_level = null!;
    [Bound] Text _text_end = null!;
    [Bound] UIButtonIAP _btn_pay = null!;
    [Bound] ScrollView _node_scroll_rect = null!;
    [Bound] CellPool<UIShopPayFundNodeItem> _node_item_template = null!;

    // The two funds' buttons: the open one is golden.
    [Bound] Image _btn_fund_grow = null!;
    [Bound] Image _btn_fund_trial = null!;
    [Bound] Sprite _sprite_chosen = null!;
    [Bound] Sprite _sprite_other = null!;
    [Bound] SceneObject _red_point_grow = null!;
    [Bound] SceneObject _red_point_trial = null!;

    PayFundType _current_fund_type = PayFundType.GrowFund;

    static GConfigData Config => GConfigData.Instance;
    static GUserDataPayFund Funds => GUserData.Instance.DPayFund;
    List<DataPayFund> Steps => Config.DPayFund.InfoList.FindAll(step => step.Type == _current_fund_type);

    protected override void Created() => Listen(GEventKey.E_PAY_FUND_DATA_CHANGE, RefreshView);

    public override void Show()
    {
        base.Show();
        RefreshView();
        Later(ShowNext, 0); // the rows have their places only after the next layout
    }

    void OnClickGrow() => Switch(PayFundType.GrowFund);
    void OnClickTrial() => Switch(PayFundType.TrialFund);

    void Switch(PayFundType fund)
    {
        if (fund == _current_fund_type) return;
        _current_fund_type = fund;
        RefreshView();
        Later(ShowNext, 0);
    }

    /// <summary>Lets the view begin with the first step that has gifts left.</summary>
    void ShowNext()
    {
        var fund = FundSteps.Of(_current_fund_type);
        _node_scroll_rect.BeginWith(Steps.TakeWhile(fund.IsTaken).Count(), _node_item_template.Count);
    }

    void RefreshView()
    {
        bool isTrial = _current_fund_type == PayFundType.TrialFund;
        var fund = FundSteps.Of(_current_fund_type);
        _btn_fund_grow.Sprite = isTrial ? _sprite_other : _sprite_chosen;
        _btn_fund_trial.Sprite = isTrial ? _sprite_chosen : _sprite_other;
        _red_point_grow.Active = Funds.IsGrowFundCanReceive;
        _red_point_trial.Active = Funds.IsTrialFundCanReceive;
        _text_level.Content = Config.DLanguage.GetStringFormat(isTrial ? "pay_fund_current_trial_level" : "pay_fund_current_grow_level", fund.Reached);

        var steps = Steps;
        _text_end.Content = isTrial || steps.Count == 0 ? "" : Config.DLanguage.GetStringFormat("ui_gifts_up_to_level_open", steps[^1].TargetValue);
        _node_item_template.Show(steps.Count);
        for (int i = 0; i < steps.Count; i++)
        {
            var row = _node_item_template[i];
            row.SetData(steps[i], fund, Claim);
            row.SetProgress(i == 0 ? null : fund.IsReached(steps[i]), i == steps.Count - 1 ? null : fund.IsReached(steps[i + 1]));
        }
        ShowPrice(isTrial ? DataShopType.PayFundTrial : DataShopType.PayFundGrow, fund.IsBought);
    }

    void ShowPrice(DataShopType shop, bool isBought)
    {
        _btn_pay.SetText(isBought ? Config.DLanguage.GetString("pay_fund_btn_paid") : null);
        _btn_pay.OrderID = Config.DShop.DicData.Values.FirstOrDefault(row => row.ShopType == shop)?.OrderID ?? 0;
        if (isBought)
        {
            _btn_pay.Disable();
            return; // its goods are there, even while the order is still being closed
        }
        _btn_pay.Enable();
        _btn_pay.CheckIsHandling();
    }

    /// <summary>Takes all that the shown fund has ready.</summary>
    void Claim()
    {
        var fund = _current_fund_type;
        Funds.FundRewardGet(fund, rewards =>
        {
            GUserData.Instance.DoReward(rewards);
            Funds.FundDataGet(fund, null);
        });
    }
}
