using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Mosslight.Engine;

/// <summary>
/// Finds component types by the names that template elements have. Only names are read in advance: loading thousands of types for
/// the few dozen that the first screen needs would hold it up.
/// </summary>
static class ComponentNames
{
    static readonly Dictionary<string, List<(Module Module, int Token)>> byName = [];
    static readonly Dictionary<string, Type[]> found = [];
    static readonly HashSet<Assembly> read = [];

    public static Type? Find(string name, out string? fault)
    {
        lock (byName)
        {
            if (!found.TryGetValue(name, out var types) || types.Length == 0)
            {
                ReadNewAssemblies();
                found[name] = types = [.. byName.GetValueOrDefault(name, []).Select(t => t.Module.ResolveType(t.Token)).Where(IsComponent)];
            }
            fault = types.Length > 1 ? $"'{name}' may be {string.Join(" or ", types.Select(t => t.FullName))}" : null;
            return types.FirstOrDefault();
        }
    }

    static bool IsComponent(Type type) => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.IsGenericTypeDefinition;

    static void ReadNewAssemblies()
    {
        var engine = typeof(Component).Assembly;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (read.Add(assembly) && (assembly == engine || assembly.GetReferencedAssemblies().Any(a => a.Name == engine.GetName().Name)))
                ReadNames(assembly);
    }

    static unsafe void ReadNames(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out byte* data, out int length)) return;
        var names = new MetadataReader(data, length);
        foreach (var type in names.TypeDefinitions)
        {
            string name = names.GetString(names.GetTypeDefinition(type).Name);
            if (!byName.TryGetValue(name, out var list)) byName[name] = list = [];
            list.Add((assembly.ManifestModule, MetadataTokens.GetToken(type)));
        }
    }
}
