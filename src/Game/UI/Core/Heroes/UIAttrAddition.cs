using Mosslight.Engine;

/// <summary>A list of attributes with what is added to each, line by line. The layout around the lines arranges them.</summary>
public class UIAttrAddition : Component
{
    [Bound] CellPool<UIAttrLine> _lines = null!;

    public void SetData(IReadOnlyList<DataAttrSimple> attributes) =>
        _lines.Show(attributes, static (line, addition) => line.SetData(addition.attr, addition.val));
}
