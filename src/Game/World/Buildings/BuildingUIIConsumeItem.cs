using Mosslight.Engine;

/// <summary>Shows how much of one item has not arrived in a building yet.</summary>
public class BuildingUIIConsumeItem : GameBehaviour
{
    [Bound] Image _icon = null!;
    [Bound] Text _text_number = null!;
    [Bound] Colour _color_text_enough = Colour.White, _color_text_no_enough;

    /// <summary>The ID of the item that the building still needs.</summary>
    public int ID { get; private set; }
    public int Number { get; private set; }

    /// <summary>The language key of the item's name.</summary>
    public string Name { get; private set; } = "";

    public void InitData(int item, int number)
    {
        if (ID != item) Listen(GUserDataItem.ItemEventKey(item), UpdateText);
        (ID, Number) = (item, number);
        Name = GConfigData.Instance.DItem.Info(item).Name;
        _icon.Sprite = GConfigData.Instance.DItem.IconSprite(item);
        UpdateText();
    }

    public void UpdateNumber(int item, int number)
    {
        if (item != ID) return;
        Number -= number;
        UpdateText();
    }

    protected override void Shown()
    {
        if (ID != 0) UpdateText();
    }

    void UpdateText()
    {
        _text_number.Content = Number.Grouped();
        _text_number.Colour = GUserData.Instance.DItem.IsItemEnough(ID, Number) ? _color_text_enough : _color_text_no_enough;
    }
}
