/*
 * Shows one hero's place in the fight, from state that callers push in. SetPortrait binds or
 * empties the place and hides what the last hero left behind; SetHp hands life on to SetAlive, and
 * SetCooldown does nothing while the hero is dead. Much of the state lies in which objects are
 * active: IsActive reads the portrait, and OnClickSkill decides by the add-hero object and the
 * cooldown image. A ready skill goes out as a SkillActiveEvent that carries Guid.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The portrait of a hero who fights: its life, when it can use its skill again, and the button for that skill.</summary>
public sealed class UiBattlePlayerHud : Component
{
    private const int Flashes = 3;

    private SceneObject _objectPlace;
    private SceneObject _objectAddHero;
    private Image _imagePortrait;
    private Slider _sliderHpBar;
    private Image _imageCooldown;
    private RichText _textCooldown;
    private RichText _textResurrection;
    private SceneObject _groupDeath;

    /// <summary>Flashes when the skill was used.</summary>
    private SkeletonView _spineActive;

    private bool _isAlive = true;
    private bool _isCooldown;
    private int _sequence;

    /// <summary>
    /// SetPortrait leaves this alone, so whoever binds another hero sets it too, or a tap names the
    /// former one.
    /// </summary>
    public uint Guid { get; set; } = GameUtil.EmptyGuid;

    /// <summary>A hero is bound to it.</summary>
    public bool IsActive => _imagePortrait.Owner.ActiveSelf;

    /// <summary>0 empties it.</summary>
    public void SetPortrait(int idx)
    {
        var tables = TableManager.Instance;
        // A costume's index becomes its hero_idx, else a portrait's its own_value; an index found
        // in neither table is taken as the hero itself. Only a result that HeroTableData contains
        // binds the place.
        var hero = idx == 0 ? 0 : tables.CostumeTableData.FindData(idx)?.hero_idx ?? tables.PortraitTableData.FindData(idx)?.own_value ?? idx;
        var isBound = tables.HeroTableData.Contains(hero);
        if (isBound)
            _imagePortrait.Sprite = UiUtil.FindHeroBigIcon(hero, idx);
        _imagePortrait.Owner.SetActive(isBound);
        _sliderHpBar.Owner.SetActive(isBound);
        _spineActive.Owner.SetActive(isBound);
        _isCooldown = false;
        _imageCooldown.Owner.SetActive(false);
        _textResurrection.Owner.SetActive(false);
        _groupDeath.SetActive(false);
    }

    public void SetHp(BigInteger current, BigInteger max)
    {
        // Both are cast before the division, since BigInteger would cut the fraction off: 30 of
        // 120 gives 0.25. At 0 or below nothing is divided.
        var share = current > 0 ? (float)((double)current / (double)max) : 0;
        _sliderHpBar.Owner.SetActive(current > 0);
        if (_sliderHpBar.Owner.ActiveInHierarchy)
            _sliderHpBar.Slide(share, 0.15f);
        else
            _sliderHpBar.Value = share;
        SetAlive(current > 0);
    }

    public void SetAlive(bool isAlive)
    {
        // Only a change hides the countdown, so repeated reports of no life leave it on show.
        // SetResurrectionTime therefore has to come after the death is reported.
        if (_isAlive != isAlive)
            _textResurrection.Owner.SetActive(false);
        _isAlive = isAlive;
        _groupDeath.SetActive(!isAlive);
        if (!isAlive)
            _imageCooldown.Owner.SetActive(false);
    }

    public void SetResurrectionTime(int remainTick)
    {
        _textResurrection.Owner.SetActive(true);
        _textResurrection.Text = TickController.TickToSecond(remainTick).ToString("0.#", LocalizeUtil.Numbers);
    }

    /// <summary>In ticks.</summary>
    public void SetCooldown(long current, long max)
    {
        if (!_isAlive)
            return;
        // The flag still holds the outcome of the previous call, so updates of a running cooldown
        // do not start the flash again.
        if (!_isCooldown)
            _spineActive.Play($"idle{Dice.Views.Next(0, Flashes)}", loops: false);
        _isCooldown = current > 0;
        _imageCooldown.Owner.SetActive(_isCooldown);
        if (!_isCooldown)
            return;
        _imageCooldown.FillAmount = current / (float)max;
        // Under BaseFPS ticks the text shows up to one decimal; the cast to int cannot overflow
        // there.
        if (current < TickController.BaseFPS)
            _textCooldown.Text = TickController.TickToSecond((int)current).ToString("0.#", LocalizeUtil.Numbers);
        else
            _textCooldown.SetNumber(current / TickController.BaseFPS);
    }

    /// <summary>An empty place that can be filled. One that opens later is not seen, but it answers.</summary>
    public void SetAddDeckMode(bool isOn)
    {
        _objectAddHero.SetActive(isOn);
        // IsActive is read here, so the portrait has to be set first.
        _objectPlace.SetActive(isOn || IsActive);
    }

    /// <summary>Its place among the portraits.</summary>
    public void SetSequence(int sequence) => _sequence = sequence;

    /// <summary>The hero's own skill, as soon as it is ready. An empty place leads to the deck or says when it opens.</summary>
    public void OnClickSkill()
    {
        if (_objectAddHero.ActiveSelf)
            UiBattleWindow.Instance?.OnClickOpenDeck();
        else if (!IsActive)
            TellWhenItOpens();
        else if (GM.IsWorld<EntityArenaWorld>())
            UiUtil.SetSimpleMessage(StringId.SKILLS_ALONE_IN_ARENA);
        else if (!_imageCooldown.Owner.ActiveSelf)
            GameEventManager.Instance.GetGameEvent<SkillActiveEvent>().SetEntityGuid(Guid).SetTargetGuid(GameUtil.EmptyGuid)
                .SetTargetPosition(GameUtil.INVALID_POSITION).SetSkillId(0).SetManual(true).Notify();
    }

    protected override void OnCreated() => _imageCooldown.FillMethod = FillMethod.Radial;

    private void TellWhenItOpens()
    {
        if (_sequence < UserUtil.GetDeckHeroMax(isIdle: true))
        {
            // Heroes are chosen on the road.
            UiUtil.SetSimpleMessage(StringId.AFTER_THE_FIGHT);
            return;
        }
        var tables = TableManager.Instance;
        // _sequence counts from 0 and the slot rows from 1: with 4 places open, 3 passes the check
        // above, while 4 looks up row 5. Without that row or its stage nothing is said.
        if (tables.ContentDeckSlotTableData.FindData(_sequence + 1) is { } place && tables.StageTableData.FindData(place.require_stage_idle) is { } stage)
            UiUtil.SetSimpleMessage(StringId.NEXT_HERO_JOINS(stage.GetStageName()));
    }
}
