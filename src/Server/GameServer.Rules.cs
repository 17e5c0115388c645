using System.Text.Json.Nodes;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Who answers what.</summary>
public sealed partial class GameServer
{
    private readonly Dictionary<string, Func<Session, JsonObject, JsonObject?>> rules = [];

    /// <summary>Requests that nobody answers yet, until somebody has asked.</summary>
    private readonly HashSet<string> unanswered = [];

    /// <summary>All that it answers.</summary>
    internal IEnumerable<string> Requests => rules.Keys.Select(static route => route[(route.LastIndexOf('.') + 1)..]).Order(StringComparer.Ordinal);

    /// <summary>What players ask who are signed in, by alphabet.</summary>
    private IEnumerable<(string, PlayerRule)> RulesForPlayers(MailRules mails, NoticeRules board, string contentFolder) =>
    [
        .. new ArenaRules(this).All(),
        .. new AttendanceRules(this).All(),
        .. AwayRules.All(),
        .. BagRules.All(),
        .. chat.All(),
        .. CollectionRules.All(),
        .. new CoopRules(this, friends).All(),
        .. CostumeRules.All(),
        .. new CouponRules(this, mails, contentFolder).All(),
        .. DayRules.All(),
        .. DeckRules.All(),
        .. EquipmentRules.All(),
        .. ErrandRules.All(),
        .. EventRules.All(),
        .. friends.All(),
        .. GachaRules.All(),
        .. GrowthRules.All(),
        .. new GuildRules(this).All(),
        .. new GuildBossRules(this, mails).All(),
        .. new GuildWarRules(this, Wars).All(),
        .. HeroRules.All(),
        .. HeroGearRules.All(),
        .. InnRules.All(),
        .. mails.All(),
        .. MineRules.All(),
        .. new NameRules(this).All(),
        .. board.All(),
        .. OrbRules.All(),
        .. PassRules.All(),
        .. PetRules.All(),
        .. PotionRules.All(),
        .. ProfileRules.All(),
        .. new PurchaseRules(this, mails).All(),
        .. QuestRewardRules.All(),
        .. new RankRules(this).All(),
        .. RelicRules.All(),
        .. new ShopRules(this).All(),
        .. StageRules.All(),
        .. TraitRules.All(),
        .. new TutorialRules(this).All(),
    ];

    private void AddRules(MailRules mails, NoticeRules board, string contentFolder)
    {
        var platforms = new PlatformRules(this);
        foreach (var (name, rule) in (IEnumerable<(string, Rule)>)
            [.. new SignInRules(this).All(), .. platforms.All(), .. new PlayerRules(this).All(), .. raids.All(), .. town.All()])
            rules.Add(NetManagerUtil.RouteOf(name), (session, ask) => Answer(session, ask, rule));
        foreach (var (name, rule) in platforms.Slow())
            rules.Add(NetManagerUtil.RouteOf(name), (session, ask) => rule(session, ask)?.Write());
        foreach (var (name, rule) in RulesForPlayers(mails, board, contentFolder))
            rules.Add(NetManagerUtil.RouteOf(name), (session, ask) => Answer(session, ask, (_, _) =>
                session.Player is { } player ? rule(player, ask) : Refusal.Because(RESULT_CODE.ERR_DATA_NOT_LOADED)));
        unanswered.UnionWith(NetManagerUtil.All().Select(static route => route.Dest + route.PacketName).Except(rules.Keys));
    }

    private JsonObject? Answer(Session session, NetMessage message)
    {
        if (!rules.TryGetValue(message.Route, out var rule))
        {
            lock (unanswered)
            {
                if (unanswered.Remove(message.Route))
                    Log.Warning($"The small server knows no answer to {message.Route}");
            }
            return new JsonObject { ["resultCode"] = (int)RESULT_CODE.ERR_INVALID_PARAMETER };
        }
        return rule(session, message.Body);
    }

    private JsonObject? Answer(Session session, JsonObject ask, Rule rule) => Act(() =>
    {
        if (session.Player is { } player)
        {
            var here = FindPlayer(player.Pid)!;
            TellNewDay(here);
            Guilds.TellAnswers(here);
        }
        session.LastHeard = Now;
        return rule(session, ask)?.Write();
    });
}
