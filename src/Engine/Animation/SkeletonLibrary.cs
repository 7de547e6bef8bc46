namespace Mosslight.Engine;

/// <summary>Makes each character and effect when it is first asked for, from its recipe, its rig and the atlases.</summary>
public sealed class SkeletonLibrary(Assets assets)
{
    readonly Dictionary<string, SkeletonData> made = [];
    readonly PuppetParts parts = new(assets);

    /// <summary>Makes a library for a runtime, whose templates can then name puppets and clip files.</summary>
    public static SkeletonLibrary Use(Runtime runtime, Assets assets)
    {
        var library = runtime.Use(new SkeletonLibrary(assets));
        runtime.Templates.AssetTypes[typeof(SkeletonData)] = library.Get;
        var clips = new Dictionary<string, ClipSet>();
        runtime.Templates.AssetTypes[typeof(ClipSet)] = key =>
            clips.TryGetValue(key, out var known) ? known : clips[key] = ClipSet.Read(assets.Load<string>($"clips/{key}"), key);
        return library;
    }

    /// <param name="name">A recipe such as "hero_1", or the path of a rig that needs none, such as "fx/burst_fire".</param>
    public SkeletonData Get(string name)
    {
        if (made.TryGetValue(name, out var known)) return known;
        string key = $"puppets/{name}";
        var recipe = assets.Has<PuppetRecipe>(key) ? assets.Load<PuppetRecipe>(key) : PuppetRecipe.Plain(name);
        var rig = assets.Load<RigFile>(recipe.Rig.Contains('/') ? recipe.Rig : $"puppets/{recipe.Rig}");
        var data = new SkeletonData(rig, recipe, parts);
        if (data.MissingParts.Count > 0) Log.Error($"{name}: the atlas has no {string.Join(", ", data.MissingParts)}");
        return made[name] = data;
    }
}
