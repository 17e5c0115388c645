/*
 * Samples a set of curves at one shared time and applies them to the transform. OnStarted stores
 * the place and size that each frame begins from again, so offsets do not pile up from frame to
 * frame. No curve's end stops it.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Moves, stretches and turns its object by several curves at once, until it is stopped.</summary>
public sealed class TransChanger : BaseCurveTimer
{
    public enum TYPE
    {
        POS_X, POS_Y, SCALE_XY, SCALE_X, SCALE_Y, ROT_Z,
    }

    private struct Data
    {
        public TYPE type;
        public AnimationCurve curve;
    }

    private Data[] _changeDatas = [];
    private Vector3 _baseLocalPos;
    private Vector3 _baseLocalScale;

    protected override void OnStarted()
    {
        _baseLocalPos = Owner.Transform.LocalPosition;
        _baseLocalScale = Owner.Transform.LocalScale;
        base.OnStarted();
    }

    /// <summary>Ways along one axis add up; of sizes the last one counts.</summary>
    protected override void OnFrame()
    {
        if (!_isPlay)
            return;
        base.OnFrame();
        // With a base X of 10 and two POS_X curves that give 3 and 4, X becomes 17.
        var (place, scale) = (_baseLocalPos, _baseLocalScale);
        // Position and scale are written only if some track drives them, so a lone ROT_Z leaves
        // both to other code.
        var (moves, stretches) = (false, false);
        foreach (var track in _changeDatas)
        {
            var value = track.curve.Evaluate(_playTime);
            moves |= track.type is TYPE.POS_X or TYPE.POS_Y;
            stretches |= track.type is TYPE.SCALE_XY or TYPE.SCALE_X or TYPE.SCALE_Y;
            switch (track.type)
            {
                case TYPE.POS_X: place.X += value; break;
                case TYPE.POS_Y: place.Y += value; break;
                // Sizes replace the base instead of multiplying it; the base fills only the axes
                // that no track sets.
                case TYPE.SCALE_XY: (scale.X, scale.Y) = (value, value); break;
                case TYPE.SCALE_X: scale.X = value; break;
                case TYPE.SCALE_Y: scale.Y = value; break;
                case TYPE.ROT_Z: Owner.Transform.LocalRotation = new Vector3(0, 0, value); break;
            }
        }
        if (moves)
            Owner.Transform.LocalPosition = place;
        if (stretches)
            Owner.Transform.LocalScale = scale;
    }
}
