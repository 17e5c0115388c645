/*
 * Shows one result of a call, either a new hero or pieces of one. SetHeroItemSlot goes through
 * RefreshSlot, which stores type and index and draws the hero, and then sets the marks that tell
 * the two cases apart. The hero's row is looked up by the stored index on each access, so the slot
 * has to be filled before it is queried or pressed.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A hero who came with a call: somebody new, or pieces of one whom the player has.</summary>
public sealed class UiHeroItemSlot : UiItemSlot
{
    private const int FirstGlowingGrade = 4;

    private Image? _imageCharacter;
    private RichText? _textName;
    private SkeletonView? _spineLight;
    private SceneObject? _spineGradeEffect;
    private SceneObject? _imageNew;
    private REWARD_TYPE _rewardType;
    private int _index;

    private HeroTable.HeroData? Hero => TableManager.Instance.HeroTableData.FindData(_index);

    public override void RefreshSlot(REWARD_TYPE type, int index, BigInteger amount)
    {
        base.RefreshSlot(type, index, amount);
        _rewardType = type;
        _index = index;
        // Hidden here so that a slot used again does not keep the mark; SetHeroItemSlot decides on
        // it afterwards.
        _imageNew?.SetActive(false);
        if (Hero is not { } hero)
            return;
        _imageCharacter?.Sprite = UiUtil.FindHeroBigIcon(index, 0);
        _textName?.Text = UiUtil.GetParsedHeroName(hero.name_idx, exceptTag: true);
        _imageGrade?.Sprite = UiUtil.FindHeroEdgeSprite(hero.grade);
        _imageGradeBg?.Sprite = UiUtil.FindHeroBgSprite(hero.grade);
        _spineGradeEffect?.SetActive(hero.grade >= FirstGlowingGrade);
    }

    public void SetHeroItemSlot(REWARD_TYPE type, int index, BigInteger amount)
    {
        RefreshSlot(type, index, amount);
        _textAmount?.Owner.SetActive(IsHeroPiece());
        _imageIcon?.Owner.SetActive(true);
        _imageNew?.SetActive(!IsHeroPiece());
        _spineLight?.Play("idle0", loops: false);
    }

    /// <summary>
    /// An amount of 0 is a new hero and gets the new mark; 10 means pieces, and the amount is shown
    /// instead.
    /// </summary>
    public bool IsHeroPiece() => Amount > 0;

    public bool HasValidStandPrefab() => Hero is { show_stand: YES_NO_TYPE.YES, stand_prefab.Length: > 0 };

    public void OnClickSlot() => UiUtil.OpenRewardDetail(_rewardType, _index, Owner.Ui);
}
