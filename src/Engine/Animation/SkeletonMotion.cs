namespace Mosslight.Engine;

/// <summary>The keys of a clip ready to play: plain arrays, y up, degrees counter-clockwise.</summary>
sealed class SkeletonMotion
{
    public enum Channel : byte { Turn, X, Y, ScaleX, ScaleY }

    public readonly record struct BoneCurve(int Bone, Channel Channel, ClipKey<float>[] Keys);
    public readonly record struct AlphaCurve(int Slot, ClipKey<float>[] Keys);
    public readonly record struct ColourCurve(int Slot, ClipKey<Colour>[] Keys);

    /// <summary>Which of a slot's pictures shows at which time of the clip; -1 for none.</summary>
    public readonly record struct PictureCurve(int Slot, ClipKey<int>[] Keys);

    /// <summary>The slot number of a curve that changes all slots. Such curves are applied first, those for a single slot after them.</summary>
    public const int AllSlots = -1;

    public required float Length { get; init; }
    public required bool Loops { get; init; }
    public required float Stride { get; init; }
    public required BoneCurve[] Bones { get; init; }
    public required AlphaCurve[] Alphas { get; init; }
    public required ColourCurve[] Colours { get; init; }
    public required PictureCurve[] Pictures { get; init; }
    public required ClipMoment[] Events { get; init; }
}
