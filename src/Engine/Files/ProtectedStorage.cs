using System.Security.Cryptography;
using System.Text;

namespace Quellmoor.Engine;

/// <summary>
/// Makes passwords unreadable for everybody but this user on this device. The result is a text that can lie in any file.
/// </summary>
public static class ProtectedStorage
{
    private const string Marker = "protected:";
    private const int KeySize = 32;
    private const int NonceSize = 12;
    private const int TagSize = 16;

    /// <summary>False for a value that an earlier build kept readable.</summary>
    public static bool IsProtected(string text) => text.StartsWith(Marker, StringComparison.Ordinal);

    /// <summary>An empty text stays empty.</summary>
    public static string Protect(string text)
    {
        if (text.Length == 0)
            return text;
        var plain = Encoding.UTF8.GetBytes(text);
        var secret = OperatingSystem.IsWindows()
            ? ProtectedData.Protect(plain, null, DataProtectionScope.CurrentUser)
            : Encrypt(plain, ReadKey() ?? CreateKey());
        return Marker + Convert.ToBase64String(secret);
    }

    /// <summary>The text itself when it was never protected; none when it comes from another device or user.</summary>
    public static string? Unprotect(string text)
    {
        if (!IsProtected(text))
            return text;
        try
        {
            var secret = Convert.FromBase64String(text[Marker.Length..]);
            var plain = OperatingSystem.IsWindows()
                ? ProtectedData.Unprotect(secret, null, DataProtectionScope.CurrentUser)
                : Decrypt(secret, ReadKey() ?? throw new CryptographicException("Its key is gone."));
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

    private static byte[] Decrypt(byte[] secret, byte[] key)
    {
        if (secret.Length < NonceSize + TagSize)
            throw new CryptographicException("It is too short.");
        var plain = new byte[secret.Length - NonceSize - TagSize];
        using var cipher = new AesGcm(key, TagSize);
        cipher.Decrypt(secret.AsSpan(0, NonceSize), secret.AsSpan(NonceSize + TagSize), secret.AsSpan(NonceSize, TagSize), plain);
        return plain;
    }

    private static string KeyPath => Path.Combine(Folders.Keys, "device.key");

    private static byte[]? ReadKey()
    {
        if (!File.Exists(KeyPath))
            return null;
        var key = File.ReadAllBytes(KeyPath);
        return key.Length == KeySize ? key : null;
    }

    private static byte[] CreateKey()
    {
        var key = RandomNumberGenerator.GetBytes(KeySize);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var fresh = KeyPath + ".new";
        File.Delete(fresh);
        using (var file = new FileStream(fresh, options))
        {
            file.Write(key);
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, KeyPath, overwrite: true);
        return key;
    }
}
