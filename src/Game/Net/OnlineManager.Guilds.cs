/*
 * Sends the player's guild requests and applies what comes back to the shared managers for the
 * user, the guild, chat and notifications. Send methods make a request object for each call and
 * give it a callback: some callers bring their own, while joining, leaving, attendance and the
 * board's own requests are tied to handlers here. Joining, answering an applicant and attendance
 * go through the one SingleRequest in _guildAct. Handlers look at the result code, then store the
 * new state, and refresh windows and marks after that. OnApplyResultFromGuild and
 * OnBanResultFromGuild are given no answer object, and change the same state when the guild has
 * decided about the player.
 */
namespace Quellmoor.Game;

/// <summary>The player's guild: its members, its board and its boss.</summary>
public sealed partial class OnlineManager
{
    /// <summary>
    /// Goes with each request for joinable guilds; callers of SendGetJoinableGuildList cannot
    /// choose another number.
    /// </summary>
    private const int JoinableGuilds = 10;

    /// <summary>Who presses twice means one thing, and the next row of a list comes to where the last one was.</summary>
    private readonly SingleRequest _guildAct = new(rest: SingleRequest.SecondPress);

    /// <summary>True when a war of guilds forbids it, which the player has then been told.</summary>
    public static bool HandleGuildError(int resultCode)
    {
        // Every other code, success included, gives false without a message, so the caller must
        // still deal with the answer.
        if ((RESULT_CODE)resultCode is not (RESULT_CODE.ERR_LOCKED_BY_GUILD_WAR_SCHEDULE or RESULT_CODE.ERR_LOCKED_BY_GUILD_WAR_MATCHING))
            return false;
        // The schedule lock can say when the war ends, so its text takes GetEndText. The matching
        // lock has a fixed text.
        UiUtil.SetSimpleMessage(
            resultCode == (int)RESULT_CODE.ERR_LOCKED_BY_GUILD_WAR_SCHEDULE
                ? StringId.NOT_DURING_WAR(GuildWarHandler.GetEndText())
                : StringId.NOT_DURING_MATCHING);
        // The handlers here stop on true and do not pass the answer on to Finish, as the refusal
        // has been explained.
        return true;
    }

    // Callbacks pass the answers to these requests on to the handlers of the same names, where there are any.

    public void SendCreateGuild(string name, int guildMark, GUILD_JOIN_TYPE type, string greetMessage, Action<NetCreateGuild> callback) =>
        New<NetCreateGuild>().Send(name, guildMark, (int)type, greetMessage, callback);

    public void SendSearchGuildByName(string name, Action<NetSearchGuildByName> callback) => New<NetSearchGuildByName>().Send(name, callback);

    public void SendGetJoinableGuildList(Action<NetGetJoinableGuildList> callback) =>
        New<NetGetJoinableGuildList>().Send(JoinableGuilds, callback);

    /// <summary>
    /// Portrait, border and title travel with the request, so without player data nothing is sent
    /// and no handler runs.
    /// </summary>
    public void SendJoinGuild(long guildId, GUILD_INVITATION type, string applicationJoinMessage)
    {
        if (UserManager.Instance.PlayerData is { } player)
            _guildAct.Send<NetJoinGuild>(
                callback => New<NetJoinGuild>().Send(
                    guildId, (int)type, player.portrait_idx, applicationJoinMessage, player.border_idx, player.title_idx, callback),
                OnReceiveJoinGuild, static _ => { });
    }

    public void SendLeaveGuild() => New<NetLeaveGuild>().Send(OnReceiveLeaveGuild);

    /// <summary>
    /// Without a callback the answer goes to OnReceiveGetGuildData, which keeps it when it is about
    /// the player's own guild. A caller with its own callback has to pass the answer on if it is to
    /// be stored.
    /// </summary>
    public void SendGetGuildData(long guildId, Action<NetGetGuildData>? callback = null) =>
        New<NetGetGuildData>().Send(guildId, callback ?? OnReceiveGetGuildData);

