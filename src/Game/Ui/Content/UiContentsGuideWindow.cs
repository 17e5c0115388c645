/*
 * Plays a guide from table rows, step by step, with up to two figures who speak and an optional
 * button to press. Setup starts at step 1; SetStep draws a row and then waits for a click on the
 * dialog or on the target, each of which calls SetStep with the next number. When the rows run
 * out, or the player skips, Quit cleans up and reports the step reached. Placing, tinting and
 * effects all find a figure through _mapCharacter, so a speaker has to be entered there by
 * NewCharacter first.
 */
using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Somebody explains what has just opened, and points at the buttons on the way there.</summary>
public sealed class UiContentsGuideWindow : UiTutorialWindow
{
    /// <summary>
    /// Table scales are whole numbers: 10000 becomes a scale of 1.
    /// </summary>
    private const float ScaleUnit = 0.0001f;
    private const float BlendSeconds = 0.5f;
    private const float LetterSeconds = 0.01f;
    /// <summary>
    /// Compared with a squared distance, so it stands for a move of 0.00001.
    /// </summary>
    private const float SamePlace = 1e-10f;
    private const string StandAnimation = "idle0";
    private const int OnTheLeft = 0;
    private const int OnTheRight = 2;

    /// <summary>
    /// Half brightness for the figure who isn't speaking.
    /// </summary>
    private static readonly Color listening = new(0.5f, 0.5f, 0.5f, 1);

    private RichText _textName;
    private RichText _textDialog;
    private Image _imageSkipArrow;
    private Image _imageNextArrow;
    private SceneObject _objectNext;
    private SceneObject _objectSkip;
    private readonly UiTransform[] _positions = new UiTransform[3];
    private readonly SkeletonView[] _spineCharacters = new SkeletonView[2];
    private readonly SkeletonView[] _emotionSlots = new SkeletonView[2];
    private UiTransform _transChatGroup;
    private readonly UiTransform[] _posChatGroups = new UiTransform[2];

    /// <summary>Who speaks stands in which of the places for figures.</summary>
    private readonly Dictionary<int, int> _mapCharacter = [];

    private int _currentIdx;
    private int _currentStep;
    private int _currentCharIdx;
    private int _currentCharPos;
    /// <summary>
    /// Where the target was when the figure was last placed; OnFrame compares against it.
    /// </summary>
    private Vector3 _targetPosition;
    private string _sentences = "";
    private float _timeNextArrow;
    private Sequence? _sequenceNext;
    /// <summary>
    /// The events listened to at present, kept so that the handler can be taken off the same ones.
    /// PointAt sets at most one of them.
    /// </summary>
    private UiEvent? _targetClickEvent;
    private UiEvent<bool>? _targetChangeEvent;
    private Routine? _typing;

    public int MaxCharNum => _spineCharacters.Length;

    public override void Open()
    {
        base.Open();
        _imageSkipArrow.FillAmount = 1;
        // The arrow fills in 0.75 s, and from 0.4 to 0.7 s it also swells, so one round ends with
        // the fill.
        _sequenceNext = new Sequence()
            .Append(_imageSkipArrow.FillTo(1, 0.75f).From(0).SetEase(Ease.InOutSine))
            .Insert(0.4f, _imageSkipArrow.Owner.Transform.Scale(1.1f, 0.3f).SetEase(Ease.InElastic))
            .Repeat();
    }

    public void Setup(int index)
    {
        _currentIdx = index;
        // Set before the first step, because NewCharacter places its figure by it. The right side
        // holds until a target asks for another.
        _currentCharPos = OnTheRight;
        ClearCharacter();
        SetStep(1);
    }

    public override void Quit()
    {
        base.Quit();
        _sequenceNext?.Kill();
        _sequenceNext = null;
        StopTyping();
        RemoveClickEvent();
        // _currentStep is still the last row entered, whether the guide ran out or was skipped.
        ContentsManager.Instance.EndGuide(_currentIdx, _currentStep);
    }

    public void OnClickDialog()
    {
        _objectNext.SetActive(false);
        SetStep(_currentStep + 1);
    }

