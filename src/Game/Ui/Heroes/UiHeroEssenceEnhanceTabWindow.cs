/*
 * Shows a hero's essence level with the chance, cost and stats of the next attempt, and plays out
 * the result. The level is not stored here but read from the user's mastery data each time.
 * RefreshWindow fills the cost slot and OnClickEnhance reads it back, so a refresh has to come
 * before a press. OnClickEnhance checks what it can locally and sends the wanted level;
 * OnReceiveEssenceMastery then reports, redraws and, on success, animates.
 */
namespace Quellmoor.Game;

/// <summary>A hero's essence: each level is an attempt, and the higher it is the more luck it needs.</summary>
public sealed class UiHeroEssenceEnhanceTabWindow : UiHeroTabWindow
{
    private const string TEXT_FORMAT_LEVEL = "+{0}";
    private const int EssenceToken = (int)TOKEN_ID.TOKEN_ESSENCE;
    private const int EssenceIdx = 1;
    private const float ResultSeconds = 0.75f;
    private const float BurstSize = 0.3f;
    private const string Rest = "wait";
    private const float RestMix = 0.2f;

    private readonly SingleRequest _request = new();
    private UiStatPlusSlot[] _statSlots = [];
    private RichText _textHeroName;
    private RichText _textCurrentLevel;
    private RichText _textNextLevel;
    private RichText _textRatio;
    private SkeletonView _spineHero;
    private SkeletonView _spineEffectBack;
    private SkeletonView _spineEffectFront;
    private Button _buttonEnhance;
    private SceneObject _objectNext;
    private SceneObject _objectMaxLevel;
    private UiRequireCostSlot _costSlot;

    public int MasteryLevel => UserManager.Instance.GetMasteryLevel(MASTERY_TYPE.HERO, HeroIdx);

    /// <summary>
    /// Without the essence row the limit is 0, so OnClickEnhance sends nothing.
    /// </summary>
    public int EssenceMaxLevel => TableManager.Instance.EssenceTableData.FindData(EssenceIdx)?.max_level ?? 0;

    public override void Open()
    {
        base.Open();
        UiFullScreenTopBar.Opened?.SetCostTypes(REWARD_TYPE.TOKEN, EssenceToken);
        if (TableManager.Instance.HeroTableData.FindData(HeroIdx) is { } hero)
            _textHeroName.Text = UiUtil.GetParsedHeroName(hero.name_idx, exceptTag: true);
        _spineHero.SetActor(
            UiUtil.FindEquippedHeroCostumeSpine(HeroIdx, TableManager.Instance.ActorTableData.FindData(HeroIdx)?.prefab ?? ""), Rest);
    }

    public override void RefreshWindow()
    {
        if (TableManager.Instance.EssenceTableData.FindData(EssenceIdx) is not { } essence)
            return;
        var level = MasteryLevel;
        var hasNext = level < essence.max_level;
        _textCurrentLevel.Text = string.Format(TEXT_FORMAT_LEVEL, level);
        _textNextLevel.Text = string.Format(TEXT_FORMAT_LEVEL, level + 1);
        // The chance is stored under the level to be reached: at level 4, row 5 is read. If there
        // is no such row the old text stays, and at the highest level it is hidden below.
        if (TableManager.Instance.EssenceEnhanceRatioTableData.FindData(level + 1) is { } row)
            _textRatio.Text = StringId.PAIR(StringId.SUCCESS_CHANCE, (row.ratio * GameUtil.RatioToPercent).ToString(LocalizeUtil.Numbers) + '%');
        _textRatio.Owner.SetActive(hasNext);
        _objectNext.SetActive(hasNext);
        _objectMaxLevel.SetActive(!hasNext);
        _buttonEnhance.Owner.SetActive(hasNext);
        // The smaller count is the bound, so surplus slots or surplus stats do not lead to an
        // index out of range.
        for (var i = 0; i < Math.Min(_statSlots.Length, essence.stat_list.Count); i++)
        {
            _statSlots[i].SetHasNextLevel(hasNext);
            _statSlots[i].SetPlusStat(essence.stat_list[i], level);
        }
        _costSlot.SetCost(essence.cost_list[0]);
    }

    public void OnClickEnhance()
    {
        // The first check that fails gives the message, so a hero who is not owned is reported
        // before a missing cost, and that before the highest level.
        if (UserManager.Instance.FindHeroBagData(HeroIdx) is null)
            UiUtil.SetSimpleMessage($"{StringId.HERO} {StringId.IS_NOT_OWNED}");
        else if (!UserManager.Instance.HasCost(_costSlot.GetCost()))
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_COST);
        else if (MasteryLevel >= EssenceMaxLevel)
            UiUtil.SetSimpleMessage(StringId.HIGHEST_REACHED);
        else
            _request.Send<NetEnhanceHeroEssenceMastery>(
                heard => OnlineManager.Instance.SendEnhanceHeroEssenceMastery(HeroIdx, MasteryLevel + 1, heard),
                OnlineManager.Instance.OnReceiveEnhanceHeroEssenceMastery, OnReceiveEssenceMastery);
    }

    private void OnReceiveEssenceMastery(NetEnhanceHeroEssenceMastery ev)
    {
        // IsOk alone does not mean a higher level; IsLucky tells whether the attempt worked. The
        // message comes before the window check, so the player learns the result even after
        // leaving the tab.
        if (ev.IsOk)
            UiUtil.SetSimpleMessage(ev.IsLucky ? StringId.DONE : StringId.DID_NOT_WORK, ResultSeconds);
        if (!Owner.ActiveInHierarchy)
            return;
        RefreshWindow();
        if (!ev.IsOk || !ev.IsLucky)
            return;
        AnimateEffect();
        HeroWindow.RefreshSelectedHero();
    }

    private void AnimateEffect()
    {
        _spineEffectBack.Play("idle2", loops: false);
        _spineEffectFront.Play("idle2", loops: false);
        _spineHero.SetAnimation("awake", loop: false);
        // The rest pose is queued behind the awakening, which plays once, and is blended in over
        // 0.2 seconds. Without it nothing would follow the awakening.
        _spineHero.State?.Add(Rest, loops: true)?.MixDuration = RestMix;
        _textNextLevel.Owner.Ui.Burst(BurstSize);
        SoundManager.Instance.PlayAwakening();
    }
}
