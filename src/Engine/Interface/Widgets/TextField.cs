using System.Numerics;
using System.Text;

namespace Mosslight.Engine;

/// <summary>Knows in which text field the player writes. Meanwhile the game's own keys do nothing.</summary>
public sealed class Typing(IWindow window) : IFrameService
{
    /// <summary>Whether a key has gone down since the field got the focus. One that is held from before, to walk for example, writes nothing.</summary>
    bool hasPressed;

    public FrameStage Stage => FrameStage.Input;
    public TextField? Field { get; private set; }
    public bool IsBusy => Field.Alive();
    internal IWindow Window => window;

    public void Begin(TextField field)
    {
        if (Field == field) return;
        End();
        Field = field;
        hasPressed = false;
    }

    /// <summary>Takes the focus away from the text field, which calls its <see cref="TextField.Ended"/>.</summary>
    public void End()
    {
        var field = Field;
        Field = null;
        window.Writing = null; // gives up what is being composed
        if (field.Alive()) field.Finish();
    }

    public void Step()
    {
        if (Field is { } gone && !(gone.Alive() && gone.IsActive)) End();
        bool isHeldOver = false;
        foreach (var e in window.Events)
        {
            if (e.Kind == InputKind.KeyDown)
            {
                hasPressed |= !e.Repeated;
                isHeldOver = !hasPressed;
            }
            if (!isHeldOver || e.Kind is not (InputKind.KeyDown or InputKind.Character)) Field?.Take(e);
        }
        window.Writing = Field?.CaretInWindow;
    }
}

/// <summary>A line, or with <see cref="Lines"/> a block, of text that the player writes.</summary>
public sealed class TextField : Component, IPressable, IDraggable, IHoverable
{
    const float CaretWidth = 4;

    /// <summary>The caret's height in font sizes, and the share of it that lies under the baseline.</summary>
    const float CaretHeight = 1.2f, CaretDepth = 0.23f;

    readonly List<Rune> runes = [];
    int caret, anchor;
    double blinkFrom;

    /// <summary>What an input method is composing. It stands before the caret, and belongs to the text only once it is written.</summary>
    string composed = "";

    /// <summary>How far the text is moved, sideways or up, so that the caret stays in sight when the text is larger than the field.</summary>
    float shift;

    /// <summary>Called with the text when the player has changed it.</summary>
    [Bound("changed")] public Signal<string> Changed = new();

    /// <summary>Called with the text when the field loses the focus, before the click that takes it away reaches anything.</summary>
    [Bound("ended")] public Signal<string> Ended = new();

    /// <summary>Called with the text when the player presses Enter in a single line.</summary>
    [Bound("sent")] public Signal<string> Sent = new();

    [Bound] public Text Text { get; set; } = null!;
    [Bound] public SceneObject? Hint { get; set; }
    [Bound] public Image? Caret { get; set; }
    [Bound] public Image? Selection { get; set; }

    /// <summary>The most characters that the field takes; 0 for no limit.</summary>
    [Bound] public int Limit { get; set; }
    [Bound] public bool Password { get; set; }
    [Bound] public bool Lines { get; set; }
    [Bound] public bool Usable { get; set; } = true;

    /// <summary>Whether the player goes on writing after Enter.</summary>
    [Bound] public bool KeepsFocus { get; set; }

    internal Rect CaretInWindow
    {
        get
        {
            var (o, canvas) = (Caret?.Object ?? Object, Object.GetInParents<Canvas>()!);
            return Rect.Between(canvas.ToScreen(o.ToWorld(o.Rect!.Local.Min)), canvas.ToScreen(o.ToWorld(o.Rect.Local.Max)));
        }
    }

    Typing Typing => Runtime.Service<Typing>();
    public bool HasFocus => Typing.Field == this;

    /// <summary>Whether the player has written nothing, not even with an input method that still composes.</summary>
    public bool IsEmpty => runes.Count == 0 && composed == "";

    public string Value
    {
        get => Write(0, runes.Count);
        set
        {
            if (value == Value) return;
            runes.Clear();
            caret = anchor = 0;
            Insert(value, tell: false);
            Show();
        }
    }

    protected override void Created()
    {
        Text.Markup = false;
        Text.Wraps = Lines;
        Show();
    }

