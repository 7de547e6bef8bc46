using System.Numerics;
using Mosslight.Engine;
using SkiaSharp;

namespace Mosslight.ContentBuilder;

/// <summary>A puppet as it stands at the start of "idle", painted afresh from its drawings and so sharp at any size.</summary>
public sealed class PosedPuppet : IPicture
{
    /// <summary>Gives every drawing a texture of its own, to know it again in the list of what the pose draws.</summary>
    sealed class Parts(PuppetBook book) : IPuppetParts
    {
        readonly Dictionary<PartName, Sprite> sprites = [];

        public Dictionary<Texture, Drawing> Drawings { get; } = new(ReferenceEqualityComparer.Instance);

        public Sprite? Find(string rig, string part, PuppetRecipe recipe)
        {
            var name = new PartName(rig, part);
            if (sprites.TryGetValue(name, out var known)) return known;
            var file = book.DrawingOf(name, recipe);
            var drawing = new Drawing(file.Path, book.Colours.Recolour(file.Text, recipe));
            var texture = new Texture(1, 1);
            Drawings.Add(texture, drawing);
            return sprites[name] = new()
            {
                Name = part, Page = texture, UvMin = Vector2.Zero, UvMax = Vector2.One, Size = drawing.Size, Pivot = drawing.Pivot,
            };
        }
    }

    readonly Parts parts;
    readonly DrawList list = new();

    /// <param name="area">What shows of the puppet, in pixels of its drawings from its feet, y up.</param>
    /// <param name="headOnly">Leaves out all that does not hang on the head, and the hair down the back.</param>
    public PosedPuppet(PuppetBook book, PuppetRecipe recipe, Rect area, bool headOnly = false)
    {
        parts = new(book);
        Size = area.Size;
        Pivot = new(-area.X, area.Y + area.Height);

        var rig = book.RigOf(recipe);
        var player = new SkeletonPlayer(new(rig, recipe, parts));
        player.Play("idle", loop: true);
        if (headOnly)
        {
            foreach (var slot in rig.Slots)
                if (!HangsOn(rig, slot.Bone, "head") || slot.Bone == "hair_back") player.Wear(slot.Name, null);
            foreach (var (slot, part) in recipe.IconParts) player.Wear(slot, part == null ? null : parts.Find(rig.Folder, part, recipe));
        }
        list.Begin(area.Size);
        player.Draw(list, Matrix3x2.CreateTranslation(-area.Min), Colour.White);
    }

    public Vector2 Size { get; }
    public Vector2 Pivot { get; }

    public Pixels Paint(float scale)
    {
        var pixels = new Pixels((int)MathF.Ceiling(Size.X * scale), (int)MathF.Ceiling(Size.Y * scale));
        pixels.Draw(canvas =>
        {
            canvas.Scale(scale);
            foreach (ref readonly var batch in list.Batches)
                for (int i = batch.First; i < batch.First + batch.Count; i++) PaintQuad(canvas, batch, list.Vertices.Slice(i * 4, 4));
        });
        return pixels;
    }

    void PaintQuad(SKCanvas canvas, in DrawBatch batch, ReadOnlySpan<Vertex> quad)
    {
        var page = (quad[0].Look >> 8 & 0xFF) switch { 0 => batch.Page0, 1 => batch.Page1, 2 => batch.Page2, _ => batch.Page3 };
        var drawing = parts.Drawings[page!];

        // The list has y up and its quads begin at the lower left; drawings and canvas have y down.
        Vector2 origin = Down(quad[3].At), right = (Down(quad[2].At) - origin) / drawing.Size.X, down = (Down(quad[0].At) - origin) / drawing.Size.Y;
        canvas.Save();
        canvas.Concat(new SKMatrix(right.X, down.X, origin.X, right.Y, down.Y, origin.Y, 0, 0, 1));
        drawing.PaintOn(canvas);
        canvas.Restore();
    }

    Vector2 Down(Vector2 point) => new(point.X, Size.Y - point.Y);

    static bool HangsOn(RigFile rig, string? bone, string ancestor)
    {
        for (; bone != null; bone = rig.Bones.First(b => b.Name == bone).Parent)
            if (bone == ancestor) return true;
        return false;
    }
}
