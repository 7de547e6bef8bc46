namespace Mosslight.Engine;

/// <summary>Where templates and scenes come from: the catalogue, or a folder whose files may change while the game runs.</summary>
public static class TemplateFiles
{
    public static void UseAssets(this Templates templates, Assets assets)
    {
        var byName = new Dictionary<string, AssetEntry>();
        void List()
        {
            byName.Clear();
            foreach (var entry in assets.Store.Catalogue.Entries)
                if (entry.Kind is AssetKinds.Template or AssetKinds.Scene && !byName.TryAdd(entry.Name, entry))
                    Log.Error($"Two templates are called '{entry.Name}'");
        }
        List();
        assets.Updated += () =>
        {
            List();
            templates.Forget();
        };
        templates.Source = name => byName.TryGetValue(name, out var entry)
            ? (entry.Key + ".xml", System.Text.Encoding.UTF8.GetString(assets.Store.Read(entry))) : null;
        templates.AssetTypes[typeof(Sprite)] = key => assets.Load<Sprite>(key);
        templates.AssetTypes[typeof(Texture)] = key => assets.Load<Texture>(key);
        templates.Expect = (type, key) =>
        {
            if (type == typeof(Sprite)) assets.Expect<Sprite>(key);
        };
    }

    /// <summary>Takes templates and scenes from a content folder, and reloads them when a file there is saved.</summary>
    public static IDisposable UseFolder(this Templates templates, string content, MainQueue queue)
    {
        var byName = new Dictionary<string, string>();
        void List()
        {
            byName.Clear();
            foreach (string? folder in new[] { "templates", "scenes" })
                if (Directory.Exists(Path.Combine(content, folder)))
                    foreach (string file in Directory.EnumerateFiles(Path.Combine(content, folder), "*.xml", SearchOption.AllDirectories))
                        byName[Path.GetFileNameWithoutExtension(file)] = file;
        }
        List();
        templates.Source = name => byName.TryGetValue(name, out string? file) && File.Exists(file)
            ? (Path.GetRelativePath(content, file), File.ReadAllText(file)) : null;

        var watcher = new FileSystemWatcher(content, "*.xml") { IncludeSubdirectories = true, EnableRaisingEvents = true };
        void Saved(object sender, FileSystemEventArgs e) => queue.Post(() =>
        {
            List();
            templates.Reload(Path.GetFileNameWithoutExtension(e.Name ?? ""));
        });
        watcher.Changed += Saved;
        watcher.Created += Saved;
        watcher.Deleted += Saved;
        watcher.Renamed += Saved;
        return watcher;
    }
}
