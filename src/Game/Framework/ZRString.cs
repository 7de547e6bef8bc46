using System.Globalization;
using System.Text;

/// <summary>Functions for texts: formatting them, writing them as Base64, and compressing and enciphering them and back.</summary>
public static class ZRString
{
    public static string Format(string str, params object?[] args) => string.Format(CultureInfo.InvariantCulture, str, args);

    /// <summary>Joins texts; null adds nothing.</summary>
    public static string Concat(params ReadOnlySpan<string?> parts) => string.Concat(parts);

    public static string ToBase64(string str) => Convert.ToBase64String(Encoding.UTF8.GetBytes(str));
    public static string FromBase64(string str) => Encoding.UTF8.GetString(Convert.FromBase64String(str));

    /// <summary>Whether a text shows nothing: empty, blanks, line breaks.</summary>
    public static bool IsAllSpace(string str) => str.AsSpan().IsWhiteSpace();

    public static string EncryptString(string str, string key, string iv) =>
        Convert.ToBase64String(GEncrypt.AESEncrypt(Encoding.UTF8.GetBytes(str), key, iv));

    public static string DecryptString(string str, string key, string iv) =>
        Encoding.UTF8.GetString(GEncrypt.AESDecrypt(Convert.FromBase64String(str), key, iv));

    public static string GZipEncrypt(string str, string key, string iv) =>
        Convert.ToBase64String(GEncrypt.AESEncrypt(GCompress.CompressGzip(Encoding.UTF8.GetBytes(str)), key, iv));

    public static string GZipDecrypt(string str, string key, string iv) =>
        Encoding.UTF8.GetString(GCompress.DecompressGzip(GEncrypt.AESDecrypt(Convert.FromBase64String(str), key, iv)));

    public static string BrotliEncrypt(string str, string key, string iv) =>
        Convert.ToBase64String(GEncrypt.AESEncrypt(GCompress.CompressBrotli(Encoding.UTF8.GetBytes(str)), key, iv));

    public static string BrotliDecrypt(string str, string key, string iv) =>
        Encoding.UTF8.GetString(GCompress.DecompressBrotli(GEncrypt.AESDecrypt(Convert.FromBase64String(str), key, iv)));
}
