/*
 * Lets three connected visitors send a thousand randomly chosen requests and checks that the
 * server withstands them. Each step moves the clock, sends one message without an answer and then
 * one request, both aimed at a random pid. Guess fills in the parameters, and the room that was
 * created last is carried from step to step. At the end no request may have failed internally, no
 * exception may be in the log, and friendships must look the same from both sides.
 */
using System.Text.Json.Nodes;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>Several players at once, who do whatever comes to their minds for some days.</summary>
public sealed class TogetherTests : NetTest
{
    private const int Steps = 1000;

    private static readonly string[] deeds =
    [
        "listFriend", "requestFriend", "rejectFriend", "greetFriends", "searchPlayer", "enterChatChannel", "getChatHistory", "getChannelIndexList",
        "enterWorld", "getRaidInfoList", "createRaidRoom", "enterRaidRoom", "getMyArenaRankingAndScore",
        "getArenaTargetList", "getArenaRankList", "getArenaHistoryList", "submitArenaBattleResult", "createGuild", "joinGuild", "leaveGuild",
        "getGuildData", "getJoinableGuildList", "appointGuildRole", "banGuildPlayer", "answerApplicant", "rewardGuildAttendance", "addGuildBoard",
        "getGuildBoardList", "getGuildRankList", "clearStageGuild", "guildWarGetBaseData", "guildWarUpdateParticipationState", "guildWarGetRankList",
        "listMail", "receiveAllMails", "getRankList", "getTopRankerNameList",
    ];

    /// <summary>To these there is no answer.</summary>
    private static readonly string[] remarks = ["leaveWorld", "readyRoomGame", "leaveRoom", "roomBan", "chat"];

    [Fact]
    public void Nothing_that_they_do_to_each_other_breaks_the_server_or_their_friendship()
    {
        PublishServerTables();
        using Visitor ann = new(Port, "Ann"), bob = new(Port, "Bob"), cid = new(Port, "Cid");
        Visitor[] players = [ann, bob, cid];
        Server.Act(() =>
        {
            foreach (var player in players.Select(player => Server.FindPlayer(player.Pid)!))
            {
                // A level and diamonds keep requests with such conditions from stopping at the
                // refusal.
                player.Player.level = 200;
                player.Player.diamond = 100_000;
                // The name that is passed on is "player", the field of the account data that was
                // changed. It only happens to come from the loop variable, so renaming that
                // variable would report another field.
                player.Change(nameof(player));
            }
        });
        // The companions are targets without a connection of their own. A visitor can also draw
        // his own pid, so requests aimed at oneself are covered too.
        long[] pids = [.. players.Select(static player => player.Pid), Companions.PidOf(0), Companions.PidOf(1)];
        var dice = new Dice(7);
        var room = "";
        var failures = new HashSet<string>();
        for (var step = 0; step < Steps; step++)
        {
            // At about 200 seconds on average, a thousand steps make some 200,000 seconds, a
            // little over two days, so changes of day fall into the run.
            ServerTime.Ahead += TimeSpan.FromSeconds(dice.Next(0, 400));
            var deed = dice.Pick(deeds);
            var pid = dice.Pick(pids);
            var player = dice.Pick(players);
            player.Tell(dice.Pick(remarks), new JsonObject { ["flag"] = 1, ["targetPid"] = pid, ["channelName"] = "KR", ["message"] = "Hello" });
            var answer = player.Ask(deed, Guess(dice, pid, room));
            // Answers without a new room keep the old one. Until the first room exists, requests
            // carry an empty id.
            room = (string?)answer["newRoomId"] ?? room;
            // Refusals are expected, since the parameters are guessed; only an internal failure
            // counts. The set names each failing request once, however often it fails.
            if ((int?)answer["resultCode"] == (int)RESULT_CODE.ERR_SERVER_INTERNAL_FAILURE)
                failures.Add(deed);
        }
        Assert.Empty(failures);
        // This also catches what went wrong in messages without an answer, which have no result
        // code to look at.
        Assert.DoesNotContain(Errors, static entry => entry.Type == LogType.Exception);
        foreach (var one in players)
        {
            foreach (var other in players.Where(other => other != one))
                Assert.Equal(IsFriend(one, other), IsFriend(other, one));
        }
    }

    /// <summary>Whatever one of the requests may want to know; the others don't mind.</summary>
    private static JsonObject Guess(Dice dice, long pid, string room) => new()
    {
        ["pid"] = pid,
        ["friendPid"] = pid,
        ["targetPid"] = pid,
        ["playerName"] = "",
        ["name"] = $"Guild{dice.Next(0, 3)}",
        ["greetMessage"] = "Hello",
        ["mark"] = 1,
        ["joinType"] = dice.Next(1, 4),
        ["guildId"] = dice.Next(1, 14),
        ["targetRole"] = dice.Next(0, 3),
        ["answer"] = dice.Next(0, 2),
        ["type"] = 1,
        ["message"] = "Hello",
        ["count"] = 10,
        ["last_serial_code"] = "",
        ["page"] = 1,
        ["countPerPage"] = 10,
        ["channelName"] = "KR",
        ["channelIndex"] = dice.Next(0, 3),
        ["lastSequenceId"] = 0,
        ["worldIdx"] = 1,
        ["raidAttrIdx"] = 1,
        ["title"] = "Come along",
        ["password"] = "",
        ["roomId"] = room,
        ["flag"] = dice.Next(0, 2),
        ["winFlag"] = dice.Next(0, 2),
        ["myBattlePoint"] = "500",
        ["score"] = "900",
        ["damage"] = "900",
        ["state"] = dice.Next(0, 2),
        ["guildRankType"] = 1,
        ["rankType"] = (int)RANK_TYPE.STAGE,
        ["stageIdx"] = 1,
    };

    /// <summary>
    /// The list may hold entries in other states, so being in it is not enough: the state has to be
    /// FRIEND.
    /// </summary>
    private static bool IsFriend(Visitor one, Visitor other) => one.Ask("listFriend", [])["friendList"]!.AsArray()
        .Any(friend => (long)friend!["friend_pid"]! == other.Pid && (int)friend["state"]! == (int)FRIEND_STATE.FRIEND);
}
