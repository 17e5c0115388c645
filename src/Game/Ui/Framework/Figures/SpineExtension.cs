using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Puts figures into windows by the names that tables give them.</summary>
public static partial class SpineExtension
{
    /// <summary>A character. See <see cref="SetSpinePrefab"/>.</summary>
    public static void SetActor(this SkeletonView? spine, string prefabName, string animation, bool matchRectTrans = false, bool useOutline = false) =>
        spine.SetSpinePrefab(prefabName, animation, matchRectTrans, useOutline);

    /// <summary>An effect or a symbol. See <see cref="SetSpinePrefab"/>.</summary>
    public static void SetUi(this SkeletonView? spine, string prefabName, string animation, bool matchRectTrans = false, bool useOutline = false) =>
        spine.SetSpinePrefab(prefabName, animation, matchRectTrans, useOutline);

    /// <summary>
    /// Shows another figure and its animation, over and over; a figure without that animation stands still. When there is no such figure
    /// the present one stays.
    /// </summary>
    public static void SetSpinePrefab(
        this SkeletonView? spine, string prefabName, string animation, bool matchRectTrans = false, bool useOutline = false)
    {
        if (!spine.IsAlive() || string.IsNullOrEmpty(prefabName) || SpineUtil.FindFigure(prefabName) is not { } data)
            return;
        spine.Owner.SetActive(true);
        if (useOutline)
            spine.Material = SpineUtil.GetMaterialSkeletonGraphicTitle();
        spine.Animation = "";
        spine.Data = data;
        if (animation.Length > 0 && spine.Play(animation) is null)
            spine.State?.SetEmpty(0);
        if (matchRectTrans)
            spine.FitToFigure();
    }

    /// <summary>All of a figure in the middle of the frame round it: a larger one takes a part of that, smaller ones are shown at half their size.</summary>
    public static void ShowInFrame(this SkeletonView spine, string figure, string animation)
    {
        const float ShareOfFrame = 0.7f, Half = 0.5f;
        spine.SetActor(figure, animation, matchRectTrans: true);
        var (view, frame) = (spine.Owner.Ui, spine.Owner.Parent!.Ui);
        var larger = Math.Max(view.Height / frame.Height, view.Width / frame.Width);
        var scale = larger > 1 ? ShareOfFrame / larger : Half;
        view.LocalScale = new Vector3(scale, scale, 1);
        view.AnchoredPosition = (view.Pivot - new Vector2(0.5f)) * view.Size * scale;
    }

    /// <summary>Nothing changes when the figure has no such animation.</summary>
    public static void SetAnimation(this SkeletonView? spineCharacter, string animation, bool loop)
    {
        if (spineCharacter.IsAlive() && spineCharacter.Data?.FindAnimation(animation) is not null)
            spineCharacter.Play(animation, loop);
    }

    /// <summary>Afterwards the figure goes on with another one, over and over.</summary>
    public static void PlayOnce(this SkeletonView spineCharacter, string animation, string then)
    {
        spineCharacter.SetAnimation(animation, loop: false);
        spineCharacter.State?.Add(then, loops: true, spineCharacter.State.Current?.CompletionTime ?? 0);
    }
}
