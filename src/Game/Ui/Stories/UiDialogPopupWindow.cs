using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// What people say to each other: large figures and words that a tap sends on, small talk beside a fight that goes on, or a hint how to
/// walk.
/// </summary>
public sealed class UiDialogPopupWindow : UiPopupWindow, IBlockEscape, IDontForcedQuit
{
    private const float Millisecond = 0.001f;
    private const float SlideSeconds = 0.25f;
    private const int SmallTalkPanels = 2;
    private const int MostAnswers = 2;

    private static readonly Color dusk = new(0, 0, 0, 0.25f);

    private Image _imageBackground;
    private Image _imageShow;
    private Image _imageNextArrow;
    private RichText _textName;
    private RichText _textAffiliation;
    private UiTypedText _textDialog;
    private readonly RichText[] _textChoice = new RichText[MostAnswers];
    private SceneObject _objectCharacters;
    private SceneObject _objectDialog;
    private SceneObject _objectSmalltalk;
    private SceneObject _objectDrag;
    private SceneObject _objectScreenButton;
    private readonly SceneObject[] _objectChoiceButton = new SceneObject[MostAnswers];
    private UiTransform _posTalk;
    private UiTransform _posAnswer;
    private UiTransform _posLeft;
    private UiTransform _posRight;
    private UiTransform _posSmalltalk;
    private UiTransform _posAboveWindow;
    private UiSpeakers _speakers;
    private readonly Image[] _imageSmalltalkChars = new Image[SmallTalkPanels];
    private readonly RichText[] _textSmalltalkNames = new RichText[SmallTalkPanels];
    private readonly RichText[] _textSmalltalkMsgs = new RichText[SmallTalkPanels];
    private Toggle _toggleAuto;

    /// <summary>Where each speaker stands, or is going.</summary>
    private readonly Dictionary<UiTransform, UiTransform> _spots = [];

    /// <summary>Where the words had their speaker last.</summary>
    private Vector3 _placeOfTalk;

    private int _currentStep;

    /// <summary>What the player chose last.</summary>
    private int _answer;

    private DIALOGUE_TYPE _currentType;
    private float _currentDelay;
    private float _timeCurrent;
    private string _currentImage = "";
    private bool _isSkipped;
    private bool _hasWalked;

    /// <summary>The dialogue that is shown.</summary>
    public int Index { get; private set; }

    public bool IsAutoDialog => _toggleAuto.IsOn;

