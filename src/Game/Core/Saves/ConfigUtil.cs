namespace Quellmoor.Game;

/// <summary>What the game remembers of the account and of its way through the stories, in one file on this device.</summary>
public static class ConfigUtil
{
    private const string UID_KEY = "uid";
    private const string PW_KEY = "pw";
    private const string UDID_KEY = "udid";
    private const string CONNECTION_KEY = "connection";
    private const string AGREE_KEY = "agree";
    private const string STORY_STAGE_KEY = "story_stage";
    private const string STORY_EVENT_KEY = "event_stage";
    private const string FESTIVAL_KEY = "festival_talk";
    private const string DIALOG_AUTO_KEY = "dialog_auto";
    private const string CONTENTS_GUIDE_KEY = "contents_guide";
    private const string BAN_USER_LIST = "ban_user_list";

    /// <summary>A server that knows none of them is asked for each.</summary>
    private const int MostOthers = 10;

    /// <summary>Whether anything is known of an account in any region, be it that the player wanted to forget it.</summary>
    public static bool HasUid => ES3Util.IsContainsConfigKey(KeyOf(UID_KEY, SERVER_TYPE.GLOBAL)) || ES3Util.IsContainsConfigKey(KeyOf(UID_KEY, SERVER_TYPE.KR));

    public static long GetUid(SERVER_TYPE serverType) => LoadConfig<long>(KeyOf(UID_KEY, serverType));

    public static void SetUid(long value, SERVER_TYPE serverType) => ES3Util.SaveSignIn(KeyOf(UID_KEY, serverType), value);

    /// <summary>Reads the password; empty when it was never set, or was written by another user or device.</summary>
    public static string GetPw(SERVER_TYPE serverType)
    {
        var stored = LoadConfig<string>(KeyOf(PW_KEY, serverType)) ?? "";
        // An earlier build kept it readable.
        if (stored.Length > 0 && !ProtectedStorage.IsProtected(stored))
            SetPw(stored, serverType);
        return ProtectedStorage.Unprotect(stored) ?? "";
    }

    /// <summary>Keeps the password; nobody else can read it in the file.</summary>
    public static void SetPw(string value, SERVER_TYPE serverType) =>
        ES3Util.SaveSignIn(KeyOf(PW_KEY, serverType), ProtectedStorage.Protect(value));

    /// <summary>The present account; of the number 0 when there is none.</summary>
    public static OtherAccount GetAccount(SERVER_TYPE serverType) =>
        new(GetUid(serverType), GetPw(serverType), LoadConfig<string>(KeyOf(CONNECTION_KEY, serverType)) ?? "");

    /// <summary>Tells the accounts that were played here before a server did not know them: another one does.</summary>
    public static List<OtherAccount> GetOtherAccounts(SERVER_TYPE serverType) =>
        ES3Util.LoadOtherAccounts(KeyOf(UID_KEY, serverType)).ConvertAll(static other => other with { Pw = ProtectedStorage.Unprotect(other.Pw) ?? "" });

    /// <summary>Remembers the present account for the server that has it, before another one, or none yet, takes its place.</summary>
    public static void PutAside(SERVER_TYPE serverType, OtherAccount? next = null)
    {
        var present = GetAccount(serverType);
        SaveConfig(KeyOf(CONNECTION_KEY, serverType), next?.Keys ?? "");
        if (present.IsSame(next) || present.Uid == 0 || present.Pw.Length == 0)
            return;
        var others = GetOtherAccounts(serverType).Where(other => !other.IsSame(next) && !other.IsSame(present)).Prepend(present).Take(MostOthers);
        ES3Util.SaveOtherAccounts(KeyOf(UID_KEY, serverType), [.. others.Select(static other => other with { Pw = ProtectedStorage.Protect(other.Pw) })]);
    }

    /// <summary>0 before the first start on this device.</summary>
    public static long GetUdid() => LoadConfig<long>(UDID_KEY);

    public static void SetUdid(long value) => SaveConfig(UDID_KEY, value);

    /// <summary>1 once the player has accepted the terms.</summary>
    public static int GetAgree() => LoadConfig<int>(AGREE_KEY);

