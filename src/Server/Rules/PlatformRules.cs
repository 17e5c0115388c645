using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Names with passwords that lead to accounts from any device.</summary>
internal sealed class PlatformRules(GameServer server)
{
    private const int LongestName = 40;
    private const int ShortestPassword = 8;

    public IEnumerable<(string, Rule)> All() =>
    [
        ("listPlatformBindType", ListPlatformBindType),
        ("bindLoginPlatform", BindLoginPlatform),
        ("loadLoginPlatformBind", LoadLoginPlatformBind),
        ("unbindLoginPlatform", UnbindLoginPlatform),
        ("unbindLoginPlatformByType", UnbindLoginPlatformByType),
    ];

    private NetAnswer ListPlatformBindType(Session session, JsonObject ask) =>
        new NetListPlatformBindType { resultCode = (int)RESULT_CODE.OK, platformTypeList = server.Store.PlatformsOf(session.Uid) };

    private NetAnswer BindLoginPlatform(Session session, JsonObject ask)
    {
        var (type, name) = (ask.Int("platformType"), ask.Text("platformUserId"));
        if (session.Uid == 0)
            return Refusal.Because(RESULT_CODE.ERR_NO_UID);
        if (PasswordIn(ask) is not { Length: >= ShortestPassword } password || name.Length is 0 or > LongestName)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        if (!server.Store.TryBind(type, name, password, session.Uid))
            return Refusal.Because(RESULT_CODE.ERR_ALREADY_EXIST);
        session.Push("platformBindFinish", new JsonObject { ["resultCode"] = (int)RESULT_CODE.OK, ["platformType"] = type });
        return new NetBindLoginPlatform { resultCode = (int)RESULT_CODE.OK, platformType = type };
    }

    /// <summary>The account gets one more password: those on other devices go on.</summary>
    private NetAnswer LoadLoginPlatformBind(Session session, JsonObject ask)
    {
        var (type, name) = (ask.Int("platformType"), ask.Text("platformUserId"));
        if (!server.Store.IsBound(type, name))
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST_USER);
        return PasswordIn(ask) is { } password && server.Store.FindBound(type, name, password) is { } uid
            ? new NetLoadLoginPlatformBind { resultCode = (int)RESULT_CODE.OK, bindUid = uid, guestPlatformId = server.Store.AddPassword(uid) }
            : Refusal.Because(RESULT_CODE.ERR_INVALID_PLATFORM_TOKEN);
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

    private static string? PasswordIn(JsonObject ask) => Crypt.DecryptAES(ask.Text("platformToken"));
}
