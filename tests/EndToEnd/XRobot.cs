using System.Runtime.InteropServices;

namespace EndToEnd;

/// <summary>
/// Moves the mouse, presses keys and closes the window on the virtual screen. The program gets all that the way it gets a player's input.
/// </summary>
sealed class XRobot : IDisposable
{
    const string Xlib = "libX11.so.6", XTest = "libXtst.so.6";
    const int ClientMessage = 33;

    readonly nint display = XOpenDisplay(null);

    public void Point(int x, int y) => Flush(XTestFakeMotionEvent(display, -1, x, y, 0));

    public void Press(uint button) => Flush(XTestFakeButtonEvent(display, button, true, 0));

    public void Release(uint button) => Flush(XTestFakeButtonEvent(display, button, false, 0));

    public void Key(string name, bool down) => Flush(XTestFakeKeyEvent(display, XKeysymToKeycode(display, XStringToKeysym(name)), down, 0));

    /// <summary>What a window manager sends when the close button is pressed.</summary>
    public void AskToClose()
    {
        XGetInputFocus(display, out nint window, out _);
        var message = new nint[24];
        message[0] = ClientMessage;
        message[4] = window;
        message[5] = XInternAtom(display, "WM_PROTOCOLS", false);
        message[6] = 32;
        message[7] = XInternAtom(display, "WM_DELETE_WINDOW", false);
        Flush(XSendEvent(display, window, false, 0, message));
    }

    void Flush(int sent)
    {
        Assert.NotEqual(0, sent);
        XSync(display, false);
    }

    public void Dispose() => XCloseDisplay(display);

    [DllImport(Xlib)] static extern nint XOpenDisplay(string? name);
    [DllImport(Xlib)] static extern int XCloseDisplay(nint display);
    [DllImport(Xlib)] static extern int XSync(nint display, bool discard);
    [DllImport(Xlib)] static extern int XGetInputFocus(nint display, out nint window, out int revert);
    [DllImport(Xlib)] static extern nint XInternAtom(nint display, string name, bool onlyIfExists);
    [DllImport(Xlib)] static extern int XSendEvent(nint display, nint window, bool propagate, nint mask, nint[] message);
    [DllImport(Xlib)] static extern nint XStringToKeysym(string name);
    [DllImport(Xlib)] static extern byte XKeysymToKeycode(nint display, nint symbol);
    [DllImport(XTest)] static extern int XTestFakeButtonEvent(nint display, uint button, bool down, nint delay);
    [DllImport(XTest)] static extern int XTestFakeMotionEvent(nint display, int screen, int x, int y, nint delay);
    [DllImport(XTest)] static extern int XTestFakeKeyEvent(nint display, uint key, bool down, nint delay);
}