    /// <summary>Only shows how to walk: nobody has to wait for its end.</summary>
    public bool IsHint => _currentType == DIALOGUE_TYPE.GUIDE_DRAG;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.OPTION, FollowLanguage);
        _toggleAuto.IsOn = ConfigUtil.GetDialogAuto() != 0;
        Owner.MoveToFront();
    }

    public void Setup(int index)
    {
        Index = index;
        _imageBackground.Sprite = null;
        _imageBackground.Color = dusk;
        _isSkipped = _hasWalked = false;
        _answer = 0;
        _textDialog.Stop();
        _speakers.Clear();
        SetStep(1);
    }

    /// <summary>Whoever hears of the end may open the next dialogue at once.</summary>
    public override void Quit()
    {
        if (!UIManager.Instance.ContainsOpenedWindow(this))
            return;
        base.Quit();
        _textDialog.Stop();
        ConfigUtil.SetDialogAuto(IsAutoDialog ? 1 : 0);
        StoryManager.Instance.EndDialogue(Index, _isSkipped);
    }

    /// <summary>Only what is fully written can be sent on.</summary>
    public void OnClickDialog()
    {
        if (_imageNextArrow.Owner.ActiveSelf)
            SetStep(_currentStep + 1);
    }

    public void OnClickSmalltalk() => SetStep(_currentStep + 1);

    /// <summary>Others hear what is said next.</summary>
    public void OnClickChoice(int index)
    {
        _answer = FindChoice(index)?.answer ?? 0;
        SetStep(_currentStep + _objectChoiceButton.Count(static button => button.ActiveSelf));
    }

    public void OnClickSkip() => UiUtil.SetMessage(StringId.SKIP_STORY, StringId.SKIP, isAgreed =>
    {
        if (!isAgreed || !this.IsAlive())
            return;
        _isSkipped = true;
        Quit();
    }, MessageWindowType.TwoButton);

    protected override void OnFrame()
    {
        var isMenuOpen = UiBattleWindow.Instance is { IsMenuOpen: true };
        var isBossAppearing = UiBattleWindow.Instance is { IsBossAppearing: true };
        if (IsHint)
            _objectDrag.SetActive(!isMenuOpen && !isBossAppearing && !UIManager.Instance.IsPlayerBusy && !StoryManager.IsOnStory);
        var isSmalltalk = _currentType == DIALOGUE_TYPE.SMALLTALK;
        var isInTheWay = isSmalltalk && (isMenuOpen || UIManager.Instance.IsOpenedWindow<IModalWindow>());
        // It waits where the road is not seen, until a boss has entered, and above a window until the news there was read.
        var isInterrupted = isSmalltalk
            && (!UiBattleWindow.IsOnRoad || UIManager.Instance.IsOpenedWindow<IFullScreen>() || isBossAppearing
                || (isInTheWay && UIManager.Instance.IsOpenedWindow<UiAchieveMessagePopupWindow>()));
        _objectSmalltalk.SetActive(isSmalltalk && !isInterrupted);
        if (_objectSmalltalk.ActiveSelf)
            _objectSmalltalk.Ui.Position = (isInTheWay ? _posAboveWindow : _posSmalltalk).Position;
        if (isInterrupted)
        {
            _timeCurrent = 0;   // nobody has to read on in the middle
            return;
        }
        _timeCurrent += Clock.Delta;
        if (_hasWalked)
        {
            _hasWalked = false;
            SetStep(_currentStep + 1);
            return;
        }
        // Nothing goes on behind the question whether to skip it.
        if (_timeCurrent < _currentDelay || UiMessagePopupWindow.Instance is { IsAsking: true })
            return;
        if (isSmalltalk)
            OnClickSmalltalk();
        else if (_currentType == DIALOGUE_TYPE.DIALOGUE && IsAutoDialog && FindChoice(0) is not null)
            OnClickChoice(0);
        else if (_currentType == DIALOGUE_TYPE.DIALOGUE && IsAutoDialog)
            OnClickDialog();
    }

    protected override void OnLateFrame() => FollowWords();

    /// <summary>Small talk goes on while the player is in the options.</summary>
    private void FollowLanguage()
    {
        if (_currentType == DIALOGUE_TYPE.SMALLTALK && TableManager.Instance.DialogueTableData.FindData(Index, _currentStep) is { } line)
            SetStepSmalltalk(line);
    }

    /// <summary>Answers that follow each other are those to one question.</summary>
    private DialogueTable.DialogueData? FindChoice(int index) =>
        TableManager.Instance.DialogueTableData.FindData(Index, _currentStep + index) is { } line && IsChoice(line) ? line : null;

    private static bool IsChoice(DialogueTable.DialogueData line) => line.effect_type_list.Contains(DIALOGUE_EFFECT_TYPE.CHOICE_BUTTON);

    /// <summary>Lines that only change the picture, or answer what the player did not say, are passed over; after the last one the dialogue ends.</summary>
    private void SetStep(int step)
    {
        for (; TableManager.Instance.DialogueTableData.FindData(Index, step) is { } line; step++)
        {
            if (line.answer != 0 && line.answer != _answer && !IsChoice(line))
                continue;
            _currentStep = step;
            _currentType = line.type;
            _timeCurrent = 0;
            _currentDelay = line.delay_ms * Millisecond;
            _imageBackground.Owner.SetActive(line.type == DIALOGUE_TYPE.DIALOGUE);
            _objectCharacters.SetActive(line.type == DIALOGUE_TYPE.DIALOGUE);
            _objectDialog.SetActive(line.type == DIALOGUE_TYPE.DIALOGUE);
            _objectSmalltalk.SetActive(line.type == DIALOGUE_TYPE.SMALLTALK);
            _objectDrag.SetActive(line.type == DIALOGUE_TYPE.GUIDE_DRAG);
            // Small talk asks nothing of the player, and the hint stays until he walks, which may take an evening: windows close all the same.
            if (line.type != DIALOGUE_TYPE.DIALOGUE)
                EscapeManager.Instance.DeleteEmptyAction(UIKey);
            switch (line.type)
            {
                case DIALOGUE_TYPE.DIALOGUE when !SetStepDialog(line):
                    continue;
                case DIALOGUE_TYPE.SMALLTALK:
                    SetStepSmalltalk(line);
                    return;
                case DIALOGUE_TYPE.GUIDE_DRAG:
                    Observe<MoveActionEvent>(OnMoveActionEvent);
                    return;
                default:
                    return;
            }
        }
        Quit();
    }

    /// <summary>False when there is nothing to read.</summary>
    private bool SetStepDialog(DialogueTable.DialogueData line)
    {
        ShowPicture(line);
        if (line.char_idx == 0)
            return false;
        var isNew = !_speakers.Contains(line.char_idx);
        if (isNew && !_speakers.Add(line.char_idx))
        {
            Log.Warning($"UiDialogPopupWindow.NewCharacter() Failed. {line.char_idx}");
            return true;
        }
        Place(line, isNew);
        var figure = _speakers.FigureOf(line.char_idx);
        var isChoice = IsChoice(line);
        SetActiveButton(isChoice);
        if (!string.IsNullOrEmpty(line.animation) && line.ani_loop != 0)
            figure.SetAnimation(line.animation, loop: true);
        else if (!string.IsNullOrEmpty(line.animation))
            figure.PlayOnce(line.animation, UiSpeakers.StandAnimation);
        figure.Skeleton?.Scale = new Vector2(line.flip != 0 ? -1 : 1, 1);
        _speakers.ShowOnly(line.char_idx);
        StoryManager.Instance.SetSpeaker(line.char_idx);
        _speakers.Show(line.char_idx, line.effect_type_list, line.emoticon);
        if (string.IsNullOrEmpty(line.talk_text))
            return false;
        StartTalk(line.char_idx, LocalizeUtil.GetText(line.talk_idx), isChoice);
        return true;
    }

    private void ShowPicture(DialogueTable.DialogueData line)
    {
        var hasPicture = !string.IsNullOrEmpty(line.image_name);
        _imageShow.Owner.SetActive(hasPicture);
        if (!hasPicture || line.image_name == _currentImage)
            return;
        _currentImage = line.image_name;
        _imageShow.Sprite = AtlasManager.Instance.GetSprite(line.image_atlas, line.image_name);
    }

    /// <summary>Who is new comes from one side, or simply stands there; some leave on the way they came.</summary>
    private void Place(DialogueTable.DialogueData line, bool isNew)
    {
        var holder = _speakers.HolderOf(line.char_idx);
        var effects = line.effect_type_list;
        var spot = line.flip != 0 ? _posAnswer : _posTalk;   // speakers look to the middle
        var from = effects.Contains(DIALOGUE_EFFECT_TYPE.SLIDE_IN_L) ? _posLeft : effects.Contains(DIALOGUE_EFFECT_TYPE.SLIDE_IN_R) ? _posRight : null;
        if (isNew)
        {
            Layout.RebuildNow(_objectDialog.Ui);   // the speaker has to know where the words stand
            holder.Position = (from ?? spot).Position;
            Slide(spot);
        }
        foreach (var effect in effects)
        {
            if (effect == DIALOGUE_EFFECT_TYPE.SLIDE_OUT_L)
                Slide(_posLeft);
            else if (effect == DIALOGUE_EFFECT_TYPE.SLIDE_OUT_R)
                Slide(_posRight);
            else if (effect == DIALOGUE_EFFECT_TYPE.MOVE)
                Slide(spot);
        }

        void Slide(UiTransform to)
        {
            _spots[holder] = to;
            Lead(holder, to);
        }
    }

    private static void Lead(UiTransform holder, UiTransform spot) => holder.Owner.Get<TransMover>()!.MoveTo(spot.Position, SlideSeconds);

    /// <summary>A window that changes its shape in the middle of a line has its words elsewhere: speakers come after them.</summary>
    private void FollowWords()
    {
        if (_placeOfTalk == _posTalk.Position)
            return;
        _placeOfTalk = _posTalk.Position;
        foreach (var (holder, spot) in _spots)
            Lead(holder, spot);
    }

    private void SetActiveButton(bool isChoice)
    {
        _objectScreenButton.SetActive(!isChoice);
        for (var i = 0; i < MostAnswers; i++)
            _objectChoiceButton[i].SetActive(isChoice && FindChoice(i) is not null);
    }

    /// <summary>Answers stand on their buttons at once.</summary>
    private void StartTalk(int charIdx, string talkText, bool isChoice)
    {
        if (TableManager.Instance.DialogueCharTableData.FindData(charIdx) is { } speaker)
        {
            _textName.Text = int.TryParse(speaker.name_idx, out var name) ? LocalizeUtil.GetText(name) : speaker.name_idx;
            _textAffiliation.Text = LocalizeUtil.GetText(speaker.affiliation_idx);
        }
        if (isChoice)
        {
            for (var i = 0; i < MostAnswers; i++)
                _textChoice[i].Text = FindChoice(i) is { } choice ? LocalizeUtil.GetText(choice.talk_idx) : "";
            return;
        }
        _imageNextArrow.Owner.SetActive(false);
        _textDialog.Type(talkText, () => _imageNextArrow.Owner.SetActive(true));
    }

    private void SetStepSmalltalk(DialogueTable.DialogueData line)
    {
        for (var i = 0; i < SmallTalkPanels; i++)
            _imageSmalltalkChars[i].Owner.Parent!.SetActive(i == line.position);
        if (line.position is < 0 or >= SmallTalkPanels || TableManager.Instance.HeroTableData.FindData(line.char_idx) is not { } hero)
            return;
        _imageSmalltalkChars[line.position].Sprite = AtlasManager.Instance.GetSprite(hero.atlas_name, hero.icon_name);
        _textSmalltalkNames[line.position].Text = LocalizeUtil.GetText(hero.name_idx);
        _textSmalltalkMsgs[line.position].Text = LocalizeUtil.GetText(line.talk_idx);
    }

    /// <summary>
    /// The player let go of the pad: that was all there is to learn. The hint goes a frame later: leaving now, it would keep the heroine
    /// from hearing that she may stop.
    /// </summary>
    private void OnMoveActionEvent(MoveActionEvent action) =>
        _hasWalked |= _currentType == DIALOGUE_TYPE.GUIDE_DRAG && !action.IsPress;
}
