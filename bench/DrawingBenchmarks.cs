using System.Numerics;
using BenchmarkDotNet.Attributes;
using Mosslight.Engine;

namespace Mosslight.Bench;

/// <summary>
/// Measures adding 10,000 turned sprites to the draw list, which must take less than a millisecond,
/// beside the plain cost of writing as many vertices.
/// </summary>
[MemoryDiagnoser]
[ShortRunJob]
public class DrawingBenchmarks
{
    const int Count = 10_000;

    readonly Sprite[] sprites = new Sprite[6];
    readonly Matrix3x2[] places = new Matrix3x2[Count];
    readonly DrawList list = new();
    readonly Vertex[] plain = new Vertex[Count * 4];

    [GlobalSetup]
    public void Setup()
    {
        for (int i = 0; i < sprites.Length; i++)
        {
            sprites[i] = new()
            {
                Name = "s" + i, Page = new(2048, 2048), UvMin = default, UvMax = Vector2.One, Size = new(100, 80), Pivot = new(50, 80),
            };
        }
        var random = new Random(1);
        for (int i = 0; i < Count; i++)
            places[i] = DrawList.WorldScale * Matrix3x2.CreateRotation(i) * Matrix3x2.CreateTranslation(random.Next(-5, 5), random.Next(-9, 9));
    }

    [Benchmark(Baseline = true)]
    public void CornersAlone()
    {
        for (int i = 0; i < plain.Length; i++) plain[i] = new() { At = new(i, i), Uv = new(0, 1), Tint = uint.MaxValue };
    }

    [Benchmark]
    public int SubmitSprites()
    {
        list.Begin(new(1080, 1920));
        list.View = new CameraView(Vector2.Zero, 9.6f, new(1080, 1920)).Matrix;
        for (int i = 0; i < Count; i++) list.Quad(sprites[i / 500 % 6], places[i], Colour.White);
        return list.QuadCount;
    }
}
