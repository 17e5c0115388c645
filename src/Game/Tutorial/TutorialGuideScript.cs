using System.Globalization;

namespace Quellmoor.Game;

/// <summary>The way to the missions of one kind, step by step. The file has a line for each: what happens, then the text that says where.</summary>
public sealed class TutorialGuideScript : DataAsset
{
    public List<TutorialGuideNode> Nodes = [];

    public void Initialize() => Nodes.ForEach(static node => node.Initialize());

    internal static TutorialGuideScript Read(AssetFile file)
    {
        var script = new TutorialGuideScript { Name = file.Name };
        using var reader = new StreamReader(file.Open());
        while (reader.ReadLine() is { } line)
        {
            var (type, text) = line.Split('\t', 2) is [var first, var rest] ? (first, rest) : (line, "");
            script.Nodes.Add(new TutorialGuideNode { EventType = Enum.Parse<TutorialGuideData.EVENT_TYPE>(type), Text = text });
        }
        return script;
    }
}

/// <summary>A step on the way to a mission.</summary>
public sealed class TutorialGuideNode
{
    public TutorialGuideData.EVENT_TYPE EventType;
    public string Text = "";

    /// <summary>What the text says; none before the first use.</summary>
    public TutorialGuideData? Data;

    public void Initialize()
    {
        if (Data is not null)
            return;
        Data = TutorialGuideFactory.CreateTutorialGuideDataInstance(EventType);
        Data.ParseText(Text);
    }
}

public static class TutorialGuideFactory
{
    public static TutorialGuideData CreateTutorialGuideDataInstance(TutorialGuideData.EVENT_TYPE eventType) => eventType switch
    {
        TutorialGuideData.EVENT_TYPE.FOCUS_UI => new TutorialGuideFocusUiData(),
        TutorialGuideData.EVENT_TYPE.WAIT_WINDOW => new TutorialGuideWaitWindowData(),
        TutorialGuideData.EVENT_TYPE.CHANGE_TAB => new TutorialGuideChangeTabData(),
        TutorialGuideData.EVENT_TYPE.WAIT_SELECT_TAB or TutorialGuideData.EVENT_TYPE.WAIT_SELECT_SUB_TAB => new TutorialGuideWaitSelectTabData(),
        TutorialGuideData.EVENT_TYPE.CLICK_BUTTON => new TutorialGuideClickButtonData(),
        _ => new TutorialGuideData(),
    };
}

/// <summary>Where a step leads. Steps that take everything from the mission have nothing to say here.</summary>
public partial class TutorialGuideData
{
    public enum EVENT_TYPE
    {
        NONE, FOCUS_UI, WAIT_WINDOW, WAIT_SELECT_SLOT, CHANGE_TAB, WAIT_SELECT_BUTTON, WAIT_SELECT_TAB, CLICK_BUTTON, WAIT_SELECT_SUB_TAB,
        WAIT_SELECT_NOTIFICATION, MAX,
    }

    public const char SEPARATOR = '/';

    public virtual void ParseText(string text)
    {
    }

    public virtual string? ToText() => null;

    protected static int ParseNumber(string text) => int.Parse(Piece(text, 0)!, NumberStyles.Integer, CultureInfo.InvariantCulture);

    /// <summary>None when that piece is missing or no number.</summary>
    protected static int? FindNumber(string text, int place) =>
        int.TryParse(Piece(text, place), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    protected static UI_WINDOW_TYPE ParseWindow(string text) => Enum.Parse<UI_WINDOW_TYPE>(Piece(text, 0)!);

    protected static string Join(params ReadOnlySpan<object> pieces)
    {
        var text = "";
        foreach (var piece in pieces)
            text += string.Create(CultureInfo.InvariantCulture, $"{piece}{SEPARATOR}");
        return text;
    }

    private static string? Piece(string text, int place) => text.Split(SEPARATOR).ElementAtOrDefault(place);
}

/// <summary>A button or tab by its red dot.</summary>
public class TutorialGuideFocusUiData : TutorialGuideData
{
    public UI_NOTIFICATION_TYPE NotificationType;

    public override void ParseText(string text) => NotificationType = (UI_NOTIFICATION_TYPE)ParseNumber(text);

    public override string ToText() => Join((int)NotificationType);
}

/// <summary>The same, but the guide presses it itself.</summary>
public sealed class TutorialGuideClickButtonData : TutorialGuideFocusUiData;

public class TutorialGuideWaitWindowData : TutorialGuideData
{
    public UI_WINDOW_TYPE TargetWindow;

    public override void ParseText(string text) => TargetWindow = ParseWindow(text);

    public override string ToText() => Join(TargetWindow);
}

public sealed class TutorialGuideChangeTabData : TutorialGuideWaitWindowData
{
    /// <summary>What the tab is for; only its window knows.</summary>
    public int Purpose;

    public override void ParseText(string text)
    {
        base.ParseText(text);
        Purpose = FindNumber(text, 1) ?? Purpose;
    }

    public override string ToText() => Join(TargetWindow, Purpose);
}

public sealed class TutorialGuideWaitSelectTabData : TutorialGuideData
{
    /// <summary>Below zero it is the mission's own.</summary>
    public int TargetIdx = -1;

    public override void ParseText(string text) => TargetIdx = FindNumber(text, 0) ?? TargetIdx;

    public override string ToText() => Join(TargetIdx);
}
