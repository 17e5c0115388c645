/*
 * Turns enums, stats, mails, quests and guild entries into text for the player. Many names are
 * found by adding an enum's number to the first id of a block in FirstTextId, so such a block must
 * keep the order of its enum. The stat texts build on one another: a StatParam is first worked out
 * for a level, then its name and formatted amount are joined. GetMessage words guild lines by
 * their kind, reading JSON entries through ReadBoard. Several lookups answer with an empty text
 * when they know no better.
 */
using System.Text.Json;

namespace Quellmoor.Game;

/// <summary>What things of the game are called, and their values as the player reads them.</summary>
public static partial class Extensions
{
    /// <summary>
    /// The serializer skips public fields unless told otherwise, and values kept in fields would
    /// stay unset without this. One shared instance also lets it reuse what it has learnt about
    /// each type.
    /// </summary>
    private static readonly JsonSerializerOptions boardJson = new() { IncludeFields = true };

    /// <summary>Names a kind of equipment; with <paramref name="isMajor"/> armour only by what it is made of.</summary>
    public static string ToText(this EQUIP_TYPE type, bool isMajor) => LocalizeUtil.GetText(type switch
    {
        < EQUIP_TYPE.CLOTH_CHEST or > EQUIP_TYPE.PLATE_SHOES => FirstTextId.EQUIPMENT_NAMES + (int)type,
        _ when !isMajor => FirstTextId.EQUIPMENT_NAMES + (int)type,
        <= EQUIP_TYPE.CLOTH_SHOES => TextId.CLOTH_ARMOR,
        <= EQUIP_TYPE.LEATHER_SHOES => TextId.LEATHER_ARMOR,
        _ => TextId.PLATE_ARMOR,
    });

    /// <summary>
    /// Counts from DAGGER, so DAGGER gets the first equipment name. The kinds up to MACE must stand
    /// in the same order as the names that open that block.
    /// </summary>
    public static string ToText(this STAT_CATEGORY_TYPE type) =>
        type is >= STAT_CATEGORY_TYPE.DAGGER and <= STAT_CATEGORY_TYPE.MACE
            ? LocalizeUtil.GetText(FirstTextId.EQUIPMENT_NAMES + (type - STAT_CATEGORY_TYPE.DAGGER))
            : "?";

    public static string ToText(this PASSIVE_ABILITY_TYPE type) => LocalizeUtil.GetText(FirstTextId.PASSIVE_NAMES + (int)type);

    public static string ToChanceText(this PassiveAbilityTable.PassiveAbilityData ability) => ToPercent(ability.active_ratio);

    public static string ToText(this STAT_TYPE type) => LocalizeUtil.GetText(FirstTextId.STAT_NAMES + (int)type);

    /// <summary>Writes a value of that stat: percents from ten-thousandths, amounts with letters, seconds.</summary>
    public static string ToText(this STAT_TYPE type, double value) => type switch
    {
        STAT_TYPE.ATK or STAT_TYPE.DEF or STAT_TYPE.MAX_HP or STAT_TYPE.PENETRATION => ((long)value).ToStat(),
        STAT_TYPE.SKILL_COOLDOWN_TIME_RATIO => (value * GameUtil.RatioToValue).ToString("0.##", LocalizeUtil.Numbers),
        > STAT_TYPE.NONE and < STAT_TYPE.DEF_IGNORE_RATIO => (value * GameUtil.RatioToPercent).ToString("#,##0.##", LocalizeUtil.Numbers) + '%',
        _ => "",
    };

    /// <summary>Writes a value of that stat for places where fewer stats have one.</summary>
    public static string ToText(this long value, STAT_TYPE type) => type switch
    {
        STAT_TYPE.ATK or STAT_TYPE.DEF or STAT_TYPE.MAX_HP => value.ToPrice(),
        STAT_TYPE.ATK_RATIO or STAT_TYPE.DEF_RATIO or STAT_TYPE.MAX_HP_RATIO or STAT_TYPE.HP_REGEN or STAT_TYPE.MOVE_SPEED
            or STAT_TYPE.CRI_RATIO or STAT_TYPE.CRI_DAMAGE_RATIO or STAT_TYPE.ACCURACY or STAT_TYPE.EVADE_RATIO or STAT_TYPE.GOLD_RATIO
            or STAT_TYPE.EXP_RATIO or STAT_TYPE.DAMAGE_RATIO => value % 100 == 0 ? $"{value / 100}%" : ToPercent(value),
        _ => "",
    };

