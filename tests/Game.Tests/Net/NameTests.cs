/*
 * Checks what names players may have, how they are compared and what bad words in a text turn
 * into. Search and Change send a real request and give its result code, while StringFilter is
 * asked directly for the client's view. Where the result of Change matters, the player's free
 * renaming and lack of diamonds decide which code a good name gets.
 */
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
        // Too short a name is refused without using up the free change, as the next line shows.
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Change("L"));
        Assert.Equal(RESULT_CODE.OK, Change("Linnea"));
        // The search does not mind capital letters.
        Assert.Equal(RESULT_CODE.OK, Search("linnea"));
        Assert.Equal(RESULT_CODE.ERR_NO_DIAMOND, Change("Maren"));

        // The account is loaded anew, so the name and the date are those the server keeps.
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
        // Wide and narrow forms, and large and small letters, also with Vietnamese marks. Somebody
        // else gets the first spelling in its unified form; the second must find him and be
        // refused as taken.
        foreach (var (name, other) in ((string, string)[])[("Ｌinnea", "LINNEA"), ("ﾕｳｺﾞ", "ユウゴ"), ("ĐứcAnh", "đứcanh")])
        {
            Settle(StringFilter.Unify(name));
            Assert.Equal(RESULT_CODE.OK, Search(other));
            Assert.Equal(RESULT_CODE.ERR_ALREADY_EXIST, Change(other));
        }
    }

    /// <summary>Each side with its own tables.</summary>
    [Fact]
    public void Names_of_all_languages_are_good_and_bad_ones_are_refused_on_both_sides()
    {
        PublishTables();
        SignIn();
        // With the free change gone, a good name gets as far as the price and fails there, while a
        // bad one is refused earlier. So the code tells the two apart, and nobody is renamed on
        // the way.
        Change("Linnea");   // others cost diamonds, which she has not
        // The name is part of both tuples, so a failure says which one it was. The client judges
        // the unified form; the server is sent the name as it stands here.
        foreach (var name in (string[])
        [
            "Nguyễn", "Đức", "QuangMy", "RồngViệt", "佐々木", "山﨑", "髙橋", "〆木", "ユウコ", "さくら", "Yoshito", "王小明", "歐陽娜娜",
            "영자", "공지영", "새끼곰", "Jungmin", "Sangmin", "YOUNGMI", "안녕Linn1", "Sigma", "BigMage", "Renée", "Peña", "Bambang", "Ｋａｉ",
            "Jürgen", "Phúc", "CúnThảo", "Łukasz", "이미지랄라",
        ])
            Assert.Equal((name, true, RESULT_CODE.ERR_NO_DIAMOND), (name, StringFilter.IsValidNickName(StringFilter.Unify(name)), Change(name)));
        foreach (var name in (string[])
        [
            "L", "Ninechars", "Kim Min", "Kim_Min", "ㅋㅋ", "ᄏᄏ", "ꀀꀁꀂ", "Иван", "สมชาย", "2×3", "Mina😀", "𠮷田", "ǃǃǃ",
            "GM", "GMMina", "MinaGM", "민아GM", "운영자", "공지", "시발곰", "병신", "BigShit", "ＦＵＣＫ", "địt", "gago", "Kontol1", "傻逼", "クソガキ",
            "Fück", "FÙCK", "ĜM", "Gágo",
        ])
            Assert.Equal((name, false, RESULT_CODE.ERR_INVALID_PARAMETER), (name, StringFilter.IsValidNickName(StringFilter.Unify(name)), Change(name)));
    }

    [Fact]
    public void A_name_is_taken_as_it_was_typed_or_the_player_hears_why()
    {
        PublishTables();
        SignIn();
        EnterMainScene();
        var field = Open<UiNickNameChangePopupWindow>().Owner.GetBelow<InputField>()!;
        // Each step of the typing lets a frame pass, in which the field can take it in.
        var pointer = new Pointer(() => Frames(1));
        // What is typed, what the field then holds, and what the player is told. From "a b!" only
        // "ab" is left, and the message says that something was wrong. The empty entry types
        // nothing, so that "ab" is judged again and found free.
        foreach (var (typed, name, message) in ((string, string, int)[])
        [
            ("a b!", "ab", TextId.NAME_INVALID), ("", "ab", TextId.NAME_FREE), ("Иван", "Иван", TextId.NAME_INVALID), ("𠮷田", "𠮷田", TextId.NAME_INVALID),
            ("Ninechars", "Ninechars", TextId.NAME_INVALID), ("Ｋａｉ", "Kai", TextId.NAME_FREE), ("Nguyễn", "Nguyễn", TextId.NAME_FREE),
        ])
        {
            field.Focus();
            if (typed.Length > 0)
                pointer.Type(typed);
            pointer.Press(Key.Enter);
            // The message may depend on the server's answer, so it is read when no request is
            // waiting any more.
            FramesUntil(static () => NetManager.Instance.WaitingCount == 0);
            Assert.Equal((name, LocalizeUtil.GetText(message)), (field.Text, UiSimpleMessagePopupWindow.Instance!.Message));
        }
        // Takes the name left by the last entry above, so that one has to be a free name.
        UIManager.Instance.FindOpenedWindow<UiNickNameChangePopupWindow>()!.OnClickChangeButton();
        FramesUntil(static () => UserManager.Instance.PlayerData!.name == "Nguyễn");
    }

    [Fact]
    public void Bad_words_of_all_languages_become_stars_and_innocent_ones_stay()
    {
        // No sign-in is needed, since the filter works with the client's tables alone.
        PublishTables();
        // There is a star for each character, spaces within a phrase included: "con mẹ mày" has
        // ten characters and becomes ten stars. What stands around it is kept.
        foreach (var (text, masked) in ((string, string)[])
        [
            ("dasar KONTOL", "dasar ******"), ("puta!", "****!"), ("địt mẹ", "*** mẹ"), ("con mẹ mày", "**********"),
            ("你這王八蛋", "你這***"), ("クソ野郎だ", "****だ"), ("putang ina mo", "********** mo"),
            ("시발ㅋㅋ", "**ㅋㅋ"), ("이 병신아", "이 **아"), ("我shit了", "我****了"), ("Fück!", "****!"), ("你這雜種", "你這**"),
            ("지랄하네", "**하네"), ("tang ina", "********"), ("BULLSHIT", "********"),
        ])
            Assert.Equal(masked, StringFilter.ValidSlang(text));
        // Bad words can be hidden in good ones. "puta" alone is masked above, but in "diputado"
        // and "computa" it has to stay.
        foreach (var text in (string[])
        [
            "El diputado computa", "bunga memekar, bobo dulu", "con đĩa bay, lớn lên", "過去死去的英雄", "ロマンコメディとサブスク",
            "死ねない", "hạt óc chó", "bố mẹ mày đi đâu", "Lady Gaga",
            "자동 스킬이 꺼져 있어요", "새끼 고양이", "시발점에서 만나요", "다시발견", "위기가 닥쳐도", "질병신고", "arigatou gozaimashita", "shita ni iru yo",
            "may batang inaantok", "在基地外集合", "複雜種類", "心智障礙", "이미지랄까", "gà gô", "fire-retardant armour", "Bitchu",
        ])
            Assert.Equal(text, StringFilter.ValidSlang(text));
    }

    private RESULT_CODE Search(string name) =>
        Code<NetSearchPlayer>((search, callback) => search.Send(0, name, callback));

    /// <summary>
    /// Sends the name just as it is given, so unifying and judging it is left to the server.
    /// </summary>
    private RESULT_CODE Change(string name) =>
        Code<NetChangePlayerName>((change, callback) => change.Send(name, callback));
}
