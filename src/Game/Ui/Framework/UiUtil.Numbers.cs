namespace Quellmoor.Game;

/// <summary>Amounts and shares as windows show them.</summary>
public static partial class UiUtil
{
    public const string AMOUNT_TEXT_FORMAT = "x{0}";

    /// <summary>The whole of which chances of random rewards and traits are parts.</summary>
    public const int Millionths = 1_000_000;

    /// <summary>As many decimals as the total has digits: a chance of one in a million still shows.</summary>
    public static double GetPercentage(double value, double total) =>
        Math.Round(value * 100 / total, (int)(MathF.Log10((float)total) + 1), MidpointRounding.ToEven);

    /// <summary>A percentage with as many decimals as it has.</summary>
    public static string ToRateText(this double percentage) => percentage.ToString("0.#######", LocalizeUtil.Numbers) + '%';
}
