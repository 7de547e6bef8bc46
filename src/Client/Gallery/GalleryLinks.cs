using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Opens a page of the gallery when its button is pressed. Escape goes back to the list of pages.</summary>
public sealed class GalleryLinks : Component
{
    const string Start = "Gallery";

    void Open(string scene) => Runtime.Scenes.Load(scene);
    void Back() => Open(Start);
    void Leave() => Runtime.Quit();

    protected override void Step()
    {
        if (Runtime.Scenes.Active.Name == Start || Runtime.Service<Typing>().IsBusy) return;
        foreach (var e in Runtime.Service<IWindow>().Events)
            if (e is { Kind: InputKind.KeyDown, Key: Key.Escape }) Back();
    }
}
