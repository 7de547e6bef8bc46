using System.Numerics;
using Mosslight.Engine;

/// <summary>The materials of a recipe around the alchemy pot. Where they stand depends on how many there are.</summary>
public class UIAlchemicMaterialItemView : Component
{
    /// <summary>Where the materials stand around the pot, for recipes with a certain number of them.</summary>
    public class PositionArr
    {
        [Bound] public Vector2[] value = [];
    }

    [Bound] CellPool<UIAlchemicMaterialItem> _node_material_item_template = null!;
    [Bound] PositionArr[] _list_material_position = [];

    /// <returns>Whether the player has enough of every material.</returns>
    public bool SetData(DataAlchemyItem recipe)
    {
        var places = Array.Find(_list_material_position, places => places.value.Length == recipe.Cost.Count)!.value;
        int i = 0;
        _node_material_item_template.Show(recipe.Cost, (cell, material) => cell.SetData(material, places[i++]));
        return recipe.Cost.TrueForAll(material => GUserData.Instance.DItem.ItemValue(material.ID) >= material.Value);
    }
}
