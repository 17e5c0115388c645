using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// The orb in the middle of the bar. What battles bring fills it; full, it breaks into a piece of equipment that waits above it until the
/// player has kept or crushed it.
/// </summary>
public sealed partial class UiMainBottomBar
{
    private const int ORB_WAVE_MINIMUM_POS_Y = -215;
    private const float ClickSeconds = 0.5f;
    private const float SendSeconds = 1;
    private const float TickSeconds = 1;
    private const float CrushSeconds = 1;
    private const float ChoiceSeconds = 0.6f;
    private const float GlowSeconds = 0.15f;
    private const float WaveSeconds = 0.2f;
    private const float ItemSeconds = 0.3f;
    private const float LitGlow = 0.1f;
    private const int CrushAnimations = 3;
    private const string Ready = "idle0";
    private const string Charging = "idle1";
    private const string Summoning = "idle2";
    private const string NoTierEffect = "None";

    private static readonly Vector3 _tempItemStart = new(0, 95, 0);
    private static readonly Vector3 _tempItemMiddle = new(0, 225, 0);
    private static readonly Vector2 _besideLowOrb = new(-130, 95);
    private static readonly Vector2 _aboveHighOrb = new(0, 440);
    private static readonly Color dark = new(0, 0, 0, 0);

    /// <summary>The frame of a waiting piece, from the second tier on.</summary>
    private static readonly Color[] tierColors =
    [
        new(0.35f, 0.9f, 0.4f, 1), new(0.3f, 0.55f, 1, 1), new(0.8f, 0.3f, 0.9f, 1), new(0.85f, 0.7f, 0.4f, 1), new(1, 0.85f, 0.6f, 1),
        new(0.8f, 0.3f, 0.15f, 1), new(1, 0.75f, 0.95f, 1), new(0.6f, 0.9f, 1, 1), new(1, 0.93f, 0.4f, 1),
    ];

    private readonly Button[] _buttonOrb = new Button[2];
    private readonly SceneObject[] _groupSpineSticks = new SceneObject[2];
    private readonly SkeletonView[] _spineOrbSticks = new SkeletonView[2];
    private readonly SkeletonView[] _spineOrbWave = new SkeletonView[2];
    private readonly RichText[] _textOrbTicket = new RichText[2];
    private SceneObject _objectGroupOrb;
    private SceneObject _objectTempItemBg;
    private SceneObject _objectOrbAuto;
    private SkeletonView _spineOrbGem;
    private SkeletonView _spineOrbGlow;
    private SkeletonView _spineOrbLight;
    private SkeletonView _spineOrbCircular;
    private SkeletonView _spineOrbBottom;
    private RichText _textOrbLevel;
    private Image _imageOrbTempItem;
    private Image _imageOrbTempItemFrame;
    private SkeletonView _spineItemTier;
    private SceneObject _objectItemCrushing;
    private Image _imageCrushItem;
    private SkeletonView _spineCrushing;
    private SceneObject _imageMaskCrushItem;

    private int _displayed_item_attr_idx;
    private int _crushing_item_attr_idx;
    private float _crushingItemDelayTime;
    private float _orbClickDelayTime;
    private bool _performOrbGacha;
    private DateTime _lastSendOrbGacha;
    private float _deltaTime;

    /// <summary>Of the low and of the high form.</summary>
    public Button[] ButtonOrb => _buttonOrb;

    public static bool IsExistTempItem => FindTempItem() is not null;

    /// <summary>How full the orb is.</summary>
    public static float OrbPointPercentage => Math.Clamp(OrbPoint / (float)GameUtil.ORB_POINT_PER_TICKET, 0, 1);

    private static long OrbPoint => UserManager.Instance.PlayerData?.orb_point ?? 0;

    private static bool IsOrbReady => OrbPoint >= GameUtil.ORB_POINT_PER_TICKET;

    /// <summary>Above the low orb stand the heroes.</summary>
    private Vector2 TempItemEnd => IsFolded ? _besideLowOrb : _aboveHighOrb;

    public void RefreshOrb(bool isAnimated)
    {
        if (UserManager.Instance.PlayerData is not { } player)
            return;
        _textOrbLevel.Text = player.orb_level.ToString();
        ShowWave(isAnimated);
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
        NotificationManager.Instance.SetNotification(
            UI_NOTIFICATION_TYPE.QUICK_SLOT_ORB_LEVEL,
            player is not null && player.orb_level < TableUtil.MaxOrbLevel
            && TableManager.Instance.OrbLevelTableData.FindData(player.orb_level) is { } level && player.orb_exp >= level.exp);
    }

