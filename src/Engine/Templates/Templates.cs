namespace Mosslight.Engine;

/// <summary>Finds, compiles and remembers templates and scenes by name.</summary>
public sealed class Templates
{
    readonly Runtime runtime;
    readonly Dictionary<string, Template> compiled = [];

    internal Templates(Runtime runtime) => this.runtime = runtime;

    /// <summary>Gives the path and text of a template's file by the template's name; null if there is none.</summary>
    public Func<string, (string File, string Text)?> Source { get; set; } = _ => null;

    /// <summary>
    /// Finds what an attribute names, for types that are assets (pictures, puppets, clips). For a missing asset, the finder
    /// answers with a stand-in and reports that, or it fails, and the attribute sets nothing.
    /// </summary>
    public Dictionary<Type, Func<string, object?>> AssetTypes { get; } = [];

    /// <summary>
    /// Called with every asset that a template names while it is compiled, before the first copy asks for it, so that loading can
    /// begin.
    /// </summary>
    public Action<Type, string> Expect { get; set; } = (_, _) => { };

    /// <summary>Called with the name of a template whose file has changed, so that whoever shows a copy can make a new one.</summary>
    public event Action<string>? Changed;

    /// <summary>Compiles a template with its first use. Throws a <see cref="TemplateException"/> that names file and line.</summary>
    public Template Get(string name)
    {
        if (compiled.TryGetValue(name, out var known)) return known;
        return compiled[name] = new TemplateCompiler(runtime, name).Compile();
    }

    public bool Exists(string name) => compiled.ContainsKey(name) || Source(name) != null;

    /// <summary>Compiles every template anew when it is next used. Copies that were made before stay as they are.</summary>
    public void Forget() => compiled.Clear();

    /// <summary>Forgets what was compiled, since any template may use the changed one, and calls <see cref="Changed"/>.</summary>
    public void Reload(string changed)
    {
        Forget();
        Changed?.Invoke(changed);
    }
}
