namespace Quellmoor.Game;

/// <summary>Shows a numbered text in the language of the moment.</summary>
public sealed class LocalizeTMPText : LocalizeTMPFont
{
    /// <summary>0 leaves the text to others.</summary>
    public int LocalizeKey { get; set; }

    public object?[] FormatArgs { get; set; } = [];

    /// <summary>Values that do not fit leave the text as it was.</summary>
    protected override void OnApply()
    {
        base.OnApply();
        if (LocalizeKey == 0 || TextComponent is not { } label)
            return;
        var text = LocalizeManager.Instance.FindTranslateText(LocalizeKey);
        try
        {
            label.Text = FormatArgs.Length == 0 ? text : string.Format(text, FormatArgs);
        }
        catch (FormatException exception)
        {
            Log.Error($"Text {LocalizeKey}: {exception.Message}");
        }
    }
}
