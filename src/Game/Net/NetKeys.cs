using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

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

    /// <summary>Tells the server to which these keys belong from all others, also when it gets new ones. That of an earlier build has only its keys.</summary>
    public static string ServerMark => _server ?? Mark;

    /// <summary>Covers the shared secrets: with one changed letter nobody could play on that server any more. Earlier builds wrote none.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? Checksum { get; init; }

    /// <summary>Whose the keys are. Earlier builds pass it over.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? Server { get; init; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? ServerChecksum { get; init; }

    // Nobody's, until the keys are read.
    private static byte[] _secret = RandomNumberGenerator.GetBytes(MarkLength);
    private static string? _server;

    /// <summary>Where the keys lie.</summary>
    public static string Place => Path.Combine(Folders.Keys, FileName);

    private static string Copy => Path.Combine(Folders.Copies, FileName);

    /// <summary>Reads the keys, or makes them. Both sides call it before they speak.</summary>
    public static void Use()
    {
        var path = Place;
        // Client and server may start side by side: then the keys of the faster one hold.
        var keys = Read(path) ?? Restore(path) ?? Create(path) ?? Read(path)!;
        Mark = keys.Sum();
        _server = keys.Server;
        // Keys of an earlier build have no checksum yet.
        Keep(keys with { Checksum = Mark });
        Crypt.setKeys(keys.Multiplier, keys.Addend, keys.Start);
        Crypt.SetTokenKeys(keys.TokenKey, keys.TokenVector);
        _secret = Encoding.ASCII.GetBytes(keys.TokenKey);
    }

    /// <summary>Only who has the keys can write it: it shows whose an encrypted connection is.</summary>
    public static string Seal(byte[] publicKey) => Convert.ToHexString(HMACSHA256.HashData(_secret, publicKey));

    /// <summary>Whether a server that has the secrets is the one to which the keys belong. Friends have the secrets, too.</summary>
    public static bool AreOf(byte[] publicKey) => _server is null || _server == Hash(publicKey);

    /// <summary>Writes down whose the keys are, for those who get the file from now on.</summary>
    public static void GiveTo(byte[] publicKey)
    {
        var server = Hash(publicKey);
        if (Read(Place) is { } keys)
            Keep(keys with { Server = server, ServerChecksum = SumOf(server) });
    }

    // A record would write them down for whoever asks.
    public override string ToString() => nameof(NetKeys);

    private static NetKeys? Read(string path)
    {
        try
        {
            return File.Exists(path)
                && JsonSerializer.Deserialize<NetKeys>(File.ReadAllText(path)) is { TokenKey.Length: 32, TokenVector.Length: 16 } keys
                && (keys.Checksum is null || keys.Checksum == keys.Sum())
                && keys.ServerChecksum == (keys.Server is { } server ? SumOf(server) : null)
                ? keys
                : null;
        }
        catch (Exception exception) when (exception is JsonException or FileNotFoundException)
        {
            return null;
        }
    }

    /// <summary>Whoever takes the file away wants new keys; a damaged one is as its copy was.</summary>
    private static NetKeys? Restore(string path)
    {
        if (!File.Exists(path) || Read(Copy) is not { } keys)
            return null;
        Log.Warning($"{path} cannot be read; its copy takes its place.");
        return keys;
    }

    /// <summary>None when somebody else has just made some.</summary>
    private static NetKeys? Create(string path)
    {
        // An even multiplier would lose the key after some bytes; 1 stands for no scrambling.
        var keys = new NetKeys(
            Number() | 3, Number(), Number(), RandomNumberGenerator.GetHexString(32), RandomNumberGenerator.GetHexString(16));
        keys = keys with { Checksum = keys.Sum() };
        var fresh = Write(path, keys);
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

    /// <summary>Removes a damaged file, unless the other side has found it, too: what lies there by now may be good.</summary>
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

    /// <summary>Writes the keys, and a copy of them.</summary>
    private static void Keep(NetKeys keys)
    {
        foreach (var path in (ReadOnlySpan<string>)[Place, Copy])
        {
            try
            {
                if (Read(path) != keys)
                    File.Move(Write(path, keys), path, overwrite: true);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The keys of the connection are not kept in {path}: {exception.Message}");
            }
        }
    }

    /// <summary>Beside it: gives the name of a file that only has to be moved.</summary>
    private static string Write(string path, NetKeys keys)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var fresh = $"{path}.{Environment.ProcessId}";
        using var file = new FileStream(fresh, options);
        JsonSerializer.Serialize(file, keys);
        return fresh;
    }

    private string Sum() => Hash(JsonSerializer.SerializeToUtf8Bytes(this with { Checksum = null, Server = null, ServerChecksum = null }))[..MarkLength];

    private static string SumOf(string text) => Hash(Encoding.ASCII.GetBytes(text))[..MarkLength];

    private static string Hash(byte[] content) => Convert.ToHexString(SHA256.HashData(content));

    private static int Number() => RandomNumberGenerator.GetInt32(int.MaxValue);
}
