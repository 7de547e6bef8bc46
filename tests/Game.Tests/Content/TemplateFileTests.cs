using System.Runtime.CompilerServices;
using Mosslight.Client;
using Mosslight.Engine;

/// <summary>Reads every template and scene of the content as the game does, down to the last picture they name.</summary>
public sealed class TemplateFileTests
{
    [Fact]
    public void Every_template_and_scene_fits_its_components_and_finds_its_assets()
    {
        string built = Path.Combine(TableSources.Content, "..", "build", "content");
        Assert.SkipUnless(File.Exists(Path.Combine(built, ContentStore.CatalogueFile)), "the content is built by ./test");
        // Components are found in the assemblies that are loaded.
        RuntimeHelpers.RunModuleConstructor(typeof(Desk).Module.ModuleHandle);
        RuntimeHelpers.RunModuleConstructor(typeof(ZREvents).Module.ModuleHandle);

        var faults = new List<string>();
        void Note(LogEntry entry)
        {
            if (entry.Level == LogLevel.Error) faults.Add(entry.Message);
        }
        using var host = new EngineHost(Devices.None(), new ContentStore(built));
        var templates = host.Runtime.Templates;
        using var watcher = templates.UseFolder(TableSources.Content, host.Runtime.MainQueue);
        // Nothing below a hidden object runs: a window's values can be read without the game behind it.
        var shelf = new SceneObject("shelf", active: false);
        Log.Written += Note;
        try
        {
            foreach (string folder in new[] { "templates", "scenes" })
                foreach (string file in Directory.GetFiles(Path.Combine(TableSources.Content, folder), "*.xml", SearchOption.AllDirectories))
                    try { templates.Get(Path.GetFileNameWithoutExtension(file)).FillBelow(shelf); }
                    catch (TemplateException e) { faults.Add(e.Message); }
        }
        finally { Log.Written -= Note; }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }
}
