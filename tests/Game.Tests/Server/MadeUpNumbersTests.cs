/*
 * Sends the server claims that an honest client would not make and checks what it believes.
 * Visitors speak to it by raw messages, without the game's own checks in between. Claimed
 * victories and scores must be refused or left out of the records, and a flood of arrivals in the
 * town must reach the others only in part.
 */
using System.Text.Json.Nodes;

namespace Quellmoor.Game.Tests;

/// <summary>A client that came a minute ago and claims what it likes.</summary>
public sealed class MadeUpNumbersTests : NetTest
{
    /// <summary>
    /// Kept as text because the messages carry some numbers that way; it still fits into a long
    /// where it is parsed.
    /// </summary>
    private const string Wild = "900000000000000";

    public MadeUpNumbersTests() => PublishServerTables();

    [Fact]
    public void Bosses_far_beyond_a_party_are_not_beaten()
    {
        using var ann = new Visitor(Port, "Ann");
        var beaten = 0;
        for (var stage = 10001; stage <= 10040; stage++)
        {
            ann.Ask("enterStage", new JsonObject { ["stageIdx"] = stage });
            // Moves the server's clock between entering and claiming, instead of waiting for over
            // two minutes in all.
            ServerTime.Ahead += TimeSpan.FromSeconds(3.1);
            beaten += IsOk(ann.Ask("receiveStageRewardByIdx", new JsonObject { ["stageIdx"] = stage })) ? 1 : 0;
        }
        // At least one must succeed, or the test would also pass with a server that refuses every
        // claim.
        Assert.InRange(beaten, 1, 12);
    }

    [Fact]
    public void Wild_scores_count_for_nothing()
    {
        using var ann = new Visitor(Port, "Ann");
        Assert.False(IsOk(ann.Ask("clearSpecialDungeon", new JsonObject { ["stageGroupIdx"] = 6005000, ["score"] = 820 })));
        var record = new JsonObject { ["damageMeterIdx"] = (int)DAMAGE_METER_TYPE.SANDBAG, ["damageValue"] = long.Parse(Wild) };
        Assert.False(IsOk(ann.Ask("updateDamageMeter", record)));
        // Ann needs a guild before she can report damage to its boss, and the boss depends on the
        // weekday.
        Server.Act(() => Server.Guilds.Found(new NetGuildData { name = "Heron", mark = 1 }, Server.FindPlayer(ann.Pid)!));
        var boss = Server.Tables.GuildBossScheduleTableData.Infos.Find(row => row.week_day == (int)ServerTime.GetUtcNow().DayOfWeek)!;
        Assert.Equal((int)RESULT_CODE.ERR_INVALID_GUILD_BOSS_DAMAGE,
            (int)ann.Ask("clearStageGuild", new JsonObject { ["stageIdx"] = boss.stage_idx, ["damage"] = "3000000" })["resultCode"]!);
        var opponents = ann.Ask("getArenaTargetList", []);
        var result = ann.Ask("submitArenaBattleResult", new JsonObject
        {
            ["targetPid"] = (long)opponents["playerSnapshotList"]![0]!["pid"]!,
            ["winFlag"] = 1,
            ["myBattlePoint"] = Wild,
        });
        Assert.True(IsOk(result));
        // The result itself is accepted, but the battle points in the ranking must not be those
        // she claimed.
        Assert.NotEqual(Wild, (string?)result["arenaRankData"]!["battle_point"]);
    }

    [Fact]
    public void Who_runs_in_and_out_of_the_town_deafens_nobody()
    {
        using var ann = new Visitor(Port, "Ann");
        using var bob = new Visitor(Port, "Bob");
        using var cat = new Visitor(Port, "Cat");
        foreach (var guest in (Visitor[])[ann, cat])
            guest.Ask("enterWorld", new JsonObject { ["worldIdx"] = 1 });
        // Only when Ann has heard of Cat's arrival is it sure that both are in the town.
        ann.Hear("worldPlayerEnter", cat.Pid);
        // Bob enters and leaves 300 times, in 600 messages sent in one go.
        bob.Say(Enumerable.Range(0, 600).Select(static i => i % 2 == 0
            ? new NetMessage(NetMessageKind.Request, 0, NetManagerUtil.RouteOf("enterWorld"), new JsonObject { ["worldIdx"] = 1 })
            : new NetMessage(NetMessageKind.Notify, 0, NetManagerUtil.RouteOf("leaveWorld"), [])));
        // Cat moves after the flood, and her step marks the end of what Ann has to read. Its
        // arrival also shows that Ann still hears the others.
        cat.Tell("movePlayer", new JsonObject { ["position_x"] = 30 });
        var heard = 0;
        // An arrival carries the player in playerData while other messages have the pid at the
        // top, so both places are looked at.
        while (ann.HearNext() is var push && ((string?)push["PKT"], (long?)push["pid"]) != ("worldPlayerMove", cat.Pid))
            heard += (long?)(push["playerData"] ?? push)["pid"] == bob.Pid ? 1 : 0;
        Assert.InRange(heard, 0, 100);
    }

    private static bool IsOk(JsonObject answer) => (int)answer["resultCode"]! == (int)RESULT_CODE.OK;
}
