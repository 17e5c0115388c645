/*
 * Shows the player's name, level, title, portrait and stats, and opens the popups that change the
 * name and the looks. Open draws everything once and then ties refresh events to the half they
 * touch: portrait, nickname and experience redraw the profile, battle points redraw the stats.
 * Quit also closes the two popups that can be opened from here.
 */
namespace Quellmoor.Game;

/// <summary>The player's own card: who they are and how strong.</summary>
public sealed class UiProfilePopupWindow : UiPopupWindow, IAddToEscape, IModalWindow, IDontForcedQuit
{
    private SpawnPool _spawnPool;
    private SceneObject _objectStatGroup;
    private RichText _textName;
    private RichText _textTitle;
    private RichText _textLevel;
    private Image _imagePortrait;
    private Image _imageBorder;
    private UiExpProgress _uiExpProgress;

    public override void Open()
    {
        base.Open();
        RefreshWindow();
        RefreshOn(REFRESH_EVENT_TYPE.PORTRAIT, RefreshProfile);
        RefreshOn(REFRESH_EVENT_TYPE.NICKNAME, RefreshProfile);
        RefreshOn(REFRESH_EVENT_TYPE.EXP, RefreshProfile);
        RefreshOn(REFRESH_EVENT_TYPE.BATTLE_POINT, RefreshStats);
    }

    public override void Quit()
    {
        // The popups opened from this card go first, so neither is left standing without it; one
        // that is not open is skipped.
        UIManager.Instance.FindOpenedWindow<UiSetProfilePopupWindow>()?.Quit();
        UIManager.Instance.FindOpenedWindow<UiNickNameChangePopupWindow>()?.Quit();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        RefreshProfile();
        RefreshStats();
    }

    public void OnClickSetProfile() => UIManager.Instance.OpenWindow<UiSetProfilePopupWindow>();

    public void OnClickRename()
    {
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CHANGE_NICKNAME, 0, 1);
        UIManager.Instance.OpenWindow<UiNickNameChangePopupWindow>();
    }

    private void RefreshProfile()
    {
        // Without player data the card keeps what it showed before.
        if (UserManager.Instance.PlayerData is not { } player)
            return;
        _textName.Text = player.name;
        _textLevel.Text = $"Lv. {player.level}";
        _uiExpProgress.SetPlayerExp(player.level, UserManager.Instance.ExpRate);
        _textTitle.Text = UiUtil.FindTitle(player.title_idx);
        _imagePortrait.Sprite = UiUtil.FindPortraitSprite(player.portrait_idx);
        _imageBorder.Sprite = UiUtil.FindBorderSprite(player.border_idx);
    }

    private void RefreshStats()
    {
        // Old lines go back to the pool first, or each refresh would add a second set.
        _spawnPool.DespawnAll();
        var stats = UserManager.Instance.StatData.FindActorStats(STAT_CATEGORY_TYPE.BASE).Stats;
        for (var i = 0; i < stats.Length; i++)
        {
            // The position in the array is the stat's type, so zeros are skipped here and not
            // filtered out beforehand: values 0, 5, 0 give one line, of type 1 with value 5.
            if (stats[i].Value != 0)
                _spawnPool.CreateSlot<UiStatSlot>(_objectStatGroup)?.SetStat((STAT_TYPE)i, stats[i].Value);
        }
    }
}