    public void InitializeOrb()
    {
        SetActiveOrb();
        RefreshOrb(false);
    }

    public void SetActiveOrb()
    {
        if (!_objectSubGroup.ActiveSelf)
        {
            for (var form = 0; form < _groupSpineSticks.Length; form++)
                _groupSpineSticks[form].SetActive(form == OpenedIndex);
            _spineOrbSticks[OpenedIndex].Play(Charging);
        }
        _spineOrbGem.Play(Ready);
        _spineOrbGlow.Play(Ready);
        _spineOrbCircular.Play(Ready);
    }

    /// <summary>A waiting piece comes first. Whoever taps faster than the server may be asked has to wait for the next second.</summary>
    public void OnClickOrb()
    {
        if (_orbClickDelayTime > 0)
            return;
        _orbClickDelayTime = ClickSeconds;
        UiOrbAutoGachaPopupWindow.IsAutoGacha = false;
        if (IsExistTempItem)
            OnClickOrbTempItem();
        else if ((Clock.UtcNow - _lastSendOrbGacha).TotalSeconds <= SendSeconds)
            _performOrbGacha = true;
        else
            PerformOrbGacha();
    }

    public void PerformOrbGacha()
    {
        if (TryBeginGacha())
            OnlineManager.Instance.SendOrbEquipmentGacha(OnReceiveOrbEquipmentGacha);
    }

    public void PerformOrbGachaBatch()
    {
        if (TryBeginGacha())
            OnlineManager.Instance.SendOrbEquipmentGachaBatch(
                UiOrbAutoGachaPopupWindow.OrbGachaBatchIdx, UiOrbAutoGachaPopupWindow.AutoGachaGrade, OnReceiveOrbEquipmentGachaBatch);
    }

    public void OnReceiveOrbEquipmentGacha(NetOrbEquipmentGacha ev)
    {
        var isOk = ev.IsOk;
        OnlineManager.Instance.OnReceiveOrbEquipmentGacha(ev);
        if (!isOk)
        {
            RefreshOrb(true);
            return;
        }
        if (FindTempItem() is not { } piece)
            return;
        if (TableManager.Instance.OrbEquipmentTableData.FindData(piece.attr_idx) is not { } row)
        {
            Log.Warning($"Wrong OrbEquipData {piece.attr_idx}");
            return;
        }
        ShowOrbTempItem();
        if (UiOrbAutoGachaPopupWindow.IsAutoGacha && !IsWanted(piece, row))
            _crushingItemDelayTime = CrushSeconds;
        else
            OpenChoiceSoon();
    }

    /// <summary>The server has crushed on its own what the player did not want.</summary>
    public void OnReceiveOrbEquipmentGachaBatch(NetOrbEquipmentGachaBatch ev)
    {
        var isOk = ev.IsOk;
        OnlineManager.Instance.OnReceiveOrbEquipmentGachaBatch(ev);
        if (!isOk)
        {
            RefreshOrb(true);
            return;
        }
        if (!IsExistTempItem)
            return;
        ShowOrbTempItem();
        OpenChoiceSoon();
    }

    public void OnReceiveOrbEquipmentSelect(NetOrbEquipmentSelect ev)
    {
        OnlineManager.Instance.OnReceiveOrbEquipmentSelect(ev);
        RefreshOrb(true);
        CrushOrbTempItem();
    }

    /// <summary>The player looks at it: it is no longer crushed by itself.</summary>
    public void CancelAutoSelect() => _crushingItemDelayTime = 0;

    /// <summary>What breaks to pieces next; 0 is nothing.</summary>
    public void ChangeCrushingTargetItem(int attr_idx) => _crushing_item_attr_idx = attr_idx;

    public void OnClickOrbTempItem() => OpenChoice();

    public void OnClickOrbLevel() => UIManager.Instance.OpenWindow<UiOrbLevelUpPopupWindow>();

    public void OnClickOrbRestore() => UIManager.Instance.OpenWindow<UiOrbRestorePopupWindow>();

