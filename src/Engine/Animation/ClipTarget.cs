using System.Numerics;

namespace Mosslight.Engine;

/// <summary>An object that a <see cref="ClipPlayer"/> moves, and where it stands without clips.</summary>
sealed class ClipTarget(SceneObject target)
{
    readonly IFades? fades = target.Get<IFades>();
    readonly ITinted? tinted = target.Get<ITinted>();
    readonly Dictionary<string, Action<float>?> setters = [];

    Vector2 place, scale;
    float rotation;
    (Vector2 Place, Vector2 Scale, float Rotation)? written;

    public bool IsGone => target.IsDestroyed;

    Vector2 Offset
    {
        get => target.Rect?.Offset ?? target.Position;
        set
        {
            if (target.Rect is { } rect) rect.Offset = value;
            else target.Position = value;
        }
    }

    /// <summary>Remembers the object's place, scale and rotation as those it has without clips, unless a clip has set them.</summary>
    public void Rest()
    {
        var now = (Offset, target.Scale, target.Rotation);
        if (written?.Place != now.Offset) place = now.Offset;
        if (written?.Scale != now.Scale) scale = now.Scale;
        if (written?.Rotation != now.Rotation) rotation = now.Rotation;
        written = now;
    }

    public void Apply(ObjectTrack track, float time)
    {
        if (track.X.Length + track.Y.Length > 0) Offset = place + new Vector2(At(track.X, 0), At(track.Y, 0));
        if (track.Rotate.Length > 0) target.Rotation = rotation + Keys.At(track.Rotate, time);
        if (track.Scale.Length + track.ScaleX.Length + track.ScaleY.Length > 0)
            target.Scale = scale * At(track.Scale, 1) * new Vector2(At(track.ScaleX, 1), At(track.ScaleY, 1));
        written = (Offset, target.Scale, target.Rotation);

        if (track.Colour.Length > 0 && tinted != null) tinted.Colour = Keys.At(track.Colour, time) with { A = tinted.Colour.A };
        if (track.Alpha.Length > 0) Fade(Keys.At(track.Alpha, time));
        foreach (var (name, keys) in track.Values)
            if (Setter(name) is { } set) set(Keys.At(keys, time));
        if (track.Active.Length > 0) target.Active = Keys.Last(track.Active, time, target.Active);

        float At(ClipKey<float>[] keys, float none) => keys.Length == 0 ? none : Keys.At(keys, time);
    }

    void Fade(float alpha)
    {
        if (fades != null) fades.Opacity = alpha;
        else if (tinted != null) tinted.Colour = tinted.Colour.WithAlpha(alpha);
    }

    Action<float>? Setter(string name)
    {
        if (setters.TryGetValue(name, out var known)) return known;
        int dot = name.IndexOf('.');
        foreach (var component in target.AllComponents)
            if (dot > 0 && component.GetType().Name == name[..dot]
                && component.GetType().GetProperty(name[(dot + 1)..]) is { CanWrite: true } property
                && property.PropertyType == typeof(float))
                return setters[name] = property.SetMethod!.CreateDelegate<Action<float>>(component);
        Log.Error($"A clip sets '{name}', which {target.Path} does not have as a number");
        return setters[name] = null;
    }
}
