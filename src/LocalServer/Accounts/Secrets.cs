using System.Security.Cryptography;
using System.Text;

namespace Mosslight.LocalServer.Accounts;

/// <summary>Turns passwords and tokens into digests, so that the player file never holds them as they are.</summary>
static class Secrets
{
    const int SaltLength = 16, HashLength = 32, Rounds = 210_000;

    public static string NewToken() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));

    /// <summary>
    /// The digest of a text that nobody can guess, such as a token: one round of hashing is enough, and equal
    /// texts have equal digests, by which they are found.
    /// </summary>
    public static string Digest(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    public static string HashPassword(string password)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(SaltLength);
        return $"{Rounds}.{Convert.ToBase64String(salt)}.{Convert.ToBase64String(Hash(password, salt, Rounds))}";
    }

    /// <summary>
    /// Whether the password is the stored one. The check takes as long when there is no account (null), so
    /// that its time does not tell which accounts exist.
    /// </summary>
    public static bool IsPassword(string password, string? stored)
    {
        if (stored?.Split('.') is not [var rounds, var salt, var hash])
        {
            Hash(password, new byte[SaltLength], Rounds);
            return false;
        }
        return CryptographicOperations.FixedTimeEquals(
            Hash(password, Convert.FromBase64String(salt), int.Parse(rounds)), Convert.FromBase64String(hash));
    }

    static byte[] Hash(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA512, HashLength);
}
