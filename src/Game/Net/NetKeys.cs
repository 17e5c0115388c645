using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Quellmoor.Game;

/// <summary>
/// The secrets that a client shares with its server. They are made on this computer when first needed; who plays on a server
/// elsewhere puts that server's file in their place.
/// </summary>
public sealed record NetKeys(int Multiplier, int Addend, int Start, string TokenKey, string TokenVector)
{
    private const int MarkLength = 16;
    private const string FileName = "connection.json";

    /// <summary>Tells these keys from others, and nothing else.</summary>
    public static string Mark { get; private set; } = "";

    // Nobody's, until the keys are read.
    private static byte[] _secret = RandomNumberGenerator.GetBytes(MarkLength);

    /// <summary>Where the keys lie.</summary>
    public static string Place => Path.Combine(Folders.Keys, FileName);

    /// <summary>Both sides call it before they speak.</summary>
    public static void Use()
    {
        var path = Place;
        // Client and server may start side by side: then the keys of the faster one hold.
        var keys = Read(path) ?? Create(path) ?? Read(path)!;
        Crypt.setKeys(keys.Multiplier, keys.Addend, keys.Start);
        Crypt.SetTokenKeys(keys.TokenKey, keys.TokenVector);
        _secret = Encoding.ASCII.GetBytes(keys.TokenKey);
        Mark = Convert.ToHexString(SHA256.HashData(JsonSerializer.SerializeToUtf8Bytes(keys)))[..MarkLength];
    }

    /// <summary>Only who has the keys can write it: it shows whose an encrypted connection is.</summary>
    public static string Seal(byte[] publicKey) => Convert.ToHexString(HMACSHA256.HashData(_secret, publicKey));

    // A record would write them down for whoever asks.
    public override string ToString() => nameof(NetKeys);

    private static NetKeys? Read(string path)
    {
        try
        {
            return File.Exists(path)
                && JsonSerializer.Deserialize<NetKeys>(File.ReadAllText(path)) is { TokenKey.Length: 32, TokenVector.Length: 16 } keys
                ? keys
                : null;
        }
        catch (Exception exception) when (exception is JsonException or FileNotFoundException)
        {
            return null;
        }
    }

    /// <summary>None when somebody else has just made some.</summary>
    private static NetKeys? Create(string path)
    {
        // An even multiplier would lose the key after some bytes; 1 stands for no scrambling.
        var keys = new NetKeys(
            Number() | 3, Number(), Number(), RandomNumberGenerator.GetHexString(32), RandomNumberGenerator.GetHexString(16));
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var fresh = $"{path}.{Environment.ProcessId}";
        using (var file = new FileStream(fresh, options))
            JsonSerializer.Serialize(file, keys);
        try
        {
            RemoveDamaged(path);
            File.Move(fresh, path);
            return keys;
        }
        catch (IOException) when (File.Exists(path))
        {
            File.Delete(fresh);
            return null;
        }
    }

    /// <summary>The other side may have found it damaged, too: what lies there by now may be good.</summary>
    private static void RemoveDamaged(string path)
    {
        var aside = $"{path}.{Environment.ProcessId}.old";
        if (Directory.Exists(path))
            Directory.Move(path, $"{path}.{Guid.NewGuid():N}");
        try
        {
            File.Move(path, aside, overwrite: true);
        }
        catch (FileNotFoundException)
        {
            return;
        }
        if (Read(aside) is not null)
        {
            File.Move(aside, path);
            return;
        }
        Log.Error($"{path} cannot be read; the connection gets new keys.");
        File.Delete(aside);
    }

    private static int Number() => RandomNumberGenerator.GetInt32(int.MaxValue);
}
