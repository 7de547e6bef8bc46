using Mosslight.Engine;
using Status = UIRewardItemPlus.RewardStatusType;

/// <summary>One step of a fund: the free gifts, the milestone on the line, and the gifts of those who have bought the fund.</summary>
public class UIShopPayFundNodeItem : Component
{
    [Bound] Image _bg_free = null!;
    [Bound] Image _bg_paid = null!;
    [Bound] Sprite _sprite_reached = null!;
    [Bound] Sprite _sprite_ahead = null!;
    [Bound] CellPool<UIRewardItemPlus> _scroll_rect_free = null!;
    [Bound] CellPool<UIRewardItemPlus> _scroll_rect_paid = null!;
    [Bound] Image _img_milestone = null!;
    [Bound] Text _text_level = null!;

    // The line from the step before and to the next one, each half as long as the row.
    [Bound] Image _img_progress_up = null!;
    [Bound] Image _img_progress_down = null!;
    [Bound] Colour _color_full;
    [Bound] Colour _color_dark;

    public void SetData(DataPayFund step, FundSteps fund, System.Action claim)
    {
        bool isReached = fund.IsReached(step);
        _bg_free.Sprite = _bg_paid.Sprite = isReached ? _sprite_reached : _sprite_ahead;
        _img_milestone.Grey = isReached ? 0 : 1;
        _text_level.Content = GConfigData.Instance.DLanguage.GetStringFormat(
            step.Type == PayFundType.GrowFund ? "pay_fund_grow_level" : "pay_fund_trial_level", step.TargetValue);
        Fill(_scroll_rect_free, step.FreeRewards, fund.FreeStatus(step), claim);
        Fill(_scroll_rect_paid, step.PaidRewards, fund.PaidStatus(step), claim);
    }

    static void Fill(CellPool<UIRewardItemPlus> cells, List<PlayerRecords.Item> gifts, Status status, System.Action claim) =>
        cells.Show(gifts, (cell, gift) => cell.SetData(gift.ID, gift.Value, status,
            status == Status.Locked ? static () => PlayerTip.Show("pay_fund_not_paid_tip") : claim));

    /// <summary>Shows the line to the step above and to the next one: bright if true, dark if false, hidden if null.</summary>
    public void SetProgress(bool? fromAbove, bool? toNext)
    {
        Show(_img_progress_up, fromAbove);
        Show(_img_progress_down, toNext);
    }

    void Show(Image line, bool? isFull)
    {
        line.Object.Parent!.Active = isFull != null; // the parent is the line's border
        line.Colour = isFull == true ? _color_full : _color_dark;
    }
}
