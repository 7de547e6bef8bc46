using System.Security.Cryptography;
using System.Text;

namespace Mosslight.ContentBuilder;

static class Digest
{
    public static string Of(ReadOnlySpan<byte> data) => Convert.ToHexStringLower(SHA256.HashData(data));
    public static string Of(string text) => Of(Encoding.UTF8.GetBytes(text));
}
