using System.Globalization;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Signing in, and staying there.</summary>
internal sealed class SignInRules(GameServer server)
{
    private const int TokenFields = 4;

    /// <summary>For one connection.</summary>
    private const int MostAccounts = 3;

    public IEnumerable<(string, Rule)> All() =>
    [
        ("enter", Enter),
        ("ping", static (_, _) => null),
    ];

    private NetAnswer Enter(Session session, JsonObject ask)
    {
        server.EnterCount++;
        if (server.Gate != RESULT_CODE.OK)
            return new NetEnter { resultCode = (int)server.Gate };
        // The platform, the password, the account and the device.
        if (Crypt.DecryptAES(NetManager.GetStringValue(ask, "token"))?.Split('|') is not { Length: TokenFields } token
            || !long.TryParse(token[2], CultureInfo.InvariantCulture, out var uid)
            || !long.TryParse(token[3], CultureInfo.InvariantCulture, out var udid))
            return new NetEnter { resultCode = (int)RESULT_CODE.ERR_INVALID_PLATFORM_TOKEN };
        if (uid == 0 && ++session.Accounts > MostAccounts)
            return new NetEnter { resultCode = (int)RESULT_CODE.ERR_FULL };
        var now = server.Now;
        var (account, password) = uid == 0 ? server.Store.Create(now) : (server.Store.Find(uid, token[1]), token[1]);
        if (account is null)
            return new NetEnter { resultCode = (int)RESULT_CODE.ERR_NOT_EXIST_USER };
        server.Store.NoteLogin(account.Uid, udid, now);
        server.SignIn(session, account.Uid);
        return new NetEnter
        {
            resultCode = (int)RESULT_CODE.OK,
            uid = account.Uid,
            pw = password,
            serverDate = now,
            lastLoginDate = account.LastLogin,
            lastUdid = account.LastUdid,
            lastPid = account.LastPid,
            reviewMode = server.IsForDevelopers ? 1 : 0,
        };
    }
}
