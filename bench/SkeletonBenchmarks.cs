using System.Numerics;
using BenchmarkDotNet.Attributes;
using Mosslight.Engine;

namespace Mosslight.Bench;

/// <summary>Measures the animation of 200 heroes, as many as in a large fight, each at another moment of standing or striking.</summary>
[MemoryDiagnoser, ShortRunJob]
public class SkeletonBenchmarks
{
    const int Count = 200;

    readonly SkeletonPlayer[] players = new SkeletonPlayer[Count];
    readonly DrawList list = new();
    int told;

    [GlobalSetup]
    public void Setup()
    {
        string folder = Path.Combine(Repository.Content, "art", "puppets");
        var rig = RigFile.Read(File.ReadAllText(Path.Combine(folder, "humanoid", "humanoid.json")), "humanoid.json");
        var heroes = PuppetRecipe.ReadAll(File.ReadAllText(Path.Combine(folder, "heroes.json")), "heroes.json");
        var parts = new Parts();
        var data = heroes.Values.Where(hero => hero.Rig == "humanoid").Select(hero => new SkeletonData(rig, hero, parts)).ToArray();
        for (int i = 0; i < Count; i++)
        {
            players[i] = new(data[i % data.Length]);
            players[i].Event += _ => told++;
            players[i].Play(i % 2 == 0 ? "idle" : "attack", loop: true, start: i * 0.007f);
        }
    }

    /// <summary>Moves the animations on and raises their events without drawing, as for actors out of sight.</summary>
    [Benchmark]
    public int Step()
    {
        foreach (var player in players) player.Step(Clock.Step);
        return told;
    }

    [Benchmark]
    public int StepAndDraw()
    {
        list.Begin(new(1080, 1920));
        for (int i = 0; i < Count; i++)
        {
            players[i].Step(Clock.Step);
            players[i].Draw(list, Matrix3x2.CreateTranslation(100 + i % 10 * 90, 100 + i / 10 * 85), Colour.White);
        }
        return list.QuadCount;
    }

    sealed class Parts : IPuppetParts
    {
        readonly Texture page = new(2048, 2048);

        public Sprite? Find(string rig, string part, PuppetRecipe recipe) =>
            new() { Name = part, Page = page, UvMin = default, UvMax = Vector2.One, Size = new(60), Pivot = new(30) };
    }
}
