/*
 * Interpolates one property of one target between two packed values. Aim loads a new or reused
 * instance, Show writes the value for a given time, and Forget drops the references before Tweens
 * puts the instance on its spare stack. The start is either set beforehand by BeginAt or Reverse,
 * or read from the target when Show first gets past the delay.
 */
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Moves one value of one object.</summary>
internal sealed class ValuePlayback : Playback
{
    private object target = null!;
    private ILiving? life;
    private TweenProperty property = null!;
    private Vector4 start;
    private Vector4 end;
    private bool isRelative;
    private bool hasStart;
    private bool hasMoved;

    public override bool IsOrphan => life is { IsDestroyed: true };

    public void Aim(object target, TweenProperty property, Vector4 end, float duration)
    {
        Reset(duration, Ease.OutQuad);
        this.target = target;
        // A transform lives as long as its owner. For a target that is neither, life stays null
        // and IsOrphan is always false.
        life = target as ILiving ?? (target as Transform)?.Owner;
        this.property = property;
        this.end = end;
        isRelative = hasStart = hasMoved = false;
    }

    /// <summary>Lets go of everything, so that waiting for the next use keeps nothing in memory.</summary>
    public void Forget()
    {
        Reset(0, Ease.OutQuad);
        target = property = null!;
        life = null;
    }

    public override bool Moves(object target)
    {
        if (target is not SceneObject owner)
            return this.target == target;
        // Climbs from the target's owner through its parents, so a scene object also matches what
        // moves below it.
        for (var above = (this.target as Component)?.Owner ?? (this.target as Transform)?.Owner; above is not null; above = above.Parent)
        {
            if (above == owner)
                return true;
        }
        return false;
    }

    public void SetRelative() => isRelative = true;

    /// <summary>The value given so far becomes the start and is taken at once; the present one becomes the end.</summary>
    public void Reverse()
    {
        var present = property.Read(target);
        // With a present value of 10 and a relative 5, the tween runs from 15 to 10.
        var start = isRelative ? present + end : end;
        end = present;
        BeginAt(start);
    }

    public void BeginAt(Vector4 start)
    {
        this.start = start;
        isRelative = false;
        hasStart = true;
        property.Write(target, start);
    }

    public override void Show(double time)
    {
        if (IsOrphan || IsOver)
            return;
        if (time < Delay)
        {
            // Puts the start back only once, since GoBack clears hasMoved; a tween still in its
            // first delay writes nothing.
            if (hasMoved)
                GoBack();
            return;
        }
        if (!hasStart)
        {
            hasStart = true;
            start = property.Read(target);
            // Runs once per Aim, as hasStart stays set: start 10 and end 5 give 15, and later
            // rounds do not add again.
            if (isRelative)
                end += start;
        }
        hasMoved = true;
        // From 10 to 20, a share of 0.25 writes 12.5. The share is not clamped here, so a curve
        // beyond 1 overshoots the end.
        property.Write(target, start + (end - start) * ShareAt(Locate(time - Delay).Place));
    }

    public override void GoBack()
    {
        hasMoved = false;
        if (hasStart && !IsOrphan && !IsOver)
            property.Write(target, start);
    }
}
