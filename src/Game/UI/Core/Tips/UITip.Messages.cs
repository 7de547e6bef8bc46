using System.Numerics;

// What is asked of the tips that any part of the game may show.
public partial class UITip
{
    /// <summary>Something was gained: an item and how much of it.</summary>
    public readonly record struct GetInfo(DataItemPromptType Type, int Value1, int Value2);

    /// <summary>Pictures of an item fly from a point of the screen to where its count is shown, which rises with each.</summary>
    public readonly record struct FlyMulInfo(
        DataItemFlyTarget Type, int ItemID, Vector3 PosBegin, int OriginValue, int Value, int EndValue);
}