    public void SendUpdateGuildInfo(int markId, string greetMessage, GUILD_JOIN_TYPE type, Action<NetUpdateGuildInfo> callback) =>
        New<NetUpdateGuildInfo>().Send(markId, greetMessage, (int)type, callback);

    /// <summary>
    /// The handler for this answer has another name: OnReceiveApproveRole.
    /// </summary>
    public void SendAppointGuildRole(long playerPid, GUILD_ROLE targetRule, Action<NetAppointGuildRole> callback) =>
        New<NetAppointGuildRole>().Send(playerPid, (int)targetRule, callback);

    public void SendGuildBanPlayer(long targetPid, Action<NetBanGuildPlayer> callback) => New<NetBanGuildPlayer>().Send(targetPid, callback);

    /// <summary>
    /// The bare request, which leaves the messages, the guild data and the board to its callback.
    /// AnswerApplicant wraps it and sees to all three.
    /// </summary>
    public void SendGuildAnswerApplicant(long targetPid, int answer, Action<NetAnswerApplicant> callback) =>
        New<NetAnswerApplicant>().Send(targetPid, answer, callback);

    /// <summary>Answers who wants to join: 1 takes him in, 0 does not. The request leaves the board, also when its writer has joined another guild.</summary>
    public void AnswerApplicant(long targetPid, int answer, string serialCode) => _guildAct.Send<NetAnswerApplicant>(
        callback => SendGuildAnswerApplicant(targetPid, answer, callback), ev =>
        {
            // Tells the player and updates the members first. After a war lock neither branch
            // below matches, so the request stays on the board and can be answered later.
            OnReceiveAnswerApplicant(ev);
            // Taken or refused, the entry is done with. The server is asked to remove it, and the
            // local copy goes when OnReceiveRemoveGuildBoard has the answer.
            if (ev.IsOk)
                SendRemoveGuildBoard(serialCode);
            else if ((RESULT_CODE)ev.resultCode is RESULT_CODE.ERR_ALREADY_JOINED_GUILD or RESULT_CODE.ERR_NO_APPLICANT_GUILD)
                ForgetGuildBoard(serialCode);   // the server has taken it back
        }, static _ => { });

    /// <summary>Writes something to the guild.</summary>
    public void SendAddGuildBoard(string message, GUILD_BOARD_TYPE type)
    {
        // The entry carries the writer's portrait, border and title; without player data nothing
        // is sent.
        if (UserManager.Instance.PlayerData is not { } player)
            return;
        New<NetAddGuildBoard>().Send((int)type, player.portrait_idx, message, player.border_idx, player.title_idx, ev =>
        {
            // Comes before the handler adds the entry to the chat, and also runs for a refused
            // message, because the check of IsOk is in the handler.
            ChattingManager.Instance.NoteHeard(message);
            OnReceiveAddGuildData(ev);
        });
    }

    /// <summary>Entries of the board before the one with that code, or the latest.</summary>
    public void SendGetGuildBoardList(string serialCode, int count) =>
        New<NetGetGuildBoardList>().Send(serialCode, count, OnReceiveGetGuildBoardList);

    public void SendRemoveGuildBoard(string serialCode) => New<NetRemoveGuildBoard>().Send(serialCode, OnReceiveRemoveGuildBoard);

    public void SendGetGuildBoardListByType(string serialCode, int count, GUILD_BOARD_TYPE type, Action<NetGetGuildBoardListByType> callback) =>
        New<NetGetGuildBoardListByType>().Send(serialCode, count, (int)type, callback);

    /// <summary>
    /// Shares _guildAct with joining and with answering applicants instead of having a
    /// SingleRequest of its own.
    /// </summary>
    public void SendRewardGuildAttendance() => _guildAct.Send<NetRewardGuildAttendance>(
        static callback => New<NetRewardGuildAttendance>().Send(callback), OnReceiveRewardGuildAttendance, static _ => { });

