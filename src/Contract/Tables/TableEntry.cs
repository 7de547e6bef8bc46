using System.Collections;
using System.Runtime.InteropServices;
using System.Text.Json;

/// <summary>One table of the <see cref="TableCatalogue"/>.</summary>
public abstract class TableEntry(string name)
{
    public string Name { get; } = name;

    /// <summary>The files of this table, in reading order; none when it is not written yet.</summary>
    public string[] Files(string directory)
    {
        string file = Path.Combine(directory, Name + ".json"), parts = Path.Combine(directory, Name);
        string[] files = Directory.Exists(parts) ? Directory.GetFiles(parts, "*.json") : [];
        Array.Sort(files, StringComparer.Ordinal);
        return File.Exists(file) ? [file, .. files] : files;
    }

    /// <summary>Turns the sources into the document that the server serves.</summary>
    public abstract string Pack(string directory);

    /// <summary>The rows of all sources, as a list of this table's row type.</summary>
    public abstract IList ReadRows(string directory);
}

/// <summary>A table whose sources are arrays of rows.</summary>
public class TableEntry<TRow>(string name) : TableEntry(name)
{
    static readonly JsonDocumentOptions document = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
        AllowDuplicateProperties = false,
    };

    protected virtual bool IsOneObject => false;

    public override string Pack(string directory) => RecordWriter.Write(new TableRows<TRow> { Items = Read(directory) });

    public override IList ReadRows(string directory) => Read(directory);

    /// <summary>Reads the sources. If there are faults, the exception lists all of them, each with its row.</summary>
    public List<TRow> Read(string directory)
    {
        var problems = new List<string>();
        var rows = Read(directory, problems.Add);
        return problems.Count == 0 ? rows : throw new InvalidDataException(string.Join(Environment.NewLine, problems));
    }

    /// <summary>Reads the rows that can be read and tells what is wrong with the others.</summary>
    public List<TRow> Read(string directory, Action<string> problem)
    {
        var rows = new List<TRow>();
        foreach (string file in Files(directory))
        {
            string name = Path.GetRelativePath(directory, file);
            try
            {
                using var parsed = JsonDocument.Parse(File.ReadAllBytes(file), document);
                if (IsOneObject) ReadRow(parsed.RootElement, rows, name, problem);
                else if (parsed.RootElement.ValueKind != JsonValueKind.Array) problem($"{name}: the file must hold an array");
                else foreach (var element in parsed.RootElement.EnumerateArray()) ReadRow(element, rows, name, problem);
            }
            catch (JsonException e)
            {
                problem($"{name}({e.LineNumber + 1}): {e.Message.Split(" LineNumber:")[0]}"); // the message ends with the line, counted from 0
            }
        }
        return rows;
    }

    static void ReadRow(JsonElement element, List<TRow> rows, string file, Action<string> problem)
    {
        try
        {
            rows.Add(RecordReader.Read<TRow>(JsonMarshal.GetRawUtf8Value(element), isStrict: true));
        }
        catch (JsonException e)
        {
            problem($"{file}: {Label(element)}: {e.Message}");
        }
    }

    // The first member of a row is its key in nearly every table.
    static string Label(JsonElement row)
    {
        if (row.ValueKind == JsonValueKind.Object)
            foreach (var member in row.EnumerateObject())
                return $"{member.Name} {member.Value}";
        return row.ToString();
    }
}

/// <summary>The one table that is a single object.</summary>
public sealed class ParameterEntry(string name) : TableEntry<DataParameter>(name)
{
    protected override bool IsOneObject => true;

    public override string Pack(string directory) => RecordWriter.Write(Read(directory).Single());
}
