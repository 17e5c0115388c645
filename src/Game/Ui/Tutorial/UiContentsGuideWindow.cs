/*
 * Plays one guide from the table, row by row: a speaker stands by, the words are typed, and a
 * button or tab may be pointed at. Setup starts at step 1, and SetStep looks for the next row that
 * has something to read or to press. From there a tap (OnClickDialog) or the target's own event
 * (OnClickTarget) calls SetStep again, until the rows run out and Quit reports the last step to
 * ContentsManager. Meanwhile OnFrame watches the target, so that speaker and words move when it
 * moves and the guide ends when it vanishes.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Somebody explains what has just opened, and points at the buttons on the way there.</summary>
public sealed class UiContentsGuideWindow : UiTutorialWindow
{
    /// <summary>
    /// Compared with a squared distance, so a move of 0.00001 units already counts.
    /// </summary>
    private const float SamePlace = 1e-10f;
    private const float Room = 120;         // between the words, with the name above them, and a button with the hand on it
    private const float RoomForHead = 360;
    private const float Figure = 540;
    /// <summary>
    /// These are indices into _positions; Place turns them into 0 and 1 for _posChatGroups.
    /// </summary>
    private const int OnTheLeft = 0;
    private const int OnTheRight = 2;

    private RichText _textName;
    private UiTypedText _textDialog;
    private Image _imageSkipArrow;
    private Image _imageNextArrow;
    private SceneObject _objectNext;
    private SceneObject _objectSkip;
    private readonly UiTransform[] _positions = new UiTransform[3];
    private UiSpeakers _speakers;
    private UiTransform _transChatGroup;

    /// <summary>Who speaks, and the words.</summary>
    private UiTransform _groupTalk;
    private readonly UiTransform[] _posChatGroups = new UiTransform[2];

    private int _currentIdx;
    private int _currentStep;
    private int _currentCharIdx;
    private int _currentCharPos;
    /// <summary>
    /// Where the target was when speaker and words were last placed; OnFrame compares against it.
    /// </summary>
    private Vector3 _targetPosition;
    private float _timeNextArrow;
    private Sequence? _sequenceNext;
    /// <summary>
    /// Kept so that the handler is taken off the same event it was added to; PointAt fills only one
    /// of the two.
    /// </summary>
    private UiEvent? _targetClickEvent;
    private UiEvent<bool>? _targetChangeEvent;

    public override void Open()
    {
        base.Open();
        _imageSkipArrow.FillAmount = 1;
        // Repeats until Quit kills it.
        _sequenceNext = new Sequence()
            .Append(_imageSkipArrow.FillTo(1, 0.75f).From(0).SetEase(Ease.InOutSine))
            .Insert(0.4f, _imageSkipArrow.Owner.Transform.Scale(1.1f, 0.3f).SetEase(Ease.InElastic))
            .Repeat()
            .Play();
    }

    public void Setup(int index)
    {
        _currentIdx = index;
        // The side has to be set before SetStep, because a new speaker is placed by it even when
        // the step has no target.
        _currentCharPos = OnTheRight;
        _speakers.Clear();
        SetStep(1);
    }

    public override void Quit()
    {
        base.Quit();
        _sequenceNext?.Kill();
        _sequenceNext = null;
        StopTyping();
        RemoveClickEvent();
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
            // Fills in half a second, stays full for another half, then starts over: 0.25 s gives
            // 0.5, 0.75 s gives 1.5 cut to 1, and 1 s gives 0 again.
            _imageNextArrow.FillAmount = Math.Min(1, _timeNextArrow * 2 % 2);
        }
        if (Focus is { Owner.ActiveInHierarchy: false })
            Quit();   // the player came to another window: what it points at is gone
        else if (Focus is { } focus && Vector3.DistanceSquared(focus.Position, _targetPosition) >= SamePlace)
            UpdateCharacterPosition();
    }

    /// <summary>Steps with nothing to say and nothing to show are passed over; after the last one the guide ends.</summary>
    private void SetStep(int step)
    {
        var rows = TableManager.Instance.ContentsGuideTableData;
        for (; rows.FindData(_currentIdx, step) is { } row; step++)
        {
            // Set before any row is passed over, so Quit reports the last row looked at, even a
            // skipped one.
            _currentStep = step;
            _currentCharIdx = row.char_idx;
            if (row.char_idx == 0)
                continue;
            if (!_speakers.Contains(row.char_idx) && !NewCharacter(row.char_idx))
            {
                // Nobody may be left in the dark.
                Log.Error($"The guide {_currentIdx} has nobody to speak at its step {step}: {row.char_idx}");
                break;
            }
            _speakers.Show(row.char_idx, row.effect_type_list, row.emoticon);
            // FindFirst prefers a visible target but falls back on whatever is registered, so the
            // result may be null or hidden and is checked again below.
            var target = FindFirst(FindNotification(row));
            if (target is not { Owner.ActiveInHierarchy: true } && row.condition_type_list.Contains(CONTENT_CONDITION_TYPE.SKIP_IF_DISABLE))
                continue;
            // A menu that is open already would close.
            PointAt(rows.FindData(_currentIdx, step + 1) is { } next && IsSeen(FindNotification(next)) ? null : target);
            var text = row.talk_idx > 0 ? LocalizeUtil.GetText(row.talk_idx) : row.talk_text;
            if (!string.IsNullOrEmpty(text))
                StartTalk(row.char_idx, text);
            // HasTarget is read only after PointAt, which may have refused the target; without
            // target and words nothing could send this step on, so the loop does.
            if (HasTarget || !string.IsNullOrEmpty(text))
                return;
        }
        Quit();
    }

    private static bool IsSeen(UI_NOTIFICATION_TYPE type) =>
        type != UI_NOTIFICATION_TYPE.NONE && FindFirst(type) is { Owner.ActiveInHierarchy: true };

    /// <summary>The uppermost, where a list has several such buttons.</summary>
    private static UiNotifyTarget? FindFirst(UI_NOTIFICATION_TYPE type) =>
        NotificationManager.Instance.FindTargetAll(type)?.Where(static target => target.Owner.ActiveInHierarchy)
            .MaxBy(static target => target.Owner.Ui.Position.Y)
        ?? NotificationManager.Instance.FindTarget(type);

    /// <summary>Equipment can be combined in many places: the first where the player has enough of it.</summary>
    private static UI_NOTIFICATION_TYPE FindNotification(ContentsGuideTable.ContentsGuideData row)
    {
        // The row's own type holds unless a condition replaces it; with several such conditions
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
        // The former handler goes first, or a click on the old button would still move the guide.
        RemoveClickEvent();
        _groupTalk.AnchoredPosition = Vector2.Zero;
        // A tab that is already on is refused: OnChangeTarget waits for a change to true.
        if (target is null or { IsLocked: true } || !target.Owner.ActiveInHierarchy
            || target.NotifyButton is null && target.NotifyToggle is not { IsOn: false })
        {
            RemoveTarget();
            return;
        }
        var place = target.Place.Ui;
        // Only a direct child of the scrolled content is centred, and before its position is read
        // for the layout.
        if (place.Owner.GetAbove<ScrollView>() is { } scroll && scroll.Content == place.Owner.Parent?.Ui)
            scroll.ScrollCenterOnItem(place);
        SetTarget(place);
        if (target.NotifyButton is { } button)
            (_targetClickEvent = button.Click).Add(OnClickTarget);
        else
            (_targetChangeEvent = target.NotifyToggle!.Change).Add(OnChangeTarget);
        UpdateCharacterPosition();
        _objectNext.SetActive(false);
    }

    private void OnClickTarget()
    {
        // StartTalk hides this object until the words are complete. Typing is stopped here so that
        // ShowWayOn isn't called for a step already left.
        if (!_objectSkip.ActiveSelf)
            StopTyping();
        RemoveClickEvent();
        SetStep(_currentStep + 1);
    }

    private void OnChangeTarget(bool value)
    {
        // A tab that is switched off reports a change too, which must not count as a press.
        if (value)
            OnClickTarget();
    }

    private void RemoveClickEvent()
    {
        _targetClickEvent?.Remove(OnClickTarget);
        _targetChangeEvent?.Remove(OnChangeTarget);
        _targetClickEvent = null;
        _targetChangeEvent = null;
    }

    private bool NewCharacter(int charIdx)
    {
        if (!_speakers.Add(charIdx))
            return false;
        Place(charIdx);
        return true;
    }

    /// <summary>Whoever speaks stands on the side where the button isn't.</summary>
    private void UpdateCharacterPosition()
    {
        // A speaker whose effect made it leave is no longer known to _speakers, and HolderOf would
        // fail on it.
        if (Focus is not { } focus || !_speakers.Contains(_currentCharIdx))
            return;
        _targetPosition = focus.Position;
        // On a screen 1920 wide, a button at 1000 lies beyond 960 and sends the speaker left; one
        // exactly in the middle leaves it right.
        _currentCharPos = _targetPosition.X > (int)Display.Size.X / 2 ? OnTheLeft : OnTheRight;
        // Place gives the words their rectangle, so it must come before KeepClearOf measures them.
        Place(_currentCharIdx);
        KeepClearOf(focus);
    }

    private void Place(int charIdx)
    {
        _speakers.HolderOf(charIdx).Position = _positions[_currentCharPos].Position;
        _transChatGroup.SetRect(_posChatGroups[_currentCharPos == OnTheRight ? 1 : 0]);
    }

    /// <summary>The words go above the button that they would cover, or below it when there is no room.</summary>
    private void KeepClearOf(UiTransform focus)
    {
        // Measured without the former shift, or it would distort the new one. Bounds are in world
        // units: the constants are multiplied by the scale, and the result is divided by it.
        _groupTalk.AnchoredPosition = Vector2.Zero;
        var (words, button, scale) = (_transChatGroup.WorldBounds, focus.WorldBounds, Owner.Transform.WorldScale.Y);
        var room = Room * scale;
        // The button is well above the words, but the figure may hide it, so both sink as far as
        // the lower edge allows. At scale 1, with words from 200 to 500, a button from 800 and the
        // window's edge at 0, 240 would be needed, but only 80 are left. The inner Max keeps the
        // upper limit from falling below 0, which Clamp rejects.
        if (button.Min.Y > words.Max.Y + room)
        {
            // Whoever speaks stands on the words.
            var hidden = Math.Clamp(words.Max.Y + Figure * scale - button.Min.Y, 0, Math.Max(0, words.Min.Y - Owner.Ui.WorldBounds.Min.Y - room));
            _groupTalk.AnchoredPosition = new Vector2(0, -hidden / scale);
            return;
        }
        if (button.Max.Y < words.Min.Y - room)
            return;
        // At scale 1, with words from 600 to 900 and a button from 700 to 800, going above needs
        // 800 + 120 + 300 + 360 = 1580. A window reaching 1920 has that, and the words rise by
        // 320; one reaching 1500 has not, and they sink by 320.
        var fitsAbove = button.Max.Y + room + words.Size.Y + RoomForHead * scale < Owner.Ui.WorldBounds.Max.Y;
        var way = fitsAbove ? button.Max.Y + room - words.Min.Y : button.Min.Y - room - words.Max.Y;
        _groupTalk.AnchoredPosition = new Vector2(0, way / scale);
    }

    private void StartTalk(int charIdx, string talkText)
    {
        if (TableManager.Instance.DialogueCharTableData.FindData(charIdx) is not { } row)
            return;
        _speakers.Light(charIdx);
        // A numeric name_idx is looked up as a text; anything else falls back on the row's name.
        _textName.Text = int.TryParse(row.name_idx, out var name) ? LocalizeUtil.GetText(name) : row.name;
        _objectNext.SetActive(false);
        _objectSkip.SetActive(false);
        _textDialog.Type(talkText, ShowWayOn);
    }

    private void ShowWayOn()
    {
        // With a target, only pressing it leads on, so the arrow stays hidden.
        _objectNext.SetActive(!HasTarget);
        _objectSkip.SetActive(true);
        RestartArrow();
    }

    private void StopTyping()
    {
        _textDialog.Stop();
        RestartArrow();
    }

    private void RestartArrow()
    {
        _timeNextArrow = 0;
        _imageNextArrow.FillAmount = 0;
    }
}
