namespace Quellmoor.Game;

/// <summary>Arrows that lead from one level, grade or page to the next.</summary>
public static partial class UiUtil
{
    private static readonly Color atTheEnd = new(0.5f, 0.5f, 0.5f, 0.5f);

    /// <summary>It fades where nothing follows.</summary>
    public static void SetArrow(Button arrow, bool leadsOn)
    {
        arrow.Interactable = leadsOn;
        arrow.Owner.Get<Image>()?.Color = leadsOn ? Color.White : atTheEnd;
    }
}
