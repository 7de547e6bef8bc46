using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Adds a line for every gallery scene that the list does not name yet.</summary>
public sealed class GalleryList : Component
{
    [Bound] Template entry = null!;

    protected override void Created()
    {
        var rows = Get<ScrollView>()!.Content;
        foreach (var scene in Runtime.Service<Assets>().Store.Catalogue.Find("scenes/gallery"))
        {
            if (scene.Name == "Gallery" || Object.FindDeep(scene.Name) != null) continue;
            var line = entry.Copy(rows);
            line.Name = scene.Name;
            line.Find("Title")!.Get<Text>()!.Content = scene.Name["Gallery".Length..];
            line.Get<Button>()!.Clicked.Add(() => Runtime.Scenes.Load(scene.Name));
        }
    }
}
