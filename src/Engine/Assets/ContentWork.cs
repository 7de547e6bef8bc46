namespace Mosslight.Engine;

/// <summary>A check or download under way. Like every load, it is finished on the main thread.</summary>
public sealed class ContentWork<T> : LoadHandle
{
    readonly CancellationTokenSource stop = new();
    readonly Task<T> task;
    readonly Action<T>? finish;
    long loadedBytes, totalBytes;

    /// <param name="work">Runs on a worker.</param>
    /// <param name="finish">Runs on the main thread when the work has succeeded.</param>
    internal ContentWork(MainQueue queue, Func<ContentWork<T>, CancellationToken, Task<T>> work, Action<T>? finish = null)
    {
        this.finish = finish;
        task = Task.Run(() => work(this, stop.Token));
        task.ContinueWith(_ => queue.Post(End), TaskScheduler.Default);
    }

    public T? Result { get; private set; }

    /// <summary>The bytes downloaded so far. Where a server has to send an earlier part again, they stay at 0 until it has.</summary>
    public override long LoadedBytes => Math.Max(0, Interlocked.Read(ref loadedBytes));
    public override long TotalBytes => Interlocked.Read(ref totalBytes);

    /// <summary>Stops the work. What was downloaded stays and is used by the next attempt.</summary>
    public void Cancel() => stop.Cancel();

    public override void Complete()
    {
        ((IAsyncResult)task).AsyncWaitHandle.WaitOne();
        End();
    }

    internal void Expect(long bytes) => Interlocked.Exchange(ref totalBytes, bytes);
    internal void Add(long bytes) => Interlocked.Add(ref loadedBytes, bytes);

    void End()
    {
        if (IsDone) return;
        try
        {
            var result = task.GetAwaiter().GetResult();
            finish?.Invoke(result);
            Result = result;
            Status = LoadStatus.Succeeded;
        }
        catch (Exception e)
        {
            (Error, Cause) = (e.Message, e);
            Status = LoadStatus.Failed;
            if (!stop.IsCancellationRequested) Log.Warning($"The content could not be updated: {e.Message}");
        }
    }
}
