using Mosslight.Client.Developer;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Shows one hero, monster or effect at a time, with buttons for each of its clips and for the next one.</summary>
public sealed class GalleryPuppets : Component
{
    /// <summary>
    /// The height and width, in pixels, that a character may fill above and beside its feet, and the largest scale at which it is
    /// shown.
    /// </summary>
    const float High = 560, Wide = 420, Largest = 2.4f;

    readonly string[][] groups = new string[3][];
    readonly int[] at = new int[3];
    readonly List<string> told = [];
    int group;

    [Bound] SceneObject stage = null!;
    [Bound] SceneObject clips = null!;
    [Bound] Text title = null!;
    [Bound] Text events = null!;
    [Bound] Template button = null!;

    protected override void Created()
    {
        var catalogue = Runtime.Service<Assets>().Store.Catalogue;
        string[] recipes = catalogue.Find("puppets").Where(e => e.Kind == AssetKinds.Recipe).Select(e => e.Name).ToArray();
        groups[0] = [.. recipes.Where(IsPerson)];
        groups[1] = [.. recipes.Where(name => !IsPerson(name))];
        groups[2] = [.. catalogue.Find("fx").Concat(catalogue.Find("world")).Where(e => e.Kind == AssetKinds.Rig).Select(e => e.Key)];
        Show();
    }

    bool IsPerson(string recipe) => Runtime.Service<Assets>().Load<PuppetRecipe>("puppets/" + recipe) is { Rig: "humanoid", Clips.Length: 0 };

    void OnHeroes() => Choose(0);
    void OnMonsters() => Choose(1);
    void OnEffects() => Choose(2);
    void OnNext() => Move(1);
    void OnPrevious() => Move(-1);

    void Choose(int chosen)
    {
        group = chosen;
        Show();
    }

    void Move(int by)
    {
        at[group] = (at[group] + by + groups[group].Length) % groups[group].Length;
        Show();
    }

    void Show()
    {
        string name = groups[group][at[group]];
        var data = Runtime.Service<SkeletonLibrary>().Get(name);
        while (stage.ChildCount > 0) stage.Child(0).DestroyNow();
        var figure = new SceneObject(data.Name, stage);
        figure.Scale = new(SizeOf(data));
        if (group == 2) figure.Position = new(0, High / 3);
        var skeleton = figure.Add<Skeleton>();
        skeleton.Puppet = data;
        skeleton.Event += e => Tell($"{e.Name} {e.Text}");
        skeleton.Completed += clip => Tell($"({clip})");
        figure.Add<TestSkeletonEvent>();
        figure.Add<SkeletonGraphic>();

        title.Content = data.Recipe.Name.Length > 0 ? $"{data.Recipe.Name}   <size=26>{name}</size>" : name;
        while (clips.ChildCount > 0) clips.Child(0).DestroyNow();
        foreach (var clip in data.Clips)
        {
            var o = button.Copy(clips);
            o.Name = clip.Name;
            o.GetInChildren<Text>()!.Content = clip.Name;
            o.Get<Button>()!.Clicked.Add(() => Play(skeleton, clip.Name));
        }
        Play(skeleton, (data.FindClip("idle") ?? data.FindClip("loop") ?? data.Clips[0]).Name);
    }

    static float SizeOf(SkeletonData data)
    {
        float top = data.Recipe.Top, side = 0;
        if (data.Recipe.Box is [var left, var up, var right, _]) (top, side) = (MathF.Max(top, -up), MathF.Max(-left, right));
        if (top <= 0) return 1.6f;
        return MathF.Min(Largest, MathF.Min(High / (top * data.Scale), side > 0 ? Wide / (side * data.Scale) : Largest));
    }

    void Play(Skeleton skeleton, string clip)
    {
        told.Clear();
        events.Content = "";
        skeleton.Play(clip, loop: true);
    }

    void Tell(string what)
    {
        if (told.Count == 6) told.RemoveAt(0);
        told.Add(what.Trim());
        events.Content = string.Join("   ", told);
    }
}
