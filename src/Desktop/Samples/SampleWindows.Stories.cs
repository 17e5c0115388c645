/*
 * Builds the ways into the dialogue window for the table of openings, keyed by the window's name,
 * a dot and a part. Chapters and feasts start through the story manager's triggers in test mode,
 * speakers through Introduce. Tales is a table of its own because FindEvery takes its keys out of
 * the list for "all", while Stories copies it and adds the shorter ways in.
 */
using Quellmoor.Game;

namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    private const int OpeningTalk = 100010;
    private const int SmallTalk = 100060;
    private const int LastTalk = 101010;
    private const int LineWithPicture = 7;
    private const int LineWithChoice = 7;
    private const int HowToWalk = 100020;

    /// <summary>By the stages where they are told; the first two follow each other closely.</summary>
    private static int[] Chapters => [10001, 10003, .. Enumerable.Range(1, 10).Select(static district => 10001 + 10 * district), 10102, 10201];

    private static int[] Feasts => [28201, 28210, 28220];

    /// <summary>
    /// Range takes a start and a count, so the middle part runs from 20001 to 20023.
    /// </summary>
    private static int[] Speakers => [10000, .. Enumerable.Range(20001, 23), 31001, 33001, 33002, 33003, 33006, 33010];

    /// <summary>UiDialogPopupWindow.10011 is the whole story of that stage, as it is played; .20001 is somebody who speaks.</summary>
    private static Dictionary<string, Action> Tales => new(
        Chapters.Select(static stage => Scene($"{stage}", () => StoryManager.Instance.StageTrigger(stage, testMode: true)))
            .Concat(Feasts.Select(static stage => Scene($"{stage}", () => StoryManager.Instance.DungeonStepTrigger(stage, testMode: true))))
            .Concat(Speakers.Select(static speaker => Scene($"{speaker}", () => Introduce(speaker)))));

    /// <summary>Each kind of talk.</summary>
    private static Dictionary<string, Action> Stories => new(Tales)
    {
        [nameof(UiDialogPopupWindow)] = static () => StoryManager.Instance.StartDialogue(OpeningTalk),
        [$"{nameof(UiDialogPopupWindow)}.Talk"] = static () => StoryManager.Instance.StartDialogue(SmallTalk),
        [$"{nameof(UiDialogPopupWindow)}.Picture"] = static () => HearUntil(LastTalk, LineWithPicture),
        [$"{nameof(UiDialogPopupWindow)}.Choice"] = static () => HearUntil(OpeningTalk, LineWithChoice),
        [$"{nameof(UiDialogPopupWindow)}.Hint"] = static () => StoryManager.Instance.StartDialogue(HowToWalk),
    };

    private static void HearUntil(int talk, int lastLine)
    {
        StoryManager.Instance.StartDialogue(talk);
        for (var line = 1; line < lastLine; line++)
            Find<UiDialogPopupWindow>().OnClickSmalltalk();
    }

    /// <summary>Says what the heroine would.</summary>
    private static void Introduce(int speaker)
    {
        // Written before the talk starts, so that its first line already has this speaker.
        TableManager.Instance.DialogueTableData.FindData(OpeningTalk, 1)!.char_idx = speaker;
        StoryManager.Instance.StartDialogue(OpeningTalk);
    }

    /// <summary>
    /// Names must differ across chapters, feasts and speakers: the dictionary of tales throws on a
    /// key that comes twice.
    /// </summary>
    private static KeyValuePair<string, Action> Scene(string name, Action begin) => new($"{nameof(UiDialogPopupWindow)}.{name}", begin);
}
