/*
 * Lets the player found a guild or change its settings, with the mark list, join type and greeting
 * shared through a common base window. The base opens and closes the mark list together with
 * itself and supplies the choices for the requests. Founding needs an order: the name is checked
 * with the server, the answer sets _isAvailableNickName, and OnClickGuildCreate refuses without
 * it. For changes, SetGuildData fills the fields first and OnClickUpdateGuildData sends them. Mark
 * slots report a click through a callback to SetGuildMarkIndex, which moves the highlight.
 */
namespace Quellmoor.Game;

/// <summary>What founding a guild and changing it have in common: the mark and who may join.</summary>
public abstract class UiGuildSettingsPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    protected const int DEFAULT_GUILD_MARK_ID = 1;

    protected InputField _inputDescription;
    private readonly UiTabToggle[] _toggleJoinTypes = new UiTabToggle[2];
    private UiGuildMarkSelectPopupWindow _markSelectWindow;
    private int _selectJoinType;

    /// <summary>
    /// Until the list has been opened or given a mark its id is 0, which is read here as mark 1.
    /// </summary>
    protected int SelectedMark => Math.Max(DEFAULT_GUILD_MARK_ID, _markSelectWindow.SelectedGuildMarkId);

    /// <summary>The first switch asks officers, the second lets everybody in.</summary>
    protected GUILD_JOIN_TYPE SelectedJoinType => _selectJoinType == 0 ? GUILD_JOIN_TYPE.PERMISSION : GUILD_JOIN_TYPE.FREE;

    public override void Open()
    {
        base.Open();
        _markSelectWindow.Open();
    }

    public override void Quit()
    {
        _markSelectWindow.Quit();
        base.Quit();
    }

    public void OnChangeToggleJoinType(int index) => _selectJoinType = index;

    protected override void OnCreated()
    {
        base.OnCreated();
        for (var i = 0; i < _toggleJoinTypes.Length; i++)
            _toggleJoinTypes[i].SetClickEvent(i, OnChangeToggleJoinType);
    }

    /// <summary>Tells the player if not.</summary>
    protected bool CanGreetSo()
    {
        var isValid = StringFilter.IsValidGreeting(_inputDescription.Text);
        if (!isValid)
            UiUtil.SetSimpleMessage(StringId.BAD_WORDS);
        return isValid;
    }

    protected void SetSettings(int mark, GUILD_JOIN_TYPE joinType)
    {
        // Works before and after the mark list is opened: with no slots yet the id is just stored,
        // and the list's Open highlights it later.
        _markSelectWindow.SetGuildMarkIndex(mark);
        _selectJoinType = joinType == GUILD_JOIN_TYPE.PERMISSION ? 0 : 1;
        // The index is set directly as well, so SelectedJoinType does not depend on the switch
        // raising its click event.
        _toggleJoinTypes[_selectJoinType].SetToggle(true);
    }
}

/// <summary>Founds a guild. Its name has to be checked first.</summary>
public sealed class UiGuildCreatePopupWindow : UiGuildSettingsPopupWindow
{
    private readonly SingleRequest _request = new();
    private UiCostSlot _costSlot;
    private InputField _inputName;
    private bool _isAvailableNickName;
    private bool _isInitialized;

    /// <summary>What was typed and chosen is still there the next time.</summary>
    public override void Open()
    {
        base.Open();
        // Takes the first cost of the list; with no entry or an empty list the slot keeps what it
        // showed.
        if (TableUtil.FindTicketCostData(TICKET_TYPE.CREATE_GUILD) is { cost_list: [var cost, ..] })
            _costSlot.SetCost(cost);
        // The defaults are set on the first opening alone, or they would wipe out the earlier
        // choice.
        if (_isInitialized)
            return;
        SetSettings(DEFAULT_GUILD_MARK_ID, GUILD_JOIN_TYPE.PERMISSION);
        _isInitialized = true;
    }

    public void SetAvailableNickName(bool isAvailable) => _isAvailableNickName = isAvailable;

    /// <summary>Another name has to be checked again.</summary>
    public void OnChangeInputField(string text) => SetAvailableNickName(false);

    public bool FilterNickName(string text) => StringFilter.FilterName(_inputName, text);

    public static bool IsValidNickName(string name) => StringFilter.IsValidNickName(name);

    public void OnClickCheckDuplicateButton()
    {
        var isWhole = FilterNickName(_inputName.Text);
        // Read after the filter, which is handed the field itself, so the text checked and sent is
        // the one left in the field.
        var name = _inputName.Text;
        if (!isWhole || !IsValidNickName(name))
        {
            UiUtil.SetSimpleMessage(StringId.GUILD_NAME_INVALID);
            return;
        }
        _request.Send<NetSearchGuildByName>(callback => OnlineManager.Instance.SendSearchGuildByName(name, callback), null, ev =>
        {
            // The search is used backwards: "does not exist" means the name is free, a found guild
            // means it is taken. Other failures prove neither and leave the flag as it was.
            var isFree = ev.resultCode == (int)RESULT_CODE.ERR_GUILD_IS_NOT_EXIST;
            if (!this.IsAlive() || (!isFree && !ev.IsOk))
                return;
            // The field may have changed while the answer was out: if "Owls" was asked and "Owls2"
            // stands there now, the answer does not count for it.
            SetAvailableNickName(isFree && _inputName.Text == name);
            UiUtil.SetSimpleMessage(isFree ? StringId.GUILD_NAME_FREE : StringId.GUILD_NAME_TAKEN);
        });
    }

