/*
 * Draws one place with icon, level and the back, frame and effect of its tier. Set copies the
 * given data into a piece of its own, and OnClickSlot later decides by that copy what a click
 * does: the callback if one was given, else the info window, else nothing for an empty place.
 * PlayEquipEffect only animates what Set has drawn.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A piece of equipment that came out of the orb, or the empty place for one.</summary>
public sealed class UiOrbEquipmentSlot : Component
{
    private const string TEXT_LEVEL_FORMAT = "Lv.{0}";
    private const string NoTierEffect = "None";
    private const int ShineAnimations = 3;

    /// <summary>
    /// One instance for the life of the slot, overwritten by each Set; whoever holds it from
    /// GetCurrentEquipData sees the next piece in it.
    /// </summary>
    private readonly NetOrbEquipmentData _equipData = new();
    private Image _imageBack;
    private Image _imageIcon;
    private Image _imageFrame;
    private RichText? _textLevel;
    private SkeletonView? _spineTier;
    private SkeletonView? _spineShine;
    private Action? _callback;

    /// <summary>A click opens what there is to know of it, unless somebody wants something else.</summary>
    public void Set(NetOrbEquipmentData? data, Action? onClick = null)
    {
        // Cleared before the early return, so an emptied place does not keep the former click.
        _callback = null;
        var row = data is null ? null : TableManager.Instance.OrbEquipmentTableData.FindData(data.attr_idx);
        _imageBack.Owner.SetActive(row is not null);
        if (row is null)
        {
            Extensions.Copy(_equipData, new NetOrbEquipmentData());
            return;
        }
        Extensions.Copy(_equipData, data!);
        _callback = onClick;
        var atlas = AtlasManager.Instance;
        _imageIcon.Sprite = atlas.GetSprite(row.atlas_name, row.icon_name);
        _imageBack.Sprite = atlas.GetSprite(SPRITE_ATLAS_TYPE.Item, $"slot_item_back_{row.tier}");
        _imageFrame.Sprite = atlas.GetSprite(SPRITE_ATLAS_TYPE.Item, $"slot_item_frame_{row.tier}");
        var effect = UserManager.GetOrbEquipmentGrade(row.tier);
        _spineTier?.Figure = effect == NoTierEffect ? "" : effect;
        _spineTier?.Play(effect);
        _textLevel?.Text = string.Format(TEXT_LEVEL_FORMAT, data!.level);
    }

    public NetOrbEquipmentData GetCurrentEquipData() => _equipData;

    /// <summary>Shines: another piece lies here than before.</summary>
    public void PlayEquipEffect()
    {
        _spineShine?.Play($"idle{Dice.Views.Next(0, ShineAnimations)}", loops: false);
        var icon = _imageIcon.Owner.Transform;
        // A tween still running would pull at the same scale. The icon then jumps to 1.5, grows to
        // 2 in 0.6 seconds and is back at 1 after 0.3 more.
        Tweens.Kill(icon);
        icon.LocalScale = new Vector3(1.5f, 1.5f, 1);
        new Sequence().Append(icon.Scale(2, 0.6f).SetEase(Ease.InOutExpo)).Append(icon.Scale(1, 0.3f).SetEase(Ease.InOutExpo)).Play();
    }

    public void OnClickSlot()
    {
        if (_callback is not null)
            _callback();
        else if (_equipData.attr_idx != 0)
            UIManager.Instance.OpenWindow<UiOrbEquipmentInfoPopupWindow>(popup => popup.Set(_equipData));
    }
}
