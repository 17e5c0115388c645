/*
 * Turns the steps of a lesson from text into typed records. The script passes Initialize on to its
 * nodes; each node has the factory make an empty record for its EventType, then hands it Text,
 * which the base class splits at the slashes and gives to Read. Write goes the other way: it lists
 * the values for ToText, which puts a slash behind each one. A value is known only by its
 * position, so Read and Write of a record must keep the same order, and texts already written
 * depend on it too.
 */
namespace Quellmoor.Game;

/// <summary>A lesson in the middle of a fight, step by step.</summary>
public sealed class TutorialScript : DataAsset
{
    public List<TutorialNode> Nodes = [];

    public void Initialize() => Nodes.ForEach(static node => node.Initialize());
}

/// <summary>A step of a lesson.</summary>
public sealed class TutorialNode
{
    public TutorialData.EVENT_TYPE EventType;
    public string Text = "";

    /// <summary>What the text says; none before the first use.</summary>
    public TutorialData? Data;

    /// <summary>
    /// Works once per node: as soon as Data is set, a further call returns at the top, so later
    /// changes to EventType or Text have no effect unless Data is cleared first.
    /// </summary>
    public void Initialize()
    {
        if (Data is not null)
            return;
        Data = TutorialFactory.CreateTutorialDataInstance(EventType);
        // Data is null here for NONE and MAX, and then Text is not read at all.
        Data?.TextToData(Text);
    }
}

/// <summary>Makes the empty record for each kind of step; none for a kind that there is not.</summary>
public static class TutorialFactory
{
    /// <summary>
    /// A new kind of step needs its own arm here as well as its enum member; without one it falls
    /// to the last arm and its node stays without Data.
    /// </summary>
    public static TutorialData? CreateTutorialDataInstance(TutorialData.EVENT_TYPE eventType) => eventType switch
    {
        TutorialData.EVENT_TYPE.DIALOGUE => new TutorialDialogueData(),
        TutorialData.EVENT_TYPE.FOCUS_UI => new TutorialFocusUiData(),
        TutorialData.EVENT_TYPE.WAIT_DELAY => new TutorialWaitDelayData(),
        TutorialData.EVENT_TYPE.ENABLE_SKILL => new TutorialEnableSkillData(),
        TutorialData.EVENT_TYPE.PAUSE_GAME => new TutorialPauseGameData(),
        TutorialData.EVENT_TYPE.WAIT_PROGRESS => new TutorialWaitProgressData(),
        TutorialData.EVENT_TYPE.WAIT_ATTACK => new TutorialWaitAttackData(),
        TutorialData.EVENT_TYPE.HIDE => new TutorialHideData(),
        TutorialData.EVENT_TYPE.FOCUS_SKILL => new TutorialFocusSkillData(),
        TutorialData.EVENT_TYPE.WAIT_WINDOW => new TutorialWaitWindowData(),
        TutorialData.EVENT_TYPE.SELECT_GACHA => new TutorialSelectGachaData(),
        _ => null,
    };
}

/// <summary>Somebody explains, at one of nine places of the screen.</summary>
public sealed class TutorialDialogueData : TutorialData
{
    /// <summary>
    /// ToText writes these members by name and Read parses them by name, so renaming one makes
    /// texts that hold the old name throw.
    /// </summary>
    public enum HEIGHT_PIVOT_TYPE
    {
        TOP, MIDDLE, BOTTOM,
    }

    public enum WIDTH_PIVOT_TYPE
    {
        LEFT, CENTER, RIGHT,
    }

    public string DialogueText = "";
    public HEIGHT_PIVOT_TYPE HeightPivotType;
    public WIDTH_PIVOT_TYPE WidthPivotType;
    public bool IsWaitClick;

    /// <summary>
    /// "Hello/TOP/CENTER/1/" splits into five pieces: the text, the two pivots, the 1 that sets
    /// IsWaitClick, and an empty one behind the last slash that is ignored. The spoken text must
    /// not contain a slash itself, since that would shift the pieces behind it.
    /// </summary>
    protected override void Read(string[] pieces)
    {
        DialogueText = pieces[0];
        HeightPivotType = Enum.Parse<HEIGHT_PIVOT_TYPE>(pieces[1]);
        WidthPivotType = Enum.Parse<WIDTH_PIVOT_TYPE>(pieces[2]);
        IsWaitClick = Flag(pieces[3]);
    }