    public void SendGetGuildRankList(int page, GUILD_RANK_TYPE rankType, Action<NetGetGuildRankList> callback) =>
        New<NetGetGuildRankList>().Send(page, (int)rankType, callback);

    /// <summary>
    /// The damage travels as text and is neither parsed nor checked here.
    /// </summary>
    public void SendClearStageGuild(string damage, int stageIdx, Action<NetClearStageGuild> callback) =>
        New<NetClearStageGuild>().Send(damage, stageIdx, callback);

    /// <summary>The callback passes the answer on to <see cref="OnReceiveClearStageGuildSweep"/>.</summary>
    public void SendClearStageGuildSweep(int count, Action<NetClearStageGuildSweep> callback) => New<NetClearStageGuildSweep>().Send(count, callback);

    /// <summary>
    /// The handler for this answer is OnReceiveTodayGuildBossRecord, without the "Get".
    /// </summary>
    public void SendGetTodayGuildBossRecord(Action<NetGetTodayGuildBossRecord> callback) => New<NetGetTodayGuildBossRecord>().Send(callback);

    public void SendGetGuildBossJoinReward(Action<NetGetGuildBossJoinReward> callback) => New<NetGetGuildBossJoinReward>().Send(callback);

    public void OnReceiveCreateGuild(NetCreateGuild ev)
    {
        if (!ev.IsOk)
            return;
        // Sets just id, name and mark; the members and the full guild data come by way of
        // OnReceiveGetGuildData. The refresh event is set last, when guild and account are both up
        // to date.
        UserManager.Instance.SetGuildID(ev.guildId, ev.guildName, ev.guildMark);
        UserManager.Instance.Apply(ev);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.GUILD);
    }

    public void OnReceiveGetGuildData(NetGetGuildData ev)
    {
        // Drops the data of a guild that is not the player's, such as guild 9 for a member of
        // guild 7. Without player data the right side is null, which differs from any id, so the
        // answer is dropped as well.
        if (!ev.IsOk || ev.guild.guild_id != UserManager.Instance.PlayerData?.guild_id)
            return;
        UserManager.Instance.SetGuildData(ev.guild);
        GuildHandler.Instance.SetMembers(ev.guildPlayers);
        GuildHandler.Instance.SetOnlineMemberPidList(ev.onlinePlayers);
        // Comes last, when the guild, its members and the list of who is online are in place.
        GuildWarHandler.RefreshNotification();
    }

    public void OnReceiveUpdateGuildInfo(NetUpdateGuildInfo ev) => Finish(ev, () =>
    {
        // The player may have changed guilds while the request was under way; the old guild's data
        // must not replace the new one's.
        if (ev.guild.guild_id == UserManager.Instance.PlayerData?.guild_id)
            UserManager.Instance.SetGuildData(ev.guild);
    });

    public void OnReceiveApproveRole(NetAppointGuildRole ev) => Finish(ev, () =>
    {
        // The answer holds the guild and both players. The rows of the one appointed and of the
        // one who appointed him are both updated, so the member list agrees with the server.
        UserManager.Instance.SetGuildData(ev.guild);
        GuildHandler.Instance.UpdateMember(ev.targetPlayerOverview);
        GuildHandler.Instance.UpdateMember(ev.playerOverview);
    });

    public void OnReceiveGuildBanPlayer(NetBanGuildPlayer ev)
    {
        // A war lock ends here with its own message; other results go on to Finish.
        if (HandleGuildError(ev.resultCode))
            return;
        Finish(ev, () =>
        {
            UserManager.Instance.SetGuildData(ev.guild);
            GuildHandler.Instance.RemoveMember(ev.targetPlayerOverview);
            GuildHandler.Instance.UpdateMember(ev.playerOverview);
        });
    }

    public void OnReceiveAnswerApplicant(NetAnswerApplicant ev)
    {
        if (HandleGuildError(ev.resultCode))
            return;
        // Other refusals get their text here. An applicant who is already in a guild is named as
        // the reason, the rest share one message, and Finish still receives the answer afterwards.
        if (!ev.IsOk)
            UiUtil.SetSimpleMessage(ev.resultCode == (int)RESULT_CODE.ERR_ALREADY_JOINED_GUILD ? StringId.APPLICANT_IN_GUILD : StringId.NOT_ANSWERED);
        Finish(ev, () =>
        {
            UserManager.Instance.SetGuildData(ev.guild);
            GuildHandler.Instance.UpdateMember(ev.playerOverview);
            // The outcome is read from the applicant's guild in the answer, not from the 1 or 0
            // that was sent. With guild_id 0 he is not put into the member list and the player
            // reads REQUEST_REFUSED.
            var isTaken = ev.targetPlayerOverview.guild_id != 0;
            if (isTaken)
                GuildHandler.Instance.UpdateMember(ev.targetPlayerOverview);
            UiUtil.SetSimpleMessage(isTaken ? StringId.MEMBER_ACCEPTED : StringId.REQUEST_REFUSED);
        });
    }

    public void OnReceiveClearStageGuild(NetClearStageGuild ev)
    {
        if (ev.IsOk)
            UserManager.Instance.Apply(ev);
    }

    public void OnReceiveTodayGuildBossRecord(NetGetTodayGuildBossRecord ev)
    {
        // A success may come without a record; the one stored before then stays as it is.
        if (ev is { IsOk: true, guildBossRecord: { } record })
            GuildHandler.Instance.SetTodayGuildBossRecord(record);
    }

    public void OnReceiveGetGuildBossJoinReward(NetGetGuildBossJoinReward ev)
    {
        if (ev.IsOk)
            UserManager.Instance.Apply(ev);
        // A refusal because the reward was received before also proves that it is claimed, so it
        // sets the same mark. The account changes on success alone, which keeps the reward from
        // being applied a second time.
        if (ev.IsOk || ev.resultCode == (int)RESULT_CODE.ERR_ALREADY_RECEIVED_REWARD)
            GuildHandler.Instance.SetBossRewardClaimed();
    }

    /// <summary>Joins the guild that has taken the player after a while.</summary>
    public void OnApplyResultFromGuild(NetGuildData guild, NetPlayerOverviewData playerOverview)
    {
        UserManager.Instance.SetGuildData(guild);
        GuildHandler.Instance.UpdateMember(playerOverview);
    }

    /// <summary>Tells the player that his guild has sent him away. A letter says which one it was.</summary>
    public void OnBanResultFromGuild()
    {
        // The guild goes from the local state first. Counting the mails then puts the mark on the
        // mailbox for the letter.
        LoseGuild();
        SendCountNewMails();
        UiUtil.SetSimpleMessage(StringId.BANNED_FROM_GUILD);
    }

    public void OnReceiveClearStageGuildSweep(NetClearStageGuildSweep ev)
    {
        if (!ev.IsOk)
            return;
        // The rewards are in the account before the list opens and the boss window refreshes, so
        // both follow the new state.
        UserManager.Instance.Apply(ev);
        UiUtil.OpenRewardList(ev.rewardList);
        UiUtil.RefreshGuildBoss();
    }

    /// <summary>
    /// Serves leaving and being banned alike, so both end in the same state: no guild data, an
    /// emptied guild handler and no guild chat left to read.
    /// </summary>
    private static void LoseGuild()
    {
        UserManager.Instance.GuildHandler.Clear();
        UserManager.Instance.SetGuildData(null);
        ChattingManager.Instance.ClearCategoryChat(CHAT_CHANNEL_CATEGORY.GUILD);
    }

    private static void OnReceiveAddGuildData(NetAddGuildBoard ev)
    {
        if (!ev.IsOk)
            return;
        ChattingManager.Instance.AddGuildBoardInfo(ev.guildBoardData, isNotify: true);
        ChattingManager.OnRequestGuildBoard();   // what the others said meanwhile
    }

    private static void OnReceiveGetGuildBoardList(NetGetGuildBoardList ev)
    {
        // An answer may come after the player has left.
        if (!ev.IsOk || !UserUtil.IsJoinGuild())
            return;
        // ShowGuildBoard is handed no entries, so the chat manager must have them first.
        ChattingManager.Instance.OnReceiveGetGuildBoardList(ev.guildBoardList);
        UiUtil.ShowGuildBoard();
    }

    private void OnReceiveJoinGuild(NetJoinGuild ev)
    {
        // Having applied before and a war lock each have their own message and end here; other
        // results go on to Finish.
        if (ev.resultCode == (int)RESULT_CODE.ERR_ALREADY_APPLIED_TO_GUILD)
        {
            UiUtil.SetSimpleMessage(StringId.GUILD_APPLIED_ALREADY);
            return;
        }
        if (HandleGuildError(ev.resultCode))
            return;
        Finish(ev, () =>
        {
            // A successful answer can mean that the player is in, or just that his application was
            // filed. In the second case no guild is set; that happens when OnApplyResultFromGuild
            // is called.
            var isMember = ev.joinResult == (int)GUILD_JOIN_RESULT.OK;
            UiUtil.SetSimpleMessage(isMember ? StringId.GUILD_JOINED : StringId.GUILD_APPLIED);
            if (!isMember)
                return;
            UserManager.Instance.SetGuildID(ev.guildId, ev.guildName, ev.guildMark);
            UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.GUILD);
        });
    }

    private void OnReceiveLeaveGuild(NetLeaveGuild ev)
    {
        // Meanwhile somebody has joined, or made the player the leader.
        if (ev.resultCode == (int)RESULT_CODE.ERR_CANNOT_LEAVE_GUILD_MASTER)
            UiUtil.SetSimpleMessage(StringId.APPOINT_LEADER_FIRST);
        else if (!HandleGuildError(ev.resultCode))
            Finish(ev, LoseGuild);
    }

    /// <summary>
    /// The code to forget is taken from the answer, so the request need not remember it.
    /// </summary>
    private void OnReceiveRemoveGuildBoard(NetRemoveGuildBoard ev) => Finish(ev, () => ForgetGuildBoard(ev.serial_code));

    /// <summary>
    /// The entry is held in two places, the chat and the window of guild requests, and must leave
    /// both. AnswerApplicant calls this directly when there is nothing left to ask the server for.
    /// </summary>
    private static void ForgetGuildBoard(string serialCode)
    {
        ChattingManager.Instance.RemoveGuildBoard(serialCode);
        UiUtil.RemoveGuildRequest(serialCode);
    }

    private void OnReceiveRewardGuildAttendance(NetRewardGuildAttendance ev)
    {
        if (!ev.IsOk)
            return;
        var user = UserManager.Instance;
        user.Apply(ev);
        // Marks today's attendance locally. Without player data the assignment is skipped.
        user.PlayerData?.is_guild_attend = 1;
        // The guild's gain is worked out here from the constant table. Without guild data neither
        // the experience nor the reward window is handled, but the refreshes below still run.
        if (GuildHandler.Instance.MyGuildData is { } guild)
        {
            var values = TableManager.Instance.ConstValueTableData.Infos;
            // Adds to the local copy: with exp 100 and a table value of 10 the guild shows 110,
            // until SetGuildData brings the server's figure. A missing row adds nothing.
            if (values.Find(static row => row.name == "GUILD_ATTEND_EXP") is { } exp)
                guild.exp += exp.value;
            // This just shows the diamonds; the account got its change from Apply above.
            if (values.Find(static row => row.name == "GUILD_ATTEND_DIAMOND") is { } diamonds)
                UiUtil.SetRewardResult([new Reward(REWARD_TYPE.DIAMOND, 0, diamonds.value)]);
        }
        user.SetRefreshEvent(REFRESH_EVENT_TYPE.GUILD);
        NotificationManager.Instance.RefreshGuild();
    }
}
