using Mosslight.Engine;

/// <summary>A region of the world. Its decorations are shown only while the camera sees the region.</summary>
public class MapColliderItem : Component
{
    [Bound] public SceneObject[] NodeMap { get; private set; } = [];
    [Bound] public int MapID { get; private set; } = 1;

    /// <summary>Whether the map's name is shown when the team comes from another map.</summary>
    [Bound] public bool IsShowMapName { get; private set; } = true;

    public int NodeID => Object.Id;

    public void EnableShowMap(bool isShown)
    {
        foreach (var node in NodeMap) node.Active = isShown;
    }
}
