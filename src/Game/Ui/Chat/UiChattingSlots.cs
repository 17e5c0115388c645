/*
 * Fills the lines of a chat list from a ChatInfo, with a class for each kind of line. A caller
 * hands over the data through SetChatInfo, which runs the base class first and then sets the name
 * and whatever else that kind shows. The player's line joins title and nickname in its own
 * two-argument SetNickName, while the others build the name in place. The join request also keeps
 * the applicant's ids, so SetChatInfo has to run before either of its buttons is pressed.
 */
namespace Quellmoor.Game;

/// <summary>What a player said, with all that others may know of it.</summary>
public sealed class UiChattingSlot : UiBaseChatSlot
{
    private const int TitleSize = 90;
    private const string GuildColor = "yellow";

    private RichText? _textServer;
    private RichText? _textRank;
    private RichText? _textGuildName;
    private Image? _imageGuildMark;
    private SceneObject? _objectGuildLine;

    public override void SetChatInfo(ChatInfo info)
    {
        base.SetChatInfo(info);
        SetRank(info.Ranking);
        // Guilds don't tell it with what their members say.
        _textRank?.Owner.SetActive(info.ChatCategory != CHAT_CHANNEL_CATEGORY.GUILD);
        SetNickName(info.TitleIdx, info.NickName);
        _objectGuildLine?.SetActive(info.ChatCategory == CHAT_CHANNEL_CATEGORY.GUILD);
        // The pattern takes in both categories before && applies, so a GroupIndex of 0 hides the
        // server in ALL and in USER alike.
        _textServer?.Owner.SetActive(info.GroupIndex != 0 && info.ChatCategory is CHAT_CHANNEL_CATEGORY.ALL or CHAT_CHANNEL_CATEGORY.USER);
        _textServer?.Text = $"{StringId.SERVER}{info.GroupIndex}";
        var hasGuild = info.GuildName.Length > 0;
        _textGuildName?.Owner.SetActive(hasGuild);
        _textGuildName?.Text = info.GuildName;
        _imageGuildMark?.Owner.SetActive(hasGuild);
        if (hasGuild)
            _imageGuildMark?.Sprite = UiUtil.GetGuildMarkSprite(info.GuildMark);
    }

    /// <summary>0 for who has none.</summary>
    public void SetRank(int rank) => _textRank?.Text = rank == 0 ? StringId.UNRANKED : StringId.PLACE(rank);

    public void SetNickName(int titleIdx, string nickname)
    {
        // Index 0 means no title was chosen and is swapped for the default one, so the lookup can
        // still find a row.
        var title = TableManager.Instance.TitleTableData.FindData(titleIdx == 0 ? GameUtil.DEFAULT_TITLE_IDX : titleIdx);
        // Without a row the title is empty and only the space before the nickname remains. Size
        // and colour wrap the title alone.
        var shown = title is null ? "" : LocalizeUtil.GetText(title.name_idx).ToSizePercent(TitleSize).ToColor(UiUtil.GetTitleColorCode(title.grade));
        SetNickName($"{shown} {nickname.ToLiteral()}");
    }

    /// <summary>
    /// Only guild lines are coloured here; in other categories the message passes through as it
    /// came.
    /// </summary>
    protected override string TextOf(ChatInfo line) =>
        line.ChatCategory == CHAT_CHANNEL_CATEGORY.GUILD ? line.GetMessage().ToColor(GuildColor) : line.GetMessage();
}

/// <summary>What a member said, among those who know each other.</summary>
public sealed class UiGuildChattingSlot : UiBaseChatSlot
{
    public override void SetChatInfo(ChatInfo info)
    {
        base.SetChatInfo(info);
        SetNickName($"[{StringId.GUILD_CHAT}] {info.NickName.ToLiteral()}");
    }
}

/// <summary>What the game has to say, and what happened in the guild.</summary>
public sealed class UiChattingAlramSlot : UiBaseChatSlot
{
    private RichText _textChannelName;

    public override void SetChatInfo(ChatInfo info)
    {
        base.SetChatInfo(info);
        // Guild lines and alarms are headed as a notice; any other line keeps the sender's
        // nickname.
        var isGame = info.ChatCategory == CHAT_CHANNEL_CATEGORY.GUILD || info.ChatCommunityType == CHAT_COMMUNITY_TYPE.ALARM;
        SetNickName(isGame ? BuiltInStringId.NOTICE : info.NickName.ToLiteral());
        _textChannelName.Text = $"[{ChatUtil.ToText(info.ChatCategory)}]";
    }
}

/// <summary>Somebody wants to join the guild; officers decide it here.</summary>
public sealed class UiChattingRequestSlot : UiBaseChatSlot
{
    /// <summary>
    /// Kept from the last SetChatInfo, because the buttons pass no arguments. A slot filled anew
    /// answers for the new applicant.
    /// </summary>
    private long _targetPid;
    private string _targetSerialCode = "";

    public override void SetChatInfo(ChatInfo info)
    {
        base.SetChatInfo(info);
        SetNickName(StringId.JOIN_REQUEST);
        _targetPid = info.Pid;
        _targetSerialCode = info.SerialCode;
    }

    /// <summary>
    /// The middle argument is the decision: 1 accepts, 0 in OnClickDenied turns the applicant down.
    /// </summary>
    public void OnClickOk() => OnlineManager.Instance.AnswerApplicant(_targetPid, 1, _targetSerialCode);

    public void OnClickDenied() => OnlineManager.Instance.AnswerApplicant(_targetPid, 0, _targetSerialCode);
}
