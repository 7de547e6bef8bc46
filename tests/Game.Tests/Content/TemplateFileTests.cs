using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Mosslight.Client;
using Mosslight.Engine;

/// <summary>Reads every template and scene of the content as the game does, down to the last picture they name.</summary>
public sealed partial class TemplateFileTests
{
    /// <summary>Whoever is logged out elsewhere, loses the connection or has to wait must hear of it wherever they are.</summary>
    [Theory]
    [InlineData("main")]
    [InlineData("battle")]
    [InlineData("story")]
    public void Scenes_of_play_have_the_overlays(string kind)
    {
        foreach (string scene in Directory.GetFiles(Path.Combine(Repository.Content, "scenes", kind)))
            Assert.Contains("template=\"Overlays\"", File.ReadAllText(scene));
    }

    /// <summary>All but the guide's finger and the offer to wake the team, which are parts of other windows.</summary>
    [Fact]
    public void Every_window_has_a_template_that_carries_its_name()
    {
        var windows = SettingsFile.Read<UIConfig>(File.ReadAllText(Path.Combine(Repository.Content, "settings", "UIConfig.json"))).InterfacePaths;
        Assert.Equal(Enum.GetValues<UIManager.UIName>().Except([UIManager.UIName.BootScreen, UIManager.UIName.Resurrection]),
            windows.Select(window => window.Name).Order());
        Assert.All(windows, window =>
        {
            string file = Directory.GetFiles(Path.Combine(Repository.Content, "templates"), window.Path + ".xml", SearchOption.AllDirectories).Single();
            Assert.Contains($"=\"{window.Name}\"", File.ReadAllText(file));
        });
    }

    [Fact]
    public void Every_template_and_scene_fits_its_components_and_finds_its_assets()
    {
        // Components are found in the assemblies that are loaded.
        RuntimeHelpers.RunModuleConstructor(typeof(EngineWindow).Module.ModuleHandle);
        RuntimeHelpers.RunModuleConstructor(typeof(ZREvents).Module.ModuleHandle);

        var faults = new List<string>();
        void Note(LogEntry entry)
        {
            if (entry.Level == LogLevel.Error) faults.Add(entry.Message);
        }
        using var host = new EngineHost(Devices.None(), new ContentStore(Repository.BuiltContent));
        var templates = host.Runtime.Templates;
        using var watcher = templates.UseFolder(Repository.Content, host.Runtime.MainQueue);
        // Nothing below a hidden object runs: a window's values can be read without the game behind it.
        var shelf = new SceneObject("shelf", active: false);
        Log.Written += Note;
        try
        {
            string[] files = new[] { "templates", "scenes" }.SelectMany(folder =>
                Directory.GetFiles(Path.Combine(Repository.Content, folder), "*.xml", SearchOption.AllDirectories)).ToArray();
            faults.AddRange(files.CountBy(file => Path.GetFileName(file)).Where(n => n.Value > 1).Select(n => $"{n.Key} is there more than once"));
            // Pieces of others may count on what stands around them: they are read where they are used.
            var pieces = files.SelectMany(file => Piece().Matches(File.ReadAllText(file))).Select(m => m.Groups[1].Value).ToHashSet();
            foreach (string name in files.Select(file => Path.GetFileNameWithoutExtension(file)).Where(name => !pieces.Contains(name)))
                try { templates.Get(name).FillBelow(shelf); }
                catch (TemplateException e) { faults.Add(e.Message); }
        }
        finally { Log.Written -= Note; }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    [GeneratedRegex("<use template=\"(\\w+)\"")]
    private static partial Regex Piece();
}