    public void OnClickGuildCreate()
    {
        // Name check and founding share one request, so founding cannot start while a check is
        // still out.
        if (_request.IsBusy())
            return;
        if (!_isAvailableNickName)
        {
            UiUtil.SetSimpleMessage(StringId.GUILD_NAME_UNCHECKED);
            return;
        }
        FilterNickName(_inputName.Text);
        var name = _inputName.Text;
        if (StringUtil.IsEmptyOrWhiteSpace(name))
        {
            UiUtil.SetSimpleMessage(StringId.GUILD_NAME_EMPTY);
            return;
        }
        if (!CanGreetSo())
            return;
        _request.Send<NetCreateGuild>(
            callback => OnlineManager.Instance.SendCreateGuild(name, SelectedMark, SelectedJoinType, _inputDescription.Text, callback),
            OnlineManager.Instance.OnReceiveCreateGuild, OnReceiveCreateGuild);
        // The request uses the local name, so emptying the field does not change what is sent.
        _inputName.Text = "";
    }

    private void OnReceiveCreateGuild(NetCreateGuild ev)
    {
        // Success closes the window; after a refusal it stays open for another try.
        switch ((RESULT_CODE)ev.resultCode)
        {
            case RESULT_CODE.OK:
                UiUtil.SetSimpleMessage(StringId.GUILD_FOUNDED);
                if (this.IsAlive())
                    Quit();
                break;
            case RESULT_CODE.ERR_NOT_ENOUGH: UiUtil.SetSimpleMessage(StringId.CANNOT_PAY); break;
            case RESULT_CODE.ERR_DUPLICATE: UiUtil.SetSimpleMessage(StringId.GUILD_NAME_EXISTS); break;
            default: OnlineManager.LogWarning(ev.resultCode); break;
        }
    }
}

/// <summary>Changes the mark of the guild, its greeting and who may join. Its name stays.</summary>
public sealed class UiGuildModifyPopupWindow : UiGuildSettingsPopupWindow
{
    private readonly SingleRequest _request = new();

    public void SetGuildData(NetGuildData data)
    {
        SetSettings(data.mark, (GUILD_JOIN_TYPE)data.join_type);
        _inputDescription.Text = data.greet_message;
    }

    public void OnClickUpdateGuildData()
    {
        if (!CanGreetSo())
            return;
        _request.Send<NetUpdateGuildInfo>(
            callback => OnlineManager.Instance.SendUpdateGuildInfo(SelectedMark, _inputDescription.Text, SelectedJoinType, callback),
            OnlineManager.Instance.OnReceiveUpdateGuildInfo, ev =>
            {
                if (!ev.IsOk)
                    UiUtil.SetSimpleMessage(StringId.NOT_POSSIBLE);   // the player is no officer any more
                // Closes after a refusal too, provided the window still exists when the answer
                // comes.
                if (this.IsAlive())
                    Quit();
            });
    }
}

/// <summary>All marks that a guild can have; one of them is chosen. It stands inside of other windows.</summary>
public sealed class UiGuildMarkSelectPopupWindow : UiBaseWindow
{
    private readonly List<UiGuildMarkSlot> _slotInstances = [];
    private SpawnPool _spawnPool;
    private SceneObject _layoutGroup;
    /// <summary>
    /// Survives Quit, since Clear leaves it alone; that is how the choice is still there at the
    /// next opening.
    /// </summary>
    private int _selectedGuildIdx;

    public int SelectedGuildMarkId => _selectedGuildIdx;

    public override void Open()
    {
        base.Open();
        // Opening twice without Quit would otherwise list the marks twice.
        Clear();
        _selectedGuildIdx = Math.Max(1, _selectedGuildIdx);
        foreach (var row in TableManager.Instance.GuildMarkTableData.Infos)
        {
            var slot = _spawnPool.CreateSlot<UiGuildMarkSlot>(_layoutGroup)!;
            _slotInstances.Add(slot);
            slot.SetMarkIndex(row.idx);
            slot.SetMarkImage(UiUtil.GetGuildMarkSprite(row.idx));
            slot.AddSelectGuildMark(SetGuildMarkIndex);
        }
        RefreshSelectSlots();
    }

    public override void Quit()
    {
        base.Quit();
        Clear();
    }

    public void SetGuildMarkIndex(int index)
    {
        _selectedGuildIdx = index;
        RefreshSelectSlots();
    }

    private void Clear()
    {
        _spawnPool.DespawnAll();
        // Has to go together with the despawning, or RefreshSelectSlots would switch slots that
        // are back in the pool.
        _slotInstances.Clear();
    }

    private void RefreshSelectSlots()
    {
        foreach (var slot in _slotInstances)
            slot.SetToggleState(slot.MarkIndex == _selectedGuildIdx);
    }
}

/// <summary>A mark to choose.</summary>
public sealed class UiGuildMarkSlot : Component
{
    public delegate void OnSelectGuildMark(int index);

    private Image _imageMark;
    private SceneObject _objectSelected;
    private OnSelectGuildMark? _selectMark;

    public int MarkIndex { get; private set; }

    public void SetMarkImage(Sprite? sprite) => _imageMark.Sprite = sprite;

    public void SetMarkIndex(int index) => MarkIndex = index;

    /// <summary>
    /// Replaces the callback instead of adding one, so a slot used again calls its latest owner and
    /// no earlier one.
    /// </summary>
    public void AddSelectGuildMark(OnSelectGuildMark callback) => _selectMark = callback;

    public void SetToggleState(bool isActive) => _objectSelected.SetActive(isActive);

    public void OnClickMark() => _selectMark?.Invoke(MarkIndex);
}
