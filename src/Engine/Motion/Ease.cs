namespace Quellmoor.Engine;

/// <summary>How a change spreads over its time. Tables name these by number.</summary>
public enum Ease
{
    /// <summary>The end value at once.</summary>
    None,
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,

    /// <summary>A dash in the middle, steeper than any other; the others of its family dash at the end, the start or both.</summary>
    Flash,
    InFlash,
    OutFlash,
    InOutFlash,
}
