/// <summary>The check value that ends a gzip stream.</summary>
static class Crc32
{
    // Eight tables take eight bytes a step: tables are checked at every start of the game.
    static readonly uint[][] tables = MakeTables();

    public static uint Of(ReadOnlySpan<byte> bytes)
    {
        uint crc = uint.MaxValue;
        var t = tables;
        while (bytes.Length >= 8)
        {
            uint low = crc ^ BitConverter.ToUInt32(bytes), high = BitConverter.ToUInt32(bytes[4..]);
            crc = t[7][low & 0xFF] ^ t[6][low >> 8 & 0xFF] ^ t[5][low >> 16 & 0xFF] ^ t[4][low >> 24]
                ^ t[3][high & 0xFF] ^ t[2][high >> 8 & 0xFF] ^ t[1][high >> 16 & 0xFF] ^ t[0][high >> 24];
            bytes = bytes[8..];
        }
        foreach (byte b in bytes) crc = t[0][(crc ^ b) & 0xFF] ^ crc >> 8;
        return ~crc;
    }

    static uint[][] MakeTables()
    {
        var result = new uint[8][];
        for (int k = 0; k < 8; k++)
        {
            result[k] = new uint[256];
            for (uint n = 0; n < 256; n++)
            {
                uint c = k == 0 ? n : result[k - 1][n];
                for (int bit = 0; bit < 8; bit++) c = (c & 1) != 0 ? 0xEDB88320 ^ c >> 1 : c >> 1;
                result[k][n] = c;
            }
        }
        return result;
    }
}
