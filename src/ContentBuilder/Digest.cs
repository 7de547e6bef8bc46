using System.Text;
using Mosslight.Engine;

namespace Mosslight.ContentBuilder;

static class Digest
{
    public static string Of(ReadOnlySpan<byte> data) => ContentStore.DigestOf(data);
    public static string Of(string text) => Of(Encoding.UTF8.GetBytes(text));
}
