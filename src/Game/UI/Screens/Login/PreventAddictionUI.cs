/// <summary>The play-time window. All it says stands in its template.</summary>
public sealed class PreventAddictionUI : UIBase;
