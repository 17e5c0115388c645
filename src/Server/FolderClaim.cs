namespace Quellmoor.Server;

/// <summary>
/// A folder of accounts belongs to one server at a time, or two would undo each other's work. It says there where it listens, for whoever
/// comes second.
/// </summary>
internal sealed class FolderClaim : IDisposable
{
    private const string LockName = "server.lock", AddressName = "server.address";

    // What Windows, Linux and macOS say of a file that somebody else has locked.
    private const int SharingViolation = unchecked((int)0x80070020), LinuxWouldBlock = 11, MacWouldBlock = 35;

    private readonly FileStream held;
    private readonly string address;

    /// <exception cref="FolderInUseException">Somebody else has it.</exception>
    public FolderClaim(string folder)
    {
        Directory.CreateDirectory(folder);
        address = Path.Combine(folder, AddressName);
        try
        {
            held = new FileStream(Path.Combine(folder, LockName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException exception) when (exception.HResult is SharingViolation or LinuxWouldBlock or MacWouldBlock)
        {
            throw new FolderInUseException(ReadAddress());
        }
        Retire();
    }

    public void Tell(string where) => File.WriteAllText(address, where);

    /// <summary>Nobody shall come any more, though the folder is not free yet.</summary>
    public void Retire() => File.Delete(address);

    public void Dispose() => held.Dispose();

    /// <summary>Empty while it is being written.</summary>
    private string ReadAddress()
    {
        try
        {
            var where = File.ReadAllText(address);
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
    /// <summary>Empty while that server begins or ends.</summary>
    public string Address => address;
}
