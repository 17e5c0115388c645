using System.Globalization;

namespace Quellmoor.Game;

/// <summary>What happens in a step. As text its values stand one after the other, each with a stroke behind it.</summary>
public abstract class TutorialData
{
    public enum EVENT_TYPE
    {
        NONE, DIALOGUE, FOCUS_UI, WAIT_DELAY, ENABLE_SKILL, PAUSE_GAME, WAIT_PROGRESS, WAIT_ATTACK, HIDE, FOCUS_SKILL, WAIT_WINDOW, SELECT_GACHA, MAX,
    }

    public const char SEPARATOR = '/';

    public void TextToData(string text) => Read(text.Split(SEPARATOR));

    public string ToText() => string.Concat(Write().Select(static piece => string.Create(
        CultureInfo.InvariantCulture, $"{(piece is bool isOn ? isOn ? 1 : 0 : piece)}{SEPARATOR}")));

    /// <summary>Some steps say nothing but what they are.</summary>
    protected virtual void Read(string[] pieces)
    {
    }

    protected virtual IEnumerable<object> Write() => [];

    protected static int Number(string piece) => int.Parse(piece, CultureInfo.InvariantCulture);

    protected static bool Flag(string piece) => Number(piece) > 0;
}

public partial class TutorialGuideData
{
    public EVENT_TYPE EventType;
}

public sealed partial class TutorialManager
{
    /// <summary>Somebody can show the way there.</summary>
    public static bool IsGuidableType(TUTORIAL_TYPE type) => type != TUTORIAL_TYPE.KILL_MONSTER;
}
