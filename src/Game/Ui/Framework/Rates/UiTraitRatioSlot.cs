namespace Quellmoor.Game;

/// <summary>A stat that a trait may have, and how likely it is.</summary>
public sealed class UiTraitRatioSlot : Component
{
    private RichText _textStat;
    private RichText _textRatio;

    public void SetText(string statText, double ratio)
    {
        _textStat.Text = statText;
        _textRatio.Text = ratio.ToRateText();
    }
}
