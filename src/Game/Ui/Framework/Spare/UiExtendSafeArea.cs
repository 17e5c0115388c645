namespace Quellmoor.Game;

/// <summary>Lengthens a strip by what a safe area leaves free above or below, so that it reaches the edge of the screen.</summary>
public sealed class UiExtendSafeArea : Component
{
    public enum DIRECTION_TYPE
    {
        TOP,
        BOTTOM,
    }

    private UiTransform _transformSafeArea;
    private DIRECTION_TYPE _directionType;

    protected override void OnStarted()
    {
        var margin = _directionType == DIRECTION_TYPE.TOP ? -_transformSafeArea.OffsetMax.Y : _transformSafeArea.OffsetMin.Y;
        Owner.Ui.SizeOffset += new System.Numerics.Vector2(0, margin);
    }
}
