/*
 * Writes coupon codes into the content folder before PublishTables, signs in and redeems them
 * through Use, which hands back only the result code. The gifts are then looked up in the mailbox,
 * where each reward of a coupon is a mail of its own.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Codes that bring gifts.</summary>
public sealed class CouponTests : NetTest
{
    [Fact]
    public void A_coupon_fills_the_mailbox_once()
    {
        File.WriteAllText(
            Path.Combine(Folder, "content", "server", "coupons.json"),
            """[{ "code": "MORNING", "rewards": ["[GOLD,5000]", "[TOKEN,1000,3]"] }, { "code": "ＮＯＯＮ", "rewards": ["[GOLD,1]"] }]""");
        PublishTables();
        SignIn();
        Assert.Equal(RESULT_CODE.ERR_NOT_ONLINE, Use("EVENING"));
        // A leading space, full-width letters and lower case still find MORNING. Further down,
        // plain "noon" finds a code that the list itself spells in full width, so both sides are
        // brought to one form.
        Assert.Equal(RESULT_CODE.OK, Use(" ｍｏｒｎｉｎｇ"));
        Assert.Equal(RESULT_CODE.ERR_NOT_ONLINE, Use("MORNING"));

        var mails = Ask<NetListMail>((list, callback) => list.Send(callback)).mails;
        Assert.Equal([(REWARD_TYPE.GOLD, 0, 5000), (REWARD_TYPE.TOKEN, 1000, 3)],
            mails.Where(static mail => mail.mail_type == (int)MAIL_TYPE.COUPON_REWARD)
                .Select(static mail => ((REWARD_TYPE)mail.reward_type, mail.reward_idx, mail.reward_amount)));
        Assert.Equal(RESULT_CODE.OK, Use("noon"));
        // A spent code is refused like an unknown one, and the restart shows that its use was
        // stored.
        Restart();
        SignIn();
        Assert.Equal(RESULT_CODE.ERR_NOT_ONLINE, Use("MORNING"));
    }

    [Theory]
    [InlineData("coupons.json")]
    [InlineData("notices.json")]
    public void A_damaged_file_keeps_nobody_from_playing(string name)
    {
        File.WriteAllText(Path.Combine(Folder, "content", "server", name), "[{},]");
        PublishTables();
        SignIn();
        Assert.Contains(TakeErrors(), error => error.Message.Contains($"without {Path.Combine(Folder, "content", "server", name)}"));
    }

    private RESULT_CODE Use(string code) =>
        Code<NetReceiveCouponReward>((receive, callback) => receive.Send(code, callback));
}
