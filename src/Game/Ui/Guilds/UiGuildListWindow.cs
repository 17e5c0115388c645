/*
 * Shows guilds that can be joined and the details of a chosen one, and sends an application to it.
 * Refresh and search share one request and both end in Show, which rebuilds the rows.
 * _guildDataList and the rows are kept in the same order, so a row's Index leads to its data on a
 * click. The selection lives apart in _selectGuildData and outlasts a rebuild if that guild is
 * listed again; Quit forgets it.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Guilds that take members, on a page of their own: one of them is looked at, and asked.</summary>
public sealed class UiGuildListWindow : UiBaseWindow, IFullScreen
{
    public enum SELECT_STATE
    {
        /// <summary>
        /// The states are indices into _stateInstances; MAX is their number and sizes the array, so
        /// it has to stay last.
        /// </summary>
        NONE, SELECT, MAX,
    }

    private readonly SceneObject[] _stateInstances = new SceneObject[(int)SELECT_STATE.MAX];
    private readonly List<NetGuildData> _guildDataList = [];
    private readonly SingleRequest _request = new();
    private SpawnPool _spawnPool;
    private ScrollView _scrollRect;
    private InputField _inputName;
    private Image _imageMark;
    private RichText _textMaster;
    private RichText _textName;
    private RichText _textScore;
    private RichText _textJoinType;
    private RichText _textMemberCount;
    private RichText _textGreeting;
    private NetGuildData? _selectGuildData;

    public bool IsSendPacket => _request.IsOut;

    public override void Open()
    {
        base.Open();
        SetState(SELECT_STATE.NONE);
        GetGuildList();
    }

    public override void Quit()
    {
        Clear();
        base.Quit();
    }

    /// <summary>Asks for them anew.</summary>
    public void GetGuildList()
    {
        // The old rows go at once, but the selection stays, so that Show can look for it in the
        // new list.
        ClearList();
        _request.Send<NetGetJoinableGuildList>(OnlineManager.Instance.SendGetJoinableGuildList, null, ev =>
        {
            // The answer may come after Quit has cleared the list, and must not fill it again.
            if (!ev.IsOk || !IsOpen(true))
                return;
            Show(ev.guildList);
            if (ev.guildList.Count == 0)
                UiUtil.SetSimpleMessage(StringId.NO_GUILD_FOUND);
        }, OnPacketTimeOut);
    }

    public void SetState(SELECT_STATE state) => _stateInstances.ShowOnly((int)state);

    public void SetGuildData(NetGuildData data)
    {
        SetState(SELECT_STATE.SELECT);
        _selectGuildData = data;
        _imageMark.Sprite = UiUtil.GetGuildMarkSprite(data.mark);
        _textMaster.Text = data.master_name;
        // Text that is no whole number gives "-" instead of an exception.
        _textScore.Text = BigInteger.TryParse(data.total_atk, out var score) ? score.ToPrice() : "-";
        _textName.Text = data.name;
        _textGreeting.Text = data.greet_message.ToLiteral();
        _textMemberCount.Text = $"{data.member_num}/{data.member_max}";
        _textJoinType.Text = UiGuildBasePopupWindow.DescribeJoinType(data);
    }

    public void OnClickRefreshButton()
    {
        if (!IsBusy())
            GetGuildList();
    }

    public void OnClickSearchButton()
    {
        if (StringUtil.IsEmptyOrWhiteSpace(_inputName.Text))
        {
            UiUtil.SetSimpleMessage(StringId.GUILD_NAME_NEEDED);
            return;
        }
        if (IsBusy())
            return;
        _request.Send<NetSearchGuildByName>(answered => OnlineManager.Instance.SendSearchGuildByName(_inputName.Text, answered), null, ev =>
        {
            // No hit leaves the rows as they are; a hit becomes a list of one.
            if (ev.resultCode == (int)RESULT_CODE.ERR_GUILD_IS_NOT_EXIST)
                UiUtil.SetSimpleMessage(StringId.NO_GUILD_FOUND);
            else if (ev.IsOk && IsOpen(true))
                Show([ev.guild]);
        }, OnPacketTimeOut);
    }

    public void OnClickApplicantButton()
    {
        if (_selectGuildData is { } guild)
            Apply(guild, "");
    }

    public void OnClickCreateButton() => UIManager.Instance.OpenWindow<UiGuildCreatePopupWindow>();

    public void OnClickGuildSlot(UiGuildListSlot touched)
    {
        SetGuildData(_guildDataList[touched.Index]);
        // All rows are walked, so the highlight of the one chosen before goes out.
        foreach (var slot in _scrollRect.Content!.Owner.GetAllBelow<UiGuildListSlot>())
            slot.SetSelected(slot == touched);
    }

    public void Clear()
    {
        ClearList();
        _selectGuildData = null;
    }

    /// <summary>Full guilds and those without a leader are not asked.</summary>
    /// <param name="message">What their officers read.</param>
    internal static void Apply(NetGuildData guild, string message)
    {
        // These cases are settled here and nothing is sent: 30 of 30 is refused, while 29 of 30
        // with a leader goes to the server.
        if (guild.member_num >= guild.member_max)
            UiUtil.SetSimpleMessage(StringId.GUILD_FULL);
        else if (guild.master_name.Length == 0)
            UiUtil.SetSimpleMessage(StringId.NOTHING_FOUND);
        else
            OnlineManager.Instance.SendJoinGuild(guild.guild_id, GUILD_INVITATION.NORMAL, message);
    }

    private static void OnPacketTimeOut(RequestFailure failure) => UiUtil.SetSimpleMessage(StringId.NOT_POSSIBLE);

    /// <summary>
    /// Tells the player to wait as a side effect, so callers just return.
    /// </summary>
    private bool IsBusy()
    {
        if (IsSendPacket)
            UiUtil.SetSimpleMessage(StringId.ONE_MOMENT);
        return IsSendPacket;
    }

    private void Show(List<NetGuildData> guilds)
    {
        ClearList();
        // With guild 12 chosen, a list of 12 and 40 keeps the details open; a list of 40 alone
        // closes them. With nothing chosen no id matches and the empty state is set again.
        if (!guilds.Exists(guild => guild.guild_id == _selectGuildData?.guild_id))
        {
            _selectGuildData = null;
            SetState(SELECT_STATE.NONE);
        }
        foreach (var guild in guilds)
        {
            var slot = _spawnPool.CreateSlot<UiGuildListSlot>(_scrollRect.Content!.Owner)!;
            // Taken before the guild is added, so the first row gets 0 and the index matches its
            // place in the data list.
            slot.Index = _guildDataList.Count;
            slot.SetGuild(guild, () => OnClickGuildSlot(slot));
            slot.SetSelected(guild.guild_id == _selectGuildData?.guild_id);
            _guildDataList.Add(guild);
        }
        _scrollRect.ResetScrollPosition();
    }

    private void ClearList()
    {
        _spawnPool.DespawnAll();
        _guildDataList.Clear();
    }
}
