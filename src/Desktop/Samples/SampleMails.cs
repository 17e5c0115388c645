using Quellmoor.Game;

namespace Quellmoor.Desktop;

/// <summary>Mails of many kinds, for whoever looks at the mailbox.</summary>
public static class SampleMails
{
    private const int DuelChest = 102001;

    private static readonly (MAIL_TYPE Type, REWARD_TYPE Reward, int Idx, int Amount, string Message, double Days)[] mails =
    [
        (MAIL_TYPE.SERVER_CHECK, REWARD_TYPE.DIAMOND, 0, 300, "", 6.5),
        (MAIL_TYPE.ARENA_DAILY_REWARD, REWARD_TYPE.ITEM, DuelChest, 1, "12", 6.1),
        (MAIL_TYPE.AD_REWARD, REWARD_TYPE.GOLD, 0, 50_000, "", 0.2),
        (MAIL_TYPE.PURCHASE_REWARD, REWARD_TYPE.NONE, 1001, 1, "", 365_000),
        (MAIL_TYPE.INVITE_GUILD, REWARD_TYPE.NONE, 0, 0, """{"guildId":1,"guildName":"Reed","guildMark":1}""", 2.2),
        (MAIL_TYPE.ADMIN, REWARD_TYPE.TOKEN, 1000, 5, "", 9),
    ];

    public static NetListMail List()
    {
        var (now, list) = (TimeManager.Instance.UTCNow, new NetListMail());
        for (var i = 0; i < mails.Length; i++)
        {
            var (type, reward, idx, amount, message, days) = mails[i];
            var isLast = i == mails.Length - 1;
            list.mails.Add(new NetMailboxData
            {
                serial_code = i + 1,
                mail_type = (int)type,
                reward_type = (int)reward,
                reward_idx = idx,
                reward_amount = amount,
                message = message,
                reg_date = now.AddHours(-i),
                expire_date = now.AddDays(days),
                received = isLast ? 1 : 0,
                target = (int)(isLast ? UiMailPopupWindow.MAIL_TARGET_TYPE.COLLECTIVE : UiMailPopupWindow.MAIL_TARGET_TYPE.PLAYER),
            });
        }
        return list;
    }
}
