namespace Mosslight.LocalServer.Net;

/// <summary>Passes bytes on as slowly as a real connection would, so that a download can be watched on one machine.</summary>
sealed class SlowStream(Stream inner, int bytesASecond) : Stream
{
    const int PartsASecond = 20;

    readonly int part = Math.Max(1, bytesASecond / PartsASecond);

    public override async ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken stop = default)
    {
        for (int from = 0; from < buffer.Length; from += part)
        {
            var now = buffer.Slice(from, Math.Min(part, buffer.Length - from));
            await inner.WriteAsync(now, stop);
            await inner.FlushAsync(stop);
            await Task.Delay(TimeSpan.FromSeconds((double)now.Length / bytesASecond), stop);
        }
    }

    public override Task WriteAsync(byte[] buffer, int offset, int count, CancellationToken stop) =>
        WriteAsync(buffer.AsMemory(offset, count), stop).AsTask();
    public override Task FlushAsync(CancellationToken stop) => inner.FlushAsync(stop);

    public override bool CanRead => false;
    public override bool CanSeek => false;
    public override bool CanWrite => true;
    public override long Length => throw new NotSupportedException();
    public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }
    public override void Flush() => throw new NotSupportedException();
    public override int Read(byte[] buffer, int offset, int count) => throw new NotSupportedException();
    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
    public override void SetLength(long value) => throw new NotSupportedException();
    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
}
