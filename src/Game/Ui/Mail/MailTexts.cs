/*
 * Turns the raw fields of a mail into what the windows show: its message, the time it has left and
 * its rewards. The extension methods do not depend on each other and keep no state; they read the
 * tables and the clock.
 */
using System.Globalization;
using System.Text.Json;

namespace Quellmoor.Game;

/// <summary>What a mail says and brings.</summary>
public static class MailTexts
{
    private const int LastYear = 2099;

    /// <summary>
    /// The order of the arms matters: empty messages are dealt with first, so that the guild and
    /// rank arms have something to parse. A rank mail with the message "12" ends in (#12); one
    /// whose message is no number shows the text of its type alone.
    /// </summary>
    public static string ToMessageText(this NetMailboxData mail) => (MAIL_TYPE)mail.mail_type switch
    {
        MAIL_TYPE.GUILD_BOSS_REWARD when mail.message == "" => StringId.SCORE_REWARD_UNCLAIMED,   // that of the guild's place has its number
        MAIL_TYPE.RAID_RANK_REWARD when mail.message == "" => StringId.RAID_SHARE,
        var type when mail.message == "" => type.ToMessageText(),
        MAIL_TYPE.BAN_GUILD => StringId.REMOVED_FROM_GUILD(GuildOf(mail.message)),
        MAIL_TYPE.INVITE_GUILD => StringId.GUILD_INVITATION(GuildOf(mail.message)),
        var type when type.IsRankMailType() => int.TryParse(mail.message, CultureInfo.InvariantCulture, out var rank)
            ? $"{type.ToMessageText()} (#{rank})"
            : type.ToMessageText(),
        _ => mail.message,
    };

    /// <summary>
    /// A date in 2100 or later is shown as forever, while one in 2099 still counts down.
    /// </summary>
    public static string ToExpireText(this NetMailboxData mail) => mail.expire_date.Year > LastYear
        ? StringId.FOREVER
        : StringId.TIME_LEFT((mail.expire_date - TimeManager.Instance.UTCNow).ToRemainTime("").TrimEnd());

    public static List<Reward> ToRewards(this NetMailboxData mail)
    {
        // The rewards of a purchase are in its table row, as two lists that are joined here.
        // Without a row there are none.
        if (mail.mail_type == (int)MAIL_TYPE.PURCHASE_REWARD)
            return TableManager.Instance.PurchaseRewardTableData.FindData(mail.reward_idx) is { } row ? [.. row.reward_list, .. row.dummy_rewards] : [];
        if (mail.reward_type == (int)REWARD_TYPE.NONE)
            return [];
        var reward = new Reward((REWARD_TYPE)mail.reward_type, mail.reward_idx, mail.reward_amount);
        // An instant bundle box is replaced by its contents; if those are null, the box itself is
        // shown.
        return (TableUtil.IsItemType(reward, ITEM_TYPE.BUNDLE_BOX_INSTANT) ? TableUtil.GetBundleBoxRewards(reward) : null) ?? [reward];
    }

    private static string GuildOf(string message)
    {
        try
        {
            return JsonSerializer.Deserialize<NetMailboxGuildInfoData>(message, NetJson.Options)?.guildName.ToLiteral() ?? "";
        }
        catch (JsonException)
        {
            Log.Warning("A mail names its guild in a way that cannot be read");
            return "";
        }
    }
}
