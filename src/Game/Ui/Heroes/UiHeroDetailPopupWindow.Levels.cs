/*
 * Raises hero levels on the page ahead of the server, and resets them on request. AddLevel hands
 * the next level and its cost to EnhanceManager, and ShowLevel reads the target back from there,
 * so the page counts up at once while SendEnhanceHero is called later. ShowLevel also sets the
 * limit, the costs and the disabled mark that Enhance and VirtualEnhance test, so it has to run
 * before a press can be judged. Replies go to OnlineManager first, and the page is redrawn
 * afterwards.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Each press raises the level that is shown; the server hears of it once the player pauses.</summary>
public sealed partial class UiHeroDetailPopupWindow
{
    private const float SoundPause = 0.02f;
    private const string LevelSound = "levelup_button_l";

    private Button _buttonLevelUp;
    private Image _imageLevelUpDisable;
    private SceneObject _objectMaxLevel;
    private UiRequireCostSlot _costSlotLevelUp;
    private UiRequireCostSlot _costSlotAwakening;
    private Cost _awakeningCost = new(REWARD_TYPE.HERO, 0, amount: 0);
    private int _currentLevel;
    private int _maxLevel;
    /// <summary>
    /// Set by a held step that raised a level, and taken back by the next call of Enhance.
    /// </summary>
    private bool _isHeld;
    private double _lastSound;

    /// <summary>A single press, or one that was held and changed nothing: it hears why. After any other there is nothing left to do.</summary>
    public void Enhance(int count)
    {
        // The call of Enhance after a hold only lowers the flag; without this it would add one
        // more level or show a message. The disabled mark stands for a hero who is not owned.
        if (_isHeld || _imageLevelUpDisable.Owner.ActiveInHierarchy)
        {
            _isHeld = false;
            return;
        }
        // At the limit, for example 50 of 50, the awakening cost decides the words: above 0 an
        // awakening can still come, otherwise this is the end.
        if (_currentLevel + 1 > _maxLevel)
            UiUtil.SetSimpleMessage(_awakeningCost.Amount > 0 ? StringId.AWAKEN_FOR_LEVELS : StringId.HIGHEST_REACHED);
        else if (!UserManager.Instance.HasCost(_costSlotLevelUp.GetCost()))
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_COST);
        else
            AddLevel();
    }

    /// <summary>A step of a held press: it ends without a word.</summary>
    public void VirtualEnhance(int count)
    {
        if (_imageLevelUpDisable.Owner.ActiveInHierarchy || _currentLevel + 1 > _maxLevel || !UserManager.Instance.HasCost(_costSlotLevelUp.GetCost()))
            return;
        // Raised only once a step has passed the checks. A hold that changed nothing leaves it
        // down, and Enhance then tells the reason.
        _isHeld = true;
        AddLevel();
    }

    /// <summary>Tells first what comes back.</summary>
    public void OnClickResetHeroLevel()
    {
        if (_currentHeroBagData is not { } hero)
            UiUtil.SetSimpleMessage($"{StringId.HERO} {StringId.IS_NOT_OWNED}");
        else if (hero.level < 2)
            UiUtil.SetSimpleMessage(StringId.NOTHING_TO_RESET);
        else if (!UserManager.Instance.HasCost(Prices.HeroReset))
            UiUtil.SetSimpleMessage(StringId.TURNBACK_STONE_NEEDED);
        else
            AskForReset(hero.level);
    }

    private void AskForReset(int level)
    {
        // Reaching level n took n - 1 payments, so a hero at level 3 gets back the first two rows.
        // This relies on the table being sorted from level 1 upwards.
        var refund = TableManager.Instance.HeroEnhanceCostTableData.Infos.Take(level - 1)
            .Aggregate(BigInteger.Zero, static (sum, row) => sum + row.cost.GetBigAmount());
        UiUtil.Ask(
            $"{StringId.RESET_HERO}\n{StringId.PAIR(StringId.LORE_GOT_BACK, refund.ToPrice())}",
            () => OnlineManager.Instance.SendResetHeroLevel(_selectedHeroIdx, OnReceiveResetHeroLevel), StringId.RESET);
    }

    private void AddLevel()
    {
        // Comes before the refresh, because ShowLevel asks EnhanceManager for the target just
        // added; the other way round the page would lag one level behind.
        EnhanceManager.Instance.Add(EnhanceManager.TYPE.HERO, _selectedHeroIdx, _currentLevel + 1, _costSlotLevelUp.GetCost(), SendEnhanceHero);
        RefreshSelectedHero();
        RefreshTabWindow();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
        PlayEnhanceEffect();
        // Only the sound is left out when steps follow within 0.02 seconds; the level has been
        // added by then.
        if (Clock.SinceStart - _lastSound < SoundPause)
            return;
        _lastSound = Clock.SinceStart;
        SoundManager.Instance.PlayEffectSound(LevelSound);
    }

    private void SendEnhanceHero(int heroIdx, int targetLevel) => OnlineManager.Instance.SendEnhanceHero(heroIdx, targetLevel, OnReceiveEnhanceHero);

    private void OnReceiveEnhanceHero(NetEnhanceHero ev)
    {
        // The manager handles the reply before the page is drawn, since SelectHero reads the hero
        // anew from UserManager.
        OnlineManager.Instance.OnReceiveEnhanceHero(ev);
        // The player may have moved on to another hero before the reply came. Only the first entry
        // is compared, and an empty list matches nothing.
        if (ev.IsOk && ev.bagList is [var hero, ..] && hero.attr_idx == _selectedHeroIdx)
            RefreshSelectedHero();
    }

    private void OnReceiveResetHeroLevel(NetResetHeroLevel ev)
    {
        OnlineManager.Instance.OnReceiveResetHeroLevel(ev);
        if (ev.IsOk)
            RefreshSelectedHero();
    }

    /// <summary>
    /// Has to run after _currentHeroBagData is set, and before stats and texts, which use the level
    /// and the limit found here.
    /// </summary>
    private void ShowLevel()
    {
        var owned = _currentHeroBagData;
        var rank = owned?.rank ?? 1;
        // A waiting target wins over the owned level: owned at 10 with a target of 13 shows 13.
        // With neither, level 1 is shown.
        _currentLevel = EnhanceManager.Instance.GetTargetLevel(EnhanceManager.TYPE.HERO, _selectedHeroIdx) is > 0 and var target ? target : owned?.level ?? 1;
        // With no row for the rank the current level is its own limit, so no further level can be
        // added.
        _maxLevel = TableManager.Instance.HeroRankTableData.FindData(rank)?.max_level ?? _currentLevel;
        if (TableManager.Instance.HeroEnhanceCostTableData.FindData(_currentLevel) is { } price)
            _costSlotLevelUp.SetCost(price.cost);
        _imageLevelUpDisable.Owner.SetActive(owned is null);
        _objectMaxLevel.SetActive(owned is not null && _currentLevel >= _maxLevel);
        _buttonLevelUp.Interactable = owned is not null;
        // An amount of 0 hides the cost slot, and also makes Enhance speak of the highest level.
        _awakeningCost = new Cost(REWARD_TYPE.HERO, _selectedHeroIdx, amount: UserManager.GetHeroAwakeningCost(_selectedHeroIdx, rank));
        _costSlotAwakening.Owner.SetActive(_awakeningCost.Amount > 0);
        _costSlotAwakening.SetCost(_awakeningCost);
    }
}
