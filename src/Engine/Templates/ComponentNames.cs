namespace Mosslight.Engine;

/// <summary>Finds component types by the names that template elements have.</summary>
static class ComponentNames
{
    static readonly Dictionary<string, List<Type>> byName = [];
    static readonly HashSet<System.Reflection.Assembly> read = [];

    public static Type? Find(string name, out string? fault)
    {
        lock (byName)
        {
            fault = null;
            if (!byName.ContainsKey(name)) ReadNewAssemblies();
            if (!byName.TryGetValue(name, out var found)) return null;
            if (found.Count > 1) fault = $"'{name}' may be {string.Join(" or ", found.Select(t => t.FullName))}";
            return found[0];
        }
    }

    static void ReadNewAssemblies()
    {
        var engine = typeof(Component).Assembly;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (assembly != engine && !assembly.GetReferencedAssemblies().Any(a => a.Name == engine.GetName().Name)) continue;
            if (!read.Add(assembly)) continue;
            foreach (var type in assembly.GetTypes())
            {
                if (!type.IsSubclassOf(typeof(Component)) || type.IsAbstract || type.IsGenericTypeDefinition) continue;
                if (!byName.TryGetValue(type.Name, out var list)) byName[type.Name] = list = [];
                list.Add(type);
            }
        }
    }
}
