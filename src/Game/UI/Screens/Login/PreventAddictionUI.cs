/// <summary>The window about limits of play-time. All its texts stand in its template.</summary>
public sealed class PreventAddictionUI : UIBase;
