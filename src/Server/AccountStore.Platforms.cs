using System.Security.Cryptography;

namespace Quellmoor.Server;

/// <summary>The names that players chose for their accounts. Passwords of people are short, so guessing them is made slow.</summary>
public sealed partial class AccountStore
{
    private const string PlatformTables = """
        CREATE TABLE IF NOT EXISTS platforms (
            type INTEGER, name TEXT COLLATE NOCASE, uid INTEGER, salt BLOB, secret BLOB, PRIMARY KEY (type, name)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS passwords (uid INTEGER, password BLOB, PRIMARY KEY (uid, password)) WITHOUT ROWID;
        """;

    private const int Rounds = 100_000;
    private const int SaltBytes = 16;
    private const int SecretBytes = 32;

    public bool IsBound(int type, string name) => Ask("SELECT uid FROM platforms WHERE type = @a AND name = @b", type, name) is not null;

    /// <summary>None when the password is another one.</summary>
    public long? FindBound(int type, string name, string password)
    {
        using var command = Command("SELECT uid, salt, secret FROM platforms WHERE type = @a AND name = @b", type, name);
        using var row = command.ExecuteReader();
        return row.Read() && CryptographicOperations.FixedTimeEquals(row.GetFieldValue<byte[]>(2), Stretch(password, row.GetFieldValue<byte[]>(1)))
            ? row.GetInt64(0)
            : null;
    }

    /// <summary>False when the name is somebody else's. An account has one name of each kind.</summary>
    public bool TryBind(int type, string name, string password, long uid)
    {
        if (IsBound(type, name))
            return false;
        Unbind(uid, type);
        var salt = RandomNumberGenerator.GetBytes(SaltBytes);
        Run("INSERT INTO platforms VALUES (@a, @b, @c, @d, @e)", type, name, uid, salt, Stretch(password, salt));
        return true;
    }

    public void Unbind(long uid, int type) => Run("DELETE FROM platforms WHERE uid = @a AND type = @b", uid, type);

    public List<int> PlatformsOf(long uid)
    {
        var types = new List<int>();
        using var command = Command("SELECT type FROM platforms WHERE uid = @a ORDER BY type", uid);
        using var rows = command.ExecuteReader();
        while (rows.Read())
            types.Add(rows.GetInt32(0));
        return types;
    }

    /// <summary>Gives the only copy of it.</summary>
    public string AddPassword(long uid)
    {
        var password = RandomNumberGenerator.GetHexString(32);
        Run("INSERT INTO passwords VALUES (@a, @b)", uid, Hash(password));
        return password;
    }

    private static byte[] Stretch(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, SecretBytes);
}
