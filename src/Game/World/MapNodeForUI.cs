/// <summary>All places of the map that its overview lists.</summary>
public class MapNodeForUI : ZRSingletonInScene<MapNodeForUI>
{
    readonly List<BuildingTransmit> _transmits = [];
    readonly List<BuildingDungeonWorld> _dungeons = [];
    readonly List<BuildingFishPoint> _fishpoints = [];
    readonly List<BuildingHerb> _herbs = [];
    readonly List<BuildingOre> _ores = [];

    public IReadOnlyList<BuildingTransmit> Transmits => _transmits;
    public IReadOnlyList<BuildingDungeonWorld> Dungeons => _dungeons;
    public IReadOnlyList<BuildingFishPoint> Fishpoints => _fishpoints;
    public IReadOnlyList<BuildingHerb> Herbs => _herbs;
    public IReadOnlyList<BuildingOre> Ores => _ores;

    protected override void Created()
    {
        base.Created();
        var all = SceneContents.Of(Object.Scene).Buildings;
        _transmits.AddRange(all.OfType<BuildingTransmit>());
        _dungeons.AddRange(all.OfType<BuildingDungeonWorld>());
        _fishpoints.AddRange(all.OfType<BuildingFishPoint>());
        _herbs.AddRange(all.OfType<BuildingHerb>());
        _ores.AddRange(all.OfType<BuildingOre>());
    }
}