    public static string ToText(this Stat stat) => $"{stat.StatType.ToText()} +{stat.StatType.ToText(stat.Amount)}";

    /// <summary>
    /// Goes through Stat so that a stat at a level reads just like one with a fixed amount.
    /// </summary>
    public static string ToText(this StatParam stat, int level) => new Stat(stat.StatType, stat.LevelToValue(level)).ToText();

    /// <summary>Writes a stat whose amount stands out, green where no colour is given. A size of 1 is that of the rest.</summary>
    public static string ToNoticeableText(this StatParam stat, int level, Color color, float size)
    {
        var amount = stat.StatType.ToText(stat.LevelToValue(level));
        // An alpha of 0 stands for no colour; otherwise alpha is left out of the code. Red 1,
        // green 0.2 and blue 0 give #FF3300.
        var code = color.A > 0 ? $"#{ToByte(color.R):X2}{ToByte(color.G):X2}{ToByte(color.B):X2}" : "green";
        // Colour and size cover the plus and the amount, not the name. The tag takes whole
        // percents, so 1.5 becomes 150.
        return $"{stat.StatType.ToText()} {$"+{amount}".ToColor(code).ToSizePercent((int)(size * 100))}";
    }

    /// <summary>Writes what the next level adds.</summary>
    public static string ToOffsetStat(this StatParam stat, int level) =>
        $"(+{stat.StatType.ToText(stat.LevelToValue(level + 1) - stat.LevelToValue(level))})";

    /// <summary>
    /// Offsets are written out, so the three texts follow the order shown here and not the numbers
    /// of the enum.
    /// </summary>
    public static string ToText(this GUILD_ROLE role) => role switch
    {
        GUILD_ROLE.NONE => LocalizeUtil.GetText(FirstTextId.GUILD_ROLES),
        GUILD_ROLE.SUB_MASTER => LocalizeUtil.GetText(FirstTextId.GUILD_ROLES + 1),
        GUILD_ROLE.MASTER => LocalizeUtil.GetText(FirstTextId.GUILD_ROLES + 2),
        _ => "",
    };

    /// <summary>
    /// Title and message use the same offset, which keeps the two blocks in step; a new kind of
    /// mail needs a text in both.
    /// </summary>
    public static string ToTitleText(this MAIL_TYPE type) => LocalizeUtil.GetText(FirstTextId.MAIL_TITLES + ToTextOffset(type));

    public static string ToMessageText(this MAIL_TYPE type) => LocalizeUtil.GetText(FirstTextId.MAIL_MESSAGES + ToTextOffset(type));

    /// <summary>Whether a mail tells a place in a ranking.</summary>
    public static bool IsRankMailType(this MAIL_TYPE type) => type is MAIL_TYPE.ARENA_DAILY_REWARD or MAIL_TYPE.ARENA_SEASON_REWARD
        or >= MAIL_TYPE.WORLD_BOSS_REWARD and <= MAIL_TYPE.RAID_RANK_REWARD
        or MAIL_TYPE.COOP_RANK_REWARD or MAIL_TYPE.COOP_SERVER_RANK_REWARD or MAIL_TYPE.GUILD_WAR_RANK_REWARD;

    /// <summary>
    /// What param means depends on the kind: a stage, a purchase reward, a grade or an orb level.
    /// The other kinds show targetProgress instead. A stage or purchase that no table has gives an
    /// empty text.
    /// </summary>
    public static string ToText(this QUEST_TYPE type, long targetProgress, int param)
    {
        var tables = TableManager.Instance;
        return type switch
        {
            QUEST_TYPE.ENTER_STAGE or QUEST_TYPE.CLEAR_STAGE => tables.StageTableData.FindData(param) is { } stage ? Goal(stage.GetStageName()) : "",
            QUEST_TYPE.BILLING_PURCHASE => tables.PurchaseShopTableData.Infos.Find(row => row.purchase_reward_idx == param) is { } purchase
                ? Goal(LocalizeUtil.GetText(purchase.name_idx)) : "",
            // Reached or not: the target only counts to 1.
            QUEST_TYPE.PLAYER_GRADE => Goal(TutorialManager.GetTargetName(TUTORIAL_TYPE.PROMOTE_TEAM, param)),
            QUEST_TYPE.ORB_LEVEL => Goal(param),
            _ => Goal(targetProgress),
        };

        // The kind of quest picks the sentence, and the value fills it; it is an object because
        // names and numbers both come here.
        string Goal(object value) => LocalizeUtil.Format(FirstTextId.QUEST_GOALS + (int)type, value);
    }

