using Mosslight.Engine;

/// <summary>
/// Keeps names readable in a crowd: of those that would lie over each other only one is shown. The first name is the player's own and
/// always stays; the nearer somebody is to him, the sooner he is named.
/// </summary>
public class NamePlates : GameBehaviour
{
    const float LookEvery = 0.2f;

    /// <summary>
    /// How many units nearer to the player somebody must be to take the place of a name that is shown. Without this, names would flicker.
    /// </summary>
    const float Ahead = 1;

    readonly List<(NamePlate Plate, float Distance)> plates = [];

    public void Add(NamePlate plate) => plates.Add((plate, 0));

    protected override void Started() => Every(MakeRoom, 0, LookEvery);

    void MakeRoom()
    {
        plates.RemoveAll(static one => !one.Plate.Alive());
        if (plates.Count == 0) return;
        var own = plates[0].Plate;
        var centre = own.Object.WorldPosition;
        for (int i = 1; i < plates.Count; i++)
        {
            var plate = plates[i].Plate;
            plates[i] = (plate, (plate.Object.WorldPosition - centre).Length() - (plate.HasRoom ? Ahead : 0));
        }
        plates[0] = (own, float.MinValue);
        plates.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        for (int i = 0; i < plates.Count; i++) plates[i].Plate.HasRoom = IsFree(i);
    }

    /// <summary>Whether the plate with this index overlaps none of the shown plates before it.</summary>
    bool IsFree(int index)
    {
        var plate = plates[index].Plate;
        for (int i = 0; i < index; i++)
            if (plates[i].Plate.HasRoom && plates[i].Plate.Meets(plate)) return false;
        return true;
    }
}
