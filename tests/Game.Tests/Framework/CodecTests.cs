using System.Security.Cryptography;
using System.Text;

public class CodecTests
{
    const string Key = "0123456789abcdef", Iv = "fedcba9876543210";

    [Theory]
    [InlineData("")]
    [InlineData("苔光 mosslight é")]
    public void Every_codec_gives_the_text_back(string text)
    {
        Assert.Equal(text, ZRString.FromBase64(ZRString.ToBase64(text)));
        Assert.Equal(text, ZRString.DecryptString(ZRString.EncryptString(text, Key, Iv), Key, Iv));
        Assert.Equal(text, ZRString.GZipDecrypt(ZRString.GZipEncrypt(text, Key, Iv), Key, Iv));
        Assert.Equal(text, ZRString.BrotliDecrypt(ZRString.BrotliEncrypt(text, Key, Iv), Key, Iv));
    }

    [Fact]
    public void Cipher_matches_the_standard_and_refuses_wrong_keys()
    {
        Assert.Equal("OfeTXSPQ5lGiO4Hf3ZkI5w==", ZRString.EncryptString("mosslight", Key, Iv)); // as other tools encipher it
        Assert.Equal(16, GEncrypt.AESEncrypt([], Key, Iv).Length);
        Assert.Equal(32, GEncrypt.AESEncrypt(new byte[16], Key, Iv).Length);
        Assert.Throws<CryptographicException>(() => GEncrypt.AESEncrypt([1], "too short", Iv));
        Assert.ThrowsAny<Exception>(() => ZRString.GZipDecrypt(ZRString.GZipEncrypt("text", Key, Iv), Key, "0000000000000000"));
    }

    [Fact]
    public void Cut_off_streams_are_refused()
    {
        byte[] text = Encoding.UTF8.GetBytes(string.Concat(Enumerable.Range(0, 5000).Select(i => $"row {i},")));
        byte[] gzip = GCompress.CompressGzip(text), brotli = GCompress.CompressBrotli(text);
        Assert.Equal(text, GCompress.DecompressGzip(gzip));
        foreach (int kept in new[] { 5, gzip.Length / 2, gzip.Length - 8, gzip.Length - 1 })
            Assert.Throws<InvalidDataException>(() => GCompress.DecompressGzip(gzip[..kept]));
        Assert.Throws<InvalidDataException>(() => GCompress.DecompressBrotli(brotli[..(brotli.Length / 2)]));
        Assert.Throws<InvalidDataException>(() => GCompress.DecompressGzip(text));
        Assert.Empty(GCompress.DecompressGzip(GCompress.CompressGzip([])));
    }

    [Fact]
    public void Blank_texts_are_told_from_others()
    {
        Assert.True(ZRString.IsAllSpace("") && ZRString.IsAllSpace(" \t\n"));
        Assert.False(ZRString.IsAllSpace(" a "));
        Assert.Equal("ac", ZRString.Concat("a", null, "c"));
    }
}
