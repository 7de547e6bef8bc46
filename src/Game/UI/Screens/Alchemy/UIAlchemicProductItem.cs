using Mosslight.Engine;

/// <summary>A recipe on the shelf. A locked one tells the pot's level that opens it.</summary>
public class UIAlchemicProductItem : Component
{
    DataAlchemyItem _data = null!;
    Action<DataAlchemyItem, UIAlchemicProductItem>? _action_click;

    [Bound] UIRewardItem _node_reward_item = null!;
    [Bound] SceneObject _node_locked = null!, _node_chosen_circle = null!;
    [Bound] Text _text_locked = null!, _text_name = null!;

    public bool IsLocked { get; private set; }

    public void SetData(DataAlchemyItem recipe)
    {
        _data = recipe;
        IsLocked = GUserData.Instance.DAlchemy.AlchemyLevel < recipe.NeedLv;
        var config = GConfigData.Instance;
        int product = recipe.Reward[0].ID;
        _node_reward_item.UpdateData(product, 1);
        _node_reward_item.ShowText(false);
        _node_locked.Active = _text_locked.Object.Active = IsLocked;
        _text_locked.Content = config.DLanguage.GetStringFormat("alchemy_level", recipe.NeedLv);
        _text_name.Content = config.DLanguage.GetString(config.DItem.Info(product).Name);
    }

    public void ShowChosenCircle() => _node_chosen_circle.Active = true;
    public void HideChosenCircle() => _node_chosen_circle.Active = false;
    public void SetOnClick(Action<DataAlchemyItem, UIAlchemicProductItem> action) => _action_click = action;
    public void OnClick() => _action_click?.Invoke(_data, this);
}
