using System.Security.Cryptography;
using System.Text;

/// <summary>
/// AES in CBC mode with PKCS#7 padding. The characters of key (16, 24 or 32) and initialisation vector (16) are their
/// bytes.
/// </summary>
public static class GEncrypt
{
    public static byte[] AESEncrypt(byte[] source, string key, string iv)
    {
        using var aes = Cipher(key);
        return aes.EncryptCbc(source, Encoding.ASCII.GetBytes(iv));
    }

    public static byte[] AESDecrypt(byte[] source, string key, string iv)
    {
        using var aes = Cipher(key);
        return aes.DecryptCbc(source, Encoding.ASCII.GetBytes(iv));
    }

    static Aes Cipher(string key)
    {
        var aes = Aes.Create();
        try
        {
            aes.Key = Encoding.ASCII.GetBytes(key);
            return aes;
        }
        catch
        {
            aes.Dispose();
            throw;
        }
    }
}
