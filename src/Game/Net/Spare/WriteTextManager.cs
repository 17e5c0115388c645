namespace Quellmoor.Game;

/// <summary>Notes for developers in two files of their own, line by line.</summary>
public sealed class WriteTextManager : MonoSingleton<WriteTextManager>
{
    private string fileNamePacket = "RecivePacket.txt";
    private string fileNameDefault = "ReciveDefault.txt";

    /// <summary>Begins the files anew, with that in front of their names.</summary>
    public void Init(string fileName = "")
    {
        fileNamePacket = fileName + fileNamePacket;
        fileNameDefault = fileName + fileNameDefault;
        File.Delete(PathOf(fileNamePacket));
        File.Delete(PathOf(fileNameDefault));
    }

    public void WritePacket(string log) => File.AppendAllLines(PathOf(fileNamePacket), [log]);

    public void WriteDefault(string log) => File.AppendAllLines(PathOf(fileNameDefault), [log]);

    private static string PathOf(string name) => Path.Combine(Folders.Documents, name);
}
