using System.Text.Json.Nodes;

namespace Quellmoor.Game.Tests;

/// <summary>Players and what they are called.</summary>
public sealed class NameTests : NetTest
{
    [Fact]
    public void The_first_new_name_is_free_and_later_ones_cost_diamonds()
    {
        PublishTables();
        SignIn();
        var player = UserManager.Instance.PlayerData!;
        Assert.Equal(RESULT_CODE.ERR_NOT_FOUND_PLAYER, Search("Linnea"));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Change("L"));
        Assert.Equal(RESULT_CODE.OK, Change("Linnea"));
        Assert.Equal(RESULT_CODE.OK, Search("linnea"));
        Assert.Equal(RESULT_CODE.ERR_NO_DIAMOND, Change("Maren"));

        OnlineManager.Instance.SendGetFullPlayerData();
        FramesUntil(() => UserManager.Instance.PlayerData?.name == "Linnea");
        Assert.Equal(ServerTime.GetUtcNow().Year, UserManager.Instance.PlayerData!.last_name_change_date.Year);
        Assert.Equal(player.pid, UserManager.Instance.PlayerData.pid);
    }

    [Fact]
    public void Letters_that_look_alike_make_one_name()
    {
        PublishTables();
        SignIn();
        Assert.Equal(RESULT_CODE.OK, Change("Ｌinnea"));
        Assert.Equal(RESULT_CODE.OK, Search("Linnea"));
        using var other = new Visitor(Port, "Maren");
        foreach (var (name, expected) in ((string, RESULT_CODE)[])
            [("Linnea", RESULT_CODE.ERR_ALREADY_EXIST), ("ꀀꀁꀂ", RESULT_CODE.ERR_INVALID_PARAMETER), ("안녕Linn1", RESULT_CODE.OK), ("リネア", RESULT_CODE.ERR_NO_DIAMOND)])
            Assert.Equal((int)expected, (int)other.Ask("changePlayerName", new JsonObject { ["name"] = name })["resultCode"]!);
    }

    [Fact]
    public void Bad_words_of_all_languages_become_stars_and_innocent_ones_stay()
    {
        PublishTables();
        foreach (var (text, masked) in ((string, string)[])
        [
            ("dasar KONTOL", "dasar ******"), ("puta!", "****!"), ("địt mẹ", "*** mẹ"), ("你這王八蛋", "你這***"), ("クソ野郎だ", "****だ"), ("putang ina mo", "********** mo"),
            ("시발ㅋㅋ", "**ㅋㅋ"), ("이 병신아", "이 **아"), ("我shit了", "我****了"), ("tang ina", "********"), ("BULLSHIT", "********"),
        ])
            Assert.Equal(masked, StringFilter.ValidSlang(text));
        foreach (var text in (string[])
        [
            "El diputado computa", "bunga memekar, bobo dulu", "con đĩa bay, lớn lên", "過去死去的英雄", "ロマンコメディとサブスク", "死ねない", "hạt óc chó", "Lady Gaga",
            "자동 스킬이 꺼져 있어요", "새끼 고양이", "시발점에서 만나요", "다시발견", "위기가 닥쳐도", "질병신고", "arigatou gozaimashita", "shita ni iru yo",
            "may batang inaantok", "在基地外集合", "fire-retardant armour", "Bitchu",
        ])
            Assert.Equal(text, StringFilter.ValidSlang(text));
    }

    private RESULT_CODE Search(string name) =>
        (RESULT_CODE)Ask<NetSearchPlayer>((search, callback) => search.Send(0, name, callback)).resultCode;

    private RESULT_CODE Change(string name) =>
        (RESULT_CODE)Ask<NetChangePlayerName>((change, callback) => change.Send(name, callback)).resultCode;
}
