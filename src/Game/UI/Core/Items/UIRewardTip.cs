using Mosslight.Engine;

/// <summary>Small pictures, without frames and amounts, of the items that can be gained.</summary>
public class UIRewardTip : Component
{
    [Bound] CellPool<Image> _icons = null!;

    /// <summary>Whether there was anything to show.</summary>
    public bool IsHas => _icons.Count > 0;

    public void UpdateRewardTip(IReadOnlyList<DataReward> rewards)
    {
        _icons.Show(rewards, static (icon, reward) => icon.Sprite = GConfigData.Instance.DItem.IconSprite(reward.type));
        if (!IsHas) EnableShow(false);
    }

    public void EnableShow(bool isShow) => Object.Active = isShow;
}
