using System.Numerics;
using Mosslight.Engine;

/// <summary>A material of an alchemy recipe: how many the player has and how many the recipe takes.</summary>
public class UIAlchemicMaterialItem : Component
{
    [Bound] UIRewardItem _node_reward_item = null!;
    [Bound] Text _text_inventory = null!;
    [Bound] Colour _enough, _short;

    public void SetData(PlayerRecords.Item material, Vector2 position)
    {
        int stock = GUserData.Instance.DItem.ItemValue(material.ID);
        _node_reward_item.UpdateData(material.ID, 1);
        _node_reward_item.ShowText(false);
        _text_inventory.Content = $"{stock.Short()}/{material.Value.Grouped()}";
        _text_inventory.Colour = stock < material.Value ? _short : _enough;
        Object.Position = position;
    }
}
