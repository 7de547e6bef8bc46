using System.Security.Cryptography;
using System.Text;

namespace VDKNetWork;

/// <summary>The signatures by which the server knows that a request came from a genuine client, unchanged.</summary>
public static class Signature
{
    /// <summary>Signs a frame of the game connection.</summary>
    public static string OfFrame(ReadOnlySpan<byte> body, Action action, long timestamp, string clientSecret) =>
        Md5($"{Md5(body)}{(int)action}{timestamp}{clientSecret}");

    /// <summary>
    /// Signs a call to the account service. <paramref name="timeZone"/> and <paramref name="timestamp"/> are the texts of the
    /// headers "client-tz" and "timestamp", <paramref name="signValue"/> is the text of the form field of that name.
    /// </summary>
    public static string OfCall(string path, string timeZone, string timestamp, string clientSecret, string? signValue) =>
        Md5(path + timeZone + timestamp + clientSecret + signValue);

    static string Md5(string text) => Md5(Encoding.UTF8.GetBytes(text));

    static string Md5(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));
}
