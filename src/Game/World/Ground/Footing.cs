using System.Numerics;
using System.Text.Json;
using Mosslight.Engine;

/// <summary>
/// Keeps heroes from walking through the foot of a tree, a rock or a house. The file world/feet holds how broad and how
/// deep each foot is, by the name of the drawing or by how it begins: "tree_pine", or "rock" for all rocks. What is not
/// named there can be walked through, as flowers can.
/// </summary>
public sealed class Footing : Component
{
    /// <summary>World units by which the foot reaches out in front of the line on which the drawing stands.</summary>
    const float Front = 0.1f;

    /// <summary>The share of the foot's depth by which its corners are cut off, so that heroes slide round it.</summary>
    const float Corner = 0.3f;

    protected override void Created()
    {
        if (Get<SpriteRenderer>()?.Sprite is { } sprite) Place(Object, sprite.Name);
    }

    /// <summary>Adds an obstacle to an object, as large as the foot of its drawing.</summary>
    public static void Place(SceneObject o, string drawing)
    {
        if (Feet.Of(o.Runtime).Find(drawing) is { } size) o.Add(new NavObstacle { Outline = Outline(size) });
    }

    static Vector2[] Outline(Vector2 size)
    {
        float x = size.X / 2, low = -Front, high = size.Y - Front, cut = Corner * size.Y;
        return
        [
            new(-x + cut, low), new(x - cut, low), new(x, low + cut), new(x, high - cut),
            new(x - cut, high), new(-x + cut, high), new(-x, high - cut), new(-x, low + cut),
        ];
    }

    /// <summary>The sizes of the feet of all drawings, read once from world/feet.</summary>
    sealed class Feet
    {
        readonly Dictionary<string, Vector2> sizes = [];

        Feet(string json)
        {
            using var document = JsonDocument.Parse(json);
            foreach (var foot in document.RootElement.EnumerateObject())
                sizes[foot.Name] = new(foot.Value[0].GetSingle(), foot.Value[1].GetSingle());
        }

        public static Feet Of(Runtime runtime)
        {
            if (runtime.FindService<Feet>() is { } known) return known;
            var feet = new Feet(runtime.Service<Assets>().Load<string>("world/feet"));
            runtime.Use(feet);
            return feet;
        }

        /// <summary>The size of a drawing's foot, by its name or by how that begins: "rock_meadow" is a "rock", "tavern_3" a "tavern".</summary>
        public Vector2? Find(string drawing)
        {
            string name = drawing[(drawing.LastIndexOf('/') + 1)..];
            while (true)
            {
                if (sizes.TryGetValue(name, out var size)) return size;
                int end = name.LastIndexOf('_');
                if (end < 0) return null;
                name = name[..end];
            }
        }
    }
}
