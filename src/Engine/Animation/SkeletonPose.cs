using System.Numerics;

namespace Mosslight.Engine;

/// <summary>How one skeleton stands: the places of its bones and what its slots show. In pixels of the drawings, y up.</summary>
sealed class SkeletonPose
{
    struct BoneState
    {
        public Vector2 Place, Scale;
        public float Turn;
    }

    struct SlotState
    {
        public int Picture;
        public float Alpha;
        public Colour Tint;
    }

    readonly SkeletonData data;
    readonly BoneState[] bones;
    readonly SlotState[] slots;
    readonly Matrix3x2[] places;
    readonly Sprite?[] own;

    public SkeletonPose(SkeletonData data)
    {
        this.data = data;
        bones = new BoneState[data.Bones.Length];
        places = new Matrix3x2[bones.Length];
        slots = new SlotState[data.Slots.Length];
        own = [.. data.Slots.Select(slot => slot.Pictures[0])];
        Reset();
    }

    /// <summary>The transform from the bone's own space to the skeleton's. Correct only after <see cref="Settle"/>.</summary>
    public ref readonly Matrix3x2 Place(int bone) => ref places[bone];

    /// <summary>Replaces a slot's own picture, for this skeleton only.</summary>
    public void Wear(int slot, Sprite? picture) => own[slot] = picture;

    public void Reset()
    {
        for (int i = 0; i < bones.Length; i++)
            bones[i] = new() { Place = data.Bones[i].Rest, Turn = data.Bones[i].Turn, Scale = Vector2.One };
        slots.AsSpan().Fill(new() { Alpha = 1, Tint = Colour.White });
    }

    /// <summary>Applies a clip, as it is at the given time, to the bones and slots that it moves.</summary>
    public void Apply(SkeletonMotion motion, float time)
    {
        foreach (ref readonly var curve in motion.Bones.AsSpan())
        {
            float value = Keys.At(curve.Keys, time);
            ref var bone = ref bones[curve.Bone];
            ref readonly var rest = ref data.Bones[curve.Bone];
            switch (curve.Channel)
            {
                case SkeletonMotion.Channel.Turn: bone.Turn = rest.Turn + value; break;
                case SkeletonMotion.Channel.X: bone.Place.X = rest.Rest.X + value; break;
                case SkeletonMotion.Channel.Y: bone.Place.Y = rest.Rest.Y + value; break;
                case SkeletonMotion.Channel.ScaleX: bone.Scale.X = value; break;
                default: bone.Scale.Y = value; break;
            }
        }

        foreach (ref readonly var curve in motion.Alphas.AsSpan())
        {
            float alpha = Keys.At(curve.Keys, time);
            foreach (ref var slot in Slots(curve.Slot)) slot.Alpha *= alpha;
        }
        foreach (ref readonly var curve in motion.Colours.AsSpan())
        {
            var tint = Keys.At(curve.Keys, time);
            foreach (ref var slot in Slots(curve.Slot)) slot.Tint = tint;
        }
        foreach (ref readonly var curve in motion.Pictures.AsSpan())
        {
            slots[curve.Slot].Picture = Keys.Last(curve.Keys, time, before: 0);
        }
    }

    Span<SlotState> Slots(int target) => target == SkeletonMotion.AllSlots ? slots : slots.AsSpan(target, 1);

    public void Settle()
    {
        for (int i = 0; i < bones.Length; i++)
        {
            ref readonly var bone = ref bones[i];
            var (sin, cos) = bone.Turn == 0 ? (0, 1) : MathF.SinCos(bone.Turn * (MathF.PI / 180));
            var local = new Matrix3x2(
                cos * bone.Scale.X, sin * bone.Scale.X, -sin * bone.Scale.Y, cos * bone.Scale.Y, bone.Place.X, bone.Place.Y);
            int parent = data.Bones[i].Parent;
            places[i] = parent < 0 ? local : local * places[parent];
        }
    }

    public void Draw(DrawList list, in Matrix3x2 place, Colour tint, in Look look)
    {
        for (int i = 0; i < slots.Length; i++)
        {
            ref readonly var slot = ref slots[i];
            if (slot.Picture < 0 || slot.Alpha <= 0) continue;
            ref readonly var source = ref data.Slots[i];
            if ((slot.Picture == 0 ? own[i] : source.Pictures[slot.Picture]) is not { } picture) continue;
            var colour = slot.Tint == Colour.White ? tint : slot.Tint * tint;
            if (slot.Alpha < 1) colour = colour with { A = (byte)(colour.A * slot.Alpha + 0.5f) };
            list.Quad(picture, places[source.Bone] * place, colour, look);
        }
    }
}
