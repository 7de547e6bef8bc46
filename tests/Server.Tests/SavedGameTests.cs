using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Microsoft.Data.Sqlite;
using Mosslight.LocalServer.Players;
using Mosslight.LocalServer.Tables;

namespace Server.Tests;

/// <summary>
/// SavedGame.txt holds an example of each record in a saved game, with something in every field. What is new is taken over there like any change that is
/// meant. What is there already must still be read: under another name it would be lost to everybody who has played before.
/// </summary>
public class SavedGameTests
{
    const string Saved = "Server.Tests/SavedGame.txt";

    static readonly JsonSerializerOptions whole = new(MsgHelper.Json) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    /// <summary>Classes whose objects lie inside records. Their own names are not stored.</summary>
    readonly HashSet<Type> parts = [];

    [Fact]
    public void Classes_and_fields_that_saved_games_know_keep_their_names()
    {
        // All classes of the server that start empty and have public fields are stored, apart from its tables; so is one message.
        Type[] classes =
        [
            .. typeof(Player).Assembly.GetTypes().Where(static type => type is { IsNested: false, IsAbstract: false }
                && type.GetConstructor([]) != null && type.GetFields().Any(static field => !field.IsStatic)
                && type.Namespace != typeof(ServerContent).Namespace),
            typeof(Response.WorldPortal),
        ];
        foreach (string record in File.ReadLines(Path.Combine(Repository.Root, "tests", Saved)))
        {
            string name = record.Split(' ')[0];
            var type = classes.SingleOrDefault(type => type.Name == name)
                ?? throw new InvalidDataException($"Saved games hold {name}, which the server no longer knows.");
            JsonSerializer.Deserialize(record[name.Length..], type, whole);
        }
        var examples = classes.ToDictionary(static type => type, Fields);
        Written.Check(Saved, [.. classes.Except(parts).Select(type => $"{type.Name} {examples[type].ToJsonString()}").Order(StringComparer.Ordinal)]);
    }

    [Fact]
    public async Task An_older_copy_of_the_game_keeps_fields_that_only_newer_ones_know()
    {
        await using var server = await TestServer.Start();
        using var client = await TestClient.Connect(server, "phone");
        await Play();
        await server.Restart(() => Run("UPDATE record SET value = CAST(json_set(CAST(value AS TEXT), '$.Motto', 'Slowly', '$.Heroes[0].Hat', 7) AS BLOB)"));
        await client.Open();
        await Play();
        object?[] kept = [];
        await server.Restart(() => kept =
        [
            Run("SELECT json_extract(CAST(value AS TEXT), '$.Motto') FROM record WHERE name = 'Profile'"),
            Run("SELECT json_extract(CAST(value AS TEXT), '$.Heroes[0].Hat') FROM record WHERE name = 'HeroRoster'"),
        ]);
        Assert.Equal(["Slowly", 7L], kept);

        async Task Play()
        {
            await client.Do<Response.GameDataGet>(Action.GameDataGet);
            await client.Do<Response.GameExpAdd>(Action.GameExpAdd, new Request.GameExpAdd { Exp = 10 });
        }

        object? Run(string sql)
        {
            using var file = new SqliteConnection($"Data Source={Path.Combine(server.PlayerFolder, "players.db")};Pooling=False");
            file.Open();
            using var command = new SqliteCommand(sql, file);
            return command.ExecuteScalar();
        }
    }

    JsonObject Fields(Type type) =>
        new(whole.GetTypeInfo(type).Properties.Where(static field => field.Set != null).Select(field => KeyValuePair.Create(field.Name, Example(field.PropertyType))));

    JsonNode? Example(Type type)
    {
        parts.Add(type);
        var info = whole.GetTypeInfo(type);
        return info.Kind switch
        {
            JsonTypeInfoKind.Object => Fields(type),
            JsonTypeInfoKind.Enumerable => new JsonArray(Example(info.ElementType!)),
            JsonTypeInfoKind.Dictionary => new JsonObject { ["0"] = Example(info.ElementType!) },
            _ => type == typeof(string) ? "" : JsonSerializer.SerializeToNode(Activator.CreateInstance(type), whole),
        };
    }
}
