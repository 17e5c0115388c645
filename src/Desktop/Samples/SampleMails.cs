/*
 * Fills a player's mailbox through the rules of the server: first the mails of the table, then a
 * collective one with diamonds and one for a purchase. Sending twice asks for all of them twice.
 */
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>Mails of many kinds, for whoever looks at the mailbox.</summary>
internal static class SampleMails
{
    private const int DuelChest = 102001;
    private const int Package = 2000;

    /// <summary>
    /// The form of the message depends on the type: a guild invitation carries JSON, the arena
    /// reward a number as text, others nothing.
    /// </summary>
    private static readonly (MAIL_TYPE Type, Reward Reward, string Message)[] mails =
    [
        (MAIL_TYPE.ARENA_DAILY_REWARD, new(REWARD_TYPE.ITEM, DuelChest, 1), "12"),
        (MAIL_TYPE.AD_REWARD, new(REWARD_TYPE.GOLD, 0, 50_000), ""),
        (MAIL_TYPE.INVITE_GUILD, new(REWARD_TYPE.NONE, 0, 0), """{"guildId":1,"guildName":"Reed","guildMark":1}"""),
        (MAIL_TYPE.ADMIN, new(REWARD_TYPE.TOKEN, 1000, 5), ""),
    ];

    public static void Send(ServerPlayer player, GameServer server)
    {
        var rules = new MailRules(server);
        foreach (var (type, reward, message) in mails)
            rules.Send(player, type, reward, message);
        rules.Send(player, MAIL_TYPE.SERVER_CHECK, new Reward(REWARD_TYPE.DIAMOND, 0, 300), target: MAIL_TARGET_TYPE.COLLECTIVE);
        rules.SendPurchase(player, Package);
    }
}
