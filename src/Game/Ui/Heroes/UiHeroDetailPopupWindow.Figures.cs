/*
 * Draws the selected hero as a large illustration and as a small figure, and fills the skill slots
 * beneath them. When another hero is chosen, SetIllustSpine and SetSdSpine load the figures, and
 * Appear then colours, scales and starts them; SetSkillInfo also runs on plain refreshes. Touches
 * go through OnClickIllust and OnClickSD, which play one animation and return to rest through its
 * Completed callback. Two flags ignore touches until that callback comes. Ownership, read from
 * _currentHeroBagData, decides whether the figures move at all.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The hero in two sizes, moving when touched, and the skills below.</summary>
public sealed partial class UiHeroDetailPopupWindow
{
    private const float Mix = 0.15f;
    private const float TouchMix = 0.1f;
    private const float AppearSeconds = 0.55f;
    private const float ChangeSeconds = 0.4f;
    private const float ChangeScale = 1.1f;
    private const float LevelBurst = 0.14f;
    private const float ArrowStart = -173;
    private const float ArrowInset = 25;
    private const int Blows = 3;   // of each hero
    private const string RestOfIllust = "idle";
    private const string Monster = "m_";

    private static readonly string[] MONSTER_ANIMATION_LIST = ["attack0"];
    private static readonly string[] HERO_ANIMATION_LIST = ["attack0", "attack1", "attack2", "buff0"];
    private static readonly Color DisabledColor = new(0.3f, 0.3f, 0.3f);

    private readonly List<UiSkillSlot> _skillSlots = [];
    private SceneObject _groupSkillSlot;
    private SkeletonView _spineIllust;
    private SkeletonView _spineSD;
    private SceneObject _groupSD;
    private CanvasGroup _canvasHero;
    private Button[] _buttonNavigation;
    private Sequence _levelSequence;
    private bool _isMonster;
    private bool _isIllustAnimating;
    private bool _isSdAnimating;

    /// <summary>
    /// Follows _isMonster, so it is right only after SetSdSpine has set that for the current actor.
    /// </summary>
    private string RestOfSD => _isMonster ? "idle" : "wait";

    public void SetSkillInfo(int heroIdx, ActorTable.ActorData? actor, NetBagData? owned)
    {
        if (actor is null)
            return;
        // Both middle slots start out shown only if the actor has at least two triggers; the loop
        // below then adjusts them skill by skill.
        _skillSlots[1].Owner.SetActive(actor.skill_triggers.Count > 1);
        _skillSlots[2].Owner.SetActive(actor.skill_triggers.Count > 1);
        foreach (var trigger in actor.skill_triggers)
        {
            // A skill missing from the table gives null here, which fails the pattern too, so its
            // trigger is passed over without a warning.
            var type = TableManager.Instance.SkillTableData.FindData(trigger.SkillIdx)?.active_type;
            if (type is not (SKILL_ACTIVE_TYPE.AUTO or SKILL_ACTIVE_TYPE.MANUAL))
                continue;
            var isManual = type == SKILL_ACTIVE_TYPE.MANUAL;
            Fill(isManual ? SKILL_SLOT_TYPE.MANUAL : SKILL_SLOT_TYPE.AUTO, trigger.SkillIdx);
            _skillSlots[isManual ? 1 : 2].Owner.SetActive(false);
        }
        // A hero who is not owned is described as if at rank 1.
        var rank = owned?.rank ?? 1;
        Fill(SKILL_SLOT_TYPE.ATTACK, UiSkillSlot.FindAttack(actor, rank));
        if (actor.passive_skills.Count == 0)
            _skillSlots[3].Owner.SetActive(false);
        else
            Fill(SKILL_SLOT_TYPE.PASSIVE, UiSkillSlot.FindPassive(actor, rank));

        // The number behind the slot type is the index into _skillSlots, so the order of that list
        // and the enum have to agree.
        void Fill(SKILL_SLOT_TYPE type, int skillIdx)
        {
            // Hiding the slot keeps the skill of the hero shown before from staying visible under
            // this one.
            if (TableManager.Instance.SkillTableData.FindData(skillIdx) is null)
            {
                Log.Warning($"Skill id {skillIdx} not exists!");
                _skillSlots[(int)type].Owner.SetActive(false);
                return;
            }
            _skillSlots[(int)type].SetSkillInfo(heroIdx, actor.idx, skillIdx, type, OnClickSkillSlot);
        }
    }

    /// <summary>Puts a skill back that lay in its explanation.</summary>
    public void ResetSkillParent(UiSkillSlot slot)
    {
        slot.Owner.SetParent(_groupSkillSlot);
        // Children of the group stand in the order of _skillSlots, so the list index is also the
        // place to return to. Set after the parent, because it counts among the new siblings.
        slot.Owner.SiblingIndex = _skillSlots.IndexOf(slot);
    }

    /// <summary>
    /// The actor is passed in because the main hero may use another one than his table row names.
    /// With no actor, or without show_sd, the group is hidden and the figure is left as it was.
    /// </summary>
    public void SetSdSpine(int heroIdx, int actorIdx)
    {
        var actor = TableManager.Instance.ActorTableData.FindData(actorIdx);
        var isShown = actor is not null && TableManager.Instance.HeroTableData.FindData(heroIdx) is { show_sd: YES_NO_TYPE.YES };
        _groupSD.SetActive(isShown);
        if (actor is null || !isShown)
            return;
        // Has to come before SetActor, since RestOfSD picks the first animation by it. A prefab
        // beginning with "m_" rests in "idle", any other in "wait".
        _isMonster = actor.prefab.StartsWith(Monster, StringComparison.Ordinal);
        // The costume is looked up by _selectedHeroIdx, not by the parameter, so SelectHero must
        // have stored the hero already.
        var figure = _isMonster ? actor.prefab : UiUtil.FindEquippedHeroCostumeSpine(_selectedHeroIdx, actor.prefab);
        _spineSD.SetActor(figure, RestOfSD);
        _spineSD.Owner.Transform.LocalScale = new Vector3(actor.scale_ratio * GameUtil.RatioToValue);
        _spineSD.SpineSetHeroEquipment(actorIdx);
    }

    public void SetIllustSpine()
    {
        _spineIllust.SetActor(UiUtil.FindEquippedHeroCostumeIllustSpine(_selectedHeroIdx), "idle0", matchRectTrans: true);
        _spineIllust.Mix = Mix;
        // Without a table row the illustration keeps the position it had.
        if (TableManager.Instance.HeroTableData.FindData(_selectedHeroIdx) is { } hero)
            _spineIllust.Owner.Ui.AnchoredPosition = new Vector2(hero.stand_offset_x, hero.stand_offset_y);
    }

    /// <summary>Heroes breathe when they appear and show one of their blows when they are touched.</summary>
    public void AnimateIllust(bool isFirst)
    {
        if (isFirst)
        {
            _spineIllust.SetAnimation(RestOfIllust, loop: true);
            return;
        }
        var blow = $"attack{Dice.Views.Next(0, Blows)}";
        // Leaves before the flag is raised: a figure without this blow would otherwise wait for a
        // Completed that never comes and ignore later touches.
        if (_spineIllust.Data?.FindAnimation(blow) is null || _spineIllust.Play(blow, loops: false) is not { } entry)
            return;
        _isIllustAnimating = true;
        entry.Completed += _ => OnIllustAnimationComplete();
    }

    /// <summary>
    /// Places the arrows in either case, and hides them when there is no second hero to go to. With
    /// a restart they slide out from x = 0, the first to 25 and the other to -25, while the
    /// illustration fades in.
    /// </summary>
    public void AnimateOpen(bool hasRestart)
    {
        for (var side = 0; side < _buttonNavigation.Length; side++)
        {
            var arrow = _buttonNavigation[side].Owner;
            arrow.SetActive(_heroIndexes.Count > 1);
            var place = new Vector2(side == 0 ? ArrowInset : -ArrowInset, ArrowStart);
            arrow.Ui.AnchoredPosition = place;
            if (hasRestart)
                arrow.Ui.MoveAnchored(place, AppearSeconds).From(new Vector2(0, ArrowStart)).SetEase(Ease.OutQuad);
        }
        if (!hasRestart)
            return;
        // Fades in only because Appear has just made the illustration fully transparent.
        _spineIllust.Tint(Color.White, AppearSeconds).SetEase(Ease.OutQuad);
        _canvasHero.Fade(1, AppearSeconds).SetEase(Ease.OutQuad);
    }

    public void OnClickIllust()
    {
        if (_currentHeroBagData is not null && !_isIllustAnimating)
            AnimateIllust(isFirst: false);
    }

    public void OnClickSD()
    {
        // A hero who is not owned stands still, and a second touch waits until the first animation
        // is over.
        if (_currentHeroBagData is null || _isSdAnimating)
            return;
        _isSdAnimating = true;
        _speechBubbleSD.SetHero(_selectedHeroIdx);
        _spineSD.Mix = TouchMix;
        var animations = _isMonster ? MONSTER_ANIMATION_LIST : HERO_ANIMATION_LIST;
        var animation = animations[Dice.Views.Next(0, animations.Length)];
        // A figure that lacks the drawn animation plays its rest once instead, so Completed still
        // arrives and clears the flag.
        var entry = _spineSD.Play(_spineSD.Data?.FindAnimation(animation) is null ? RestOfSD : animation, loops: false);
        // Nothing was started, so no callback will lower the flag; it has to happen here.
        if (entry is null)
            _isSdAnimating = false;
        else
            entry.Completed += _ => OnSdAnimationComplete();
    }

    public void OnClickSkillSlot(UiSkillSlot slot)
    {
        // An open explanation is switched to the touched skill, so that a second window is not
        // stacked on it.
        if (UIManager.Instance.FindOpenedWindow<UiSkillDetailPopupWindow>() is { } window)
            window.SetSkill(slot);
        else
            UiUtil.OpenSkillDetail(this, _skillSlots, slot);
    }

    public void PlayEnhanceEffect()
    {
        _textLevel.Owner.Ui.Burst(LevelBurst);
        // Quick presses cut the former sequence off halfway. The scale goes back to 1 before the
        // next one starts, or the text would begin at whatever size it had reached.
        _levelSequence.Kill();
        _textLevel.Owner.Transform.LocalScale = Vector3.One;
        _levelSequence = new Sequence()
            .Append(_textLevel.Owner.Transform.Scale(1.1f, 0.2f).SetEase(Ease.OutQuad))
            .Append(_textLevel.Owner.Transform.Scale(1, 0.15f).SetEase(Ease.OutElastic)).Play();
    }

    /// <summary>Those whom the player has not met stand still in the dark.</summary>
    private void Appear(float scale)
    {
        var isOwned = _currentHeroBagData is not null;
        var place = _spineIllust.Owner.Transform;
        // Tweens still running from the hero before would go on overwriting the scale and colour
        // set below.
        Tweens.Kill(place);
        Tweens.Kill(_spineIllust);
        _spineSD.Color = isOwned ? Color.White : DisabledColor;
        place.LocalScale = new Vector3(scale, scale, 1);
        if (!isOwned)
        {
            // Only places the arrows. No fade runs here, so the canvas is made opaque directly.
            AnimateOpen(hasRestart: false);
            _canvasHero.Alpha = 1;
            _spineIllust.Color = DisabledColor;
            // SetActor has already started the resting animations; clearing them is what makes the
            // figures stand still.
            _spineIllust.State?.Clear();
            _spineSD.State?.Clear();
            return;
        }
        if (_isFirstAnimate)
        {
            // Transparent, as the start of the tint in AnimateOpen.
            _spineIllust.Color = default;
            AnimateOpen(hasRestart: true);
        }
        else
        {
            _spineIllust.Color = Color.White;
            // Later heroes shrink into place: with a scale of 0.8 the figure starts at 0.88 and
            // settles within 0.4 seconds.
            place.Scale(scale, ChangeSeconds).From(scale * ChangeScale).SetEase(Ease.OutQuad);
        }
        AnimateIllust(isFirst: true);
    }

    private void OnIllustAnimationComplete()
    {
        _isIllustAnimating = false;
        _spineIllust.SetAnimation(RestOfIllust, loop: true);
    }

    private void OnSdAnimationComplete()
    {
        _isSdAnimating = false;
        // Mix returns to its usual value before the rest starts, so the shorter blend holds only
        // for the way into the touch animation.
        _spineSD.Mix = Mix;
        _spineSD.SetAnimation(RestOfSD, loop: true);
    }
}
