using System.Collections;
using System.Text;

namespace Quellmoor.Game;

/// <summary>Grades of things by their colours.</summary>
public enum ITEM_GRADE_TYPE
{
    NONE, NORMAL, UNCOMMON, RARE, EPIC, LEGENDARY, MYTHIC, TRANSCENDENCE,
}

/// <summary>Grades of heroes by their letters.</summary>
public enum GRADE_TYPE
{
    R, SR, SSR, MAX,
}

/// <summary>Levels of a mastery that pay a reward.</summary>
public enum MASTERY_LEVEL
{
    NONE, MASTERY25, MASTERY50, MASTERY100,
}

public readonly partial record struct VersionInfo
{
    /// <summary>Servers of one such version understand each other's clients.</summary>
    public string ServerVersion => $"{MajorVersion}.{MinorVersion}";
}

public static partial class DevicePathUtil
{
    public static string PathForDocuments() => Folders.Documents;

    /// <summary>Where developers leave files for the program.</summary>
    public static string PathForDocumentsFile(string filename) => Path.Combine(Folders.Documents, filename);
}

public sealed partial class LogManager
{
    public static void WriteLog(string log) => Log.Info(log);
}

public sealed partial class SleepController
{
    /// <summary>For this once; the player's choice comes back with <see cref="ResetTimer"/>.</summary>
    public void SetSleepMinute(int minute) => _sleepTime = minute * SecondsPerMinute;
}

public sealed partial class BracketNode
{
    public void SetParent(BracketNode parent) => Parent = parent;
}

public static partial class StringUtil
{
    private static readonly StringBuilder _stringBuilder = new(1024);

    /// <summary>Emptied; one for the whole program, so be done with it before calling others.</summary>
    public static StringBuilder GetStringBuilder() => _stringBuilder.Clear();

    /// <summary>For answers whose line breaks arrive as a backslash and a letter.</summary>
    public static string ToJsonString(string text) => text.Replace(@"\", @"\\");
}

public static partial class TeamExtensions
{
    /// <summary>All of it when it is shorter.</summary>
    public static string TrimRightCharacters(this string text, int count) => text.Length < count ? text : text[..^count];
}

public static partial class GameUtil
{
    private const float CurtainSeconds = 0.9f;

    /// <summary>From the game to its beginning, with nothing left of the account and a new connection.</summary>
    public static void ReturnToTitle(bool isShowLoading)
    {
        CoroutineManager.Instance.Clear();
        CoroutineManager.Instance.StartRoutine(LeaveForTitle(isShowLoading));
    }

    private static IEnumerator LeaveForTitle(bool isShowLoading)
    {
        if (isShowLoading)
        {
            yield return UiLoadingPopupWindow.Cover(CurtainSeconds);
        }
        UiUtil.SetNetworkLoading(false);
        UiNetworkLoadingWindow.Unload();
        GM.DestroyWorld();
        GM.Clear();
        DestroyManagerAfterNetDisconnect(isReturnToTitle: true);
        InstancePoolManager.Instance.SafeClear(removeEmptyPools: false);
        SceneController.LoadScene(SceneController.SCENE_TYPE.TitleScene);
    }
}

public static partial class SingletonRoot
{
    public static void DestroyInstance() => _singletonRootInstance?.DestroyNow();
}

public sealed partial class TimeManager
{
    public DateTime NextWeek => UTCToday.AddDays(7);

    /// <summary>From nine in the evening to eight in the morning, where clocks go so many seconds ahead.</summary>
    public bool IsEvening(int offset) => UTCNow.AddSeconds(offset).Hour is > 20 or <= 7;
}

public static partial class SceneController
{
    public static bool ParseName2Type(string sceneName) => Enum.IsDefined(typeof(SCENE_TYPE), sceneName);

    /// <summary>None when there is no scene of that name.</summary>
    public static SceneLoad? LoadScene(string sceneName) => ParseName2Type(sceneName) ? LoadScene(Enum.Parse<SCENE_TYPE>(sceneName)) : null;
}

public static partial class AssetBundlePatcher
{
    public static int StaticPatchCount => AssetBundlePatchInfos.Count(static info => info.IsStatic);
}

public sealed partial record AssetBundlePatchInfo
{
    private const string StaticEnding = "0" + AssetBundleUtile.Ending;

    /// <summary>The bundle's own name.</summary>
    public string FileName => AssetBundleUtile.GetBundleName(FullName);

    public bool IsStatic => FullName.EndsWith(StaticEnding, StringComparison.Ordinal);
}
