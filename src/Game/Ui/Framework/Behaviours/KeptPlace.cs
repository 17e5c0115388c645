using System.Numerics;

namespace Quellmoor.Game;

/// <summary>How an element lies in its parent, for the time when it comes back.</summary>
internal readonly struct KeptPlace(UiTransform element)
{
    private readonly (Vector2 Min, Vector2 Max) _anchors = (element.AnchorMin, element.AnchorMax);
    private readonly (Vector2 Min, Vector2 Max) _offsets = (element.OffsetMin, element.OffsetMax);
    private readonly Vector3 _scale = element.LocalScale;

    public void Restore()
    {
        element.SetAnchors(_anchors.Min, _anchors.Max);
        element.SetOffsets(_offsets.Min, _offsets.Max);
        element.LocalScale = _scale;
    }
}
