namespace Quellmoor.Game;

/// <summary>A step of a hero's awakening and what it brings.</summary>
public sealed class UiHeroRankupSlot : Component
{
    private Image _imageStarRank;
    private RichText _textEffect;
    private SceneObject _imageDisable;
    private SkeletonView _spineTwinkle;

    /// <summary>Steps that the hero has not reached lie in the dark.</summary>
    public void Initialize(int step, int heroRank)
    {
        _imageStarRank.Sprite = UiUtil.FindRankStarSprite(step);
        _imageDisable.SetActive(step >= heroRank);
    }

    public void Twinkle() => _spineTwinkle.Play("idle0", loops: false);

    public void SetDescription(int heroIdx, int rank) => _textEffect.Text =
        LocalizeUtil.GetText(TableManager.Instance.HeroRankStatTableData.FindData(heroIdx, rank)?.description_idx ?? 0);
}
