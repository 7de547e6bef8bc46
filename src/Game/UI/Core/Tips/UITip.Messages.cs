using System.Numerics;
using Mosslight.Engine;

// What is asked of the tips that any part of the game may show.
public partial class UITip
{
    /// <summary>The object on the screen to which pictures of one type fly, such as the count of coins.</summary>
    public sealed record FlyTarget
    {
        [Bound] public DataItemFlyTarget Type;
        [Bound] public SceneObject TargetRect = null!;

        public FlyTarget() { }
        public FlyTarget(DataItemFlyTarget type, SceneObject targetRect) => (Type, TargetRect) = (type, targetRect);
    }

    /// <summary>A picture that is to fly from a point of the world to a count on the screen. On arrival, the callback gets the amount.</summary>
    public readonly record struct FlyInfo(
        DataItemFlyTarget Type, string Icon, Vector3 PosBegin, int Value = 0, Action<int>? CallBack = null);

    /// <summary>
    /// Pictures of an item that are to fly from a point of the screen to the item's count, which rises with every one that arrives.
    /// </summary>
    public readonly record struct FlyMulInfo(
        DataItemFlyTarget Type, int ItemID, Vector3 PosBegin, int OriginValue, int Value, int EndValue);

    /// <summary>A gain to show to the player: an item and how much of it, or the team's old and new power.</summary>
    public readonly record struct GetInfo(DataItemPromptType Type, int Value1, int Value2)
    {
        /// <summary>Adds a later gain to this one. Null if the two are of different kinds.</summary>
        public GetInfo? With(GetInfo later) => (Type, later.Type) switch
        {
            (DataItemPromptType.PowerUpdate, DataItemPromptType.PowerUpdate) => this with { Value2 = later.Value2 },
            (DataItemPromptType.Number, DataItemPromptType.Number) when Value1 == later.Value1 => this with { Value2 = Value2 + later.Value2 },
            (DataItemPromptType.NoNumber, DataItemPromptType.NoNumber) when Value1 == later.Value1 => this,
            _ => null,
        };
    }

    /// <summary>An item to explain, and the cell that shows it.</summary>
    public readonly record struct ItemInfo(int ItemID, SceneObject Target);
}
