using System.Text.Json;
using System.Text.Json.Serialization;
using Mosslight.LocalServer.Players;

namespace Server.Tests;

/// <summary>
/// Guards the names by which saved games know the server's records. SavedGame.txt holds a record of each class. A new field is taken over there like
/// any change that is meant; one that is there already keeps its name, or it is lost to everybody who has played before.
/// </summary>
public class SavedGameTests
{
    const string Saved = "Server.Tests/SavedGame.txt";

    static readonly Type[] classes = [.. typeof(Player).Assembly.GetTypes(), .. typeof(MsgHelper).Assembly.GetTypes()];
    static readonly JsonSerializerOptions whole = new(MsgHelper.Json) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    [Fact]
    public void Saved_records_are_read_whole() =>
        Written.Check(Saved, [.. File.ReadLines(Path.Combine(Repository.Root, "tests", Saved)).Select(ReadAndWrite)]);

    static string ReadAndWrite(string record)
    {
        string name = record.Split(' ')[0];
        var type = classes.SingleOrDefault(type => type.Name == name)
            ?? throw new InvalidDataException($"Saved games hold {name}, which the server no longer knows.");
        return $"{name} {JsonSerializer.Serialize(JsonSerializer.Deserialize(record[name.Length..], type, whole), type, whole)}";
    }
}
