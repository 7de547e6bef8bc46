using Mosslight.Engine;

namespace Engine.Tests.Animation;

/// <summary>Plays every clip of the game's puppets and checks its events, because fights wait for them.</summary>
public class PuppetContentTests
{
    static readonly string folder = Path.Combine(Repository.Content, "art", "puppets");
    static readonly Dictionary<string, RigFile> rigs = [];

    static SkeletonPlayer Player(PuppetRecipe recipe)
    {
        if (!rigs.TryGetValue(recipe.Rig, out var rig))
        {
            string file = Path.Combine(folder, recipe.Rig, recipe.Rig + ".json");
            rigs[recipe.Rig] = rig = RigFile.Read(File.ReadAllText(file), file);
        }
        return new(new(rig, recipe, new TestRig.Parts()));
    }

    static IEnumerable<PuppetRecipe> Recipes(string file) =>
        PuppetRecipe.ReadAll(File.ReadAllText(Path.Combine(folder, file)), file).Values;

    /// <summary>Plays a clip once and lists its events, with the name of the clip in brackets at its end.</summary>
    static string Told(SkeletonPlayer player, string clip)
    {
        var told = new List<string>();
        void Hear(ClipEvent e) => told.Add(e.Name);
        void End(string name) => told.Add($"({name})");
        player.Event += Hear;
        player.Completed += End;
        Assert.True(player.Play(clip, loop: false));
        for (float time = 0; time < player.Current()!.Length + 0.1f; time += Clock.Step) player.Step(Clock.Step);
        player.Event -= Hear;
        player.Completed -= End;
        return string.Join(' ', told);
    }

    [Theory]
    [InlineData("heroes.json")]
    [InlineData("monsters.json")]
    public void Every_clip_of_every_puppet_tells_its_events_and_its_end_under_the_name_asked_for(string file)
    {
        foreach (var recipe in Recipes(file))
        {
            var player = Player(recipe);
            foreach (var clip in player.Data.Clips)
            {
                string source = recipe.Animations.GetValueOrDefault(clip.Name, clip.Name);
                var written = player.Data.Rig.Clips[source].Events.Select(e => e.Name).Append($"({clip.Name})");
                Assert.Equal($"{recipe.Id}: {string.Join(' ', written)}", $"{recipe.Id}: {Told(player, clip.Name)}");
            }
        }
    }

    [Fact]
    public void Heroes_strike_and_gather_with_the_events_that_fights_wait_for()
    {
        foreach (var recipe in Recipes("heroes.json").Where(recipe => recipe.Skills != null))
        {
            var player = Player(recipe);
            Assert.Equal("AttackStart AttackSwing AttackEffect AttackEnd (attack)", Told(player, "attack"));
            Assert.Equal("GatherStart GatherAttack GatherEnd (gather)", Told(player, "gather"));
            foreach (string skill in recipe.Skills!)
                Assert.True(player.Data.FindClip(skill) != null, $"{recipe.Id} has no {skill}");
        }
    }
}
