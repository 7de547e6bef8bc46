using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Has a button for every sound, and writes down the taps, keys and other input that reach the game.</summary>
public sealed class GalleryInput : Component
{
    const int Lines = 11;

    readonly List<string> told = [];
    Sounds sounds = null!;

    [Bound] SceneObject clips = null!;
    [Bound] Text events = null!;
    [Bound] Template button = null!;

    bool isAgain;

    protected override void Created()
    {
        Runtime.Service<Pointers>().AnyDown.Add(NoteTap);
        sounds = Runtime.Service<Sounds>();
        foreach (var clip in Runtime.Service<Assets>().Store.Catalogue.Find("sounds"))
        {
            bool music = clip.Name.StartsWith("Bgm_");
            var o = button.Copy(clips);
            o.Name = clip.Name;
            o.GetInChildren<Text>()!.Content = clip.Name;
            var press = o.Get<Button>()!;
            press.Sound = "";
            press.Clicked.Add(() =>
            {
                if (music) sounds.PlayMusic(clip.Name);
                else sounds.Play(clip.Name);
            });
        }
    }

    protected override void Destroyed()
    {
        sounds.StopMusic();
        Runtime.Service<Pointers>().AnyDown.Remove(NoteTap);
    }

    void NoteTap(Pointer _) => isAgain = Runtime.Service<Pointers>().IsRepeat;

    void OnSound(bool on) => sounds.SoundMuted = !on;
    void OnMusic(bool on) => sounds.MusicMuted = !on;

    protected override void Step()
    {
        foreach (var e in Runtime.Service<IWindow>().Events)
            if (e.Kind != InputKind.PointerMove || Runtime.Service<Pointers>().DownCount > 0) Tell(e);
    }

    void Tell(in InputEvent e)
    {
        string line = e.Kind switch
        {
            InputKind.PointerDown or InputKind.PointerMove or InputKind.PointerUp =>
                $"{e.Kind}   {e.Position.X:0}, {e.Position.Y:0}   pointer {e.Pointer}{(isAgain ? ", again" : "")}",
            InputKind.Wheel => $"{e.Kind}   {e.Amount.X:0.##}, {e.Amount.Y:0.##} at {e.Position.X:0}, {e.Position.Y:0}",
            InputKind.Character => $"{e.Kind}   {char.ConvertFromUtf32(e.Character)}",
            InputKind.Paste => $"{e.Kind}   {e.Text}",
            InputKind.KeyDown or InputKind.KeyUp =>
                $"{e.Kind}   {(e.Control ? "Control " : "")}{(e.Shift ? "Shift " : "")}{e.Key}{(e.Repeated ? ", held" : "")}",
            _ => $"{e.Kind}",
        };
        if (told.Count == Lines) told.RemoveAt(0);
        told.Add(TextMarkup.Escape(line));
        events.Content = string.Join('\n', told);
    }
}
