using Mosslight.Engine;

/// <summary>A box of the trial and the damage that opens it. A tap tells what may be in it.</summary>
public class HeroSellTrialBoxUI : Component
{
    [Bound] Text _text_score = null!;
    [Bound] SceneObject _tip = null!;
    [Bound] UIRewardNode _reward_node = null!;
    [Bound] Image _box = null!;
    [Bound] Sprite _box_closed = null!, _box_open = null!;
    [Bound] SceneObject _done = null!;

    Action<HeroSellTrialBoxUI>? clicked;

    public void UpdateData(Response.ActivityHeroTrialConfigDamageReward box, bool isWon, Action<HeroSellTrialBoxUI> clicked)
    {
        this.clicked = clicked;
        _text_score.Content = box.damage.Grouped();
        _box.Sprite = isWon ? _box_open : _box_closed;
        _box.Grey = isWon ? 1 : 0;
        _done.Active = isWon;
        _reward_node.ShowTip([.. GConfigData.Instance.DDrop.Info(box.reward).Reward.Select(static item => item.type)]);
        EnableRewardTip(false);
    }

    public void EnableRewardTip(bool isShown) => _tip.Active = isShown;
    void OnClick() => clicked?.Invoke(this);
}
