/*
 * Redeems gift codes: the client's code is brought to one spelling, looked up among the codes read
 * at construction, checked against the player's note of used ones, and paid out by mail.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Codes that bring gifts by mail, to each player once. They stand in a file beside the notices.</summary>
internal sealed class CouponRules(GameServer server, MailRules mails, string content)
{
    /// <summary>What each code brings.</summary>
    public static readonly AuthoredFile<Dictionary<string, Reward[]>> Codes = new("coupons.json", static text => JsonSerializer.Deserialize<Coupon[]>(text)!
        .ToDictionary(static coupon => StringFilter.Unify(coupon.code), static coupon => Array.ConvertAll(coupon.rewards, static reward => new Reward(reward)),
            StringComparer.OrdinalIgnoreCase));

    private const string UsedNote = "coupons";

    private readonly Dictionary<string, Reward[]> coupons = Codes.Read(content);

    private sealed record Coupon(string code, string[] rewards);

    public IEnumerable<(string, PlayerRule)> All() => [("receiveCouponReward", ReceiveCouponReward)];

    private NetAnswer ReceiveCouponReward(ServerPlayer player, JsonObject ask)
    {
        // The lookup ignores case but the search among used codes does not, so upper case keeps
        // "abc" and "ABC" from counting as two.
        var code = StringFilter.Unify(ask.Text("couponCode")).Trim().ToUpperInvariant();
        var used = server.Store.ReadNote(UsedNote, player.Pid)?.Split(' ') ?? [];
        if (!coupons.TryGetValue(code, out var rewards) || used.Contains(code))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ONLINE);
        // Noted before the mails go out: should sending fail halfway, the code is already spent
        // and cannot bring its gifts twice.
        server.Store.WriteNote(UsedNote, player.Pid, string.Join(' ', used.Append(code)));
        foreach (var reward in rewards)
            mails.Send(player, MAIL_TYPE.COUPON_REWARD, reward);
        return new NetReceiveCouponReward { resultCode = (int)RESULT_CODE.OK };
    }
}
