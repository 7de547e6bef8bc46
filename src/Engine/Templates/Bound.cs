namespace Mosslight.Engine;

/// <summary>
/// Marks a field or property that templates may set, private ones too, by its name or the one given here. A reference that
/// is not nullable must be set, unless the type gives it a value of its own.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class BoundAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}

/// <summary>A fault in a template file, with the place where it stands.</summary>
public sealed class TemplateException(string file, int line, string message)
    : Exception(line > 0 ? $"{file}({line}): {message}" : $"{file}: {message}");
