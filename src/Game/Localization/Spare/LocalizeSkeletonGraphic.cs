namespace Quellmoor.Game;

/// <summary>A moving picture that contains writing: another one for each language.</summary>
public sealed class LocalizeSkeletonGraphic : LocalizeTranslator
{
    /// <summary>In the order of the languages; where one is missing the figure stays.</summary>
    public List<SkeletonData?> SkeletonAssets { get; set; } = [];

    public string Animation { get; set; } = "";

    protected override void OnApply()
    {
        if (!SkeletonAssets.IsValid((int)LanguageType) || SkeletonAssets[(int)LanguageType] is not { } data)
            return;
        if (Owner.Get<SkeletonView>() is not { } view)
            return;
        if (view.Data != data)
            view.Data = data;
        if (Animation.Length > 0)
            view.Play(Animation, loops: false);
    }
}
