using System.Numerics;
using System.Runtime.CompilerServices;
using Mosslight.Engine;

/// <summary>
/// All buildings, villages, regions, fogs and places of monsters in a scene. Many parts of the game ask for them when the
/// scene opens, so the map is searched only once.
/// </summary>
public sealed class SceneContents
{
    static readonly ConditionalWeakTable<Scene, SceneContents> known = [];

    /// <summary>From a place to the middles of those clouds around it that would hide what stands there.</summary>
    static readonly Vector2[] cloudsAround = [new(-1.6f, 0), new(1.6f, 0), new(0, -1.1f), new(-1.1f, -0.8f), new(1.1f, -0.8f)];

    public List<MonsterCreator> Monsters { get; } = [];
    public List<MapResourceCreator> Resources { get; } = [];
    public List<BuildingCon> Buildings { get; } = [];
    public List<FogCon> Fogs { get; } = [];
    public List<MapColliderItem> Regions { get; } = [];
    public List<MapVillageItem> Villages { get; } = [];
    public List<SceneObject> Voices { get; } = [];

    public static SceneContents Of(Scene scene) => known.GetValue(scene, static scene =>
    {
        var all = new SceneContents();
        foreach (var root in scene.Roots) all.Add(root);
        return all;
    });

    /// <summary>Whether fog lies over a place, or hides what stands there with clouds that reach over the fog's edge.</summary>
    public bool IsHidden(Vector2 place) => IsInFog(place)
        || Array.Exists(cloudsAround, side => IsInFog(place + side) && IsInFog(place + side - FogCon.Headroom));

    bool IsInFog(Vector2 place) => Fogs.Exists(fog => fog.Alive() && fog.Object.Active && fog.Covers(place));

    void Add(SceneObject o)
    {
        for (int i = 0; i < o.AllComponents.Count; i++)
            switch (o.AllComponents[i])
            {
                case MonsterCreator monsters: Monsters.Add(monsters); break;
                case MapResourceCreator resources: Resources.Add(resources); break;
                case BuildingCon building: Buildings.Add(building); break;
                case FogCon fog: Fogs.Add(fog); break;
                case MapColliderItem region: Regions.Add(region); break;
                case MapVillageItem village: Villages.Add(village); break;
                case Sign { Voice: { } voice }: Voices.Add(voice); break;
            }
        for (int i = 0; i < o.ChildCount; i++) Add(o.Child(i));
    }
}
