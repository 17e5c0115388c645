/*
 * Turns the state of the start into what is on screen. ShowDownload runs as a routine and feeds
 * ShowProgress until the state leaves DOWNLOAD; loading the bundles then uses the same bar, and
 * HideProgress clears it. IsWaiting is asked each frame and depends on that bar, so the waiting
 * sign and the bar exclude each other.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>What the player sees of the start.</summary>
public sealed partial class TitleSceneManager
{
    private const float BytesPerMegabyte = 1_000_000;

    /// <summary>
    /// Any of these may be null; each use then skips that part.
    /// </summary>
    private SceneObject? _groupLogin;
    private SceneObject? _touchPress;
    private SceneObject? _objectQuickSetting;
    private SceneObject? _objectNotice;

    /// <summary>Turns while the player has to wait and nothing else moves, such as for a slow server.</summary>
    private SceneObject? _objectWaiting;

    private SceneObject? _objectForgetAccount;
    private Slider? _sliderLoading;
    private UiSmallRanking? _uiSmallRanking;
    private RichText? _textVersion;
    private RichText? _textStatePercent;
    private RichText? _textStateDescription;
    private RichText? _textLanguage;
    private RichText? _textServer;

    /// <summary>Writes the texts anew: the language or the region may be another one.</summary>
    public void RefreshTexts()
    {
        _textLanguage?.Text = LocalizeUtil.GetLanguageName(GameOptionUtil.Language);
        _textServer?.Text = LocalizeUtil.GetServerName(GameOptionUtil.ServerType);
        // Offered only if an account is stored for the chosen region, that is, its uid is not 0.
        _objectForgetAccount?.SetActive(ConfigUtil.GetUid(GameOptionUtil.ServerType) != 0);
        _textVersion?.Text = SystemEnvironment.Instance?.GetEnvironmentText ?? "";
    }

    /// <summary>Shows the panel to sign in, once the terms are accepted.</summary>
    public void PlayLoginPannelAnimation()
    {
        // OnFrame keeps the panel active only in BIND_PLATFORM, so in any other state it is
        // switched off again.
        if (_groupLogin is not null)
            UiTweenWindowLoading.OpenPopup(_groupLogin);
    }

    /// <summary>
    /// True from DOWNLOAD to LOAD_PLAYER except in BIND_PLATFORM, where the player has to act. A
    /// missing bar counts as hidden.
    /// </summary>
    private bool IsWaiting() =>
        CurrentState is > STATE_TYPE.NONE and < STATE_TYPE.COMPLETE and not STATE_TYPE.BIND_PLATFORM
        && _sliderLoading?.Owner.ActiveSelf != true && !UiMessagePopupWindow.IsOpened && ConfigUtil.GetAgree() != 0;

    private void ShowEnvironment()
    {
        if (SystemEnvironment.Instance is not { } environment)
            return;
        environment.ServerType = GameOptionUtil.ServerType;
        Log.Info($"Environment: {environment.AssetPackage}, {environment.CDNServerURL}");
        RefreshTexts();
    }

    private IEnumerator ShowDownload()
    {
        var download = AssetBundleDownload.Instance;
        // The routine runs on CoroutineManager, not on this component, so it has to check for
        // itself that the title still exists.
        while (this.IsAlive() && CurrentState == STATE_TYPE.DOWNLOAD)
        {
            if (download.IsConnect)
            {
                var total = download.TotalSize / BytesPerMegabyte;
                // With 48,000,000 bytes and a progress of 0.25 this gives 12 of 48 MB.
                var sizes = string.Create(LocalizeUtil.Numbers, $"({download.TotalProgress * total:0.0}MB/{total:0.0}MB)");
                ShowProgress(download.TotalProgress, BuiltInStringId.DOWNLOADING_FILE(sizes));
            }
            yield return null;
        }
    }

    private void ShowProgress(float progress, string description)
    {
        if (_sliderLoading is not null)
        {
            _sliderLoading.Owner.SetActive(true);
            _sliderLoading.Value = progress;
        }
        // The cast cuts off decimals, so 0.999 shows 99%; a progress of 1.2 is held at 100%.
        _textStatePercent?.Text = $"{(int)(Math.Clamp(progress, 0, 1) * 100)}%";
        _textStateDescription?.Text = description;
    }

    private void HideProgress()
    {
        _sliderLoading?.Owner.SetActive(false);
        _textStatePercent?.Text = "";
        _textStateDescription?.Text = "";
    }
}
