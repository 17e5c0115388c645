using System.Text;

namespace Quellmoor.Engine;

/// <summary>
/// A named file of typed values by text key: numbers, texts, bytes, lists of records. Every change is on the disk when the call
/// returns; errors reach the caller.
/// </summary>
/// <param name="copy">Holds the dearest of its values a second time: where the file is damaged, they are as the copy says.</param>
public sealed class SaveFile(string folder, string name, SaveFile? copy = null)
{
    private readonly FileInfo file = new(Path.Combine(folder, name));
    private TypedValues values = new();
    private (bool Exists, DateTime Changed, long Length)? known;
    private bool isPresentGood = true;

    public SaveFile(string name) : this(Folders.Persistent, name) { }

    public bool Exists => SafeFile.Exists(file.FullName);

    public bool Has(string key) => Load().Has(key);

    /// <summary>Reads a value: the fallback when the file or the key is missing; an error when the value is of another type.</summary>
    public T Get<T>(string key, T fallback) => Load().Get(key, fallback);

    public void Set<T>(string key, T value)
    {
        LoadToChange().Set(key, value);
        Save();
    }

    public void Remove(string key)
    {
        if (LoadToChange().Remove(key))
            Save();
    }

    public void Delete() => SafeFile.Delete(file.FullName);

    /// <summary>Reads the whole file as text, for those that hold one text instead of keys.</summary>
    public string ReadText() => File.ReadAllText(file.FullName);

    public void WriteText(string text) => SafeFile.Write(file.FullName, Encoding.UTF8.GetBytes(text));

    private TypedValues Load()
    {
        var found = Look();
        if (found == known)
            return values;
        values = copy is null ? Read() : ReadWith(copy);
        known = found;
        return values;
    }

    private TypedValues Read() => SafeFile.Read(file.FullName, TypedValues.Parse, out isPresentGood) ?? new TypedValues();

    /// <summary>Reads the file with its copy, whose values count: without its last change the file may be older.</summary>
    private TypedValues ReadWith(SaveFile copy)
    {
        var read = new TypedValues();
        try
        {
            read = Read();
        }
        catch (InvalidDataException exception)
        {
            Log.Warning($"{exception.Message} Only its copy is left.");
        }
        if (isPresentGood)
            return read;
        try
        {
            read.Take(copy.Load());
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The copy of {file.Name} does not help: {exception.Message}");
        }
        return read;
    }

    /// <summary>Reads the file before a change. One that is beyond reading must not keep the player from ever saving again.</summary>
    private TypedValues LoadToChange()
    {
        try
        {
            return Load();
        }
        catch (InvalidDataException exception)
        {
            Log.Error($"{exception.Message} It begins anew.");
            return values = new TypedValues();
        }
    }

    private void Save()
    {
        // Until it is written, the next reader must not take these values for those on the disk.
        known = (true, default, -1);
        SafeFile.Write(file.FullName, values.ToFile(), isPresentGood);
        isPresentGood = true;
        known = Look();
    }

    /// <summary>Looks at the file on the disk, which others may have changed or deleted: a reset of the account does.</summary>
    private (bool Exists, DateTime Changed, long Length) Look()
    {
        file.Refresh();
        return file.Exists ? (true, file.LastWriteTimeUtc, file.Length) : default;
    }
}
