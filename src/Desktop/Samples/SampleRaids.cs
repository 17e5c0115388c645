/*
 * Fills the raid windows with scores, open rooms and a room to wait in. Visitors invited from
 * SampleServer open and enter rooms by asking the server as players do, while the user enters
 * through OnlineManager. Scores go straight to RaidRules.
 */
using System.Globalization;
using System.Numerics;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>Rooms that wait for raiders, who waits in them, and who is best.</summary>
internal static class SampleRaids
{
    public const int Level = 240;

    private const int Guests = 4;

    private static readonly BigInteger best = 987_654_321_000_000;

    private static readonly (string Korean, string English, string Password)[] rooms =
    [
        ("같이 실마님 잡으러 가요! 초보 환영해요", "Great Lady Thread, beginners welcome!", ""), ("서리 어른 빠르게", "Elder Rime, quickly", ""),
        ("친구만", "Friends only", "4817"), ("세 번 연속으로 가실 분", "Three in a row", ""), ("붉은 숨, 레벨 210부터", "Redbreath, level 210 and up", ""),
    ];

    /// <summary>Makes up the scores; the player is one of the better ones.</summary>
    public static void KeepScores(ServerPlayer player, GameServer server)
    {
        player.Player.level = Level;
        // Companion 0 gets the full best score, companion 1 half of it, companion 2 a third, and
        // so on downwards.
        for (var number = 0; number < Companions.Count; number++)
            RaidRules.Remember(server, Companions.PidOf(number), best / (number + 1));
        // A quarter of the best is 246,913,580,250,000, the same score that companion 3 has.
        RaidRules.Remember(server, player.Pid, best / Guests);
    }

    public static void OpenRooms()
    {
        for (var i = 0; i < rooms.Length; i++)
            OpenRoom(Invite(i), i);
    }

    /// <summary>Enters a room that somebody has opened; the player comes last.</summary>
    public static void EnterRoom()
    {
        // Room 0 is one without a password, so the empty one sent below fits. Its host and
        // visitors 1 to 3 ask first, which makes the user the fifth.
        var room = OpenRoom(Invite(0), 0);
        for (var i = 1; i < Guests; i++)
            Invite(i).Ask("enterRaidRoom", new() { ["roomId"] = room, ["password"] = "" });
        OnlineManager.Instance.SendEnterRaidRoom(room, RaidRules.ServerId, "");
    }

    private static Visitor Invite(int number) => SampleServer.Invite(number, static other => other.Player.level = Level);

    private static string OpenRoom(Visitor host, int number)
    {
        var (korean, english, password) = rooms[number];
        // Raids are counted from 1 and begin again when there are more rooms than raids: with
        // three raids, the five rooms get 1, 2, 3, 1, 2.
        var answer = host.Ask("createRaidRoom", new()
        {
            ["raidAttrIdx"] = 1 + number % TableManager.Instance.RaidTableData.Infos.Count,
            ["title"] = GameOptionUtil.Language == LANGUAGE_TYPE.KR ? korean : english,
            ["password"] = password,
        });
        return Convert.ToString(answer["newRoomId"], CultureInfo.InvariantCulture)!;
    }
}
