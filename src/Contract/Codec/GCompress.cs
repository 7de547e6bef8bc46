using System.Buffers.Binary;
using System.IO.Compression;

/// <summary>Gzip and Brotli over whole byte arrays.</summary>
public static class GCompress
{
    const int GzipHeader = 10, GzipTrailer = 8;

    // The gzip stream of an empty text, for which the library writes no bytes at all.
    static ReadOnlySpan<byte> EmptyGzip => [0x1F, 0x8B, 8, 0, 0, 0, 0, 0, 0, 0xFF, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0];

    public static byte[] CompressGzip(byte[] bytes) =>
        bytes.Length == 0 ? EmptyGzip.ToArray() : Write(bytes, to => new GZipStream(to, CompressionLevel.Optimal));

    /// <summary>
    /// Unpacks one gzip member. .NET notices damage, but takes a stream that was cut off for a shorter text, so the length at its end is compared
    /// here.
    /// </summary>
    public static byte[] DecompressGzip(byte[] bytes)
    {
        if (bytes.Length < GzipHeader + GzipTrailer || bytes[0] != 0x1F || bytes[1] != 0x8B)
            throw new InvalidDataException("Not a gzip stream");
        byte[] result = Read(new GZipStream(new MemoryStream(bytes, false), CompressionMode.Decompress));
        uint length = BinaryPrimitives.ReadUInt32LittleEndian(bytes.AsSpan(bytes.Length - 4));
        return length == (uint)result.Length ? result : throw new InvalidDataException("The gzip stream is cut off");
    }

    public static byte[] CompressBrotli(byte[] bytes) =>
        Write(bytes, to => new BrotliStream(to, CompressionLevel.Optimal));

    /// <summary>Unpacks a Brotli stream that must be complete.</summary>
    public static byte[] DecompressBrotli(byte[] bytes)
    {
        using var decoder = new BrotliDecoder();
        var result = new MemoryStream();
        var source = bytes.AsSpan();
        byte[] buffer = new byte[16 * 1024];
        while (true)
        {
            var status = decoder.Decompress(source, buffer, out int read, out int written);
            result.Write(buffer, 0, written);
            source = source[read..];
            if (status == System.Buffers.OperationStatus.Done) return result.ToArray();
            if (status != System.Buffers.OperationStatus.DestinationTooSmall)
                throw new InvalidDataException("The Brotli stream is cut off or damaged");
        }
    }

    // The same on another thread.
    public static Task<byte[]> CompressGzipAsync(byte[] bytes) => Task.Run(() => CompressGzip(bytes));
    public static Task<byte[]> DecompressGzipAsync(byte[] bytes) => Task.Run(() => DecompressGzip(bytes));
    public static Task<byte[]> CompressBrotliAsync(byte[] bytes) => Task.Run(() => CompressBrotli(bytes));
    public static Task<byte[]> DecompressBrotliAsync(byte[] bytes) => Task.Run(() => DecompressBrotli(bytes));

    static byte[] Write(byte[] bytes, Func<Stream, Stream> open)
    {
        using var buffer = new MemoryStream();
        using (var stream = open(buffer)) stream.Write(bytes);
        return buffer.ToArray();
    }

    static byte[] Read(Stream packed)
    {
        using (packed)
        {
            using var buffer = new MemoryStream();
            packed.CopyTo(buffer);
            return buffer.ToArray();
        }
    }
}
