using System.Globalization;

namespace Quellmoor.Game;

/// <summary>Opens a room for a raid: which one, its title, and whether everybody may come in.</summary>
public sealed class UiRoomCreatePopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private const int FirstRaid = 1;
    private const int LeastPassword = 1000;
    private const int PasswordEnd = 10000;
    private const float ClosedSeconds = 1.5f;
    private const float NotNeeded = 0.35f;
    private const string LockedColor = "#FF9C8C";

    private readonly SingleRequest _request = new();
    private InputField _inputTitle;
    private InputField _inputPassword;
    private CanvasGroup _groupPassword;
    private Dropdown _dropdownTarget;
    private Toggle _togglePublic;
    private readonly UiRewardSlot[] _rewardSlots = new UiRewardSlot[2];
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
        OnValueChagedToggle(true);
        SelectBest();
    }

    /// <summary>Only some raids of a day pay, so one sees what each is worth.</summary>
    public void SetRaid(int index)
    {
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
        _inputPassword.Text = _isPrivate ? Dice.Views.Next(LeastPassword, PasswordEnd).ToString(CultureInfo.InvariantCulture) : "";
        if (_isPrivate)
            _inputPassword.Focus();   // what is typed at once takes its place
    }

    public void OnClickCreate()
    {
        var title = _inputTitle.Text;
        if (!UiMultiplayController.IsAvailable)
        {
            UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN, ClosedSeconds);
            Quit();
            UIManager.Instance.QuitOpenedWindow<UiMultiplayPopupWindow>();
        }
        else if (TableManager.Instance.RaidTableData.FindData(_raidIndex) is { } raid && !IsOpenFor(raid))
        {
            UiUtil.SetSimpleMessage(StringId.FROM_LEVEL(raid.required_level));
        }
        else if (_isPrivate && _inputPassword.Text.Length == 0)
        {
            UiUtil.SetSimpleMessage(StringId.NO_PASSWORD);
        }
        else if (title.Length > 0 && string.IsNullOrWhiteSpace(title))
        {
            UiUtil.SetSimpleMessage(StringId.BAD_WORDS);
        }
        else
        {
            _request.Send<NetCreateRaidRoom>(
                callback => OnlineManager.Instance.SendCreateRaidRoom(
                    _raidIndex, title.Length == 0 ? StringId.BOSS : StringFilter.ValidSlang(title), _inputPassword.Text, callback),
                OnlineManager.Instance.OnCreateRaidRoom, static _ => { });
        }
    }

    /// <summary>With the level from which it is open.</summary>
    private static string Describe(RaidTable.RaidData raid)
    {
        var level = $"<size=80%>{StringId.LEVEL} {raid.required_level}</size>";
        return $"{LocalizeUtil.GetText(raid.name_idx)} {(IsOpenFor(raid) ? level : level.ToColor(LockedColor))}";
    }

    private static bool IsOpenFor(RaidTable.RaidData raid) => raid.required_level <= UserManager.Instance.Level;

    /// <summary>The last one that is open pays most.</summary>
    private void SelectBest()
    {
        var best = Math.Max(0, Raids.FindLastIndex(IsOpenFor));
        _dropdownTarget.SetWithoutEvent(best);
        OnValueChagedTarget(best);
    }
}
