/*
 * Plays the one movement that _animationType names on a panel. For panels that fold, that field is
 * their state as well: a FOLD_ value means the panel is open, an EXPAND_ value that it is folded.
 * StartTween builds a sequence and keeps it in _current; when a folding move ends, its callback
 * clears _current, wakes the toggle and names the opposite movement for the next call. StopTween
 * rewinds an unfinished move and leaves _animationType alone, so the next call begins the same
 * move again. Enabling can start the movement, disabling stops it.
 */
namespace Quellmoor.Game;

/// <summary>On a panel: how it appears, folds away or calls for attention. What can be folded comes back with the next press.</summary>
public sealed partial class UiTweenWindowLoading : Component
{
    public enum PLAY_TRIGGER_TYPE
    {
        NONE, ENABLE, TRIGGERD,
    }

    public enum ANIMATION_TYPE
    {
        OPEN_POPUP, OPEN_FULLSCREEN, OPEN_TAB, OPEN_BENEFIT, FOLD_TUTORIAL, EXPAND_TUTORIAL, END_TUTORIAL, FOLD_BENEFIT, EXPAND_BENEFIT,
        OPEN_BOSS_HUD, COMPLETE_TUTORIAL,
    }

    private const float FoldSeconds = 0.42f;
    private const float ToggleSeconds = 0.4f;
    /// <summary>
    /// The way is relative, so folding and expanding must cover the same distance: -375 and then
    /// 375 bring the panel back to where it was.
    /// </summary>
    private const float MissionWay = 375;
    private const float BlessingWay = 600;
    private const float ToggleOpened = 300, ToggleFolded = 50;   // beside the blessings, and alone
    private const float BossHeight = 153;
    private const int Expanded = 0, Folded = 1;

    private PLAY_TRIGGER_TYPE _playTriggerType;
    private ANIMATION_TYPE _animationType;
    private UiTransform? _canvasRect;
    private Ease ease = Ease.OutQuad;
    private Image? _bgImage;
    private Image[] _imgMove = [];

    /// <summary>The toggle that folds the panel; then a button that rests while it is folded.</summary>
    private Button[] _buttonMove = [];
    /// <summary>
    /// END_TUTORIAL needs two: the first slides away and is switched off, the second then moves
    /// into place.
    /// </summary>
    private SceneObject[] _objectMove = [];
    private Sprite?[] _spriteForChange = [];

    /// <summary>
    /// Folding moves clear it when they end, openings leave it set; so StopTween also asks whether
    /// it is still alive.
    /// </summary>
    private Sequence? _current;

    public ANIMATION_TYPE AnimationType => _animationType;

    /// <summary>
    /// Throws when no button is set, so the folding types and END_TUTORIAL need at least one.
    /// </summary>
    private Button Toggle => _buttonMove[0];

    public void StartTween()
    {
        // A running move is rewound first; otherwise a relative way would begin in the middle and
        // the panel would end up in the wrong place.
        StopTween();
        if (_canvasRect is not { } panel)
            return;
        // OPEN_POPUP has no arm here and gets null, so nothing plays.
        _current = _animationType switch
        {
            ANIMATION_TYPE.OPEN_FULLSCREEN => new Sequence().Append(panel.Scale(1, 0.4f).From(1.05f).SetEase(Ease.OutQuad)),
            ANIMATION_TYPE.OPEN_TAB => new Sequence().Append(panel.Scale(1, 0.4f).From(1.05f).SetEase(ease)),
            ANIMATION_TYPE.OPEN_BENEFIT => OpenBenefit(panel),
            ANIMATION_TYPE.FOLD_TUTORIAL => MoveMission(panel, -MissionWay),
            ANIMATION_TYPE.EXPAND_TUTORIAL => MoveMission(panel, MissionWay),
            ANIMATION_TYPE.END_TUTORIAL => EndTutorial(),
            ANIMATION_TYPE.FOLD_BENEFIT => FoldBenefit(panel),
            ANIMATION_TYPE.EXPAND_BENEFIT => ExpandBenefit(panel),
            ANIMATION_TYPE.OPEN_BOSS_HUD => new Sequence().Append(panel.MoveAnchoredY(0, 0.35f).From(BossHeight).SetEase(ease)),
            ANIMATION_TYPE.COMPLETE_TUTORIAL =>
                new Sequence().Append(_imgMove[0].Owner.Transform.Scale(1.02f, 0.7f).From(1).SetEase(Ease.InOutQuad)).Repeat(backAndForth: true),
            _ => null,
        };
        _current?.Play();
    }

    /// <summary>What is in the middle of a move goes back to where it began.</summary>
    public void StopTween()
    {
        if (_current is not { IsAlive: true } current)
            return;
        _current = null;
        // Rewinding comes before killing, while the sequence can still put its targets back.
        current.Rewind();
        current.Kill();
        switch (_animationType)
        {
            // A move cut short leaves the panel as it was: an interrupted expansion counts as
            // folded, an interrupted fold as open.
            case ANIMATION_TYPE.FOLD_TUTORIAL or ANIMATION_TYPE.EXPAND_TUTORIAL: LeaveMission(_animationType == ANIMATION_TYPE.EXPAND_TUTORIAL); break;
            case ANIMATION_TYPE.END_TUTORIAL or ANIMATION_TYPE.FOLD_BENEFIT or ANIMATION_TYPE.EXPAND_BENEFIT: Toggle.Interactable = true; break;
        }
    }

