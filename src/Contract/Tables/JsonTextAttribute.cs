/// <summary>
/// Marks a column that holds JSON as text. The server sends it as a string; the table sources may write the object itself,
/// which is easier to read: <c>"Param": { "Damage": 3000 }</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class JsonTextAttribute : Attribute;
