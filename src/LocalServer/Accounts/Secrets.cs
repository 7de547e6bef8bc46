using System.Security.Cryptography;
using System.Text;

namespace Mosslight.LocalServer.Accounts;

/// <summary>How passwords and tokens are kept: never as they are.</summary>
static class Secrets
{
    const int SaltLength = 16, HashLength = 32, Rounds = 210_000;

    public static string NewToken() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));

    /// <summary>For texts that nobody can guess, like tokens: one round is enough, and equal texts can be found.</summary>
    public static string Digest(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    public static string HashPassword(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltLength);
        return $"{Rounds}.{Convert.ToBase64String(salt)}.{Convert.ToBase64String(Hash(password, salt, Rounds))}";
    }

    /// <summary>Takes as long for an account that does not exist (null) as for a wrong password.</summary>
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
