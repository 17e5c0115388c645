/*
 * Signs a connection in to its account, or makes a new account when the token carries uid 0. Enter
 * checks the gate, the token and the limits on new accounts in this order, and only then touches
 * the store and the session. CountAccounts holds the shared count of new accounts by address.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Signing in, and staying there.</summary>
internal sealed class SignInRules(GameServer server)
{
    private const int TokenFields = 4;

    /// <summary>How many accounts one connection may make.</summary>
    private const int MostAccounts = 3;

    /// <summary>How many accounts may come from one address in an hour. A school or a village may share it.</summary>
    private const int MostAccountsAnHour = 200;

    private readonly Dictionary<string, int> newAccounts = [];
    /// <summary>
    /// When the current counting hour began, for all addresses together.
    /// </summary>
    private DateTime hour;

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
        if (Crypt.DecryptAES(ask.Text("token"))?.Split('|') is not { Length: TokenFields } token
            || !long.TryParse(token[2], CultureInfo.InvariantCulture, out var uid)
            || !long.TryParse(token[3], CultureInfo.InvariantCulture, out var udid))
            return new NetEnter { resultCode = (int)RESULT_CODE.ERR_INVALID_PLATFORM_TOKEN };
        var now = server.Now;
        // Attempts are counted before anything is made. The fourth on one connection is refused at
        // once and, because of the short circuit, does not count against the address.
        if (uid == 0 && (++session.Accounts > MostAccounts || CountAccounts(session.Address, now) > MostAccountsAnHour))
            return new NetEnter { resultCode = (int)RESULT_CODE.ERR_FULL };
        var (account, password) = uid == 0 ? server.Store.Create(now) : (server.Store.Find(uid, token[1]), token[1]);
        if (account is null)
            return new NetEnter { resultCode = (int)RESULT_CODE.ERR_NOT_EXIST_USER };
        // A new account came in with uid 0, so from here on only account.Uid is right.
        server.Store.NoteLogin(account.Uid, udid, now);
        session.Device = udid;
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

    private int CountAccounts(string address, DateTime now)
    {
        // The hour runs from the first attempt after the last one ended: begun at 10:20, it is
        // cleared from 11:20 on. Duration drops the sign, so a clock set back by an hour or more
        // also starts anew.
        if ((now - hour).Duration() >= TimeSpan.FromHours(1))
        {
            newAccounts.Clear();
            hour = now;
        }
        return newAccounts[address] = newAccounts.GetValueOrDefault(address) + 1;
    }
}