    protected override void Hidden()
    {
        if (HasFocus) Typing.End();
        HoverChanged(false);
    }

    public void HoverChanged(bool over) => Typing.Window.IsOverText = over && Usable;

    public void Focus()
    {
        if (!Usable || !IsActive) return;
        Typing.Begin(this);
        Show();
    }

    public void PointerDown(Pointer pointer)
    {
        caret = anchor = CharacterAt(pointer); // before the focus moves the text to the caret
        Focus();
        if (HasFocus && pointer.IsRepeat && !Lines) MarkWord(); // a mark that goes on in the next line is not shown
        Show();
    }

    /// <summary>Marks the word at the caret, so that the player can write another one, or another number, in its place.</summary>
    void MarkWord()
    {
        anchor = runes[..caret].FindLastIndex(Rune.IsWhiteSpace) + 1;
        int end = runes.FindIndex(caret, Rune.IsWhiteSpace);
        caret = end < 0 ? runes.Count : end;
    }

    /// <summary>So little that a single narrow letter can be marked.</summary>
    public float Unsteadiness => 4;

    public void PointerUp(Pointer pointer) { }
    public void DragStarted(Pointer pointer) { }
    public void DragEnded(Pointer pointer) { }

    public void Dragged(Pointer pointer)
    {
        if (pointer.IsRepeat) return; // a double click with an unsteady hand
        caret = CharacterAt(pointer);
        Show();
    }

    int CharacterAt(Pointer pointer) =>
        Math.Min(runes.Count, Text.Layout.CharacterAt(pointer.In(Text.Object) - Text.Object.Rect!.Local.Min));

    internal void Finish()
    {
        anchor = caret;
        composed = "";
        Show();
        Ended.Invoke(Value);
    }

    internal void Take(in InputEvent e)
    {
        switch (e.Kind)
        {
            case InputKind.Character when Rune.TryCreate(e.Character, out var rune) && !Rune.IsControl(rune):
                composed = "";
                Insert(rune.ToString(), true);
                break;
            case InputKind.Composing:
                composed = e.Text ?? "";
                if (composed != "") Cut();
                break;
            case InputKind.Paste: Insert(Lines ? e.Text ?? "" : OneLine(e.Text ?? ""), true); break;
            case InputKind.KeyDown when composed == "": Press(e); break; // meanwhile keys are the input method's
            default: return;
        }
        Show();
    }

    /// <summary>Puts a text of several lines into one: a break becomes a space, or nothing at either end.</summary>
    static string OneLine(string text) => text.Trim('\r', '\n').ReplaceLineEndings(" ");

    void Press(in InputEvent e)
    {
        switch (e.Key)
        {
            case Key.Backspace when Cut(): break;
            case Key.Backspace when caret > 0: Remove(caret - 1, 1); break;
            case Key.Delete when Cut(): break;
            case Key.Delete when caret < runes.Count: Remove(caret, 1); break;
            case Key.Left: Go(caret - 1, e.Shift); break;
            case Key.Right: Go(caret + 1, e.Shift); break;
            case Key.Home or Key.Up: Go(0, e.Shift); break;
            case Key.End or Key.Down: Go(runes.Count, e.Shift); break;
            case Key.A when e.Control: (anchor, caret) = (0, runes.Count); break;
            case Key.C or Key.X when e.Control && !Password && anchor != caret:
                Typing.Window.Clipboard = Write(Math.Min(anchor, caret), Math.Abs(caret - anchor));
                if (e.Key == Key.X) Cut();
                break;
            case Key.Enter when Lines: Insert("\n", true); break;
            case Key.Enter when !e.Repeated:
                Sent.Invoke(Value);
                if (HasFocus && !KeepsFocus) Typing.End();
                break;
            case Key.Tab: FocusNext(); break;
            case Key.Escape: Typing.End(); break;
        }
    }

    /// <summary>Goes on to the next field beside this one, and from the last one to the first.</summary>
    void FocusNext()
    {
        List<TextField> fields = [];
        Object.Parent!.GetAll(fields);
        fields[(fields.IndexOf(this) + 1) % fields.Count].Focus();
    }

    void Go(int to, bool select)
    {
        caret = Math.Clamp(to, 0, runes.Count);
        if (!select) anchor = caret;
    }

