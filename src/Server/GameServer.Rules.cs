/*
 * Ties the route of each request to a rule and runs the rule when a message comes. AddRules fills
 * the table once; the Answer that takes a message looks the route up there. Nearly all entries
 * lead on to the other Answer, which waits for its place and runs the rule inside Act, so that its
 * changes are written together or undone together. Only the slow platform rules are called
 * directly.
 */
using System.Text.Json.Nodes;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Who answers what.</summary>
public sealed partial class GameServer
{
    private readonly Dictionary<string, Func<Session, JsonObject, Task<JsonObject?>>> rules = [];

    /// <summary>Those who ask wait here in the order in which they came. Before a lock whoever has just been answered would be the first again.</summary>
    private readonly SemaphoreSlim queue = new(1, 1);

    /// <summary>Requests that nobody answers yet, until somebody has asked.</summary>
    private readonly HashSet<string> unanswered = [];

    /// <summary>The names of all requests that are answered.</summary>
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
        .. new GuildRules(this, mails).All(),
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

    /// <summary>
    /// Needs chat, raids, town, friends and Wars to be set already, because the lists of rules are
    /// read from them here. Two rules for one route make Add throw, and the server does not start.
    /// </summary>
    private void AddRules(MailRules mails, NoticeRules board, string contentFolder)
    {
        var platforms = new PlatformRules(this);
        foreach (var (name, rule) in (IEnumerable<(string, Rule)>)
            [.. new SignInRules(this).All(), .. platforms.All(), .. new PlayerRules(this).All(), .. raids.All(), .. town.All()])
            rules.Add(NetManagerUtil.RouteOf(name), (session, ask) => Answer(session, name, ask, rule));
        // These take neither the session's turn nor the queue, so other requests go on meanwhile;
        // they also run outside Act, without its undoing.
        foreach (var (name, rule) in platforms.Slow())
            rules.Add(NetManagerUtil.RouteOf(name), (session, ask) => Task.FromResult(rule(session, ask)?.Write()));
        // Looks for the player only when the rule's turn has come: he may have been signed out
        // while the request waited.
        foreach (var (name, rule) in RulesForPlayers(mails, board, contentFolder))
            rules.Add(NetManagerUtil.RouteOf(name), (session, ask) => Answer(session, name, ask, (_, _) =>
                session.Player is { } player ? rule(player, ask) : Refusal.Because(RESULT_CODE.ERR_DATA_NOT_LOADED)));
        unanswered.UnionWith(NetManagerUtil.All().Select(static route => route.Dest + route.PacketName).Except(rules.Keys));
    }

    private Task<JsonObject?> Answer(Session session, NetMessage message)
    {
        if (!rules.TryGetValue(message.Route, out var rule))
        {
            // Requests get here before they queue, so several may come at once. Remove succeeds
            // once for a route, which gives one warning however often it is asked.
            lock (unanswered)
            {
                if (unanswered.Remove(message.Route))
                    Log.Warning($"The small server knows no answer to {message.Route}");
            }
            return Task.FromResult<JsonObject?>(new JsonObject { ["resultCode"] = (int)RESULT_CODE.ERR_INVALID_PARAMETER });
        }
        return rule(session, message.Body);
    }

    /// <summary>Answers a request. Who is refused has paid nothing, even where a rule says no too late. Who waits keeps no thread from others.</summary>
    private async Task<JsonObject?> Answer(Session session, string name, JsonObject ask, Rule rule)
    {
        // The turn comes before the queue: sessions of one address share it, and whoever still
        // waits for it takes no place in the queue.
        await session.Turn.WaitAsync();
        await queue.WaitAsync();
        try
        {
            return Act(() =>
            {
                if (session.Player is { } player)
                {
                    var here = FindPlayer(player.Pid)!;
                    TellNewDay(here);
                    Guilds.TellAnswers(here);
                }
                session.LastHeard = Now;
                // Writes what the new day has changed before the rule runs, so that the check
                // below for changed players concerns the rule alone.
                SaveMet();
                // An answer that is already known goes out again without the rule, so its effects
                // do not happen twice.
                var unheard = UnheardAnswers.Of(session, ask, Store);
                if (unheard?.Known is { } known)
                    return known;
                var answer = rule(session, ask);
                // Returning the refusal would let Act save the half-done work. If a rule takes a
                // price of 500 and then refuses, the exception makes Act reload the player with
                // his 500 and drop the waiting pushes.
                if (answer is Refusal { IsOk: false } refusal && met.Values.Any(static player => player.IsChanged))
                    throw new LateRefusal(refusal);
                var written = answer?.Write();
                // Only a good answer is kept; a refused request runs its rule anew. The kept
                // answer is written in the same change as its effects, so neither stands without
                // the other.
                if (answer is { IsOk: true } && unheard is not null)
                {
                    SaveMet();
                    unheard.Keep(written!);
                }
                return written;
            });
        }
        catch (LateRefusal late)
        {
            Log.Error($"{name} refuses ({(RESULT_CODE)late.Answer.resultCode}) after it has changed a player. Nothing of it counts.");
            return late.Answer.Write();
        }
        finally
        {
            // Runs after any failure too, or everybody behind would wait for ever.
            queue.Release();
            session.Turn.Release();
        }
    }

    /// <summary>Takes all back that the present action has done.</summary>
    private sealed class LateRefusal(Refusal answer) : Exception
    {
        public Refusal Answer => answer;
    }
}
