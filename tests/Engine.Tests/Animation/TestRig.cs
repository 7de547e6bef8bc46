using System.Numerics;
using Mosslight.Engine;

namespace Engine.Tests.Animation;

/// <summary>A small puppet for tests: an arm that holds a sword, with a clip of each kind.</summary>
static class TestRig
{
    public const string Json = """
        {
          "name": "arm", "folder": "arm", "height": 100,
          "bones": [
            {"name": "root", "parent": null, "x": 0, "y": 0, "rotation": 0, "length": 0},
            {"name": "arm", "parent": "root", "x": 10, "y": -40, "rotation": 0, "length": 20},
            {"name": "weapon", "parent": "arm", "x": 0, "y": 20, "rotation": 0, "length": 0}
          ],
          "slots": [
            {"name": "arm", "bone": "arm", "part": "arm", "pivot": [0, 0], "recolour": []},
            {"name": "weapon", "bone": "weapon", "part": "sword", "pivot": [0, 0], "recolour": []}
          ],
          "animations": {
            "idle": {"length": 1, "loop": true, "events": [[0, "begin", ""], [0.5, "breath", "soft"], [1, "last", ""]]},
            "swing": {
              "length": 1, "loop": false,
              "bones": {"arm": {"rotate": [[0, 0, "linear"], [1, 90]], "x": [[0, 0, "in"], [1, 8]]}},
              "slots": {"weapon": {"part": [[0.5, "spark"], [0.8, null], [0.9, "*"]]}, "*": {"alpha": [[0, 1], [1, 0.5]]}},
              "events": [[0.5, "AttackEffect", "cut"], [1, "AttackEnd", ""]]
            },
            "walk": {"length": 1, "loop": true, "stride": 20, "bones": {"arm": {"x": [[0, 10], [1, -10]]}}},
            "wave": {"length": 0.5, "loop": false, "bones": {"weapon": {"rotate": [[0, 45]], "y": [[0, 5]], "scaleX": [[0, 2]], "scaleY": [[0, 3]]}}, "slots": {}, "events": []}
          }
        }
        """;

    public static RigFile File => RigFile.Read(Json, "arm.json");

    public static SkeletonPlayer Player(PuppetRecipe? recipe = null, Parts? parts = null) =>
        new(new SkeletonData(File, recipe ?? PuppetRecipe.Plain("arm"), parts ?? new Parts()));

    /// <summary>Supplies any drawing that is asked for, each on a texture of its own, so that a test can tell what was drawn.</summary>
    public sealed class Parts : IPuppetParts
    {
        public Dictionary<Texture, string> Names { get; } = [];

        public Sprite? Find(string rig, string part, PuppetRecipe recipe)
        {
            var page = new Texture(1, 1);
            Names.Add(page, $"{rig}/{part}");
            return new() { Name = Names[page], Page = page, UvMin = default, UvMax = Vector2.One, Size = new(10), Pivot = new(5) };
        }
    }
}
