/*
 * Plays a timed script of scenes, subtitles and music, and reports its end once through a
 * callback. StartIntro opens the window and fills a queue of commands sorted by time; OnFrame
 * moves one clock on and runs the command at the head when its time has come. The clock starts
 * below zero, which gives the skeleton views time to get their pictures. The last command and the
 * skip button both lead to FinishIntro, which empties the queue so that later frames do nothing.
 */
namespace Quellmoor.Game;

/// <summary>Something that happens in the prologue.</summary>
/// <param name="ActivateMilliSec">Counted from its beginning.</param>
public readonly record struct IntroCommand(int ActivateMilliSec, string Type, string Param1 = "", string Param2 = "");

/// <summary>The prologue: painted scenes with words below them, until it ends or the player has seen enough.</summary>
public sealed class UiTitleIntroController : UiBaseWindow
{
    private const int INTRO_CUT_SCENE_MAX = 2;

    private const string Music = "prologue";
    private const string Scene = "scene";
    private const string SubtitleOn = "subtitle_on";
    private const string SubtitleOff = "subtitle_off";
    private const string Finish = "finish";
    private const int FriendsMilliSec = 33000;
    private const int LastMilliSec = 39500;
    private const float FadeSeconds = 0.5f;

    /// <summary>It begins when all of it can be seen, or after so many seconds.</summary>
    private const float MostPatience = 5;

    /// <summary>When each line comes and goes.</summary>
    private static readonly (int From, int To)[] lines =
    [
        (1000, 4700), (5200, 8600), (9800, 13400), (13900, 17600), (19000, 24900), (26200, 29400), (29800, 32600), (34000, 38600),
    ];

    /// <summary>
    /// Scene commands carry an index into this array as text, so "0" and "1" must both have a view
    /// here.
    /// </summary>
    private SkeletonView[] _spineCutScenes = new SkeletonView[INTRO_CUT_SCENE_MAX];
    private SceneObject _objectSkip;
    private RichText _textSubtitle;
    private CanvasGroup _groupSubtitle;
    private readonly Queue<IntroCommand> _commands = [];

    /// <summary>Below 0 it still waits for its pictures.</summary>
    private float _introTime;
    private Action? _onFinish;

    /// <summary>The callback hears once that it is over.</summary>
    public void StartIntro(Action? onFinish)
    {
        Open();
        Owner.MoveToFront();
        InitializeIntroCommand();
        _onFinish = onFinish;
    }

    /// <summary>Until then there is nothing to skip to.</summary>
    public void OnFinishDownload() => _objectSkip.SetActive(true);

    public void OnClickSkipButton() => FinishIntro();

    protected override void OnFrame() => ProcessIntro();

    private void InitializeIntroCommand()
    {
        SoundManager.Instance.PlayBGSound(Music, loop: false);
        // At -5 the first command, due at 0, waits until the pictures are there or five seconds
        // have passed.
        _introTime = -MostPatience;
        _groupSubtitle.Alpha = 0;
        _commands.Clear();
        foreach (var scene in _spineCutScenes)
            scene.Owner.SetActive(false);
        IntroCommand[] commands =
        [
            new(0, Scene, "0"), new(FriendsMilliSec, Scene, "1"), new(LastMilliSec, Finish),
            .. lines.Select(static (line, i) => new IntroCommand(line.From, SubtitleOn, LocalizeUtil.GetText(FirstTextId.INTRO_LINES + i))),
            .. lines.Select(static line => new IntroCommand(line.To, SubtitleOff)),
        ];
        // The scenes and the subtitles are listed apart, but only the head of the queue is looked
        // at, so they have to be merged by time: 0, 1000, 4700, 5200 and so on up to 39500.
        foreach (var command in commands.OrderBy(static command => command.ActivateMilliSec))
            _commands.Enqueue(command);
    }

    private void ProcessIntro()
    {
        if (_commands.Count == 0)
            return;
        _introTime += Clock.Delta;
        if (_introTime < 0 && Array.TrueForAll(_spineCutScenes, static scene => scene.HasPicturesForLater()))
            _introTime = 0;
        // At most one command runs in a frame; if several are due after a long frame, the others
        // follow in the next frames, still in order.
        if (_introTime * 1000 >= _commands.Peek().ActivateMilliSec)
            Run(_commands.Dequeue());
    }

    private void Run(IntroCommand command)
    {
        switch (command.Type)
        {
            case Scene:
                ShowScene(int.Parse(command.Param1, null));
                break;
            case SubtitleOn:
                _textSubtitle.Text = command.Param1;
                _groupSubtitle.Fade(1, FadeSeconds);
                break;
            case SubtitleOff:
                _groupSubtitle.Fade(0, FadeSeconds);
                break;
            case Finish:
                FinishIntro();
                break;
            default:
                break;
        }
    }

    private void ShowScene(int index)
    {
        for (var i = 0; i < _spineCutScenes.Length; i++)
        {
            _spineCutScenes[i].Owner.SetActive(i == index);
            // The hidden views are frozen as well, and only the chosen one is released before it
            // plays.
            _spineCutScenes[i].IsFrozen = i != index;
        }
        _spineCutScenes[index].Play(_spineCutScenes[index].Animation, loops: false);
    }

    private void FinishIntro()
    {
        _commands.Clear();
        SoundManager.Instance.StopBGSound();
        // The callback is taken out of the field before it is called, so a second call of
        // FinishIntro finds null and reports nothing. It runs after Quit, when this window has
        // already been told to close.
        var finished = _onFinish;
        _onFinish = null;
        Quit();
        finished?.Invoke();
    }
}
