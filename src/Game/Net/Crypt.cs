using System.Security.Cryptography;
using System.Text;

namespace Quellmoor.Game;

/// <summary>Scrambles the messages between client and server, and seals what a client says of itself when it signs in.</summary>
public static class Crypt
{
    private const int BlockSize = 16;

    private static int mC1 = 1;
    private static int mC2;
    private static int mKEY;
    private static string _AESKey = "";
    private static string _AESIV = "";

    /// <summary>Sets the keys of the socket, once, before there is any connection. A multiplier of 1 scrambles nothing.</summary>
    public static void setKeys(int multiplier, int addend, int key) => (mC1, mC2, mKEY) = (multiplier, addend, key);

    /// <summary>Sets the keys of tokens, of 32 and 16 characters.</summary>
    public static void SetTokenKeys(string key, string vector) => (_AESKey, _AESIV) = (key, vector);

    public static byte[] encrypt(ReadOnlySpan<byte> message) => Scramble(message, isSecret: false);

    public static byte[] decrypt(ReadOnlySpan<byte> message) => Scramble(message, isSecret: true);

    public static string EncryptAES(string text)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        Array.Resize(ref plain, (plain.Length + BlockSize - 1) / BlockSize * BlockSize);
        using var aes = CreateAes();
        return Convert.ToBase64String(aes.EncryptCbc(plain, aes.IV, PaddingMode.None));
    }

    /// <summary>None when it was not written with these keys.</summary>
    public static string? DecryptAES(string text)
    {
        try
        {
            using var aes = CreateAes();
            var plain = aes.DecryptCbc(Convert.FromBase64String(text), aes.IV, PaddingMode.None);
            return new UTF8Encoding(false, throwOnInvalidBytes: true).GetString(plain).TrimEnd('\0');
        }
        catch (Exception exception) when (exception is FormatException or CryptographicException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>Scrambles a text or reads it again. Each byte changes the key for the next one, by what it is when scrambled.</summary>
    private static byte[] Scramble(ReadOnlySpan<byte> message, bool isSecret)
    {
        if (mC1 == 1)
            return message.ToArray();
        var result = new byte[message.Length];
        var key = mKEY;
        for (var i = 0; i < result.Length; i++)
        {
            result[i] = (byte)(message[i] ^ (key >> 8));
            key = unchecked((key + (isSecret ? message[i] : result[i])) * mC1 + mC2);
        }
        return result;
    }

    private static Aes CreateAes()
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(_AESKey);
        aes.IV = Encoding.UTF8.GetBytes(_AESIV);
        return aes;
    }
}
