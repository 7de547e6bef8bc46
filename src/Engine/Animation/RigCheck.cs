namespace Mosslight.Engine;

/// <summary>Refuses rigs with mistakes that would otherwise show only as a limb that does not move.</summary>
static class RigCheck
{
    public static void Run(RigFile rig, string file)
    {
        var bones = new HashSet<string>();
        foreach (var bone in rig.Bones)
        {
            if (bone.Parent is { } parent && !bones.Contains(parent))
                throw new FormatException($"{file}: the parent '{parent}' of bone '{bone.Name}' must stand before it");
            if (!bones.Add(bone.Name)) throw new FormatException($"{file}: two bones are named '{bone.Name}'");
        }

        var slots = new HashSet<string> { RigSlot.All };
        foreach (var slot in rig.Slots)
        {
            if (!bones.Contains(slot.Bone)) throw new FormatException($"{file}: slot '{slot.Name}' hangs on no bone '{slot.Bone}'");
            if (!slots.Add(slot.Name)) throw new FormatException($"{file}: two slots are named '{slot.Name}'");
        }

        foreach (var (name, clip) in rig.Clips) Check(clip, $"{file}: clip '{name}'", bones, slots);
    }

    static void Check(RigClip clip, string where, HashSet<string> bones, HashSet<string> slots)
    {
        foreach (var (name, track) in clip.Bones)
        {
            if (!bones.Contains(name)) throw new FormatException($"{where} moves the unknown bone '{name}'");
            Keys.MustRise(track.Rotate, where);
            Keys.MustRise(track.X, where);
            Keys.MustRise(track.Y, where);
            Keys.MustRise(track.ScaleX, where);
            Keys.MustRise(track.ScaleY, where);
        }
        foreach (var (name, track) in clip.Slots)
        {
            if (!slots.Contains(name)) throw new FormatException($"{where} changes the unknown slot '{name}'");
            if (name == RigSlot.All && track.Part.Length > 0) throw new FormatException($"{where} puts one part into all slots");
            Keys.MustRise(track.Part, where);
            Keys.MustRise(track.Alpha, where);
            Keys.MustRise(track.Colour, where);
        }
        Moments(clip.Events, clip.Length, where);
    }

    public static void Moments(ClipMoment[] events, float length, string where)
    {
        if (!(length > 0)) throw new FormatException($"{where} has no length");
        float last = 0;
        foreach (var e in events)
        {
            if (e.Time < last || e.Time > length + 1e-4f)
                throw new FormatException($"{where}: event '{e.Name}' is out of order or beyond the end");
            last = e.Time;
        }
    }
}