    public override void OnClickSkip() => Quit();

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_objectNext.ActiveInHierarchy)
        {
            _timeNextArrow += Clock.Delta;
            // One round takes a second: at 0.25 s the arrow is half full, from 0.5 s it stays
            // full, and at 1 s it starts again.
            _imageNextArrow.FillAmount = Math.Min(1, _timeNextArrow * 2 % 2);
        }
        // The target can move after it was chosen, for instance while its list scrolls, and the
        // figure may then have to change sides.
        if (Focus is { } focus && Vector3.DistanceSquared(focus.Position, _targetPosition) >= SamePlace)
            UpdateCharacterPosition();
    }

    /// <summary>Steps with nothing to say and nothing to show are passed over; after the last one the guide ends.</summary>
    private void SetStep(int step)
    {
        var rows = TableManager.Instance.ContentsGuideTableData;
        // The step numbers must run without a gap, for the first missing row ends the loop and
        // with it the guide.
        for (; rows.FindData(_currentIdx, step) is { } row; step++)
        {
            (_currentStep, _currentCharIdx) = (step, row.char_idx);
            // A row without a speaker has nothing to draw; the loop goes straight to the next
            // step.
            if (row.char_idx == 0)
                continue;
            if (!_mapCharacter.ContainsKey(row.char_idx) && !NewCharacter(row.char_idx))
                return;
            // Runs before the check below, so a step skipped for its disabled button has still
            // played its effects.
            ShowEffects(row);
            var target = NotificationManager.Instance.FindTarget(FindNotification(row));
            if (target?.NotifyButton is { } button && !button.Owner.ActiveInHierarchy && row.condition_type_list.Contains(CONTENT_CONDITION_TYPE.SKIP_IF_DISABLE))
                continue;
            PointAt(target);
            // A talk_idx above 0 is looked up in the player's language; otherwise the row's own
            // text is used as it is.
            var text = row.talk_idx > 0 ? LocalizeUtil.GetText(row.talk_idx) : row.talk_text;
            if (!string.IsNullOrEmpty(text))
                StartTalk(row.char_idx, text);
            // Stops here as long as there is something to press or read. A row that only plays
            // effects falls through to the next one.
            if (HasTarget || !string.IsNullOrEmpty(text))
                return;
        }
        Quit();
    }

    /// <summary>Equipment can be combined in many places: the first where the player has enough of it.</summary>
    private static UI_NOTIFICATION_TYPE FindNotification(ContentsGuideTable.ContentsGuideData row)
    {
        // The row's own type stands unless a condition replaces it; with several such conditions
        // the last one wins.
        var found = row.noti_type;
        foreach (var condition in row.condition_type_list)
        {
            found = condition switch
            {
                CONTENT_CONDITION_TYPE.GET_MIXABLE_WEAPON_NOTI => UserManager.Instance.GetMixableNotifyType(EQUIP_CATEGORY_TYPE.WEAPON),
                CONTENT_CONDITION_TYPE.GET_MIXABLE_ARMOR_NOTI => UserManager.Instance.GetMixableNotifyType(EQUIP_CATEGORY_TYPE.ARMOR),
                CONTENT_CONDITION_TYPE.GET_MIXABLE_ACCESSORY_NOTI => UserManager.Instance.GetMixableNotifyType(EQUIP_CATEGORY_TYPE.ACCESSORY),
                _ => found,
            };
        }
        return found;
    }

    /// <summary>The button does what it always does; the guide goes on with it. Tabs are pressed by their change.</summary>
    private void PointAt(UiNotifyTarget? target)
    {
        // The earlier listener goes first, or the old button would still move the guide on.
        RemoveClickEvent();
        // A toggle that is already on can't be turned on by the player, so it wouldn't move the
        // guide on and isn't pointed at. A button, if there is one, needs no toggle.
        if (target is null || !target.Owner.ActiveInHierarchy || target.NotifyButton is null && target.NotifyToggle is not { IsOn: false })
        {
            RemoveTarget();
            return;
        }
        var place = target.Owner.Ui;
        // Only a direct child of the list's content is scrolled to; anything nested deeper stays
        // where it is.
        if (place.Owner.GetAbove<ScrollView>() is { } scroll && scroll.Content == place.Owner.Parent?.Ui)
            scroll.ScrollCenterOnItem(place);
        SetTarget(place);
        if (target.NotifyButton is { } button)
            (_targetClickEvent = button.Click).Add(OnClickTarget);
        else
            (_targetChangeEvent = target.NotifyToggle!.Change).Add(OnChangeTarget);
        // After SetTarget, because it does nothing without a Focus.
        UpdateCharacterPosition();
        // With a target shown, the way on is to press it, so the dialog's arrow is put away.
        _objectNext.SetActive(false);
    }

    private void OnClickTarget()
    {
        // Typing hides the skip object and shows it at the end, so an inactive one means that
        // letters are still coming.
        if (!_objectSkip.ActiveSelf)
            StopTyping();
        RemoveClickEvent();
        SetStep(_currentStep + 1);
    }

    private void OnChangeTarget(bool value)
    {
        // The event also fires when a tab is turned off, which mustn't count as a press.
        if (value)
            OnClickTarget();
    }

    private void RemoveClickEvent()
    {
        _targetClickEvent?.Remove(OnClickTarget);
        _targetChangeEvent?.Remove(OnChangeTarget);
        (_targetClickEvent, _targetChangeEvent) = (null, null);
    }

    private bool NewCharacter(int charIdx)
    {
        // Fails when both places are taken or the table doesn't know the character; nothing has
        // been changed by then.
        if (_mapCharacter.Count >= MaxCharNum || TableManager.Instance.DialogueCharTableData.FindData(charIdx) is not { } row)
            return false;
        var slot = 0;
        // Takes the lowest free place, so 0 again if its figure has left while 1 stays. The check
        // above guarantees that one is free.
        while (_mapCharacter.ContainsValue(slot))
            slot++;
        var (figure, emotion) = (_spineCharacters[slot], _emotionSlots[slot]);
        figure.SetActor(row.stand_prefab, StandAnimation, matchRectTrans: true, useOutline: false);
        figure.Owner.Transform.LocalScale = new Vector3(row.scale * ScaleUnit);
        figure.Owner.Transform.LocalPosition = new Vector3(row.offset_x, row.offset_y, 1);
        emotion.Owner.Transform.LocalPosition = new Vector3(row.emoticon_x, row.emoticon_y, 1);
        _mapCharacter.Add(charIdx, slot);
        // The holder is moved, not the figure, whose local position carries the offset from the
        // table.
        HolderOf(slot).Position = _positions[_currentCharPos].Position;
        _transChatGroup.SetRect(_posChatGroups[_currentCharPos == OnTheRight ? 1 : 0]);
        return true;
    }

    private void ClearCharacter()
    {
        for (var i = 0; i < MaxCharNum; i++)
        {
            _spineCharacters[i].Owner.SetActive(false);
            _emotionSlots[i].Owner.SetActive(false);
        }
        _mapCharacter.Clear();
    }

    private void ShowEffects(ContentsGuideTable.ContentsGuideData row)
    {
        // Looked up before the loop, because OUT and FADE_OUT remove the entry while the slot is
        // still needed for the emotion below.
        var slot = _mapCharacter[row.char_idx];
        var figure = _spineCharacters[slot];
        foreach (var effect in row.effect_type_list)
        {
            switch (effect)
            {
                case DIALOGUE_EFFECT_TYPE.IN:
                    figure.Color = Color.White;
                    break;
                case DIALOGUE_EFFECT_TYPE.OUT:
                    figure.Owner.SetActive(false);
                    // Leaving frees the place for the next new speaker; the same character would
                    // be set up anew on return.
                    _mapCharacter.Remove(row.char_idx);
                    break;
                case DIALOGUE_EFFECT_TYPE.FADE_IN:
                    // Starts in black, so that the tint to white is seen as a fade.
                    figure.Color = new Color(0, 0, 0, 1);
                    figure.Tint(Color.White, BlendSeconds);
                    break;
                case DIALOGUE_EFFECT_TYPE.FADE_OUT:
                    figure.Tint(new Color(0, 0, 0, 0), BlendSeconds);
                    _mapCharacter.Remove(row.char_idx);
                    break;
                case DIALOGUE_EFFECT_TYPE.SHAKE:
                    figure.Owner.Get<TransCurveMover>()?.Replay();
                    break;
                default:
                    break;
            }
        }
        _emotionSlots[slot].SetUi(row.emoticon, StandAnimation, matchRectTrans: false, useOutline: false);
    }

    /// <summary>On the side where the button isn't.</summary>
    private void UpdateCharacterPosition()
    {
        if (Focus is not { } focus || !_mapCharacter.TryGetValue(_currentCharIdx, out var slot))
            return;
        _targetPosition = focus.Position;
        // For a screen 1080 wide the middle is 540: a target at 700 puts the figure on the left,
        // one at 300 on the right. Exactly in the middle counts as right.
        _currentCharPos = _targetPosition.X > (int)Display.Size.X / 2 ? OnTheLeft : OnTheRight;
        HolderOf(slot).Position = _positions[_currentCharPos].Position;
        _transChatGroup.SetRect(_posChatGroups[_currentCharPos == OnTheRight ? 1 : 0]);
    }

    private void StartTalk(int charIdx, string talkText)
    {
        if (TableManager.Instance.DialogueCharTableData.FindData(charIdx) is not { } row)
            return;
        foreach (var (speaker, slot) in _mapCharacter)
        {
            // The speaker brightens and the others darken. The speaker's holder is also brought
            // forward, so it isn't covered where figures overlap.
            _spineCharacters[slot].Tint(speaker == charIdx ? Color.White : listening, BlendSeconds);
            if (speaker == charIdx)
                HolderOf(slot).Owner.MoveToFront();
        }
        // The column is text: a number is the index of a localized name, and anything else falls
        // back to the row's plain name.
        _textName.Text = int.TryParse(row.name_idx, out var name) ? LocalizeUtil.GetText(name) : row.name;
        _sentences = talkText;
        // The old routine has to end first, since both would write to the same text and read the
        // same _sentences.
        StopTyping();
        _typing = StartRoutine(Typing());
    }

    private IEnumerator Typing()
    {
        _objectNext.SetActive(false);
        _objectSkip.SetActive(false);
        // Shows one letter more in each turn; 200 letters take at least 2 s.
        for (var length = 1; length <= _sentences.Length; length++)
        {
            _textDialog.Text = _sentences[..length];
            yield return Wait.Seconds(LetterSeconds);
        }
        // The arrow appears only when the dialog itself leads on; with a target the player has to
        // press that instead.
        _objectNext.SetActive(!HasTarget);
        _objectSkip.SetActive(true);
        RestartArrow();
    }

    private void StopTyping()
    {
        StopRoutine(_typing);
        _typing = null;
        RestartArrow();
    }

    private void RestartArrow()
    {
        _timeNextArrow = 0;
        _imageNextArrow.FillAmount = 0;
    }

    private UiTransform HolderOf(int slot) => _spineCharacters[slot].Owner.Parent!.Ui;
}
