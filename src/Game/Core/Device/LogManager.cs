using System.Collections;
using System.Globalization;
using System.Text.Json;

namespace Quellmoor.Game;

/// <summary>Sends errors to the makers of the game, each once.</summary>
public sealed partial class LogManager : MonoSingleton<LogManager>
{
    private const string ReportPath = "reportdebug";
    private const int ReportType = 2000;

    private readonly HashSet<int> _errorList = [];
    private bool _isInitializedLog;

    /// <summary>What a report says; the receiver counts on the names and their order.</summary>
    public sealed record CrashlyticsLog(
        string ClientVersion, string StackTrace, string? DeviceType, string Condition, int HashCode, string Uid, string Nickname,
        string Date, string? Utc, string DeviceName, string OS, string GraphicsVersion, string? CurrentStage, string ActiveSceneName);

    public void InitializeLog()
    {
        if (_isInitializedLog)
            return;
        _isInitializedLog = true;
        Log.Received += OnLog;
    }

    /// <summary>Reports something that is no error of the program, but that somebody should look at.</summary>
    public void SendWebLog(string text) => Report(text, "Custom", "Build");

    protected override void OnDestroyed()
    {
        Log.Received -= OnLog;
        base.OnDestroyed();
    }

    private void OnLog(LogEntry entry)
    {
        if (entry.Type is LogType.Error or LogType.Exception)
            Report(entry.StackTrace, entry.Message, null);
    }

    private void Report(string stackTrace, string condition, string? deviceType)
    {
        var hash = HashOf(stackTrace);
        if (SystemEnvironment.Instance is { ReportServerURL.Length: > 0 } environment && _errorList.Add(hash))
            StartRoutine(SendLog(environment.ReportServerURL, Describe(environment, stackTrace, condition, deviceType, hash)));
    }

    private static CrashlyticsLog Describe(SystemEnvironment environment, string stackTrace, string condition, string? deviceType, int hash)
    {
        var player = UserManager.IsNull() ? null : UserManager.Instance.PlayerData;
        var stage = SceneController.CurrentSceneType == SceneController.SCENE_TYPE.MainScene ? player?.stage_idx : null;
        return new CrashlyticsLog(
            environment.ClientVersionInfo.FullVersion, stackTrace, deviceType, condition, hash, $"{player?.uid ?? 0}", player?.name ?? "",
            Clock.LocalNow.ToString("yyyy-MM-ddTHH:mm:ss", CultureInfo.InvariantCulture), null, Device.Model, Device.SystemText,
            $"{Device.Graphics.Card} {Device.Graphics.Api}", stage?.ToString(CultureInfo.InvariantCulture), Scenes.ActiveName);
    }

    /// <summary>Sends a report. Nobody looks at the answer: one that fails must not lead to another.</summary>
    private static IEnumerator SendLog(string server, CrashlyticsLog log)
    {
        using var request = WebRequest.PostForm($"{server.TrimEnd('/')}/{ReportPath}",
        [
            ("type", $"{ReportType}"),
            ("name", log.Nickname),
            ("date", log.Date),
            ("uid", log.Uid),
            ("debugMsg", JsonSerializer.Serialize(log)),
            ("hashMsg", $"{log.HashCode}"),
        ]);
        yield return request.Send();
    }

    /// <summary>Makes a number of a text, equal in every run, so that the receiver can count.</summary>
    private static int HashOf(string text)
    {
        var hash = 23;
        foreach (var character in text)
            hash = hash * 31 + character;
        return hash;
    }
}
