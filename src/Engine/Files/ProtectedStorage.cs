using System.Security.Cryptography;
using System.Text;

namespace Quellmoor.Engine;

/// <summary>
/// Makes passwords unreadable for everybody but this user on this device. The result is a text that can lie in any file.
/// </summary>
public static class ProtectedStorage
{
    private const string Marker = "protected:";
    private const string KeyName = "device.key";
    private const int KeySize = 32;
    private const int NonceSize = 12;
    private const int TagSize = 16;

    private static string[] KeyPaths => [Path.Combine(Folders.Keys, KeyName), Path.Combine(Folders.Copies, KeyName)];

    /// <summary>Whether a text is protected: earlier builds kept some readable.</summary>
    public static bool IsProtected(string text) => text.StartsWith(Marker, StringComparison.Ordinal);

    /// <summary>Makes a text unreadable for others; an empty one stays empty.</summary>
    public static string Protect(string text)
    {
        if (text.Length == 0)
            return text;
        var plain = Encoding.UTF8.GetBytes(text);
        var secret = OperatingSystem.IsWindows()
            ? ProtectedData.Protect(plain, null, DataProtectionScope.CurrentUser)
            : Encrypt(plain, ReadKeys().FirstOrDefault() ?? CreateKey());
        return Marker + Convert.ToBase64String(secret);
    }

    /// <summary>Makes a text readable again. One that was never protected stays as it is; none when it comes from another device or user.</summary>
    public static string? Unprotect(string text)
    {
        if (!IsProtected(text))
            return text;
        try
        {
            var secret = Convert.FromBase64String(text[Marker.Length..]);
            var plain = OperatingSystem.IsWindows()
                ? ProtectedData.Unprotect(secret, null, DataProtectionScope.CurrentUser)
                : DecryptWithAnyKey(secret);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception exception) when (exception is CryptographicException or FormatException)
        {
            Log.Warning($"A protected value cannot be read: {exception.Message}");
            return null;
        }
    }

    private static byte[] Encrypt(byte[] plain, byte[] key)
    {
        var secret = new byte[NonceSize + TagSize + plain.Length];
        var nonce = secret.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);
        using var cipher = new AesGcm(key, TagSize);
        cipher.Encrypt(nonce, plain, secret.AsSpan(NonceSize + TagSize), secret.AsSpan(NonceSize, TagSize));
        return secret;
    }

    /// <summary>Decrypts with the key, or with its copy where the first is damaged or lost.</summary>
    private static byte[] DecryptWithAnyKey(byte[] secret)
    {
        CryptographicException? reason = null;
        foreach (var key in ReadKeys())
        {
            try
            {
                var plain = Decrypt(secret, key);
                Keep(key);
                return plain;
            }
            catch (CryptographicException exception)
            {
                reason ??= exception;
            }
        }
        throw reason ?? new CryptographicException("Its key is gone.");
    }

    private static byte[] Decrypt(byte[] secret, byte[] key)
    {
        if (secret.Length < NonceSize + TagSize)
            throw new CryptographicException("It is too short.");
        var plain = new byte[secret.Length - NonceSize - TagSize];
        using var cipher = new AesGcm(key, TagSize);
        cipher.Decrypt(secret.AsSpan(0, NonceSize), secret.AsSpan(NonceSize + TagSize), secret.AsSpan(NonceSize, TagSize), plain);
        return plain;
    }

    private static IEnumerable<byte[]> ReadKeys() => KeyPaths.Select(ReadKey).OfType<byte[]>();

    private static byte[]? ReadKey(string path) =>
        File.Exists(path) && File.ReadAllBytes(path) is { Length: KeySize } key ? key : null;

    private static byte[] CreateKey()
    {
        var key = RandomNumberGenerator.GetBytes(KeySize);
        WriteKey(KeyPaths[0], key);     // what it protects could never be read again if it were kept nowhere
        Keep(key);
        return key;
    }

    /// <summary>Writes the key that fits wherever one is missing or spoiled and can be written.</summary>
    private static void Keep(byte[] key)
    {
        foreach (var path in KeyPaths)
        {
            try
            {
                if (ReadKey(path)?.SequenceEqual(key) != true)
                    WriteKey(path, key);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The key cannot be kept in both places: {exception.Message}");
            }
        }
    }

    private static void WriteKey(string path, byte[] key)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var fresh = path + ".new";
        File.Delete(fresh);
        using (var file = new FileStream(fresh, options))
        {
            file.Write(key);
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
    }
}
