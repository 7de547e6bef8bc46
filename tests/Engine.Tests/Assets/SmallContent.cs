using Mosslight.ContentBuilder;
using Mosslight.Engine;

namespace Engine.Tests;

/// <summary>A content folder with a handful of drawings, built like the real one.</summary>
sealed class SmallContent : IDisposable
{
    public const string Red = "#F2554E", Cloth = "#477FE6", Green = "#58C95C";

    readonly string root = Directory.CreateTempSubdirectory("content").FullName;

    public SmallContent()
    {
        Write("art/atlases.json", """
            {"pages": [{"name": "ui", "drawings": ["ui", "icons"], "scale": 2}],
             "puppets": [{"name": "heroes", "recipes": "puppets/heroes.json", "scale": 1, "portraits": true}],
             "repeating": ["ui/tile_*"], "fragmentFrame": "icons/gems/ruby.svg", "atlases": {"IconSprites": ["icons/*"]}, "texts": [], "notes": []}
            """);
        Write("art/nine-slice.json", """{"ui/btn_*": {"border": [4, 5, 6, 7], "padding": 0}}""");
        Write("art/ui/btn_yes.svg", Square(Red, -10, -4, 20, 10));
        Write("art/ui/tile_floor.svg", Square(Red, 0, 0, 16, 16));
        Write("art/icons/gems/ruby.svg", Square(Red, -8, -8, 16, 16));
        Write("art/puppets/colours.json", $$$"""
            {"keys": {"cloth": ["#7FB2FA", "{{{Cloth}}}", "#3157B8"]}, "ramps": {"green": ["#A2EC78", "{{{Green}}}", "#2C9A57"]}}
            """);
        Write("art/puppets/doll/doll.json", Rig("AttackEnd"));
        Write("art/puppets/doll/body.svg", Square(Cloth, -20, -40, 40, 40));
        Write("art/puppets/heroes.json", """
            {"blue": {"rig": "doll", "clips": ["attack"]}, "twin": {"rig": "doll", "clips": ["attack"]},
             "hero_7": {"rig": "doll", "clips": ["attack"], "colours": {"cloth": "green"}}}
            """);
        Write("settings/GConfig.json", "{}");
        Write("templates/Panel.xml", "<object/>");
    }

    public string Content => Path.Combine(root, "content");
    public string Output => Path.Combine(root, "out");
    public string Downloads => Path.Combine(root, "downloads");
    public StringWriter Report { get; } = new();

    public static string Square(string colour, int x, int y, int width, int height) => $"""
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="{x} {y} {width} {height}" width="{width}" height="{height}">
        <rect x="-500" y="-500" width="1000" height="1000" fill="{colour}"/></svg>
        """;

    public static string Rig(string endEvent) => $$$"""
        {"name": "doll", "folder": "doll", "height": 40,
         "bones": [{"name": "head", "parent": null, "x": 0, "y": 0, "rotation": 0, "length": 0}],
         "slots": [{"name": "body", "bone": "head", "part": "body", "pivot": [20, 40], "recolour": ["cloth"]}],
         "animations": {"idle": {"length": 1}, "attack": {"length": 1, "loop": false, "bones": {}, "slots": {}, "events": [[1, "{{{endEvent}}}", ""]]} }}
        """;

    public void Write(string path, string text)
    {
        string file = Path.Combine(Content, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    public Catalogue Build() => new Builder(Content, Output, Report).Run();

    /// <summary>Copies the built content into another folder, as if it were shipped with a program, and returns that folder.</summary>
    public string Ship()
    {
        string shipped = Directory.CreateDirectory(Path.Combine(root, "shipped")).FullName;
        foreach (string file in Directory.GetFiles(Output)) File.Copy(file, Path.Combine(shipped, Path.GetFileName(file)));
        return shipped;
    }

    public void Dispose() => Directory.Delete(root, recursive: true);
}