    /// <summary>Writes a line as it is read; what happened in a guild is put into words here.</summary>
    public static string GetMessage(this ChatInfo line)
    {
        // Players may write tags, but only the game's own lines have any.
        if (line.ChatCategory != CHAT_CHANNEL_CATEGORY.GUILD)
            return line.ChatCommunityType == CHAT_COMMUNITY_TYPE.ALARM ? line.ChatText : line.ChatText.ToLiteral();
        // The kind decides what ChatText holds: JSON for messages, bans and roles, a number for
        // system news. Joining, leaving and applying use NickName alone. Names and messages go
        // through ToLiteral, so that tags in them are not taken for the game's own.
        switch (line.ChatCommunityType)
        {
            case CHAT_COMMUNITY_TYPE.GUILD_CREATE:
                return StringId.GUILD_CREATED;
            case CHAT_COMMUNITY_TYPE.GUILD_JOIN:
                return StringId.MEMBER_JOINED(line.NickName.ToLiteral());
            case CHAT_COMMUNITY_TYPE.GUILD_LEAVE:
                return StringId.MEMBER_LEFT(line.NickName.ToLiteral());
            case CHAT_COMMUNITY_TYPE.GUILD_JOIN_APPLICATION:
                return StringId.MEMBER_APPLIED(line.NickName.ToLiteral());
            case CHAT_COMMUNITY_TYPE.GUILD_CHAT:
                // An entry that cannot be read gives null, which ends as an empty line.
                return ReadBoard<NetGuildBoardTextData>(line.ChatText)?.message.ToLiteral() ?? "";
            case CHAT_COMMUNITY_TYPE.GUILD_BAN:
                return ReadBoard<NetGuildBoardBanData>(line.ChatText) is { } ban ? StringId.MEMBER_BANNED(ban.name.ToLiteral()) : "";
            case CHAT_COMMUNITY_TYPE.GUILD_APPOINT_RULE:
                return ReadBoard<NetGuildBoardAppointRoleData>(line.ChatText) is { } role
                    ? StringId.ROLE_APPOINTED(role.name.ToLiteral(), ((GUILD_ROLE)role.beforeRole).ToText(), ((GUILD_ROLE)role.afterRole).ToText())
                    : "";
            case CHAT_COMMUNITY_TYPE.GUILD_SYSTEM:
                // The check against the enum keeps an unknown number from picking some unrelated
                // text. News counts from 1, so number 3 takes the third text of the block.
                return int.TryParse(line.ChatText, Plain, out var number) && Enum.IsDefined((GUILD_BOARD_SYSMSG_TYPE)number)
                    ? LocalizeUtil.GetText(FirstTextId.GUILD_WAR_NEWS + number - 1)
                    : "";
            default:
                return "";
        }
    }

    /// <summary>Reads an entry. Some were written with single backslashes where there should be two.</summary>
    private static T? ReadBoard<T>(string text) where T : NetData
    {
        // The text as it came goes first, so that proper escapes keep their meaning. Doubling
        // turns a\d, which is no valid JSON escape, into a\\d, which reads as a\d; done first, it
        // would spoil a correct \n.
        foreach (var json in new[] { text, text.Replace("\\", "\\\\") })
        {
            try
            {
                return JsonSerializer.Deserialize<T>(json, boardJson);
            }
            catch (JsonException)
            {
                // The next form, or none.
            }
        }
        // Reached only when both forms have failed; callers must expect null.
        Log.Warning($"A line of the guild cannot be read: {text}");
        return null;
    }

    /// <summary>
    /// Offline rewards have no texts of their own here and borrow those of ADMIN.
    /// </summary>
    private static int ToTextOffset(MAIL_TYPE type) => (int)(type == MAIL_TYPE.OFFLINE_REWARD ? MAIL_TYPE.ADMIN : type);

    /// <summary>
    /// Takes ten-thousandths: 1250 reads as 12.5%, with two decimals at most.
    /// </summary>
    private static string ToPercent(long value) => (value * GameUtil.RatioToPercent).ToString("0.##", LocalizeUtil.Numbers) + '%';

    /// <summary>
    /// Clamped first, so that a channel beyond 0 to 1 still fits two hex digits.
    /// </summary>
    private static int ToByte(float value) => Rounding.HalfAway(Math.Clamp(value, 0, 1) * 255);
}
