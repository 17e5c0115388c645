/*
 * Shows the piece held in the TEMP equipment slot as a badge over the orb, asks the player to
 * choose, and plays its breaking. ShowOrbTempItem draws the badge and marks the piece as the one
 * to crush; OpenChoiceSoon then brings up the choice window after a short delay, or OpenDueChoice
 * puts it off while the player is busy. Once the server has answered the choice, CrushOrbTempItem
 * hides the badge and breaks whatever _crushing_item_attr_idx names at that moment. Setting that
 * index to 0 beforehand, as is done for a piece that is put on, lets the badge vanish without
 * breaking.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The piece of equipment that waits above the orb until the player has kept or crushed it.</summary>
public sealed partial class UiMainBottomBar
{
    private const float ChoiceSeconds = 0.6f;
    private const float ItemSeconds = 0.3f;
    private const int CrushAnimations = 3;
    private const string NoTierEffect = "None";

    private static readonly Vector3 _tempItemStart = new(0, 95, 0);
    private static readonly Vector3 _tempItemMiddle = new(0, 225, 0);
    private static readonly Vector2 _besideLowOrb = new(-130, 95);
    private static readonly Vector2 _aboveHighOrb = new(0, 440);

    /// <summary>The frame of a waiting piece, from the second tier on.</summary>
    private static readonly Color[] tierColors =
    [
        new(0.35f, 0.9f, 0.4f, 1), new(0.3f, 0.55f, 1, 1), new(0.8f, 0.3f, 0.9f, 1), new(0.85f, 0.7f, 0.4f, 1), new(1, 0.85f, 0.6f, 1),
        new(0.8f, 0.3f, 0.15f, 1), new(1, 0.75f, 0.95f, 1), new(0.6f, 0.9f, 1, 1), new(1, 0.93f, 0.4f, 1),
    ];

    private SceneObject _objectTempItemBg;
    private Image _imageOrbTempItem;
    private Image _imageOrbTempItemFrame;
    private SkeletonView _spineItemTier;
    private SceneObject _objectItemCrushing;
    private Image _imageCrushItem;
    private SkeletonView _spineCrushing;
    private SceneObject _imageMaskCrushItem;
    /// <summary>
    /// Set while the choice waits for a busy player. OnFrame tries again on its one-second tick,
    /// and CancelAutoSelect clears it.
    /// </summary>
    private bool _isChoiceDue;
    /// <summary>
    /// The piece drawn last. Showing the same attr_idx again makes the badge visible but does not
    /// repeat the jump and the sound.
    /// </summary>
    private int _displayed_item_attr_idx;
    private int _crushing_item_attr_idx;

    public static bool IsExistTempItem => FindTempItem() is not null;

    /// <summary>Above the low orb stand the heroes.</summary>
    private Vector2 TempItemEnd => IsFolded ? _besideLowOrb : _aboveHighOrb;

    /// <summary>What breaks to pieces next; 0 is nothing.</summary>
    public void ChangeCrushingTargetItem(int attr_idx) => _crushing_item_attr_idx = attr_idx;

    public void OnClickOrbTempItem() => OpenChoice();

    /// <summary>The waiting piece jumps out of the orb.</summary>
    public void ShowOrbTempItem()
    {
        var piece = FindTempItem();
        // This comes before the early return, so a badge whose piece is gone is hidden too.
        _objectTempItemBg.SetActive(piece is not null);
        if (piece is null || piece.attr_idx == _displayed_item_attr_idx)
            return;
        _displayed_item_attr_idx = _crushing_item_attr_idx = piece.attr_idx;
        var badge = _objectTempItemBg.Transform;
        // On the low bar the badge slides sideways from (0, 95) to (-130, 95); on the high one it
        // rises from 225 to 440.
        badge.LocalPosition = IsFolded ? _tempItemStart : _tempItemMiddle;
        badge.Move(TempItemEnd, ItemSeconds).SetEase(Ease.OutBack);
        // The breaking picture is put where the badge will land, so that the piece breaks on the
        // spot where it was seen.
        _objectItemCrushing.Transform.LocalPosition = new Vector3(TempItemEnd, 0);
        if (TableManager.Instance.OrbEquipmentTableData.FindData(piece.attr_idx) is not { } row)
            return;
        _imageOrbTempItem.Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, row.icon_name);
        // Tier 2 takes the first colour and tier 10 the ninth. Tier 1 gives index -1, which has no
        // colour, so its frame is transparent.
        _imageOrbTempItemFrame.Color = tierColors.IsValid(row.tier - 2) ? tierColors[row.tier - 2] : new Color(1, 1, 1, 0);
        ShowTier(UserManager.GetOrbEquipmentGrade(row.tier));
        if (!UiLoadingPopupWindow.IsLoading)
            PlaySound("orb_summon");
    }

    public void CrushOrbTempItem()
    {
        // The badge goes in any case; the breaking below needs an index of at least 1 and a table
        // row.
        _objectTempItemBg.SetActive(false);
        if (_crushing_item_attr_idx < 1
            || TableManager.Instance.OrbEquipmentTableData.FindData(_crushing_item_attr_idx) is not { } row)
            return;
        // Mask and picture turn against each other: with 90 the mask stands at 90 and the picture
        // inside at 270, together a full circle.
        var turn = Dice.Views.Next(0, 360);
        _imageMaskCrushItem.Transform.LocalRotation = new Vector3(0, 0, turn);
        _spineCrushing.Play($"idle{Dice.Views.Next(0, CrushAnimations)}", loops: false);
        var picture = _imageCrushItem.Owner.Transform;
        // Two pieces may break in quick succession. The old tweens must end before colour and
        // scale are reset, or they would go on changing the new picture.
        Tweens.Kill(picture);
        Tweens.Kill(_imageCrushItem);
        _imageCrushItem.Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, row.icon_name);
        _imageCrushItem.Color = Color.White;
        picture.LocalScale = Vector3.One;
        // It stands upright inside of the turned mask.
        picture.LocalRotation = new Vector3(0, 0, 360 - turn);
        // Growth runs from 0.1 to 0.4 seconds and the fade from 0.2 to 0.3, so the picture is gone
        // while it is still growing.
        picture.Scale(1.5f, 0.3f).SetDelay(0.1f).SetEase(Ease.OutQuad);
        _imageCrushItem.Tint(dark, 0.1f).SetDelay(0.2f).SetEase(Ease.OutQuad);
        PlaySound("orb_crushing");
    }

    /// <summary>
    /// A slot entry whose attr_idx is 0 counts as empty, the same as no entry at all.
    /// </summary>
    private static NetOrbEquipmentData? FindTempItem() =>
        UserManager.Instance.StatData.FindOrbEquipmentData(ORB_EQUIP_SLOT_TYPE.TEMP) is { attr_idx: not 0 } piece ? piece : null;

    private static void OpenChoice()
    {
        if (!UIManager.Instance.IsOpenedWindow<UiOrbChoicePopupWindow>())
            UIManager.Instance.OpenWindow<UiOrbChoicePopupWindow>();
    }

    private void OpenChoiceSoon()
    {
        // Clearing the flag keeps the tick in OnFrame from opening the window before the delay has
        // passed. At 0.6 seconds the badge has finished its jump, which takes at most 0.45.
        _isChoiceDue = false;
        DelayActionManager.Instance.AddDelayAction(OpenDueChoice, ChoiceSeconds, GameUtil.EmptyGuid);
    }

    /// <summary>Over another window the next click, meant for that one, might crush the piece: it waits until the player is free.</summary>
    private void OpenDueChoice()
    {
        // If the piece has gone in the meantime the flag turns false and nothing opens, so a late
        // call does no harm.
        _isChoiceDue = IsExistTempItem && UIManager.Instance.IsPlayerBusy;
        if (IsExistTempItem && !_isChoiceDue)
            OpenChoice();
    }

    /// <summary>
    /// While the orb breaks by itself, the sound with the suffix _s is played instead.
    /// </summary>
    private static void PlaySound(string name) =>
        SoundManager.Instance.PlayEffectSound(UiOrbAutoGachaPopupWindow.IsAutoGacha ? name + "_s" : name);

    private void ShowTier(string effect)
    {
        var badge = _objectTempItemBg.Transform;
        // The badge starts at no size, and both branches below grow it to 1.
        badge.LocalScale = new Vector3(0, 0, 1);
        if (effect == NoTierEffect)
        {
            badge.Scale(1, ItemSeconds).SetEase(Ease.OutBack);
            _spineItemTier.Figure = "";
            return;
        }
        _spineItemTier.Figure = effect;
        _spineItemTier.Play(effect);
        // Grows to one and a half times its size in 0.3 seconds, then settles to 1 in another
        // 0.15.
        new Sequence().Append(badge.Scale(1.5f, ItemSeconds).SetEase(Ease.OutBounce))
            .Append(badge.Scale(1, GlowSeconds).SetEase(Ease.OutQuad)).Play();
    }
}
