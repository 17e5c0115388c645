using System.Text.Json;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Codes that bring gifts by mail, to each player once. They stand in a file beside the notices.</summary>
internal sealed class CouponRules
{
    private const string FileName = "coupons.json";
    private const string UsedNote = "coupons";

    private readonly GameServer server;
    private readonly MailRules mails;
    private readonly Dictionary<string, string[]> coupons;

    private sealed record Coupon(string code, string[] rewards);

    public CouponRules(GameServer server, MailRules mails, string content)
    {
        this.server = server;
        this.mails = mails;
        var file = Path.Combine(content, ContentServer.Folder, FileName);
        coupons = (File.Exists(file) ? JsonSerializer.Deserialize<Coupon[]>(File.ReadAllBytes(file))! : [])
            .ToDictionary(static coupon => coupon.code, static coupon => coupon.rewards, StringComparer.OrdinalIgnoreCase);
    }

    public IEnumerable<(string, PlayerRule)> All() => [("receiveCouponReward", ReceiveCouponReward)];

    private NetAnswer ReceiveCouponReward(ServerPlayer player, JsonObject ask)
    {
        var code = ask.Text("couponCode").Trim().ToUpperInvariant();
        var used = server.Store.ReadNote(UsedNote, player.Pid)?.Split(' ') ?? [];
        if (!coupons.TryGetValue(code, out var rewards) || used.Contains(code))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ONLINE);
        server.Store.WriteNote(UsedNote, player.Pid, string.Join(' ', used.Append(code)));
        foreach (var reward in rewards)
            mails.Send(player, MAIL_TYPE.COUPON_REWARD, new Reward(reward));
        return new NetReceiveCouponReward { resultCode = (int)RESULT_CODE.OK };
    }
}
