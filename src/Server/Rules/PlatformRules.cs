using System.Collections.Concurrent;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Names with passwords that lead to accounts from any device.</summary>
internal sealed class PlatformRules(GameServer server)
{
    private const int LongestName = 40;
    private const int ShortestPassword = 8;
    private const int FreeGuesses = 5;
    private const int MostDoublings = 6;

    private static readonly TimeSpan firstPause = TimeSpan.FromSeconds(10);

    /// <summary>
    /// How often a password was guessed since it was last right, and when last: by account and address, so that others cannot lock its owner out.
    /// </summary>
    private readonly ConcurrentDictionary<(long Uid, string Address), (int Count, DateTime Time)> guesses = [];

    public IEnumerable<(string, Rule)> All() =>
    [
        ("listPlatformBindType", ListPlatformBindType),
        ("unbindLoginPlatform", UnbindLoginPlatform),
        ("unbindLoginPlatformByType", UnbindLoginPlatformByType),
    ];

    /// <summary>Rules that compute for a while: they do it before they hold up everybody else.</summary>
    public IEnumerable<(string, Rule)> Slow() => [("bindLoginPlatform", BindLoginPlatform), ("loadLoginPlatformBind", LoadLoginPlatformBind)];

    private NetAnswer ListPlatformBindType(Session session, JsonObject ask) =>
        new NetListPlatformBindType { resultCode = (int)RESULT_CODE.OK, platformTypeList = server.Store.PlatformsOf(session.Uid) };

    private NetAnswer? BindLoginPlatform(Session session, JsonObject ask)
    {
        var type = ask.Int("platformType");
        var name = ask.Text("platformUserId");
        var uid = session.Uid;
        if (uid == 0)
            return Refusal.Because(RESULT_CODE.ERR_NO_UID);
        if (PasswordIn(ask) is not { Length: >= ShortestPassword } password || name.Length is 0 or > LongestName)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var secret = SlowSecret.Of(password);
        if (!server.Act(() => FindAccount(type, name) is null && server.Store.TryBind(type, StringFilter.Unify(name), secret, uid)))
            return Refusal.Because(RESULT_CODE.ERR_ALREADY_EXIST);
        session.Push("platformBindFinish", new JsonObject { ["resultCode"] = (int)RESULT_CODE.OK, ["platformType"] = type });
        return new NetBindLoginPlatform { resultCode = (int)RESULT_CODE.OK, platformType = type };
    }

    /// <summary>Lets a device into an account, which gets one more password: those on other devices go on.</summary>
    private NetAnswer? LoadLoginPlatformBind(Session session, JsonObject ask)
    {
        var type = ask.Int("platformType");
        var name = ask.Text("platformUserId");
        if (server.Act(() => FindAccount(type, name)) is not { } bound)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_USER);
        if (!TryGuess((bound.Uid, session.Address)))
            return Refusal.Because(RESULT_CODE.ERR_LOGIN_BLOCKED_BY_SERVER);
        if (PasswordIn(ask) is not { } password || !bound.Secret.Fits(password))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PLATFORM_TOKEN);
        guesses.TryRemove((bound.Uid, session.Address), out _);
        return new NetLoadLoginPlatformBind
        {
            resultCode = (int)RESULT_CODE.OK,
            bindUid = bound.Uid,
            guestPlatformId = server.Act(() => server.Store.AddPassword(bound.Uid)),
        };
    }

    private NetAnswer UnbindLoginPlatform(Session session, JsonObject ask)
    {
        foreach (var type in server.Store.PlatformsOf(session.Uid))
            server.Store.Unbind(session.Uid, type);
        return new NetUnbindLoginPlatform { resultCode = (int)RESULT_CODE.OK };
    }

    private NetAnswer UnbindLoginPlatformByType(Session session, JsonObject ask)
    {
        server.Store.Unbind(session.Uid, ask.Int("platformType"));
        return new NetUnbindLoginPlatformByType { resultCode = (int)RESULT_CODE.OK, platformTypeList = server.Store.PlatformsOf(session.Uid) };
    }

    /// <summary>Finds an account by its name. Wide letters are the same as others, but for names that were chosen when they were not.</summary>
    private (long Uid, SlowSecret Secret)? FindAccount(int type, string name) =>
        server.Store.FindBound(type, name) ?? server.Store.FindBound(type, StringFilter.Unify(name));

    /// <summary>Whether somebody may guess again. After some tries each further one has to wait longer than the one before.</summary>
    private bool TryGuess((long Uid, string Address) guess)
    {
        var now = server.Now;
        var isAllowed = true;
        guesses.AddOrUpdate(guess, (1, now), (_, last) =>
        {
            var pause = last.Count < FreeGuesses ? TimeSpan.Zero : firstPause * Math.Pow(2, Math.Min(last.Count - FreeGuesses, MostDoublings));
            isAllowed = (now - last.Time).Duration() >= pause;
            return isAllowed ? (last.Count + 1, now) : last;
        });
        return isAllowed;
    }

    private static string? PasswordIn(JsonObject ask) => Crypt.DecryptAES(ask.Text("platformToken"));
}
