using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// Plays the game like a person: taps, drags and writes, by the names of objects or by places. Used from the command line
/// and by tests, with a window or without one.
/// </summary>
/// <param name="steps">Runs the game for so many frames.</param>
public sealed class Driver(EngineHost host, Action<int> steps)
{
    /// <summary>Frames from press to release in a quick tap.</summary>
    const int Press = 3;

    /// <summary>Makes a driver that draws no pictures between the steps.</summary>
    public Driver(EngineHost host) : this(host, count => StepOnly(host, count)) { }

    public Runtime Runtime => host.Runtime;

    static void StepOnly(EngineHost host, int count)
    {
        for (int i = 0; i < count; i++)
        {
            host.Step();
            host.Devices.Window.Events.Clear();
        }
    }

    public void Step(int count = 1) => steps(count);

    /// <summary>Runs the game until the condition holds; false when it still doesn't after so many seconds of play.</summary>
    public bool Until(Func<bool> holds, float seconds = 10)
    {
        for (int left = (int)(seconds / Clock.Step); left > 0 && !holds(); left--) Step();
        return holds();
    }

    /// <summary>
    /// The first active object with this name, or path of names such as "SettingsWindow/Close". A number picks a later one: "Row#2".
    /// </summary>
    public SceneObject? Find(string name)
    {
        int hash = name.IndexOf('#');
        int skip = hash < 0 ? 0 : int.Parse(name[(hash + 1)..]);
        return NameIndex.Of(Runtime).Find((hash < 0 ? name : name[..hash]).Split('/'), skip);
    }

    SceneObject Need(string name) => Find(name) ?? throw new InvalidOperationException($"Nothing called '{name}' can be seen");

    /// <summary>The point at which an object can be tapped, in viewport pixels from the lower left corner.</summary>
    public Vector2 PlaceOf(SceneObject o)
    {
        if (o.GetInParents<Canvas>() is { } canvas) return canvas.ToScreen(o.ToWorld(o.Rect!.Local.Centre));
        return Runtime.Service<Cameras>().Main is { } camera ? camera.ToScreen(o.WorldPosition) : Vector2.Zero;
    }

    /// <summary>Whether a tap on an object would reach it now: it is active and, in the interface, can be pressed and is not covered.</summary>
    public bool IsInReach(string name)
    {
        if (Find(name) is not { } o) return false;
        for (var hit = Runtime.Service<Canvases>().At(PlaceOf(o), out bool usable); usable && hit != null; hit = hit.Parent)
            if (hit == o) return true;
        return o.GetInParents<Canvas>() == null;
    }

    public void Tap(string name) => Tap(PlaceOf(Need(name)));

    /// <summary>Taps a place in viewport pixels from the lower left corner.</summary>
    public void Tap(Vector2 place)
    {
        Send(InputKind.PointerMove, place);
        Send(InputKind.PointerDown, place);
        Step(Press);
        Send(InputKind.PointerUp, place);
        Step(2);
    }

    /// <summary>Turns a place on a picture of 1080 x 1920 pixels, counted from its upper left corner, into viewport pixels.</summary>
    public Vector2 OnDesign(float x, float y)
    {
        var size = host.Devices.Window.Size;
        float scale = Canvas.ScaleFor(size);
        return size / 2 + new Vector2(x - Canvas.DesignSize.X / 2, Canvas.DesignSize.Y / 2 - y) * scale;
    }

    public void Drag(Vector2 from, Vector2 to, int duration = 20)
    {
        Send(InputKind.PointerMove, from);
        Send(InputKind.PointerDown, from);
        for (int i = 1; i <= duration; i++)
        {
            Step();
            Send(InputKind.PointerMove, Vector2.Lerp(from, to, i / (float)duration));
        }
        Step(Press);
        Send(InputKind.PointerUp, to);
        Step();
    }

    public void Wheel(Vector2 place, float notches)
    {
        host.Devices.Window.Events.Add(new(InputKind.Wheel) { Position = place, Amount = new(0, notches) });
        Step();
    }

    /// <summary>Writes into the field that has the focus.</summary>
    public void Type(string text)
    {
        foreach (var rune in text.EnumerateRunes())
        {
            host.Devices.Window.Events.Add(new(InputKind.Character) { Character = rune.Value });
            Step();
        }
    }

    public void Key(Key key)
    {
        host.Devices.Window.Events.Add(new(InputKind.KeyDown) { Key = key });
        Step();
        host.Devices.Window.Events.Add(new(InputKind.KeyUp) { Key = key });
        Step();
    }

    /// <summary>What an object's first text says.</summary>
    public string Read(string name) => Need(name).GetInChildren<Text>()?.Content ?? "";

    /// <summary>Whether any active text contains this one, covered or not.</summary>
    public bool Sees(string text)
    {
        var texts = new List<Text>();
        foreach (var scene in Runtime.Scenes.Loaded.Append(Runtime.Scenes.Lasting))
            foreach (var root in scene.Roots) root.GetAll(texts);
        return texts.Exists(t => t.Content.Contains(text));
    }

    void Send(InputKind kind, Vector2 place) => host.Devices.Window.Events.Add(new(kind) { Position = place });
}
