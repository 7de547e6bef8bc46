/// <summary>A buff at work on one actor.</summary>
public abstract class BuffBase;
