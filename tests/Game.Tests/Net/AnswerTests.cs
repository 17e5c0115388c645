/*
 * Feeds JSON written by hand to the answer classes and checks the fields they fill, without any
 * connection. Each test goes through Read, which makes an empty answer and lets it read the parsed
 * object.
 */
using System.Text.Json.Nodes;

namespace Quellmoor.Game.Tests;

/// <summary>How the answers of a server are read.</summary>
public sealed class AnswerTests
{
    [Fact]
    public void Numbers_may_come_as_text_and_texts_as_numbers()
    {
        var targets = Read<NetGetArenaTargetList>("""
            {"resultCode":"1","rankingList":["3",4],"battlePointList":[12345678901234567890123,"12345678901234567890123"],
            "playerSnapshotList":[{"pid":"77","level":9,"name":"Linnea"}]}
            """);
        Assert.Equal([3, 4], targets.rankingList);
        // Far beyond the range of a long, these numbers must keep all 23 digits, whether they came
        // quoted or not.
        Assert.Equal(["12345678901234567890123", "12345678901234567890123"], targets.battlePointList);
        Assert.Equal((77, 9, "Linnea"), (targets.playerSnapshotList[0].pid, targets.playerSnapshotList[0].level, targets.playerSnapshotList[0].name));
    }

    /// <summary>
    /// A missing resultCode counts as good and missing page numbers stay 0. A refused answer still
    /// has a list, though an empty one.
    /// </summary>
    [Theory]
    [InlineData("""{"list":[{"roomId":"r1"}],"page":2,"totalPage":3}""", true, 1, 2, 3)]
    [InlineData("""{"list":[{"roomId":"r1"}]}""", true, 1, 0, 0)]
    [InlineData("""{"resultCode":127}""", false, 0, 0, 0)]
    public void A_page_need_not_say_that_it_is_good(string answer, bool isOk, int rooms, int page, int pages)
    {
        var read = Read<NetGetRaidInfoList>(answer);
        Assert.Equal((isOk, rooms, page, pages), (read.IsOk, read.list.Count, read.page, read.totalPage));
    }

    [Fact]
    public void What_an_arena_battle_brought_is_read_even_when_its_result_is_refused()
    {
        var result = Read<NetSubmitArenaBattleResult>(
            """{"resultCode":0,"bagList":[{"attr_idx":1}],"rewardList":[{"type":2},{"type":3}],"updatedRanking":5}""");
        // The two lists are filled in spite of the refusal, but the ranking stays 0, not 5.
        Assert.Equal((1, 2, 0), (result.bagList.Count, result.rewardList.Count, result.updatedRanking));
    }

    private static T Read<T>(string answer) where T : NetAnswer, new()
    {
        var read = new T();
        read.Read((JsonObject)JsonNode.Parse(answer)!);
        return read;
    }
}
