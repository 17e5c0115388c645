/*
 * Checks a new name for the player and sends the change, showing whether it is free or costs
 * diamonds. Two flags guard the way: _isWhole falls when the filter has altered the text, and
 * _isAvailable rises when a search for the name finds nobody. OnClickChangeButton needs both, and
 * OnChangeInputField drops the availability again. OnChangePlayerName turns the result code into a
 * message and closes the window on success.
 */
namespace Quellmoor.Game;

/// <summary>Another name for the player: free once, for diamonds later.</summary>
public sealed class UiNickNameChangePopupWindow : UiPopupWindow, IModalWindow, IAddToEscape
{
    public enum STATE_TYPE
    {
        FREE, NEED_PAY, MAX,
    }

    public const int CHANGE_NICKNAME_COST = Prices.RenameDiamonds;

    /// <summary>Dates before it stand for never.</summary>
    private const int FirstYear = 2000;

    private readonly SingleRequest _change = new();
    private InputField _inputName;
    private SceneObject[] _objectStates = new SceneObject[(int)STATE_TYPE.MAX];
    private UiCostSlot _costSlot;
    private bool _isAvailable;
    private bool _isWhole;

    public override void Open()
    {
        base.Open();
        UiTweenWindowLoading.OpenPopup(Owner);
        _inputName.Text = "";
        SetAvailableNickName(false);
        RefreshCost();
        _inputName.Focus();
    }

    public override void Quit()
    {
        base.Quit();
        _inputName.Text = "";
    }

    public void RefreshCost()
    {
        // Missing player data counts as free too, because the negated pattern also matches null. A
        // date in year 1 is free; one in 2000 or later has to be paid for.
        var isFree = UserManager.Instance.PlayerData is not { last_name_change_date.Year: >= FirstYear };
        SetState(isFree ? STATE_TYPE.FREE : STATE_TYPE.NEED_PAY);
        if (!isFree)
            _costSlot.SetCost(new Cost(REWARD_TYPE.DIAMOND, 0, amount: CHANGE_NICKNAME_COST));
    }

    public void SetState(STATE_TYPE type) => _objectStates.ShowOnly((int)type);

    public static bool IsValidNickName(string name) => StringFilter.IsValidNickName(name);

    public void SetAvailableNickName(bool isAvailable) => _isAvailable = isAvailable;

    /// <summary>The next check says so when something was taken out.</summary>
    public void FilterNickName(string text) => _isWhole &= StringFilter.FilterName(_inputName, text);

    /// <summary>Another name has to be checked again.</summary>
    public void OnChangeInputField(string text)
    {
        SetAvailableNickName(false);
        _isWhole = true;
    }

    public void OnClickCheckNickName()
    {
        if (TryReadName(out var name))
            OnlineManager.Instance.SendSearchPlayer(0, name, OnReceiveSearchPlayer);
    }

    public void OnClickChangeButton()
    {
        if (!_isAvailable)
            Say(TextId.NAME_UNCHECKED);
        else if (TryReadName(out var name))
            _change.Send<NetChangePlayerName>(
                callback => OnlineManager.Instance.SendChangePlayerName(name, callback), OnlineManager.Instance.OnReceiveChangePlayerName, static _ => { });
    }

    public void OnChangePlayerName(RESULT_CODE code)
    {
        Say(code switch
        {
            RESULT_CODE.OK => TextId.NAME_CHANGED,
            RESULT_CODE.ERR_NO_DIAMOND or RESULT_CODE.ERR_CAN_NOT_PAY_COST => TextId.CANNOT_PAY,
            _ => TextId.TRY_AGAIN,
        });
        if (code == RESULT_CODE.OK)
            Quit();
        RefreshCost();
    }

    private static void Say(int text) => UiUtil.SetSimpleMessage(LocalizeUtil.GetText(text));

    private bool TryReadName(out string name)
    {
        // Filter first, read afterwards: the filter works on the field itself, so the name must be
        // taken from what it left there.
        FilterNickName(_inputName.Text);
        name = _inputName.Text;
        var isGood = _isWhole && IsValidNickName(name);
        // Reset so that one refusal does not stick. If the filter removed a sign, this press
        // reports the name as invalid, but the next one judges the shortened text afresh.
        _isWhole = true;
        if (!isGood)
            Say(TextId.NAME_INVALID);
        return isGood;
    }

    private void OnReceiveSearchPlayer(NetSearchPlayer ev)
    {
        var code = (RESULT_CODE)ev.resultCode;
        OnlineManager.Instance.OnReceiveSearchPlayer(ev);
        // Other codes say nothing about the name, so the flag stays as it was.
        if (!this.IsAlive() || code is not (RESULT_CODE.OK or RESULT_CODE.ERR_NOT_FOUND_PLAYER))
            return;
        // Here not finding a player is the good outcome, and OK means that the name is taken.
        SetAvailableNickName(code == RESULT_CODE.ERR_NOT_FOUND_PLAYER);
        Say(_isAvailable ? TextId.NAME_FREE : TextId.NAME_TAKEN);
    }
}
