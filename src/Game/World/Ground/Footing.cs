using System.Numerics;
using System.Text.Json;
using Mosslight.Engine;

/// <summary>
/// Where a thing touches the ground nobody can walk. How broad and how deep that is stands in world/feet, by the name of the drawing or
/// by how it begins: "tree_pine", or "rock" for all rocks. What is not named there can be walked through, as flowers can.
/// </summary>
public sealed class Footing : Component
{
    /// <summary>The front of the foot lies a little before the drawing's line on the ground.</summary>
    const float Front = 0.1f;

    /// <summary>Cut corners let those slide round who come along.</summary>
    const float Corner = 0.3f;

    protected override void Created()
    {
        if (Get<SpriteRenderer>()?.Sprite is { } sprite) Place(Object, sprite.Name);
    }

    /// <summary>Puts the foot of a drawing onto an object.</summary>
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

    /// <summary>The sizes of all feet, read once.</summary>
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

        /// <summary>"rock_meadow" is a "rock", "tavern_3" a "tavern".</summary>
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
