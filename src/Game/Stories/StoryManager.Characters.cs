/*
 * Casts, directs and dismisses the figures of a story. Act takes one step: it finds or creates the
 * actor, applies the effect, then lets it play, make a face and speak, and removes it last if the
 * step says so. The collections hold guids, not entities, so an actor is looked up again before
 * use and may be gone by then. Sweep and ReturnToIdle do the work that depends on time. At the end
 * LeaveCharacters undoes changes in the world first and then has ForgetCharacters drop the guids.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Those who play in a story: where they come from, what they do, and how they leave.</summary>
public sealed partial class StoryManager
{
    /// <summary>
    /// The part that the player's own character plays. FindChar and CreateChar treat it apart, and
    /// it is never a key of _storyCharGuids.
    /// </summary>
    private const int Heroine = 1;
    private const int MonsterLevel = 100;
    private const int MonsterHp = 100000;

    /// <summary>In points behind the place where monsters come; nobody sees them there any more.</summary>
    private const int LeftBehind = 10000;

    private const int FocusTicks = 10000;
    private const int ZoomTicks = 10;
    private const int FocusEffect = 10;
    private const int ReleaseEffect = 11;
    private const string Idle = "idle";
    private const string LoopedAnimations = "wait";

    /// <summary>Everybody but the player's own character.</summary>
    private readonly Dictionary<int, uint> _storyCharGuids = [];

    /// <summary>Heroes of the party who play a part: unseen meanwhile, for there is only one of each.</summary>
    private readonly Dictionary<int, uint> _understudies = [];

    /// <summary>
    /// Guids of those whose weapons are hidden. SetVisibleWeapon keeps it in step with what is
    /// seen, and Rearm works it off.
    /// </summary>
    private readonly HashSet<uint> _unarmed = [];

    /// <summary>Out of sight while the portrait speaks: nobody is there twice.</summary>
    private uint _speaking = GameUtil.EmptyGuid;

    /// <summary>Seconds until the animation of an actor is over.</summary>
    private readonly List<(float Seconds, uint Guid)> _idleAnimation = [];

    private EverySecond _everySecond;

    /// <summary>The actor whose portrait speaks now, 0 for nobody.</summary>
    public void SetSpeaker(int actorIdx)
    {
        var parts = TableManager.Instance.StoryCharTableData;
        // The heroine is appended because the dictionary lacks her. Without a match, or for actor
        // 0, part becomes 0, the default of a number, and FindChar finds nobody as long as no part
        // has that number.
        var part = _storyCharGuids.Keys.Append(Heroine).FirstOrDefault(part => actorIdx != 0 && parts.FindData(part)?.actor_idx == actorIdx);
        var speaker = FindChar(part);
        if (_speaking == (speaker?.Guid ?? GameUtil.EmptyGuid))
            return;
        // The former speaker may have left the story meanwhile; then there is nobody to show
        // again.
        if (_speaking != GameUtil.EmptyGuid && GM.GetWorld() is not null && GM.FindEntity(_speaking) is { } former)
            Show(former, true);
        _speaking = speaker?.Guid ?? GameUtil.EmptyGuid;
        if (speaker is not null)
            Show(speaker, false);

        static void Show(Entity actor, bool isVisible)
        {
            SetVisible(actor, isVisible);
            if (UiBattleWindow.Instance?.TryGetBattleHud(actor.Guid, out var hud) == true)
                hud!.SetPeaceful(!isVisible);
        }
    }

    /// <summary>Whoever is not there yet comes first.</summary>
    private void Act(StoryStep step)
    {
        // Stays null when the tables do not know the part or its actor; the step then passes
        // without effect.
        if ((FindChar(step.char_idx) ?? CreateChar(step.char_idx, PlaceOf(step))) is { } actor)
        {
            switch (step.effect_type)
            {
                case STORY_EFFECT_TYPE.LOOK_LEFT:
                    actor.GetTransform().UpdateDirection(-1);
                    break;
                case STORY_EFFECT_TYPE.LOOK_RIGHT:
                    actor.GetTransform().UpdateDirection(1);
                    break;
                case STORY_EFFECT_TYPE.DEAD:
                    actor.ChangeState(ACTOR_STATE_TYPE.DEATH, true);
                    actor.GetInfo().SetAlive(false);
                    break;
                case STORY_EFFECT_TYPE.MOVE:
                    Move(actor, step);
                    break;
                case STORY_EFFECT_TYPE.FOCUS_ON:
                    Focus(actor, step.effect_value);
                    break;
                case STORY_EFFECT_TYPE.WEAPON_ON or STORY_EFFECT_TYPE.WEAPON_OFF:
                    SetVisibleWeapon(step.effect_type == STORY_EFFECT_TYPE.WEAPON_ON, actor);
                    break;
            }
            Play(actor, step);
            // The face is set even when the emoticon is empty, unlike the animation and the
            // bubble, which are skipped then.
            actor.GetSpine()?.Skeleton?.Skeleton.SetFace(step.emoticon);
            Speak(actor, step);
        }
        // Comes last because the actor is gone afterwards. For the heroine it does nothing, as
        // DestroyChar only knows the dictionary.
        if (step.effect_type == STORY_EFFECT_TYPE.DESTROY)
            DestroyChar(step.char_idx);
    }

    /// <summary>
    /// In the world of a story the table counts places from 1 and the world from 0, so position_idx
    /// 3 asks for place 2. Elsewhere the step gives an offset from the point where monsters come.
    /// </summary>
    private static Point PlaceOf(StoryStep step) => GM.GetWorld<EntityEventWorld>() is { } world
        ? world.GetStagePosition(step.position_idx - 1).ToPoint()
        : StageIdleMonsterSystem.GetSpawnPoint() + new Point(step.relative_pos_x, step.relative_pos_y);

    private static void Move(Entity actor, StoryStep step)
    {
        // Below 1 no place is named; PlaceOf would ask the world for a negative one.
        if (GM.IsWorld<EntityEventWorld>() && step.position_idx < 1)
            return;
        var place = PlaceOf(step);
        // Who is at most 1 away counts as arrived and gets no order to walk.
        if (Vector2.Distance(actor.GetTransform().Position.ToVector2(), place.ToVector2()) > 1)
            actor.GetEntityAI()?.SetMoveTo(place);
    }

    /// <summary>
    /// Turns the camera to the actor, and zooms only for a height of 1 or more: with 0 the zoom
    /// stays as it was. OffCameraEffect takes both back.
    /// </summary>
    private static void Focus(Entity actor, int cameraHeight)
    {
        GM.GetContexts().GetSystems().GetSystem<StageCameraSystem>()?.SetFocusTargetOverride(actor, FocusTicks);
        if (cameraHeight < 1)
            return;
        CameraEffectController.Instance.SetOverrideZoom(true, cameraHeight, ZoomTicks, EASE_TYPE.INSINE);
        CameraEffectController.Instance.SetPlayEffect(FocusEffect);
    }

    /// <summary>
    /// Undoes Focus. Each half checks whether its override is on, so a call without a focus changes
    /// nothing, and the zoom is released even when there is no world.
    /// </summary>
    private static void OffCameraEffect()
    {
        if (GM.GetWorld()?.Contexts.GetSystems().GetSystem<StageCameraSystem>() is { IsOverrideFocus: true } camera)
            camera.SetFocusTargetOverride(null, 0);
        if (!CameraEffectController.Instance.IsOverrideZoom)
            return;
        CameraEffectController.Instance.SetOverrideZoom(false, 0, ZoomTicks, EASE_TYPE.OUTSINE);
        CameraEffectController.Instance.SetPlayEffect(ReleaseEffect);
    }

    /// <summary>Some animations are for waiting and go on; after all others the figure stands.</summary>
    private void Play(Entity actor, StoryStep step)
    {
        if (string.IsNullOrEmpty(step.animation))
            return;
        // Only the beginning of the name counts, in exact case: "wait_2" would loop just like
        // "wait".
        var isLooped = step.animation.StartsWith(LoopedAnimations, StringComparison.Ordinal);
        var seconds = GameUtil.PlayAnimation(actor, step.animation, isLooped, 1);
        // A walking actor is not noted, for ReturnToIdle would play the idle animation over its
        // walk.
        if (!isLooped && step.effect_type != STORY_EFFECT_TYPE.MOVE)
            _idleAnimation.Add((seconds, actor.Guid));
    }

    private void Speak(Entity actor, StoryStep step)
    {
        if (UiBattleWindow.Instance is not { } window || !window.TryGetBattleHud(actor.Guid, out var hud))
            return;
        // bubble_text only decides whether there is a bubble; the words come from bubble_idx. The
        // current _stepDelayTime goes along, so it must be set before Act runs.
        if (!string.IsNullOrEmpty(step.bubble_text))
            hud!.SetChatBubble(LocalizeUtil.GetText(step.bubble_idx), _stepDelayTime);
        if (!string.IsNullOrEmpty(step.emoticon))
            UiUtil.PlayEmoticon(step.emoticon, hud!.EmoticonSpot, 1);
    }

    /// <summary>
    /// Null without a world, for a part that was never cast, and for a guid whose entity is gone.
    /// Act takes null as the sign to create the actor.
    /// </summary>
    private Entity? FindChar(int charIdx)
    {
        if (GM.GetWorld() is null)
            return null;
        return charIdx == Heroine ? GM.GetClient() : _storyCharGuids.TryGetValue(charIdx, out var guid) ? GM.FindEntity(guid) : null;
    }

    /// <summary>The player's own character is made in the world of a story only; on the road it is there anyway.</summary>
    private Entity? CreateChar(int charIdx, Point position)
    {
        if (charIdx == Heroine)
            return GM.GetWorld<EntityEventWorld>()?.CreateClient(position);
        var actor = CreateActor(charIdx, position);
        // Only a success is noted, so a failed part is tried again at its next step. The indexer
        // also replaces the guid of an entity that has vanished, where Add would throw.
        if (actor is not null)
            _storyCharGuids[charIdx] = actor.Guid;
        return actor;
    }

    /// <summary>
    /// Players and heroes become event heroes in costume; all other actor types are made as
    /// monsters by CreateStray.
    /// </summary>
    private Entity? CreateActor(int storyCharIdx, Point position)
    {
        var tables = TableManager.Instance;
        if (tables.StoryCharTableData.FindData(storyCharIdx) is not { } part || tables.ActorTableData.FindData(part.actor_idx) is not { } row)
            return null;
        if (row.actor_type is not (ACTOR_TYPE.PLAYER or ACTOR_TYPE.HERO))
            return CreateStray(part, position);
        var member = GM.GetContexts().Hero.Heros.Find(hero => hero.GetInfo().TableId == part.actor_idx);
        // If the hero is in the party, the double appears where that hero stands, and the position
        // of the step is ignored.
        if (GM.GetContexts().Hero.CreateEventHero(part.actor_idx, member?.GetTransform().Position ?? position, part.team_type) is not { } actor)
            return null;
        // The member is hidden only once the double exists; if creation fails, the party looks as
        // before.
        if (member is not null)
        {
            _understudies[storyCharIdx] = member.Guid;
            SetVisible(member, false);
        }
        actor.AddEntityAI();
        CostumeUtil.SetCostume(actor, FindEquipment(part));
        return actor;
    }

    /// <summary>
    /// Level and hit points are the same for each monster of a story, whatever the part says.
    /// CreateMonster is given no position, so the place is set afterwards.
    /// </summary>
    private static Entity? CreateStray(StoryCharTable.StoryCharData part, Point position)
    {
        if (GM.GetContexts().Monster.CreateMonster(part.actor_idx, 0, MonsterLevel, GameUtil.EmptyGuid) is not { } actor)
            return null;
        actor.AddEntityAI();
        actor.GetTeam().SetTeam(part.team_type);
        actor.GetTransform().Initialize(position);
        actor.GetHp()!.SetMaxHp(MonsterHp);
        return actor;
    }

    /// <summary>The first piece of each kind that the hero wears at that grade, and a weapon of its own.</summary>
    private static IEnumerable<NetBagData> FindEquipment(StoryCharTable.StoryCharData part)
    {
        var tables = TableManager.Instance;
        var hero = tables.HeroTableData.FindData(part.actor_idx);
        // Goes from WEAPON up to, but without, SPECIAL. An unknown hero gets none of these pieces,
        // yet still the special weapon below. A slot without a piece of that grade is left out.
        for (var slot = EQUIP_SLOT_TYPE.WEAPON; hero is not null && slot < EQUIP_SLOT_TYPE.SPECIAL; slot++)
        {
            var type = hero.ToEquipType(slot);
            if (tables.EquipmentTableData.Infos.Find(row => row.equip_slot == type && row.hero_equip_grade == part.equipment_grade) is { } piece)
                yield return new NetBagData { attr_idx = piece.idx };
        }
        if (part.special_weapon >= 1)
            yield return new NetBagData { attr_idx = part.special_weapon };
    }

    /// <summary>
    /// Removing the key first makes a second call harmless. The hidden party hero is shown before
    /// the actor is looked up, so he comes back even if his double is already gone.
    /// </summary>
    private void DestroyChar(int charIdx)
    {
        if (!_storyCharGuids.Remove(charIdx, out var guid))
            return;
        if (_understudies.Remove(charIdx, out var hidden) && GM.FindEntity(hidden) is { } member)
            SetVisible(member, true);
        if (GM.FindEntity(guid) is not { } actor)
            return;
        // This also takes the guid out of _unarmed, where it would otherwise outlive its entity.
        if (_unarmed.Contains(guid))
            SetVisibleWeapon(true, actor);
        // Heroes and monsters are kept by different contexts, and each must destroy its own.
        if (actor.GetInfo().EntityType == ENTITY_TYPE.ACTOR_HERO)
            GM.GetContexts().Hero.DestroyHero(actor);
        else
            GM.GetContexts().Monster.DestroyMonster(actor);
    }

    /// <summary>
    /// Changes only the opacity: the entity stays in the world and can still be found. One without
    /// a skeleton is passed over.
    /// </summary>
    private static void SetVisible(Entity entity, bool isVisible) => entity.GetSpine()?.Skeleton?.SetRendererAlpha(isVisible ? 1 : 0);

    private void SetVisibleWeapon(bool isVisible, Entity actor)
    {
        // Changing the set is the test as well: Add and Remove return false when nothing changed.
        // A second WEAPON_OFF for the same actor therefore ends here.
        if (isVisible ? !_unarmed.Remove(actor.Guid) : !_unarmed.Add(actor.Guid))
            return;
        // Treats every slot from weapon_0 to the end of the enum as a weapon, so a new slot placed
        // there would be hidden too.
        for (var slot = COSTUME_SLOT_TYPE.weapon_0; slot < COSTUME_SLOT_TYPE.MAX; slot++)
            VisualCostumeEquipSystem.SetSlotAlpha(actor, slot, isVisible ? 1 : 0);
    }

    /// <summary>Everybody has their weapons again, the player's character too.</summary>
    private void Rearm()
    {
        if (GM.GetWorld() is null)
            return;
        // Works on a copy, as SetVisibleWeapon takes each guid out of the set during the loop.
        foreach (var guid in _unarmed.ToArray())
        {
            if (GM.FindEntity(guid) is { } actor)
                SetVisibleWeapon(true, actor);
        }
    }

    /// <summary>Who was not sent away stays and fights along; only the heroes of the party are back in their places.</summary>
    private void LeaveCharacters()
    {
        // Must come before ForgetCharacters, which empties the list of the unarmed.
        Rearm();
        foreach (var part in _storyCharGuids.Keys.Append(Heroine))
            FindChar(part)?.GetSpine()?.Skeleton?.Skeleton.SetFace("");
        // Only doubles of party heroes are destroyed, which shows the hidden members again.
        // DestroyChar removes the keys meanwhile, hence the copy.
        if (GM.GetWorld() is not null)
            Array.ForEach(_understudies.Keys.ToArray(), DestroyChar);
        // Those who stay in the world are no longer known as story characters from here on.
        ForgetCharacters();
    }

    /// <summary>Numbers of entities begin anew with each world.</summary>
    private void ForgetCharacters()
    {
        // No entity is touched here, so whatever has to be undone in the world must be done
        // before.
        _storyCharGuids.Clear();
        _understudies.Clear();
        _unarmed.Clear();
        _idleAnimation.Clear();
        _speaking = GameUtil.EmptyGuid;
    }

    /// <summary>
    /// On entering battle the cast gets its skills ready at once; on leaving only the flag changes.
    /// The heroine's cooldowns stay, as she is not in the dictionary.
    /// </summary>
    private void SetBattleMode(bool isBattleMode)
    {
        _isBattleMode = isBattleMode;
        foreach (var guid in _storyCharGuids.Values)
        {
            if (isBattleMode && GM.FindEntity(guid) is { } actor)
                GameUtil.ClearAllSkillCooldown(actor);
        }
    }

    /// <summary>Once a second the road forgets whom the player left far behind.</summary>
    private void Sweep()
    {
        // Elapse stands first, so it is called in other worlds too, though only the road is swept.
        if (!_everySecond.Elapse() || !GM.IsWorld<EntityStageWorld>())
            return;
        // The road leads towards greater X. With monsters coming at 25000 the limit is 15000: an
        // actor at 14999 goes, one at 15000 stays.
        var end = StageIdleMonsterSystem.GetSpawnPoint().X - LeftBehind;
        foreach (var (charIdx, guid) in _storyCharGuids.Reverse().ToArray())
        {
            if (GM.FindEntity(guid) is { } actor && actor.GetTransform().Position.X < end)
                DestroyChar(charIdx);
        }
    }

    /// <summary>
    /// Counts the noted animations down by one frame's time, so it has to run once per frame.
    /// </summary>
    private void ReturnToIdle()
    {
        // Runs backwards so that RemoveAt does not shift entries that are still to come.
        for (var i = _idleAnimation.Count - 1; i >= 0; i--)
        {
            var (seconds, guid) = _idleAnimation[i];
            // With 0.05 seconds left and frames of 0.02, it keeps 0.03, then 0.01, and in the
            // third frame the actor goes idle.
            if (seconds > Clock.Delta)
            {
                _idleAnimation[i] = (seconds - Clock.Delta, guid);
                continue;
            }
            // Removed before the lookup, so that an entry whose actor has vanished does not
            // linger.
            _idleAnimation.RemoveAt(i);
            if (GM.GetWorld() is not null && GM.FindEntity(guid) is { } actor)
                GameUtil.PlayAnimation(actor, Idle, true, 1);
        }
    }
}
