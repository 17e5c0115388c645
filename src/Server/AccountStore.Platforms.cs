using System.Security.Cryptography;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The names that players chose for their accounts.</summary>
public sealed partial class AccountStore
{
    private const string LastOwnAccount = "last_own_account";

    private const string PlatformTables = """
        CREATE TABLE IF NOT EXISTS platforms (
            type INTEGER, name TEXT COLLATE NOCASE, uid INTEGER, salt BLOB, secret BLOB,
            sum INTEGER AS (checksum(type, name, uid, salt, secret)) STORED, PRIMARY KEY (type, name)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS passwords (
            uid INTEGER, password BLOB, sum INTEGER AS (checksum(uid, password)) STORED, PRIMARY KEY (uid, password)) WITHOUT ROWID;
        """;

    /// <summary>The account to which a name leads, and what proves its password; none for an unknown name.</summary>
    public (long Uid, SlowSecret Secret)? FindBound(int type, string name)
    {
        using var command = Command("SELECT uid, salt, secret FROM platforms WHERE type = @a AND name = @b", type, name);
        using var row = command.ExecuteReader();
        return row.Read() ? (row.GetInt64(0), new SlowSecret(row.GetFieldValue<byte[]>(1), row.GetFieldValue<byte[]>(2))) : null;
    }

    /// <summary>False when the name is somebody else's. An account has one name of each kind.</summary>
    public bool TryBind(int type, string name, SlowSecret secret, long uid)
    {
        if (FindBound(type, name) is not null)
            return false;
        Unbind(uid, type);
        Run("INSERT INTO platforms VALUES (@a, @b, @c, @d, @e)", type, name, uid, secret.Salt, secret.Hash);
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

    /// <summary>Remembers which accounts were here before others could come, the first time that they can.</summary>
    public void NoteOwnAccounts() =>
        Run("INSERT OR IGNORE INTO notes SELECT @a, 0, ifnull(max(uid), 0) FROM accounts", LastOwnAccount);

    /// <summary>
    /// A new password for an account in this folder to which the player has lost the way: that of this number, or for 0 the only one, others
    /// than his own aside. None when it could be any of several.
    /// </summary>
    public static OtherAccount? FindLost(string folder, long uid)
    {
        var file = Path.Combine(folder, FileName);
        if (!HasContent(file))
            return null;
        var password = RandomNumberGenerator.GetHexString(32);
        using var database = Open(file);
        using var find = database.CreateCommand();
        find.CommandText = """
            INSERT INTO passwords SELECT max(uid), @password FROM accounts
            WHERE uid = @uid OR (@uid = 0 AND uid <= ifnull((SELECT CAST(value AS INTEGER) FROM notes WHERE name = @last), uid))
            HAVING count(*) = 1 RETURNING uid
            """;
        find.Parameters.AddWithValue("@last", LastOwnAccount);
        find.Parameters.AddWithValue("@uid", uid);
        find.Parameters.AddWithValue("@password", Hash(password));
        return find.ExecuteScalar() is long found ? new OtherAccount(found, password) : null;
    }
}

/// <summary>What is kept of a password that a person chose. Making and checking it takes long on purpose: nobody else should wait meanwhile.</summary>
public sealed record SlowSecret(byte[] Salt, byte[] Hash)
{
    private const int Rounds = 100_000;
    private const int SaltBytes = 16;
    private const int HashBytes = 32;

    public static SlowSecret Of(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltBytes);
        return new SlowSecret(salt, Stretch(password, salt));
    }

    public bool Fits(string password) => CryptographicOperations.FixedTimeEquals(Hash, Stretch(password, Salt));

    private static byte[] Stretch(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, HashBytes);
}
