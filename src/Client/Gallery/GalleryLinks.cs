using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Leads from one page of the gallery to another. Escape goes back to the list.</summary>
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
