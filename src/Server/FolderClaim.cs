namespace Quellmoor.Server;

/// <summary>
/// A folder of accounts belongs to one server at a time, or two would undo each other's work. It says there where it listens, for whoever
/// comes second. Those that games bring along make way for one that other computers reach.
/// </summary>
internal sealed class FolderClaim : IDisposable
{
    private const string LockName = "server.lock", PrecedenceName = "server.first", AddressName = "server.address";

    // What Windows, Linux and macOS say of a file that somebody else has locked.
    private const int SharingViolation = unchecked((int)0x80070020), LinuxWouldBlock = 11, MacWouldBlock = 35;

    private FileStream held;
    private readonly string folder;
    private readonly bool goesFirst;

    /// <exception cref="FolderInUseException">Somebody else has it, or goes first.</exception>
    public FolderClaim(string folder, bool goesFirst)
    {
        this.folder = folder;
        this.goesFirst = goesFirst;
        if (IsAnotherFirst || TryHold(folder, LockName) is not { } file)
            throw new FolderInUseException(ReadAddress(folder));
        held = file;
        Retire();
    }

    /// <summary>A server that other computers reach waits for this folder, or has it.</summary>
    public bool IsAnotherFirst
    {
        get
        {
            if (goesFirst || !File.Exists(Path.Combine(folder, PrecedenceName)))
                return false;
            // One that was killed has left its file, but holds it no longer.
            using var free = TryHold(folder, PrecedenceName, FileOptions.DeleteOnClose);
            return free is null;
        }
    }

    /// <summary>Makes other servers give up the folder, for one that other computers reach, from its start to its end.</summary>
    /// <exception cref="FolderInUseException">Another one has it.</exception>
    public static IDisposable TakePrecedence(string folder) =>
        TryHold(folder, PrecedenceName, FileOptions.DeleteOnClose) ?? throw new FolderInUseException(ReadAddress(folder));

    public void Tell(string where) => File.WriteAllText(Path.Combine(folder, AddressName), where);

    /// <summary>Hides the address: nobody shall come any more, though the folder is not free yet.</summary>
    public void Retire() => File.Delete(Path.Combine(folder, AddressName));

    /// <summary>Brings the file back that says who is here: some systems let it be deleted while somebody holds it.</summary>
    public void Renew()
    {
        if (!held.CanRead || File.Exists(held.Name) || TryHold(folder, LockName) is not { } again)
            return;
        held.Dispose();
        held = again;
    }

    public void Dispose() => held.Dispose();

    /// <summary>Holds a file; none when somebody else does.</summary>
    private static FileStream? TryHold(string folder, string name, FileOptions options = FileOptions.None)
    {
        Directory.CreateDirectory(folder);
        try
        {
            return new FileStream(Path.Combine(folder, name), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, options);
        }
        catch (IOException exception) when (exception.HResult is SharingViolation or LinuxWouldBlock or MacWouldBlock)
        {
            return null;
        }
    }

    /// <summary>Reads where the other server listens. Empty while it is being written.</summary>
    private static string ReadAddress(string folder)
    {
        try
        {
            var where = File.ReadAllText(Path.Combine(folder, AddressName));
            return where.EndsWith('/') ? where : "";
        }
        catch (IOException)
        {
            return "";
        }
    }
}

/// <summary>Another server keeps the accounts of this folder.</summary>
internal sealed class FolderInUseException(string address) : IOException("Another server keeps the accounts of this folder.")
{
    /// <summary>Where that server listens. Empty while it begins or ends.</summary>
    public string Address => address;
}
