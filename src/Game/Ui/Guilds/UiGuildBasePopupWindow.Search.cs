/*
 * Serves the guild list view: it fetches the joinable guilds or looks one up by name, draws them
 * as rows and puts the touched one on the card. Each row's Index is its place in _guildDataList,
 * so both are cleared together by ClearSlots and filled together by ShowGuilds. The chosen guild
 * is _selectGuildData, shared with the card. The search and refresh buttons share one pause, while
 * Refresh calls SendJoinableGulidList directly and is not held up by it.
 */
namespace Quellmoor.Game;

/// <summary>Whoever has no guild looks through the guilds with room.</summary>
public sealed partial class UiGuildBasePopupWindow
{
    private const float SEND_PACKET_DELAY_TIME = 1;

    private readonly List<NetGuildData> _guildDataList = [];
    private SceneObject _objectSearch;
    private Button _buttonApply;
    private SceneObject _objectCreate;
    private InputField _inputName;
    private Delay _blockSendPacketDeltaTime;

    public void OnClickSearchButton()
    {
        if (StringUtil.IsEmptyOrWhiteSpace(_inputName.Text))
        {
            UiUtil.SetSimpleMessage(StringId.GUILD_NAME_NEEDED);
            return;
        }
        if (IsBlockSendPacket())
            return;
        _blockSendPacketDeltaTime.Start(SEND_PACKET_DELAY_TIME);
        OnlineManager.Instance.SendSearchGuildByName(_inputName.Text, ev =>
        {
            if (ev.resultCode == (int)RESULT_CODE.ERR_GUILD_IS_NOT_EXIST)
                UiUtil.SetSimpleMessage(StringId.NO_GUILD_FOUND);
            else if (ev.IsOk && IsShown(VIEW_TYPE.GUILD_LIST))
            {
                // The guild goes on the card before ShowGuilds runs, which would otherwise find no
                // matching selection; now its single row is drawn as selected.
                SetGuildData(ev.guild);
                ShowGuilds([ev.guild]);
            }
        });
    }

    public void OnClickRefreshButton()
    {
        if (IsBlockSendPacket())
            return;
        _inputName.Text = "";
        SendJoinableGulidList();
    }

    public void OnClickCreate() => UIManager.Instance.OpenWindow<UiGuildCreatePopupWindow>();

    public void OnClickApply()
    {
        if (_selectGuildData is { } guild)
            UiGuildListWindow.Apply(guild, $"{UserManager.Instance.PlayerData?.level}");
        else
            UiUtil.SetSimpleMessage(StringId.CHOOSE_GUILD);
    }

    /// <summary>
    /// Also shows the message, so it belongs in answers to a press and not in a silent check.
    /// </summary>
    private bool IsBlockSendPacket()
    {
        if (!_blockSendPacketDeltaTime.IsRunning)
            return false;
        UiUtil.SetSimpleMessage(StringId.ONE_MOMENT);
        return true;
    }

    /// <summary>The pause is for who presses a button again and again; a window that opens always has its list.</summary>
    private void SendJoinableGulidList()
    {
        // The old rows go at once, so none can be touched while the answer is under way.
        // _selectGuildData stays, and ShowGuilds marks that guild again if the new list contains
        // it.
        ClearSlots();
        _blockSendPacketDeltaTime.Start(SEND_PACKET_DELAY_TIME);
        _pages.Begin<NetGetJoinableGuildList>(OnlineManager.Instance.SendGetJoinableGuildList, null, ev =>
        {
            // The answer may arrive after the window was closed or the player has joined a guild;
            // then it is dropped.
            if (IsShown(VIEW_TYPE.GUILD_LIST))
            {
                if (ev.guildList.Count == 0)
                    UiUtil.SetSimpleMessage(StringId.NO_GUILD_FOUND);
                ShowGuilds(ev.guildList);
            }
            return false;
        });
    }

    /// <summary>"Join" asks the guild on the card, so the card shows none that is not in the list.</summary>
    private void ShowGuilds(List<NetGuildData> guilds)
    {
        ClearSlots();
        if (!guilds.Exists(guild => guild.guild_id == SelectedGuildId))
            _selectGuildData = null;
        foreach (var guild in guilds)
        {
            var slot = Spawn<UiGuildListSlot>();
            // Read before the guild is added, so the count is the place it is about to take: 0 for
            // the first row, 1 for the second.
            slot.Index = _guildDataList.Count;
            _guildDataList.Add(guild);
            slot.SetGuild(guild, () => OnClickGuildSlot(slot));
            slot.SetSelected(guild.guild_id == SelectedGuildId);
        }
        _scrollRect.ResetScrollPosition();
        UpdateObjectState();
    }

    /// <summary>A second touch puts the guild away again.</summary>
    private void OnClickGuildSlot(UiGuildListSlot touched)
    {
        // A touch on a row whose index no longer lies in the list is ignored.
        if (!_guildDataList.IsValid(touched.Index))
            return;
        var guild = _guildDataList[touched.Index];
        if (guild.guild_id == SelectedGuildId)
            _selectGuildData = null;
        else
            SetGuildData(guild);
        // Rows are all marked anew, because one touch can take the mark from one row and give it
        // to another.
        foreach (var instance in _slotInstances)
        {
            if (instance.Get<UiGuildListSlot>() is { } slot)
                slot.SetSelected(_guildDataList[slot.Index].guild_id == SelectedGuildId);
        }
        UpdateObjectState();
    }
}
