using System.Runtime.InteropServices;

namespace EndToEnd;

/// <summary>
/// Moves the mouse, presses keys and closes the window on the virtual screen. The program gets all that the way it gets a player's input.
/// </summary>
sealed class XRobot : IDisposable
{
    const string Xlib = "libX11.so.6", XTest = "libXtst.so.6";
    const int ClientMessage = 33;
    const uint LeftButton = 1, AnyModifier = 1 << 15;
    const nint PressMask = 1 << 2;
    const int Frozen = 0, Flowing = 1, Replay = 2;

    readonly nint display = XOpenDisplay(null);
    bool isManager;

    /// <summary>From now on looks at each press before the program gets it, as window managers do that bring a window to the front at a click.</summary>
    public void LookAtPresses()
    {
        XGrabButton(display, LeftButton, AnyModifier, XDefaultRootWindow(display), false, (uint)PressMask, Frozen, Flowing, 0, 0);
        isManager = true;
    }

    public void Point(int x, int y) => Flush(XTestFakeMotionEvent(display, -1, x, y, 0));

    public void Press(uint button) => Flush(XTestFakeButtonEvent(display, button, true, 0));

    public void Release(uint button)
    {
        Flush(XTestFakeButtonEvent(display, button, false, 0));
        if (!isManager || button != LeftButton) return;
        // The program may hold the mouse itself just now. Then it gets the press at once, and nobody else sees it.
        if (XCheckMaskEvent(display, PressMask, new nint[24])) XAllowEvents(display, Replay, 0);
        XSync(display, false);
    }

    public void Key(string name, bool down) => Flush(XTestFakeKeyEvent(display, XKeysymToKeycode(display, XStringToKeysym(name)), down, 0));

    /// <summary>What a window manager sends when the close button is pressed.</summary>
    public void AskToClose()
    {
        XGetInputFocus(display, out nint window, out _);
        nint[] message = new nint[24];
        message[0] = ClientMessage;
        message[4] = window;
        message[5] = XInternAtom(display, "WM_PROTOCOLS", false);
        message[6] = 32;
        message[7] = XInternAtom(display, "WM_DELETE_WINDOW", false);
        Flush(XSendEvent(display, window, false, 0, message));
    }

    /// <summary>What a program does that asks for copied text and is closed before it gets it.</summary>
    public void AskForCopiedTextAndLeave()
    {
        nint window = XCreateSimpleWindow(display, XDefaultRootWindow(display), 0, 0, 1, 1, 0, 0, 0);
        XConvertSelection(display, XInternAtom(display, "CLIPBOARD", false), XInternAtom(display, "UTF8_STRING", false), XInternAtom(display, "TEXT", false), window, 0);
        Flush(XDestroyWindow(display, window));
    }

    void Flush(int sent)
    {
        Assert.NotEqual(0, sent);
        XSync(display, false);
    }

    public void Dispose() => XCloseDisplay(display);

    [DllImport(Xlib)] static extern nint XOpenDisplay(string? name);
    [DllImport(Xlib)] static extern int XCloseDisplay(nint display);
    [DllImport(Xlib)] static extern nint XDefaultRootWindow(nint display);
    [DllImport(Xlib)] static extern int XSync(nint display, bool discard);
    [DllImport(Xlib)] static extern int XGetInputFocus(nint display, out nint window, out int revert);
    [DllImport(Xlib)] static extern nint XInternAtom(nint display, string name, bool onlyIfExists);
    [DllImport(Xlib)] static extern int XSendEvent(nint display, nint window, bool propagate, nint mask, nint[] message);
    [DllImport(Xlib)] static extern nint XCreateSimpleWindow(nint display, nint parent, int x, int y, uint width, uint height, uint border, nint borderColour, nint colour);
    [DllImport(Xlib)] static extern int XDestroyWindow(nint display, nint window);
    [DllImport(Xlib)] static extern int XConvertSelection(nint display, nint selection, nint kind, nint property, nint window, nint time);
    [DllImport(Xlib)] static extern nint XStringToKeysym(string name);
    [DllImport(Xlib)] static extern byte XKeysymToKeycode(nint display, nint symbol);
    [DllImport(Xlib)] static extern bool XCheckMaskEvent(nint display, nint mask, [Out] nint[] found);
    [DllImport(Xlib)] static extern int XAllowEvents(nint display, int mode, nint time);
    [DllImport(Xlib)] static extern int XGrabButton(nint display, uint button, uint modifiers, nint window, bool ownerEvents, uint mask, int pointerMode, int keyboardMode, nint confine, nint cursor);
    [DllImport(XTest)] static extern int XTestFakeButtonEvent(nint display, uint button, bool down, nint delay);
    [DllImport(XTest)] static extern int XTestFakeMotionEvent(nint display, int screen, int x, int y, nint delay);
    [DllImport(XTest)] static extern int XTestFakeKeyEvent(nint display, uint key, bool down, nint delay);
}
