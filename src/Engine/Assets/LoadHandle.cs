namespace Mosslight.Engine;

public enum LoadStatus { Loading, Succeeded, Failed }

/// <summary>Work of the asset system under way. A routine waits for it with <see cref="Wait.For"/>.</summary>
public abstract class LoadHandle : IProgress
{
    public LoadStatus Status { get; protected internal set; }
    public bool IsDone => Status != LoadStatus.Loading;

    /// <summary>Why the work failed, as a text for people.</summary>
    public string? Error { get; protected internal set; }

    /// <summary>The exception behind <see cref="Error"/>, where there was one.</summary>
    public Exception? Cause { get; protected internal set; }

    public abstract long LoadedBytes { get; }
    public abstract long TotalBytes { get; }

    /// <summary>How much of the work is done, from 0 to 1.</summary>
    public float Progress => IsDone ? 1 : TotalBytes == 0 ? 0 : (float)LoadedBytes / TotalBytes;

    /// <summary>Finishes the work before it returns, callbacks included.</summary>
    public abstract void Complete();
}
