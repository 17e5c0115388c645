namespace Quellmoor.Game;

/// <summary>A group of a bracket text with its own items and the groups written inside it.</summary>
public sealed partial class BracketNode
{
    public string[]? Texts { get; set; }

    public BracketNode? Parent { get; set; }

    public List<BracketNode>? ChildNodes { get; set; }

    public void AddChild(BracketNode child) => (ChildNodes ??= []).Add(child);

    public void SetText(string text) => Texts = text.Split(',', StringSplitOptions.TrimEntries);
}

/// <summary>
/// Reads the lists and trees that table cells hold: groups in square brackets, items separated by commas, white space ignored.
/// </summary>
public static class BracketParser
{
    /// <summary>Reads every item of every group, in order.</summary>
    public static List<string> ParseBracket(string text)
    {
        text = StringUtil.RemoveWhiteSpace(text);
        var items = new List<string>();
        var mark = 0;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] is ',' or ']')
                items.Add(text[Math.Min(mark + 1, i)..i]);
            if (text[i] is ',' or '[')
                mark = i;
        }
        return items;
    }

    /// <summary>Reads every group, its brackets included.</summary>
    public static List<string> ParseBracketList(string text)
    {
        text = StringUtil.RemoveWhiteSpace(text);
        var groups = new List<string>();
        var start = 0;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '[')
                start = i;
            else if (text[i] == ']')
                groups.Add(text[start..(i + 1)]);
        }
        return groups;
    }

    /// <summary>Reads the groups and gives their root; brackets without partner are a mistake in the table.</summary>
    public static BracketNode ParseBracketTree(string text)
    {
        text = StringUtil.RemoveWhiteSpace(text);
        var root = new BracketNode();
        var current = root;
        var starts = new Stack<int>();
        var isTextOpen = false;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] is not ('[' or ']'))
                continue;
            var isOpening = text[i] == '[';
            if (!isOpening && starts.Count == 0)
                throw new FormatException($"A bracket closes that was never opened: {text}");
            if (isTextOpen)
                current.SetText(text[(starts.Peek() + 1)..i]);
            isTextOpen = isOpening;
            if (isOpening)
            {
                var child = new BracketNode { Parent = current };
                current.AddChild(child);
                current = child;
                starts.Push(i);
            }
            else
            {
                starts.Pop();
                current = current.Parent!;
            }
        }
        if (starts.Count > 0)
            throw new FormatException($"A bracket is never closed: {text}");
        return root;
    }
}