    /// <summary>Somebody has to see what is on it.</summary>
    public void Unfold()
    {
        // Folded, so it expands; if it is already expanding, it begins again from the start.
        if (_animationType is ANIMATION_TYPE.EXPAND_TUTORIAL or ANIMATION_TYPE.EXPAND_BENEFIT)
            StartTween();
        else if (_animationType is ANIMATION_TYPE.FOLD_TUTORIAL or ANIMATION_TYPE.FOLD_BENEFIT)
            StopTween();   // it was just folding
    }

    protected override void OnEnabled()
    {
        if (_playTriggerType == PLAY_TRIGGER_TYPE.ENABLE)
            StartTween();
    }

    protected override void OnDisabled() => StopTween();

    private Sequence OpenBenefit(UiTransform panel)
    {
        var sequence = new Sequence().Append(panel.Scale(1, 0.4f).From(0.5f).SetEase(Ease.OutBack));
        return _bgImage is null ? sequence : sequence.Join(_bgImage.Fade(1, 0.3f).From(0).SetEase(Ease.OutCirc));
    }

    /// <summary>The toggle travels with the panel.</summary>
    private Sequence MoveMission(UiTransform panel, float way)
    {
        // The buttons rest until LeaveMission, which both the end of the move and an interruption
        // reach.
        foreach (var button in _buttonMove)
            button.Interactable = false;
        Toggle.Owner.SetParent(panel.Owner.Children[0], true);
        return new Sequence().Append(panel.MoveX(way, FoldSeconds).Relative().SetEase(Ease.InBack)).OnDone(OnCompleteToggleTutorial);
    }

    private void OnCompleteToggleTutorial()
    {
        _current = null;
        if (_animationType is not (ANIMATION_TYPE.FOLD_TUTORIAL or ANIMATION_TYPE.EXPAND_TUTORIAL))
        {
            Log.Error("OnCompleteToggleTutorial : Animation not set correctly!");
            return;
        }
        var isFolded = _animationType == ANIMATION_TYPE.FOLD_TUTORIAL;
        LeaveMission(isFolded);
        _animationType = isFolded ? ANIMATION_TYPE.EXPAND_TUTORIAL : ANIMATION_TYPE.FOLD_TUTORIAL;
    }

    private void LeaveMission(bool isFolded)
    {
        Toggle.Owner.SetParent(_canvasRect!.Owner.Parent, true);
        ShowToggle(isFolded);
        if (_buttonMove.Length > 1)
            _buttonMove[1].Interactable = !isFolded;
    }

    /// <summary>After the last mission its place belongs to the blessings.</summary>
    private Sequence EndTutorial()
    {
        Toggle.Interactable = false;
        // The blessings wait until the mission is gone: 0.42 seconds for the first step, then 0.4,
        // about 0.82 in all.
        return new Sequence()
            .Append(_objectMove[0].Transform.MoveWorldX(-BlessingWay, FoldSeconds).Relative().SetEase(Ease.InExpo))
            .Join(Toggle.Owner.Transform.MoveX(ToggleOpened, ToggleSeconds).SetEase(Ease.InFlash))
            .Append(_objectMove[1].Transform.MoveY(85, 0.4f).SetEase(Ease.InExpo))
            .OnDone(() =>
            {
                // Cleared before the object is switched off: if that disables this component,
                // StopTween finds nothing to rewind. OnCompleteToggleBenefit keeps the same order.
                _current = null;
                _objectMove[0].SetActive(false);
                Toggle.Interactable = true;
                _animationType = ANIMATION_TYPE.FOLD_BENEFIT;
            });
    }

    private Sequence FoldBenefit(UiTransform panel)
    {
        Toggle.Interactable = false;
        return new Sequence()
            .Append(panel.MoveWorldX(-BlessingWay, FoldSeconds).Relative().SetEase(Ease.InBack))
            .Join(Toggle.Owner.Transform.MoveX(ToggleFolded, ToggleSeconds).SetEase(Ease.InBack))
            .OnDone(OnCompleteToggleBenefit);
    }

    private Sequence ExpandBenefit(UiTransform panel)
    {
        // A finished fold has switched the panel off, so it must be on again before its move can
        // be seen.
        panel.Owner.SetActive(true);
        Toggle.Interactable = false;
        // The toggle sets off after 0.2 seconds and takes 0.2, so it arrives together with the
        // panel at 0.4.
        return new Sequence()
            .Append(panel.MoveWorldX(BlessingWay, 0.4f).Relative().SetEase(Ease.InFlash))
            .Insert(0.2f, Toggle.Owner.Transform.MoveX(ToggleOpened, 0.2f).SetEase(Ease.InFlash))
            .OnDone(OnCompleteToggleBenefit);
    }

    private void OnCompleteToggleBenefit()
    {
        _current = null;
        if (_animationType is not (ANIMATION_TYPE.FOLD_BENEFIT or ANIMATION_TYPE.EXPAND_BENEFIT))
        {
            Log.Error("OnCompleteToggleBenefit : Animation not set correctly!");
            return;
        }
        var isFolded = _animationType == ANIMATION_TYPE.FOLD_BENEFIT;
        if (isFolded)
            _canvasRect!.Owner.SetActive(false);
        ShowToggle(isFolded);
        _animationType = isFolded ? ANIMATION_TYPE.EXPAND_BENEFIT : ANIMATION_TYPE.FOLD_BENEFIT;
    }

    private void ShowToggle(bool isFolded)
    {
        // If the toggle has an image, _spriteForChange needs two entries: the open picture first,
        // the folded one second.
        Toggle.Interactable = true;
        if (Toggle.Owner.Get<Image>() is { } image)
            image.Sprite = _spriteForChange[isFolded ? Folded : Expanded];
    }
}
