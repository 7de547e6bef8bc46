using System.Security.Cryptography;
using System.Text;

/// <summary>
/// AES in CBC mode with PKCS#7 padding. Each character of the key (16, 24 or 32) and of the initialisation vector (16) is one of its bytes.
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
