using Mosslight.Engine;

/// <summary>The monsters, trees, ore veins, buildings and speech bubbles under a fog. They sleep, and wake up when the fog has lifted.</summary>
public sealed class FogLand(FogCon fog)
{
    readonly List<MonsterCreator> monsters = [];
    readonly List<MapResourceCreator> resources = [];
    readonly List<BuildingCon> buildings = [];
    readonly List<SceneObject> voices = [];

    public IReadOnlyList<BuildingCon> Buildings => buildings;

    /// <summary>Looks for all that the fog covers.</summary>
    /// <param name="except">A building at the fog's edge that stays awake.</param>
    public void Find(BuildingCon? except = null)
    {
        var all = SceneContents.Of(fog.Object.Scene);
        monsters.AddRange(all.Monsters.Where(IsInside));
        resources.AddRange(all.Resources.Where(IsInside));
        buildings.AddRange(all.Buildings.Where(building => building is not GatheringNode && IsInside(building))); // nodes look for open land by themselves
        voices.AddRange(all.Voices.Where(voice => voice.Alive() && fog.Covers(voice.Parent!.WorldPosition)));
        if (except != null) buildings.Remove(except);
    }

    public void Sleep()
    {
        fog.Cover();
        foreach (var group in monsters) group.InFog();
        foreach (var group in resources) group.InFog();
        foreach (var building in buildings) building.UI.DisableUI();
        foreach (var voice in voices) voice.Active = false;
    }

    public void Wake()
    {
        foreach (var group in monsters) group.OutFog();
        foreach (var group in resources) group.OutFog();
        foreach (var building in buildings) building.UI.EnableUI();
        foreach (var voice in voices) voice.Active = true;
    }

    bool IsInside(Component part) => part.Alive() && fog.Covers(part.Object.WorldPosition);
}