    public static void SetAgree(int value) => SaveConfig(AGREE_KEY, value);

    /// <summary>The stage whose story ended last.</summary>
    public static int GetStoryStage() => LoadOfPlayer<int>(STORY_STAGE_KEY);

    public static void SetStoryStage(int value) => SaveConfig(KeyOfPlayer(STORY_STAGE_KEY), value);

    public static int GetEventStage() => LoadOfPlayer<int>(STORY_EVENT_KEY);

    public static void SetEventStage(int value) => SaveConfig(KeyOfPlayer(STORY_EVENT_KEY), value);

    /// <summary>The last festival that has greeted the player.</summary>
    public static int GetFestivalTalk() => LoadOfPlayer<int>(FESTIVAL_KEY);

    public static void SetFestivalTalk(int value) => SaveConfig(KeyOfPlayer(FESTIVAL_KEY), value);

    /// <summary>1 when dialogues go on by themselves.</summary>
    public static int GetDialogAuto() => LoadConfig<int>(DIALOG_AUTO_KEY);

    public static void SetDialogAuto(int value) => SaveConfig(DIALOG_AUTO_KEY, value);

    /// <summary>The guide under way; 0 is none.</summary>
    public static int GetContentsGuide() => LoadOfPlayer<int>(CONTENTS_GUIDE_KEY);

    public static void SetContentsGuide(int value) => SaveConfig(KeyOfPlayer(CONTENTS_GUIDE_KEY), value);

    /// <summary>The players that this one does not want to hear, as id;name;id;name;</summary>
    public static string GetBanUserList() => LoadOfPlayer<string>(BAN_USER_LIST) ?? "";

    public static void SetBanUserList(string value) => SaveConfig(KeyOfPlayer(BAN_USER_LIST), value);

    /// <summary>Forgets what somebody else of this number has left here: every server, also one that begins anew, counts its players from 1.</summary>
    public static void ForgetPlayer(long pid)
    {
        foreach (var key in (ReadOnlySpan<string>)[STORY_STAGE_KEY, STORY_EVENT_KEY, FESTIVAL_KEY, CONTENTS_GUIDE_KEY, BAN_USER_LIST])
            ES3Util.ForgetConfig(KeyOfPlayer(key, pid));
        ES3Util.ForgetPlayerInfo(pid);
    }

    /// <summary>Reads a value; 0 or nothing when it was never written, or cannot be read.</summary>
    public static T? LoadConfig<T>(string key) => ES3Util.LoadConfig<T?>(key, default);

    public static void SaveConfig<T>(string key, T value) => ES3Util.SaveConfig(key, value);

    /// <summary>An earlier build remembered one way for the whole device: it is that of whoever plays first.</summary>
    private static T? LoadOfPlayer<T>(string key)
    {
        var own = KeyOfPlayer(key);
        if (own != key && !ES3Util.IsContainsConfigKey(own) && LoadConfig<T>(key) is { } earlier && !earlier.Equals(default(T)))
        {
            SaveConfig(own, earlier);
            SaveConfig<T?>(key, default);
        }
        return LoadConfig<T>(own);
    }

    /// <summary>Names a value of one player: another account on this device has its stories still before it.</summary>
    private static string KeyOfPlayer(string key) => KeyOfPlayer(key, UserManager.IsNull() ? 0 : UserManager.Instance.Pid);

    private static string KeyOfPlayer(string key, long pid) => pid == 0 ? key : $"{key}_{pid}";

    /// <summary>Names a value of one region: Korea has accounts of its own, everywhere else they are the same.</summary>
    private static string KeyOf(string key, SERVER_TYPE serverType) =>
        serverType is SERVER_TYPE.NONE or SERVER_TYPE.GLOBAL ? key : $"{key}_{serverType}";
}

/// <summary>What signs in to an account.</summary>
/// <param name="Keys">The mark of the server that let it in; none where that was not noted.</param>
public sealed record OtherAccount(long Uid, string Pw, string Keys = "")
{
    public bool IsSame(OtherAccount? other) => (Uid, Pw) == (other?.Uid, other?.Pw);
}
