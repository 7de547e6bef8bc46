using System.Net.Sockets;

namespace Mosslight.SelfPlay;

/// <summary>One direction of a connection: what has been sent waits here until it is due.</summary>
sealed class Way(Socket from, Socket to, bool leadsToServer)
{
    readonly Packer packer = new();
    readonly Queue<(double Due, Parcel Parcel)> waiting = [];
    double last;

    public bool LeadsToServer => leadsToServer;
    public bool IsOver { get; private set; }
    public bool IsEmpty => waiting.Count == 0;

    /// <summary>Reads the bytes that the sender sends, as they arrive. The last array is empty.</summary>
    public async IAsyncEnumerable<byte[]> Read()
    {
        byte[] buffer = new byte[65536];
        int count;
        do
        {
            try { count = await from.ReceiveAsync(buffer); }
            catch (Exception e) when (e is SocketException or ObjectDisposedException) { count = 0; }
            yield return buffer[..count];
        }
        while (count > 0);
    }

    /// <summary>Puts bytes into the queue, to be delivered when they are due, but never before what was sent earlier.</summary>
    /// <returns>The number of parcels that are complete now.</returns>
    public int Send(byte[] bytes, double due)
    {
        int before = waiting.Count;
        last = Math.Max(last, due);
        foreach (var parcel in bytes.Length > 0 ? packer.Pack(bytes) : [new(bytes)]) waiting.Enqueue((last, parcel));
        return waiting.Count - before;
    }

    public Parcel? Due(double now) => waiting.TryPeek(out var next) && next.Due <= now ? next.Parcel : null;

    public void Deliver()
    {
        byte[] bytes = waiting.Dequeue().Parcel.Bytes;
        try
        {
            if (bytes.Length > 0) to.Send(bytes);
            else Cut();
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { /* nobody is there any more */ }
    }

    public void Cut()
    {
        IsOver = true;
        waiting.Clear();
        from.Dispose();
        to.Dispose();
    }
}
