namespace Quellmoor.Game;

/// <summary>What all cards of heroes show alike, wherever they have a place for it.</summary>
internal static class HeroCards
{
    private const int FirstAwakenedRank = 2;
    private const string Full = "Max";

    /// <summary>The first rank has no star yet.</summary>
    public static void ShowStars(Image? image, int rank)
    {
        if (image is null)
            return;
        image.Owner.SetActive(rank >= FirstAwakenedRank);
        if (rank >= FirstAwakenedRank)
            image.Sprite = UiUtil.FindRankStarSprite(rank - 1);
    }

    /// <summary>On the way to the next awakening. Without a cost the way is over.</summary>
    public static void ShowPieces(RichText? text, Slider? slider, NetBagData? owned, int cost, string none)
    {
        var isFull = owned is not null && cost < 1;
        text?.Text = owned is null ? none : isFull ? Full : $"{owned.amount}/{cost}";
        text?.Color = Color.White;
        if (slider is null)
            return;
        slider.Max = owned is null || isFull ? 1 : cost;
        slider.Value = owned is null ? 0 : isFull ? 1 : owned.amount;
    }
}
