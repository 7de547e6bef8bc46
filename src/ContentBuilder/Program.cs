/*
 * Turns the command line into one run of the content tools and an exit code: 0 when done, 1 when
 * content or file access fails, 2 when the words match no command. The folder from --out is
 * settled first, because "build" writes there and "pages" reads the finished catalogue back from
 * it. The local functions at the end serve the switch and its error handler.
 */
using System.Globalization;
using Mosslight.ContentBuilder;
using Mosslight.Engine;

const string usage = """
    build [--content DIR] [--out DIR]   content/ into the asset catalogue, by default build/content
    pages DIR [--out DIR]               the atlas pages of a built catalogue as PNG, to look at
    icon FILE.svg FILE.ico              a drawing as the program's icon
    licences FILE LIST                  the terms of the packages from which the files in a list come
    """;

// Numbers put into text, such as the scale in a group's Settings, get a decimal point on every
// machine, in parallel work too.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
string output = Option("--out") ?? Path.Combine(Repository(), "build", "content");
try
{
    switch (args)
    {
        case ["build", ..]:
            new Builder(Option("--content") ?? Path.Combine(Repository(), "content"), output, Console.Out).Run();
            return 0;
        case ["pages", var folder, ..]:
            SavePages(folder);
            return 0;
        // This pattern and the next take exactly three words, so any further argument ends at the
        // usage text.
        case ["icon", var drawing, var icon]:
            IconFile.Write(new Drawing(drawing, File.ReadAllText(drawing)), icon);
            return 0;
        case ["licences", var file, var list]:
            LicenceFile.Write(file, File.ReadLines(list));
            return 0;
        default:
            Console.Error.WriteLine(usage);
            return 2;
    }
}
catch (Exception e) when (Causes(e).All(c => c is ContentException or FormatException or IOException or UnauthorizedAccessException))
{
    foreach (var cause in Causes(e)) Console.Error.WriteLine(cause.Message);
    return 1;
}

void SavePages(string folder)
{
    Directory.CreateDirectory(folder);
    using var store = new ContentStore(output);
    foreach (var entry in store.Catalogue.Entries.Where(e => e.Kind == AssetKinds.Texture))
    {
        var file = TextureFile.Read(store.Read(entry));
        var pixels = new Pixels(file.Width, file.Height);
        file.Pixels.CopyTo(pixels.Data, 0);
        pixels.SavePng(Path.Combine(folder, entry.Name + ".png"));
    }
}

// The value is the word after the name; a name that is absent or comes last gives null, and the
// caller's default applies.
string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var i && i + 1 < args.Length ? args[i + 1] : null;

// Parallel work wraps its failures, so they are unpacked to be judged and printed one by one.
static IEnumerable<Exception> Causes(Exception e) => e is AggregateException many ? many.Flatten().InnerExceptions : [e];

// The folder with the solution, wherever below it the program was started or built.
static string Repository()
{
    foreach (string start in (string[])[Directory.GetCurrentDirectory(), AppContext.BaseDirectory])
        for (string? folder = start; folder != null; folder = Path.GetDirectoryName(folder))
            if (File.Exists(Path.Combine(folder, "Mosslight.slnx"))) return folder;
    throw new IOException("The folder of the repository was not found: name --content and --out");
}
