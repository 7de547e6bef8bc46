using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.SelfPlay;

/// <summary>
/// Taps and steers for the automatic player. It reaches only what can be seen, and knows nothing of the game but what stands on the screen.
/// </summary>
sealed class Hand(GameRun run, Diary diary)
{
    /// <summary>Seconds between looking and tapping. Sooner, a tap on what has just come up would count as the rest of a double click.</summary>
    const float Reaction = Intent.DoubleTapTime;

    /// <summary>Seconds to read a question. Sooner, "Yes" takes no press at the place of the last one.</summary>
    const float Reading = 1;

    /// <summary>How far the finger leaves the middle of the joystick, in units of the design size.</summary>
    const float Push = 110;

    /// <summary>
    /// Places on the screen where the finger may touch the joystick, in units of the design size; the first one that nothing covers is used.
    /// </summary>
    static readonly Vector2[] grips = [new(300, 1430), new(540, 1340), new(200, 1250), new(760, 1330), new(400, 1100), new(860, 1050), new(150, 900), new(540, 800)];

    Vector2? grip;

    Driver Screen => run.Screen;
    Canvases Canvases => Screen.Runtime.Service<Canvases>();

    public bool CanTap(string name) => Screen.Find(name) is { } o && CanTap(o);

    /// <summary>Whether a tap would reach the object now.</summary>
    public bool CanTap(SceneObject o)
    {
        if (!o.Alive() || !o.ActiveInTree || !IsOnScreen(Screen.PlaceOf(o))) return false;
        for (var hit = Canvases.At(Screen.PlaceOf(o), out bool usable); usable && hit != null; hit = hit.Parent)
            if (hit == o) return true;
        return false;
    }

    /// <summary>The object that a tap on this one hits instead, with its parents, for the diary.</summary>
    public string WhatCovers(string name)
    {
        if (Screen.Find(name) is not { } o) return $"something without {name}";
        var names = new List<string>();
        for (var hit = Canvases.At(Screen.PlaceOf(o), out _); hit != null; hit = hit.Parent) names.Add(hit.Name);
        return string.Join('/', Enumerable.Reverse(names));
    }

    bool IsOnScreen(Vector2 place)
    {
        var size = run.Window.Size;
        return place.X > 0 && place.Y > 0 && place.X < size.X && place.Y < size.Y;
    }

    public bool Tap(string name) => Screen.Find(name) is { } o && Tap(o);

    /// <returns>False when a tap can't reach the object.</returns>
    public bool Tap(SceneObject o)
    {
        if (!CanTap(o)) return false;
        LetGo();
        Wait(Reaction);
        if (!CanTap(o)) return false;
        diary.Tell($"taps {o.Parent?.Name}/{o.Name}");
        Screen.Tap(Screen.PlaceOf(o));
        return true;
    }

    /// <summary>Taps an object that covers the screen, at a place where nothing else lies on it.</summary>
    public bool TapBeside(string cover)
    {
        if (Screen.Find(cover) is not { } o) return false;
        foreach (var place in grips)
            if (Canvases.At(Screen.OnDesign(place.X, place.Y), out _) == o)
            {
                Screen.Tap(Screen.OnDesign(place.X, place.Y));
                return true;
            }
        return false;
    }

    /// <summary>Taps a place of the world, if no button lies over it.</summary>
    public bool TapGround(Vector2 place)
    {
        if (Screen.Runtime.Service<Cameras>().Main is not { } camera) return false;
        var at = camera.ToScreen(place);
        if (!IsOnScreen(at) || Canvases.At(at, out _) != null) return false;
        LetGo();
        diary.Tell($"taps the ground at {place:F1}");
        Screen.Tap(at);
        return true;
    }

    /// <summary>Taps an object as soon as it can be reached. False when it can't in time.</summary>
    public bool TapSoon(string name, float patience = 5) => Screen.Until(() => CanTap(name), patience) && Tap(name);

    /// <summary>Says yes to the question that comes up.</summary>
    public void Agree()
    {
        Wait(Reading);
        TapSoon("Confirm/Yes", 2);
    }

    /// <summary>Turns the wheel over the list that holds an object, until the object can be tapped.</summary>
    public bool ScrollTo(SceneObject o)
    {
        for (int turn = 0; turn < 40 && o.Alive() && !CanTap(o); turn++)
        {
            if (o.GetInParents<ScrollView>() is not { } list) return false;
            var view = Screen.PlaceOf(list.Object);
            Screen.Wheel(view, Screen.PlaceOf(o).Y > view.Y ? 1 : -1);
            Wait(0.1f);
        }
        return CanTap(o);
    }

    /// <summary>Drags the map, or what else can be dragged both ways, until an object in it can be tapped.</summary>
    public bool DragTo(SceneObject o)
    {
        var middle = run.Window.Size / 2;
        for (int pull = 0; pull < 12 && !CanTap(o); pull++)
        {
            var way = middle - Screen.PlaceOf(o);
            Screen.Drag(middle, middle + way * Math.Min(1, 350 / way.Length()));
            Wait(0.5f);
        }
        return CanTap(o);
    }

    public void Type(string text) => Screen.Type(text);

    public void Wait(float seconds) => Screen.Step((int)(seconds / Clock.Step));

    /// <summary>Touches the joystick, if need be, and pushes it.</summary>
    public void Steer(Vector2 direction)
    {
        if (grip == null)
        {
            foreach (var place in grips)
                if (Canvases.At(Screen.OnDesign(place.X, place.Y), out _) == null)
                {
                    grip = Screen.OnDesign(place.X, place.Y);
                    break;
                }
            if (grip == null) return;
            Move(InputKind.PointerMove, grip.Value);
            Move(InputKind.PointerDown, grip.Value);
        }
        Move(InputKind.PointerMove, grip.Value + direction * Push * Canvases.ScreenScale);
    }

    public void LetGo()
    {
        if (grip == null) return;
        Move(InputKind.PointerUp, grip.Value);
        grip = null;
        Screen.Step();
    }

    void Move(InputKind kind, Vector2 place) => run.Window.Events.Add(new(kind) { Position = place });
}
