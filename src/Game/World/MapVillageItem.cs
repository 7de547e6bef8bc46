using System.Numerics;
using Mosslight.Engine;

/// <summary>A village on the map, where heroes rest and stroll.</summary>
public class MapVillageItem : GameBehaviour
{
    const int Remembered = 24;

    readonly List<MapVillageDoor> _doors = [];

    /// <summary>The last places to which heroes were sent to stroll.</summary>
    readonly Queue<Vector2> strolls = [];

    [Bound] int MapID = 1;
    [Bound] bool IsShowMapName = true;
    [Bound] SceneObject _center = null!;

    /// <summary>How far the village reaches from its middle, and how far the heroes stroll.</summary>
    [Bound] float _move_radiu = 10;

    /// <summary>The share of the radius within which heroes stroll, sideways and up.</summary>
    [Bound] Vector2 _stroll = Vector2.One;

    /// <summary>
    /// How many random places are compared for each stroll. The hero goes to the one with the most room, so that heroes don't crowd together.
    /// </summary>
    [Bound] int _choice = 1;

    /// <summary>Where the team stands when the player comes back from another scene, such as a battle, and was in this village before.</summary>
    [Bound] SceneObject _hero_log_position = null!;

    /// <summary>Areas that belong to the village besides its circle.</summary>
    [Bound] BoxCollider[] _box_area_list = [];

    public bool IsInVillage { get; private set; }
    public Vector2 HeroLogPosition => _hero_log_position.WorldPosition;

    /// <summary>A place for a hero to stroll to: of a few random ones, the farthest from where others went.</summary>
    public Vector2 RandomPosition()
    {
        var (best, most) = (Vector2.Zero, -1f);
        for (int i = 0; i < _choice; i++)
        {
            var place = _center.WorldPosition + _move_radiu * _stroll * Aim.InCircle(Runtime.Clock.Random);
            float room = float.MaxValue;
            foreach (var other in strolls) room = MathF.Min(room, Vector2.DistanceSquared(place, other));
            if (room > most) (best, most) = (place, room);
        }
        if (strolls.Count == Remembered) strolls.Dequeue();
        strolls.Enqueue(best);
        return best;
    }

    protected override void Started()
    {
        Listen(GEventKey.E_VILLAGE_UNLOCK, () => Object.Active = true);
        Object.GetAll(_doors, inactive: true);
        foreach (var door in _doors)
            door.ActionDoor = isIn =>
            {
                if (isIn == IsInVillage) return;
                if (isIn) DoInVillage();
                else DoOutVillage();
            };
        Object.Active = GUserData.Instance.IsLoadData && GUserData.Instance.DBuilding.IsVillageUnLock();
    }

    /// <summary>Whether the window that shows what the heroes gathered while the player was away is open already.</summary>
    static bool IsOfflineWindowOpen => UIManager.IsInitialized && UIManager.Instance.IsUIOnShowing(UIManager.UIName.Offline);

    public void DoInVillage()
    {
        IsInVillage = true;
        if (IsShowMapName) ShowName(MapID);
        if (!IsOfflineWindowOpen) GUserData.Instance.DPop.PopOffline();
        Post(GEventKey.E_VILLAGE_IN, this);
    }

    void DoOutVillage()
    {
        IsInVillage = false;
        Post(GEventKey.E_VILLAGE_OUT);
    }

    /// <summary>Whether a place lies in the village. Also stores the answer in <see cref="IsInVillage"/>.</summary>
    public bool CheckVillage(Vector2 place) =>
        IsInVillage = Vector2.Distance(place, _center.WorldPosition) < _move_radiu
            || Array.Exists(_box_area_list, area => IsPointInRectangle(place, area));

    /// <summary>Whether a place lies in an area, which reaches from the middle of its box by the box's full size to every side.</summary>
    static bool IsPointInRectangle(Vector2 place, BoxCollider area)
    {
        var turned = Matrix3x2.CreateRotation(-area.Object.WorldRotation * MathF.PI / 180);
        var local = Vector2.Transform(place - area.Object.WorldPosition, turned);
        return MathF.Abs(local.X) <= area.Size.X && MathF.Abs(local.Y) <= area.Size.Y;
    }

    public static void ShowName(int map) =>
        Post(GEventKey.E_UI_TIP_NAME, GConfigData.Instance.DLanguage.GetString(GConfigData.Instance.DMap.Info(map).Name));
}