    bool Cut()
    {
        if (anchor == caret) return false;
        Remove(Math.Min(anchor, caret), Math.Abs(anchor - caret));
        return true;
    }

    void Remove(int from, int count)
    {
        runes.RemoveRange(from, count);
        caret = anchor = from;
        Changed.Invoke(Value);
    }

    void Insert(string text, bool tell)
    {
        string before = tell ? Value : "";
        if (anchor != caret)
        {
            runes.RemoveRange(Math.Min(anchor, caret), Math.Abs(anchor - caret));
            caret = anchor = Math.Min(anchor, caret);
        }
        foreach (var rune in text.EnumerateRunes())
        {
            if (Limit > 0 && runes.Count >= Limit) break;
            if (rune.Value == '\r' || Rune.IsControl(rune) && !(Lines && rune.Value == '\n')) continue;
            runes.Insert(caret++, rune);
        }
        anchor = caret;
        if (tell && Value != before) Changed.Invoke(Value);
    }

    int ComposedLength => composed.EnumerateRunes().Count();
    int ShownCaret => caret + ComposedLength;

    string Shown(int from, int count) => Password ? new('•', count) : Write(from, count);

    string Write(int from, int count)
    {
        var text = new StringBuilder();
        foreach (var rune in runes.Skip(from).Take(count)) text.Append(rune.ToString());
        return text.ToString();
    }

    protected override void Step()
    {
        if (Caret != null) Caret.Enabled = HasFocus && (Runtime.Clock.RealTime - blinkFrom) % 1 < 0.55;
    }

    void Show()
    {
        blinkFrom = Runtime.Clock.RealTime;
        Text.Markup = composed != "";
        Text.Content = composed == "" ? Shown(0, runes.Count)
            : $"{TextMarkup.Escape(Shown(0, caret))}<u>{(Password ? new('•', ComposedLength) : TextMarkup.Escape(composed))}</u>{TextMarkup.Escape(Shown(caret, runes.Count - caret))}";
        if (Hint != null) Hint.Active = IsEmpty;
        var layout = Text.Layout;
        if (Lines) RevealLine(layout);
        else Reveal(layout);
        var corner = Text.Object.Rect!.Local.Min;
        if (Caret?.Object.Rect is { } at)
        {
            Caret.Enabled = HasFocus;
            Place(at, corner + layout.CaretAt(ShownCaret), CaretWidth);
        }
        if (Selection?.Object.Rect is not { } marked) return;
        var (from, to) = (layout.CaretAt(Math.Min(anchor, caret)), layout.CaretAt(Math.Max(anchor, caret)));
        Selection.Enabled = anchor != caret && from.Y == to.Y;
        Place(marked, corner + from, to.X - from.X);
    }

    /// <summary>Moves the text sideways so that the field shows the caret or, without the focus, the beginning of the text.</summary>
    void Reveal(TextLayout layout)
    {
        float first = layout.CaretAt(0).X, last = layout.CaretAt(int.MaxValue).X, at = HasFocus ? layout.CaretAt(ShownCaret).X : first;
        float before = shift, room = Text.Object.Rect!.Width - CaretWidth;
        shift = last - first <= room ? 0 : Math.Clamp(Math.Clamp(shift, -at, room - at), room - last, -first);
        if (shift != before) Text.Object.Rect.Offset += new Vector2(shift - before, 0);
    }

    /// <summary>Moves the text up so that the field shows the line with the caret or, without the focus, the first ones.</summary>
    void RevealLine(TextLayout layout)
    {
        float first = layout.CaretAt(0).Y, last = layout.CaretAt(int.MaxValue).Y, at = HasFocus ? layout.CaretAt(ShownCaret).Y : first;
        float before = shift, lowest = Text.Size * CaretHeight * CaretDepth;
        shift = Math.Min(Math.Max(lowest - at, Math.Min(shift, first - at)), Math.Max(0, lowest - last));
        if (shift != before) Text.Object.Rect!.Offset += new Vector2(0, shift - before);
    }

    /// <summary>Puts the caret or the selection, which are children of the text's object, on the baseline.</summary>
    void Place(RectPlace rect, Vector2 baseline, float width)
    {
        (rect.Pivot, rect.Size) = (new(0, CaretDepth), new(width, Text.Size * CaretHeight));
        rect.Owner.Position = baseline;
    }
}
