using Mosslight.Engine;

/// <summary>A region of the world. What only decorates it is there while the camera looks that way.</summary>
public class MapColliderItem : Component
{
    [Bound] public SceneObject[] NodeMap { get; private set; } = [];
    [Bound] public int MapID { get; private set; } = 1;

    /// <summary>Whoever comes from another map reads the name.</summary>
    [Bound] public bool IsShowMapName { get; private set; } = true;

    public int NodeID => Object.Id;

    public void EnableShowMap(bool isShown)
    {
        foreach (var node in NodeMap) node.Active = isShown;
    }
}