    /// <summary>Stops what runs by itself, or lets the player say how it shall run.</summary>
    public void OnClickOrbGear()
    {
        if (UiOrbAutoGachaPopupWindow.IsAutoGacha)
        {
            UiOrbAutoGachaPopupWindow.IsAutoGacha = false;
            _objectOrbAuto.SetActive(false);
            UiUtil.SetSimpleMessage(StringId.STRING_ID_80102);
            return;
        }
        UIManager.Instance.OpenWindow<UiOrbAutoGachaPopupWindow>();
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CHECK_ORB_GACHA_AUTO, 0, 1);
    }

    /// <summary>The waiting piece jumps out of the orb.</summary>
    public void ShowOrbTempItem()
    {
        var piece = FindTempItem();
        _objectTempItemBg.SetActive(piece is not null);
        if (piece is null || piece.attr_idx == _displayed_item_attr_idx)
            return;
        _displayed_item_attr_idx = _crushing_item_attr_idx = piece.attr_idx;
        var badge = _objectTempItemBg.Transform;
        badge.LocalPosition = IsFolded ? _tempItemStart : _tempItemMiddle;
        badge.Move(TempItemEnd, ItemSeconds).SetEase(Ease.OutBack);
        _objectItemCrushing.Transform.LocalPosition = new Vector3(TempItemEnd, 0);
        if (TableManager.Instance.OrbEquipmentTableData.FindData(piece.attr_idx) is not { } row)
            return;
        _imageOrbTempItem.Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, row.icon_name);
        _imageOrbTempItemFrame.Color = tierColors.IsValid(row.tier - 2) ? tierColors[row.tier - 2] : new Color(1, 1, 1, 0);
        ShowTier(UserManager.GetOrbEquipmentGrade(row.tier));
        if (!UiLoadingPopupWindow.IsLoading)
            PlaySound("orb_summon");
    }

    public void CrushOrbTempItem()
    {
        _objectTempItemBg.SetActive(false);
        if (_crushing_item_attr_idx < 1
            || TableManager.Instance.OrbEquipmentTableData.FindData(_crushing_item_attr_idx) is not { } row)
            return;
        var turn = Dice.Views.Next(0, 360);
        _imageMaskCrushItem.Transform.LocalRotation = new Vector3(0, 0, turn);
        _spineCrushing.Play($"idle{Dice.Views.Next(0, CrushAnimations)}", loops: false);
        var picture = _imageCrushItem.Owner.Transform;
        Tweens.Kill(picture);
        Tweens.Kill(_imageCrushItem);
        _imageCrushItem.Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, row.icon_name);
        _imageCrushItem.Color = Color.White;
        picture.LocalScale = Vector3.One;
        // It stands upright inside of the turned mask.
        picture.LocalRotation = new Vector3(0, 0, 360 - turn);
        picture.Scale(1.5f, 0.3f).SetDelay(0.1f).SetEase(Ease.OutQuad);
        _imageCrushItem.Tint(dark, 0.1f).SetDelay(0.2f).SetEase(Ease.OutQuad);
        PlaySound("orb_crushing");
    }

    protected override void OnFrame()
    {
        if (_orbClickDelayTime > 0)
            _orbClickDelayTime -= Clock.Delta;
        if (_crushingItemDelayTime > 0 && (_crushingItemDelayTime -= Clock.Delta) <= 0)
            OnlineManager.Instance.SendOrbEquipmentSelect(false, OnReceiveOrbEquipmentSelect);
        if ((_deltaTime -= Clock.Delta) > 0)
            return;
        _deltaTime = TickSeconds;
        if (UiOrbAutoGachaPopupWindow.IsAutoGacha)
            GoOnByItself();
        if (!_performOrbGacha)
            return;
        _performOrbGacha = false;
        if (UiOrbAutoGachaPopupWindow.OrbGachaBatchIdx == 0)
        {
            PerformOrbGacha();
            return;
        }
        PerformOrbGachaBatch();
        _deltaTime += TickSeconds;
    }

    private static NetOrbEquipmentData? FindTempItem() =>
        UserManager.Instance.StatData.FindOrbEquipmentData(ORB_EQUIP_SLOT_TYPE.TEMP) is { attr_idx: not 0 } piece ? piece : null;

    /// <summary>Good enough, and its first stat is one that the player looks for.</summary>
    private static bool IsWanted(NetOrbEquipmentData piece, OrbEquipmentTable.OrbEquipmentData row)
    {
        if (row.tier < UiOrbAutoGachaPopupWindow.AutoGachaGrade)
            return false;
        var (first, second) = (UiOrbAutoGachaPopupWindow.AutoGachaCondition1, UiOrbAutoGachaPopupWindow.AutoGachaCondition2);
        if (first == STAT_TYPE.NONE && second == STAT_TYPE.NONE)
            return true;
        var stat = TableManager.Instance.OrbAbilityTableData.FindData(piece.orb_ability_idx_0) is { stat_list: [var best, ..] }
            ? best.StatType
            : STAT_TYPE.NONE;
        return stat != STAT_TYPE.NONE && (stat == first || stat == second);
    }

    private static void OpenChoice()
    {
        if (!UIManager.Instance.IsOpenedWindow<UiOrbChoicePopupWindow>())
            UIManager.Instance.OpenWindow<UiOrbChoicePopupWindow>();
    }

    private static void OpenChoiceSoon() => DelayActionManager.Instance.AddDelayAction(OpenChoice, ChoiceSeconds, GameUtil.EmptyGuid);

    private static void PlaySound(string name) =>
        SoundManager.Instance.PlayEffectSound(UiOrbAutoGachaPopupWindow.IsAutoGacha ? name + "_s" : name);

    /// <summary>Not while a guide shows the way: the piece would lie over the button that the player is about to press.</summary>
    private void GoOnByItself()
    {
        if (!IsOrbReady)
        {
            UiOrbAutoGachaPopupWindow.IsAutoGacha = false;
            RefreshOrb(true);
        }
        else if (!IsExistTempItem && UIManager.Instance.GetOpendFullScreenWindowCount() == 0
            && !UIManager.Instance.IsOpenedWindow<UiTutorialWindow>())
        {
            _performOrbGacha = true;
        }
    }

    private bool TryBeginGacha()
    {
        if (!IsOrbReady)
        {
            UiUtil.SetSimpleMessage(StringId.STRING_ID_80093(GameUtil.ORB_POINT_PER_TICKET - OrbPoint));
            return false;
        }
        _spineOrbSticks[OpenedIndex].Play(Summoning, loops: false);
        _spineOrbBottom.Play(Ready, loops: false);
        _spineOrbLight.Play(Ready, loops: false);
        _lastSendOrbGacha = Clock.UtcNow;
        return true;
    }

    private void ShowWave(bool isAnimated)
    {
        var wave = _spineOrbWave[OpenedIndex].Owner;
        var height = ORB_WAVE_MINIMUM_POS_Y * (1 - OrbPointPercentage);
        wave.SetActive(height > ORB_WAVE_MINIMUM_POS_Y);
        if (!wave.ActiveSelf)
            return;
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
        var (before, after) = IsOrbReady ? (Charging, Ready) : (Ready, Charging);
        var next = entry.Name == before ? state.Add(after, true, WaveSeconds) : entry.Name == Summoning ? state.Add(after, true) : null;
        next?.MixDuration = WaveSeconds;
    }

    private void ShowGlow()
    {
        var isLit = IsOrbReady && !ContentsManager.Instance.IsLockedNotify(UI_NOTIFICATION_TYPE.QUICK_SLOT_ORB_OPENED);
        if (isLit && _spineOrbGlow.Color.A >= LitGlow)
            return;
        foreach (var layer in (ReadOnlySpan<SkeletonView>)[_spineOrbGlow, _spineOrbCircular])
        {
            Tweens.Kill(layer);
            if (isLit)
                layer.Color = dark;
            layer.Tint(isLit ? Color.White : dark, GlowSeconds).SetEase(isLit ? Ease.InQuad : Ease.OutQuad);
        }
        _spineOrbGem.Owner.SetActive(isLit);
    }

    private void ShowTier(string effect)
    {
        var badge = _objectTempItemBg.Transform;
        badge.LocalScale = new Vector3(0, 0, 1);
        if (effect == NoTierEffect)
        {
            badge.Scale(1, ItemSeconds).SetEase(Ease.OutBack);
            _spineItemTier.Figure = "";
            return;
        }
        _spineItemTier.Figure = effect;
        _spineItemTier.Play(effect);
        new Sequence().Append(badge.Scale(1.5f, ItemSeconds).SetEase(Ease.OutBounce))
            .Append(badge.Scale(1, GlowSeconds).SetEase(Ease.OutQuad)).Play();
    }
}
