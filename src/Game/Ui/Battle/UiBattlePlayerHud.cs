using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The portrait of a hero who fights: its life, when it can use its skill again, and the button for that skill.</summary>
public sealed class UiBattlePlayerHud : Component
{
    private Image _imagePortrait;
    private Slider _sliderHpBar;
    private Image _imageCooldown;
    private RichText _textCooldown;
    private RichText _textResurrection;
    private SceneObject _groupDeath;

    private bool _isAlive = true;

    public uint Guid { get; set; } = GameUtil.EmptyGuid;

    /// <summary>A hero is bound to it.</summary>
    public bool IsActive => _imagePortrait.Owner.ActiveSelf;

    /// <summary>0 empties it.</summary>
    public void SetPortrait(int idx)
    {
        var sprite = TableManager.Instance.HeroTableData?.FindData(idx) is { } hero ? Sprites.Find(hero.icon_name) : null;
        _imagePortrait.Sprite = sprite;
        _imagePortrait.Owner.SetActive(sprite is not null);
        _sliderHpBar.Owner.SetActive(sprite is not null);
        SetCooldown(0, 0);
        _textResurrection.Owner.SetActive(false);
        _groupDeath.SetActive(false);
    }

    public void SetHp(BigInteger current, BigInteger max)
    {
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
        _textResurrection.Text = TickController.TickToSecond(remainTick).ToString("0.#");
    }

    /// <summary>In ticks.</summary>
    public void SetCooldown(long current, long max)
    {
        if (!_isAlive)
            return;
        _imageCooldown.Owner.SetActive(current > 0);
        if (current < 1)
            return;
        _imageCooldown.FillAmount = current / (float)max;
        if (current < TickController.BaseFPS)
            _textCooldown.Text = TickController.TickToSecond((int)current).ToString("0.#");
        else
            _textCooldown.SetNumber(current / TickController.BaseFPS);
    }

    /// <summary>The hero's own skill, as soon as it is ready.</summary>
    public void OnClickSkill()
    {
        if (!IsActive || _imageCooldown.Owner.ActiveSelf)
            return;
        GameEventManager.Instance.GetGameEvent<SkillActiveEvent>().SetEntityGuid(Guid).SetTargetGuid(GameUtil.EmptyGuid)
            .SetTargetPosition(GameUtil.INVALID_POSITION).SetSkillId(0).SetManual(true).Notify();
    }

    protected override void OnCreated() => _imageCooldown.FillMethod = FillMethod.Radial;
}