    protected override IEnumerable<object> Write() => [DialogueText, HeightPivotType, WidthPivotType, IsWaitClick];
}

public sealed class TutorialFocusUiData : TutorialData
{
    public int NotificationType;

    protected override void Read(string[] pieces) => NotificationType = Number(pieces[0]);

    protected override IEnumerable<object> Write() => [NotificationType];
}

public sealed class TutorialWaitDelayData : TutorialData
{
    public float Second;

    protected override void Read(string[] pieces) => Second = Number(pieces[0]);

    protected override IEnumerable<object> Write() => [Second];
}

public sealed class TutorialEnableSkillData : TutorialData
{
    public bool IsPotionHp;
    public bool IsPotionMp;
    public bool IsSkill0;
    public bool IsSkill1;
    public bool IsSkill2;
    public bool IsSkill3;

    /// <summary>
    /// Needs six numbers, potions first: "1/1/0/0/0/0/" sets both potion flags and clears the four
    /// skills. A missing or empty piece throws.
    /// </summary>
    protected override void Read(string[] pieces)
    {
        IsPotionHp = Flag(pieces[0]);
        IsPotionMp = Flag(pieces[1]);
        IsSkill0 = Flag(pieces[2]);
        IsSkill1 = Flag(pieces[3]);
        IsSkill2 = Flag(pieces[4]);
        IsSkill3 = Flag(pieces[5]);
    }

    protected override IEnumerable<object> Write() => [IsPotionHp, IsPotionMp, IsSkill0, IsSkill1, IsSkill2, IsSkill3];
}

public sealed class TutorialPauseGameData : TutorialData
{
    public bool IsPauseGame;

    protected override void Read(string[] pieces) => IsPauseGame = Flag(pieces[0]);

    protected override IEnumerable<object> Write() => [IsPauseGame];
}

public sealed class TutorialWaitProgressData : TutorialData
{
    public int Order;

    protected override void Read(string[] pieces) => Order = Number(pieces[0]);

    protected override IEnumerable<object> Write() => [Order];
}

/// <summary>
/// Has no values, so it keeps the base Read, which ignores whatever the text holds, and its ToText
/// is empty.
/// </summary>
public sealed class TutorialWaitAttackData : TutorialData;

public sealed class TutorialHideData : TutorialData
{
    public bool IsHideWindow;
    public bool IsHideDialogue;

    protected override void Read(string[] pieces)
    {
        IsHideWindow = Flag(pieces[0]);
        // The second value may be missing: "1" gives one piece and "1/" gives an empty second one,
        // and both leave IsHideDialogue false. The length check keeps the empty piece away from
        // the number parser, which would throw on it. "1/1/" sets both flags.
        if (pieces is [_, { Length: > 0 } dialogue, ..])
            IsHideDialogue = Flag(dialogue);
    }

    protected override IEnumerable<object> Write() => [IsHideWindow, IsHideDialogue];
}

public sealed class TutorialFocusSkillData : TutorialData
{
    public int Order;

    protected override void Read(string[] pieces) => Order = Number(pieces[0]);

    protected override IEnumerable<object> Write() => [Order];
}

public sealed class TutorialWaitWindowData : TutorialData
{
    public UI_WINDOW_TYPE TargetWindow;

    /// <summary>
    /// The window stands in the text by its enum name, matched with case; an unknown name throws.
    /// </summary>
    protected override void Read(string[] pieces) => TargetWindow = Enum.Parse<UI_WINDOW_TYPE>(pieces[0]);

    protected override IEnumerable<object> Write() => [TargetWindow];
}

/// <summary>What a lesson lets the player call.</summary>
public enum GACHA_TYPE
{
    COSTUME, EQUIPMENT, PET, WEAPON, MAX,
}

public sealed class TutorialSelectGachaData : TutorialData
{
    public GACHA_TYPE SelectedGacha;

    protected override void Read(string[] pieces) => SelectedGacha = Enum.Parse<GACHA_TYPE>(pieces[0]);

    protected override IEnumerable<object> Write() => [SelectedGacha];
}
