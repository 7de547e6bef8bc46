using Mosslight.Engine;

/// <summary>What a new level brings: a title that comes in between two lines, and the items below it.</summary>
public class UICommonLevelUpRewardView : Component
{
    [Bound] Text _text_title = null!;
    [Bound] UIRewardGrid _ui_reward_node = null!;

    /// <summary>Sets the title, and hides the view until its turn comes.</summary>
    public void SetView(string title)
    {
        _text_title.Content = title;
        Object.Active = false;
    }

    /// <summary>Shows the title with the items below it, or nothing if there are no items.</summary>
    public void StartEffect(IReadOnlyList<int> items)
    {
        Object.Active = items.Count > 0;
        _ui_reward_node.ShowRewardTip(items);
    }
}
