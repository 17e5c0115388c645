using System.Text;
using Quellmoor.Game;

namespace Quellmoor.Content;

/// <summary>
/// The ways to missions, a file for each kind. A line names a step, then what it needs: a button by its name, a window, the number of a tab.
/// </summary>
public static class GuideFiles
{
    public const string Folder = "content/guides";

    public static IEnumerable<(string Name, byte[] Content)> Pack()
    {
        foreach (var file in Directory.GetFiles(Repository.PathOf(Folder)))
        {
            var lines = File.ReadLines(file).Index().Select(line => Pack(line.Item, $"{Repository.NameOf(file)}({line.Index + 1})"));
            yield return (Path.GetFileNameWithoutExtension(file), Encoding.UTF8.GetBytes(string.Join('\n', lines)));
        }
    }

    private static string Pack(string line, string place)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        try
        {
            var node = new TutorialGuideNode
            {
                EventType = Enum.Parse<TutorialGuideData.EVENT_TYPE>(words[0]),
                Text = string.Join(TutorialGuideData.SEPARATOR, words.Skip(1).Select(NumberOfButton)),
            };
            node.Initialize();
            return $"{node.EventType}\t{node.Data!.ToText()}";
        }
        catch (Exception exception) when (exception is ArgumentException or FormatException or IndexOutOfRangeException)
        {
            throw new FormatException($"{place}: error: {line} is no step: {exception.Message}", exception);
        }
    }

    private static string NumberOfButton(string word) => Enum.TryParse<UI_NOTIFICATION_TYPE>(word, out var button) ? $"{(int)button}" : word;
}
