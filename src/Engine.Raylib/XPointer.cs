using System.Numerics;
using System.Runtime.InteropServices;

namespace Mosslight.Engine.Raylib;

/// <summary>
/// The mouse under X11, event by event. The window library keeps only a button's latest state, so that a click which begins and ends
/// while a picture is drawn would be lost. An invisible window over the game's, on a connection of its own, catches them all.
/// </summary>
sealed unsafe partial class XPointer
{
    const string Xlib = "libX11.so.6";
    const int InputOnly = 2, AnyType = 0, LargerThanAnyScreen = 16_000;
    const int Press = 4, Release = 5, Motion = 6;
    const nint EventMask = 1 << 2 | 1 << 3 | 1 << 6;    // presses, releases, moves
    const uint Left = 1, WheelUp = 4, WheelDown = 5;

    /// <summary>An event of X11 on a machine of 64 bits, with the fields that presses, releases and moves have in common.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public uint Button;
    }

    readonly nint display;

    XPointer(nint display, nint window)
    {
        this.display = display;
        nint sheet = XCreateWindow(display, window, 0, 0, LargerThanAnyScreen, LargerThanAnyScreen, 0, 0, InputOnly, 0, 0, 0);
        XSelectInput(display, sheet, EventMask);
        XMapWindow(display, sheet);
        XFlush(display);        // the sheet is closed together with the window below it
    }

    /// <summary>Lays the invisible window over the game's. Null if there is no X server, or it doesn't tell which window is the game's.</summary>
    public static XPointer? OverOwnWindow()
    {
        if (Display.Connection == 0) return null;
        // Others may close a window while it is asked; without this that would end the program.
        nint before = XSetErrorHandler((nint)(delegate* unmanaged[Cdecl]<nint, nint, int>)&Ignore);
        try { return OwnWindow(Display.Connection) is var window and not 0 ? new(Display.Connection, window) : null; }
        finally { XSetErrorHandler(before); }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    static int Ignore(nint display, nint error) => 0;

    /// <summary>Finds the game's window, from the desktop down, as most window managers put a frame around every window.</summary>
    static nint OwnWindow(nint display)
    {
        nint processId = XInternAtom(display, "_NET_WM_PID", false);
        var waiting = new Queue<nint>([XDefaultRootWindow(display)]);
        while (waiting.TryDequeue(out nint window))
        {
            if (Number(display, window, processId) == Environment.ProcessId) return window;
            if (XQueryTree(display, window, out _, out _, out nint* children, out uint count) == 0) continue;
            for (uint i = 0; i < count; i++) waiting.Enqueue(children[i]);
            if (children != null) XFree(children);
        }
        return 0;
    }

    static nint Number(nint display, nint window, nint property)
    {
        nint* value = null;
        bool has = XGetWindowProperty(display, window, property, 0, 1, false, AnyType, out _, out int bits, out nint count, out _, out value) == 0
            && bits == 32 && count == 1;
        nint number = has ? *value : 0;
        if (value != null) XFree(value);
        return number;
    }

    /// <summary>Adds what the mouse has done since the last call; of several moves in a row the last one counts.</summary>
    public void Collect(List<InputEvent> events, Func<Vector2, Vector2> toViewport)
    {
        while (XPending(display) > 0)
        {
            XNextEvent(display, out var e);
            var at = toViewport(new(e.X, e.Y));
            InputEvent? found = (e.Type, e.Button) switch
            {
                (Press, Left) => new(InputKind.PointerDown) { Position = at },
                (Release, Left) => new(InputKind.PointerUp) { Position = at },
                (Press, WheelUp) => new(InputKind.Wheel) { Position = at, Amount = 1 },
                (Press, WheelDown) => new(InputKind.Wheel) { Position = at, Amount = -1 },
                (Motion, _) => new(InputKind.PointerMove) { Position = at },
                _ => null,
            };
            if (found is not { } input) continue;
            if (input.Kind == InputKind.PointerMove && events.Count > 0 && events[^1].Kind == InputKind.PointerMove) events[^1] = input;
            else events.Add(input);
        }
    }

    [LibraryImport(Xlib)] private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport(Xlib)] private static partial nint XSetErrorHandler(nint handler);
    [LibraryImport(Xlib)] private static partial int XFree(void* data);
    [LibraryImport(Xlib)] private static partial int XFlush(nint display);
    [LibraryImport(Xlib)] private static partial int XPending(nint display);
    [LibraryImport(Xlib)] private static partial int XNextEvent(nint display, out Event next);
    [LibraryImport(Xlib)] private static partial int XMapWindow(nint display, nint window);
    [LibraryImport(Xlib)] private static partial int XSelectInput(nint display, nint window, nint mask);
    [LibraryImport(Xlib)] private static partial int XQueryTree(nint display, nint window, out nint root, out nint parent, out nint* children, out uint count);

    [LibraryImport(Xlib, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, [MarshalAs(UnmanagedType.Bool)] bool onlyIfExists);

    [LibraryImport(Xlib)]
    private static partial int XGetWindowProperty(nint display, nint window, nint property, nint offset, nint length,
        [MarshalAs(UnmanagedType.Bool)] bool delete, nint wantedType, out nint type, out int bits, out nint count, out nint left, out nint* value);

    [LibraryImport(Xlib)]
    private static partial nint XCreateWindow(nint display, nint parent, int x, int y, uint width, uint height, uint border,
        int depth, uint kind, nint visual, nuint valueMask, nint values);
}
