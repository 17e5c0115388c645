/*
 * Gathers the choices for a new raid room and sends them. Opening fills the target list from the
 * raid table, sets the room public and picks the last raid the player's level allows. The handlers
 * of dropdown and toggle keep _raidIndex and _isPrivate in step with what is shown. OnClickCreate
 * checks the raid period first, then the mistakes, and sends the request when both pass.
 */
using System.Globalization;

namespace Quellmoor.Game;

/// <summary>Opens a room for a raid: which one, its title, and whether everybody may come in.</summary>
public sealed class UiRoomCreatePopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private const int FirstRaid = 1;
    /// <summary>
    /// Starting at 1000 gives a drawn password at least four digits without padding.
    /// </summary>
    private const int LeastPassword = 1000;
    private const int PasswordEnd = 10000;
    private const float ClosedSeconds = 1.5f;
    private const float NotNeeded = 0.35f;
    private const string LockedColor = "#FF9C8C";

    private readonly SingleRequest _request = new();
    private readonly UiRewardSlot[] _rewardSlots = new UiRewardSlot[2];
    private InputField _inputTitle;
    private InputField _inputPassword;
    private CanvasGroup _groupPassword;
    private Dropdown _dropdownTarget;
    private Toggle _togglePublic;
    private int _raidIndex = FirstRaid;
    private bool _isPrivate;

    private static List<RaidTable.RaidData> Raids => TableManager.Instance.RaidTableData.Infos;

    public override void Open()
    {
        base.Open();
        Initialize();
    }

    public void Initialize()
    {
        _dropdownTarget.SetOptions(Raids.Select(static raid => new DropdownOption(Describe(raid))));
        _togglePublic.IsOn = true;
        // Called by hand too, so that the password field is reset whether or not the toggle raises
        // its event.
        OnValueChagedToggle(true);
        SelectBest();
    }

    /// <summary>Only some raids of a day pay, so one sees what each is worth.</summary>
    public void SetRaid(int index)
    {
        // An index without a row in the table keeps the raid and rewards chosen before.
        if (TableManager.Instance.RaidTableData.FindData(index) is not { } raid)
            return;
        _raidIndex = raid.idx;
        UiRewardSlot.Show(_rewardSlots, raid.reward_list);
    }

    /// <summary>Rows begin at 1.</summary>
    public void OnValueChagedTarget(int choice) => SetRaid(choice + 1);

    public void OnValueChagedToggle(bool isPublic)
    {
        _isPrivate = !isPublic;
        _inputPassword.IsEditable = _isPrivate;
        _groupPassword.Alpha = _isPrivate ? 1 : NotNeeded;
        // Going public empties the field, because OnClickCreate sends its text whatever the toggle
        // says.
        _inputPassword.Text = _isPrivate ? Dice.Views.Next(LeastPassword, PasswordEnd).ToString(CultureInfo.InvariantCulture) : "";
        if (_isPrivate)
            _inputPassword.Focus();   // what is typed at once takes its place
    }

    public void OnClickCreate()
    {
        // The period may have ended since the window was opened. Both this window and the one for
        // raids close then, as neither has a use until the next period.
        if (!UiMultiplayController.IsAvailable)
        {
            UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN, ClosedSeconds);
            Quit();
            UIManager.Instance.QuitOpenedWindow<UiMultiplayPopupWindow>();
            return;
        }
        if (FindMistake() is { } mistake)
        {
            UiUtil.SetSimpleMessage(mistake);
            return;
        }
        // A title left empty is replaced by the standard one; a typed one goes through the word
        // filter first.
        var title = _inputTitle.Text.Length == 0 ? StringId.BOSS : StringFilter.ValidSlang(_inputTitle.Text);
        _request.Send<NetCreateRaidRoom>(
            callback => OnlineManager.Instance.SendCreateRaidRoom(_raidIndex, title, _inputPassword.Text, callback),
            OnlineManager.Instance.OnCreateRaidRoom, static _ => { });
    }

    /// <summary>With the level from which it is open.</summary>
    private static string Describe(RaidTable.RaidData raid)
    {
        var level = $"<size=80%>{StringId.LEVEL} {raid.required_level}</size>";
        return $"{LocalizeUtil.GetText(raid.name_idx)} {(IsOpenFor(raid) ? level : level.ToColor(LockedColor))}";
    }

    /// <summary>
    /// The required level itself is enough: a raid from level 10 is open at level 10.
    /// </summary>
    private static bool IsOpenFor(RaidTable.RaidData raid) => raid.required_level <= UserManager.Instance.Level;

    /// <summary>Why there can be no such room; none when all is well.</summary>
    private string? FindMistake()
    {
        // The dropdown offers locked raids as well, so the level is checked here. The first
        // mistake found is the one shown.
        if (TableManager.Instance.RaidTableData.FindData(_raidIndex) is { } raid && !IsOpenFor(raid))
            return StringId.FROM_LEVEL(raid.required_level);
        if (_isPrivate && _inputPassword.Text.Length == 0)
            return StringId.NO_PASSWORD;
        // Nothing typed is fine, as OnClickCreate puts in a title; blanks alone are refused.
        return _inputTitle.Text.Length > 0 && string.IsNullOrWhiteSpace(_inputTitle.Text) ? StringId.BAD_WORDS : null;
    }

    /// <summary>The last one that is open pays most.</summary>
    private void SelectBest()
    {
        // FindLastIndex gives -1 when no raid is open, and Max turns that into the first row. That
        // raid is then shown, though FindMistake refuses it.
        var best = Math.Max(0, Raids.FindLastIndex(IsOpenFor));
        _dropdownTarget.SetWithoutEvent(best);
        // The row was set without its event, so the handler runs by hand. Row 4 asks for raid 5,
        // so table ids must run 1, 2, 3 in the order of the rows.
        OnValueChagedTarget(best);
    }
}
