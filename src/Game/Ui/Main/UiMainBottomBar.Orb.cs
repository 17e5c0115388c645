/*
 * Draws the orb from the player's orb points: the wave rises with them, the sticks change their
 * pose and the glow lights once a whole ticket is reached. RefreshOrb is the entry point and hands
 * the work to ShowWave, TurnSticks and ShowGlow. SetActiveOrb starts the looping animations, and
 * Open calls it before RefreshOrb because TurnSticks can only continue from an animation that is
 * already playing. Sticks, wave and ticket text exist once for each form and are picked by
 * OpenedIndex, while gem and glow are shared.
 */
namespace Quellmoor.Game;

/// <summary>The orb in the middle of the bar. What battles bring fills it; full, it breaks into a piece of equipment.</summary>
public sealed partial class UiMainBottomBar
{
    private const int ORB_WAVE_MINIMUM_POS_Y = -215;
    private const float GlowSeconds = 0.15f;
    private const float WaveSeconds = 0.2f;
    private const float LitGlow = 0.1f;
    private const string Ready = "idle0";
    private const string Charging = "idle1";
    private const string Summoning = "idle2";

    /// <summary>
    /// Black with no alpha: tinting towards it fades a picture out.
    /// </summary>
    private static readonly Color dark = new(0, 0, 0, 0);

    private readonly Button[] _buttonOrb = new Button[2];
    private readonly SceneObject[] _groupSpineSticks = new SceneObject[2];
    private readonly SkeletonView[] _spineOrbSticks = new SkeletonView[2];
    private readonly SkeletonView[] _spineOrbWave = new SkeletonView[2];
    private readonly RichText[] _textOrbTicket = new RichText[2];
    private SceneObject _objectGroupOrb;
    private SceneObject _objectOrbAuto;
    private SkeletonView _spineOrbGem;
    private SkeletonView _spineOrbGlow;
    private SkeletonView _spineOrbLight;
    private SkeletonView _spineOrbCircular;
    private SkeletonView _spineOrbBottom;
    private RichText _textOrbLevel;

    /// <summary>That of the low form of the bar, and that of the high one.</summary>
    public Button[] ButtonOrb => _buttonOrb;

    /// <summary>How full the orb is.</summary>
    public static float OrbPointPercentage => Math.Clamp(OrbPoint / (float)GameUtil.ORB_POINT_PER_TICKET, 0, 1);

    /// <summary>
    /// Without player data this is 0, so the orb counts as empty instead of failing.
    /// </summary>
    private static long OrbPoint => UserManager.Instance.PlayerData?.orb_point ?? 0;

    private static bool IsOrbReady => OrbPoint >= GameUtil.ORB_POINT_PER_TICKET;

    public void RefreshOrb(bool isAnimated)
    {
        if (UserManager.Instance.PlayerData is not { } player)
            return;
        _textOrbLevel.Text = player.orb_level.ToString();
        ShowWave(isAnimated);
        // Integer division leaves the whole tickets: if one took 100 points, 250 would show 2,
        // while the wave stays at its full height.
        _textOrbTicket[OpenedIndex].Text = (player.orb_point / GameUtil.ORB_POINT_PER_TICKET).ToCount();
        TurnSticks();
        ShowGlow();
        _objectOrbAuto.SetActive(UiOrbAutoGachaPopupWindow.IsAutoGacha);
        RefreshNotification();
    }

    /// <summary>The dot lights when the orb can be raised.</summary>
    public static void RefreshNotification()
    {
        var player = UserManager.Instance.PlayerData;
        // Without a player, at the highest level or without a table row for the level, the dot is
        // switched off.
        NotificationManager.Instance.SetNotification(
            UI_NOTIFICATION_TYPE.QUICK_SLOT_ORB_LEVEL,
            player is not null && player.orb_level < TableUtil.MaxOrbLevel
            && TableManager.Instance.OrbLevelTableData.FindData(player.orb_level) is { } level && player.orb_exp >= level.exp);
    }

    public void SetActiveOrb()
    {
        // With sub tabs shown the sticks are hidden, so they are left alone. Otherwise they start
        // in the charging pose, and a later RefreshOrb turns them if the orb is full.
        if (!_objectSubGroup.ActiveSelf)
        {
            _groupSpineSticks.ShowOnly(OpenedIndex);
            _spineOrbSticks[OpenedIndex].Play(Charging);
        }
        _spineOrbGem.Play(Ready);
        _spineOrbGlow.Play(Ready);
        _spineOrbCircular.Play(Ready);
    }

    public void OnClickOrbLevel() => UIManager.Instance.OpenWindow<UiOrbLevelUpPopupWindow>();

    public void OnClickOrbRestore() => UIManager.Instance.OpenWindow<UiOrbRestorePopupWindow>();

    private void ShowWave(bool isAnimated)
    {
        var wave = _spineOrbWave[OpenedIndex].Owner;
        // An empty orb gives -215, a half full one -107.5 and a full one 0. At exactly the minimum
        // the wave is hidden and needs no move.
        var height = ORB_WAVE_MINIMUM_POS_Y * (1 - OrbPointPercentage);
        wave.SetActive(height > ORB_WAVE_MINIMUM_POS_Y);
        if (!wave.ActiveSelf)
            return;
        // A tween still running from an earlier refresh would otherwise keep pulling the wave to
        // its old height.
        Tweens.Kill(wave.Ui);
        if (isAnimated)
            wave.Ui.MoveAnchoredY(height, WaveSeconds).SetEase(Ease.OutQuad);
        else
            wave.Ui.AnchoredPosition = wave.Ui.AnchoredPosition with { Y = height };
    }

    /// <summary>They go on to the other pose from where they are; a summon is played to its end.</summary>
    private void TurnSticks()
    {
        if (_spineOrbSticks[OpenedIndex].State is not { Current: { } entry } state)
            return;
        // The first pose is the one to leave, the second the one to reach. A full orb whose sticks
        // already play Ready matches neither case below, so nothing is queued.
        var (before, after) = IsOrbReady ? (Charging, Ready) : (Ready, Charging);
        var next = entry.Name == before ? state.Add(after, true, WaveSeconds) : entry.Name == Summoning ? state.Add(after, true) : null;
        // Blends the two poses for 0.2 seconds; with nothing queued this does nothing.
        next?.MixDuration = WaveSeconds;
    }

    private void ShowGlow()
    {
        // A full orb stays unlit while its feature is still locked for the player.
        var isLit = IsOrbReady && !ContentsManager.Instance.IsLockedNotify(UI_NOTIFICATION_TYPE.QUICK_SLOT_ORB_OPENED);
        // Already lit or well on the way: starting over would make the glow blink at each refresh.
        // Checking one layer is enough, since both are tinted together.
        if (isLit && _spineOrbGlow.Color.A >= LitGlow)
            return;
        foreach (var layer in (ReadOnlySpan<SkeletonView>)[_spineOrbGlow, _spineOrbCircular])
        {
            Tweens.Kill(layer);
            // Lighting up begins from fully transparent, fading out from whatever colour the layer
            // has now.
            if (isLit)
                layer.Color = dark;
            layer.Tint(isLit ? Color.White : dark, GlowSeconds).SetEase(isLit ? Ease.InQuad : Ease.OutQuad);
        }
        _spineOrbGem.Owner.SetActive(isLit);
    }
}
