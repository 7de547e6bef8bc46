using Mosslight.Engine;

/// <summary>A line with an attribute of a gem: its value now, and the value at the next level.</summary>
public class GemGrowthLine : Component
{
    [Bound] Text _key = null!;
    [Bound] Text _now = null!;
    [Bound] Text _next = null!;
    [Bound] SceneObject _arrow = null!;

    /// <param name="next">The attribute at the next level; null when there is none.</param>
    public void SetData(DataAttrSimple now, DataAttrSimple? next)
    {
        var attributes = GConfigData.Instance.DAttribute;
        _key.Content = attributes.AttributeName(now.attr);
        _now.Content = attributes.AttributeString(now.attr, now.val);
        _arrow.Active = next != null;
        _next.Content = next is { } grown ? attributes.AttributeString(grown.attr, grown.val) : "";
        _next.Colour = next is { val: < 0 } ? GConfig.Instance.ColorAttrAdditionNegative : GConfig.Instance.ColorAttrAdditionPositive;
    }
}
