using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The small displays above the fighters.</summary>
public sealed partial class UiBattleWindow
{
    private const string UI_PLAYER_HUD_NAME = "UiPlayerHud";
    private const string UI_HERO_HUD_NAME = "UiHeroHud";
    private const string UI_MONSTER_HUD_NAME = "UiMonsterHud";
    private const string UI_BOSS_HUD_NAME = "UiBossHud";
    private const string UI_DAMAGE_METER_HUD_NAME = "UiDamageMeterHud";

    /// <summary>In the arena rows stand closer than a hero is high: his bar lies on his own hair, not on the eyes behind it.</summary>
    private const float HairLine = 0.9f;

    /// <summary>In points.</summary>
    private const float NameHeight = 32;

    /// <summary>In points: whose head is that far beyond the edge is still seen a little.</summary>
    private const float HalfFace = 50;

    private const float NameMargin = 12;

    /// <summary>A little less pale than the figures, so that it can be read.</summary>
    private const float GhostNameAlpha = 0.6f, GhostNameAlphaOnStage = 0.95f;

    /// <summary>In points.</summary>
    private const float HalfBody = 85;

    private const int UnderNumbers = 0, OverNumbers = 2;

    private readonly Dictionary<uint, UiBattleHud> _battleHudDictionary = [];
    private readonly List<(Vector2 Place, float Width)> _names = [];

    public bool TryGetBattleHud(uint guid, out UiBattleHud? hud) => _battleHudDictionary.TryGetValue(guid, out hud);

    public void RefreshHpBars()
    {
        foreach (var hud in _battleHudDictionary.Values)
            hud.RefreshHpBar();
    }

    /// <summary>Whoever has one already keeps it.</summary>
    public void OnAddHud(UiAddHudEvent added)
    {
        if (_battleHudDictionary.ContainsKey(added.Guid) || TemplateFor(added) is not { } template
            || Spawn(template)?.Get<UiBattleHud>() is not { } hud)
            return;
        hud.Owner.SetParent(UiUtil.GroupHpBar, keepWorldPlace: false);
        hud.Owner.Transform.LocalScale = Vector3.One;
        hud.Initialize();
        hud.SetIsEnableHpBar(!added.IsPlayer || added.SlotIdx >= 0);
        hud.SetGuid(added.Guid);
        hud.SetPid(added.Pid);
        hud.SetName(CreateGameType is GAME_TYPE.RAID or GAME_TYPE.ARENA or GAME_TYPE.COOP or GAME_TYPE.GUILD_WAR ? added.Name : "");
        var team = GameUtil.GetTeamIndex(added.Guid);
        if (added.ActorType != ACTOR_TYPE.BOSS)
            hud.SetHpImage(team);
        if (added.IsPlayer)
            hud.SetNameColor(team);
        var fighter = GM.FindEntity(added.Guid);
        hud.SetFollow(fighter?.GetRender());
        var isGhost = fighter?.GetInfo().IsGhost == true;
        hud.IsGhost = isGhost;
        hud.SetNameAlpha(!isGhost ? 1 : Display.Stage is null ? GhostNameAlpha : GhostNameAlphaOnStage);
        hud.SetHeight(HeightOf(fighter));
        hud.SetEnable(true);
        if (hud is UiBattleBossHud boss && !StoryManager.IsOnStory)
            boss.Greeting = FindGreeting(fighter?.GetInfo().TableId ?? 0);
        var isGuildBoss = added.ActorType == ACTOR_TYPE.GUILD_BOSS;
        if ((hud is UiBattleBossHud || isGuildBoss) && _stageTopInfo.BossGuid == GameUtil.EmptyGuid)
            _stageTopInfo.ShowBoss(added.Guid, added.Name, FindFigure(fighter), isMeter: isGuildBoss && CreateGameType != GAME_TYPE.RAID);
        ShowLife(hud);
        hud.SetPeaceful(CreateGameType == GAME_TYPE.TOWN || isGhost);
        _battleHudDictionary.Add(added.Guid, hud);
        BindPortrait(added);
        if (added.ActorType is (ACTOR_TYPE.BOSS or ACTOR_TYPE.SANDBAG or ACTOR_TYPE.GUILD_BOSS) && !StoryManager.IsOnStory)
            _stageTopInfo.AppearBoss();
    }

    public void OnRemoveHud(UiRemoveHudEvent removed)
    {
        if (!_battleHudDictionary.Remove(removed.Guid, out var hud))
            return;
        if (removed.Guid == _stageTopInfo.BossGuid)
            _stageTopInfo.HideBoss();
        hud.Clear();
        Despawn(hud.Owner);
    }

    public void OnUpdateBattleHud(UiUpdateBattleHudEvent update)
    {
        if (!_battleHudDictionary.TryGetValue(update.EntityGuid, out var hud))
            return;
        if (!hud.IsEnable)
        {
            if (update.Hp <= 0)
                return;
            hud.SetEnable(true);
        }
        if (update.MaxHp <= 0)
            return;
        hud.SetHp(update.Hp, update.MaxHp);
        if (update.EntityGuid == _stageTopInfo.BossGuid)
            _stageTopInfo.SetBossHp(update.Hp, update.MaxHp);
        _playerHudDictionary.GetValueOrDefault(update.EntityGuid)?.SetHp(update.Hp, update.MaxHp);
        _arenaHudDictionary.GetValueOrDefault(update.EntityGuid)?.SetHp(update.Hp, update.MaxHp);
    }

    private static string FindFigure(Entity? fighter) =>
        TableManager.Instance.ActorTableData?.FindData(fighter?.GetInfo().TableId ?? 0)?.prefab ?? "";

    private static string FindGreeting(int actorIdx) =>
        TableManager.Instance.SpeechBubbleHeroTableData?.FindGroupData(actorIdx)?.Find(static row => row.type == SPEECH_TYPE.BOSS_APPEAR) is { } line
            ? LocalizeUtil.GetText(line.speech_idx)
            : "";

    /// <summary>
    /// Where fighters stand close, the later name begins above the earlier one. Each is whole, or not there. A wide window has room for them
    /// over the numbers.
    /// </summary>
    private void PartNames()
    {
        _names.Clear();
        UiUtil.GroupHpBar.Get<Canvas>()!.SortingOrder = Display.Stage is null ? UnderNumbers : OverNumbers;
        foreach (var hud in _battleHudDictionary.Values)
        {
            if (hud.NameWidth is not (> 0 and var width))
                continue;
            var head = hud.Head;
            var place = head with { X = FindNamePlace(head.X, width) };
            while (FindCovered(place, width) is { } below)
                place.Y = below + NameHeight;
            if (hud.IsGhost && Display.Stage is not null && IsOnParty(place, width))
                place.X = OutOfSight;
            hud.MoveName(place - head);
            _names.Add((place, width));
        }
    }

    /// <summary>Where a large bar tells of a boss's life, he has no small one.</summary>
    private void ShowLife(UiBattleHud hud) => hud.ShowLife(Display.Stage is null || hud.Guid != _stageTopInfo.BossGuid);

    /// <summary>
    /// A close view is lower than a boss with his name: there it lies on his hair. Elsewhere it can be read below the band of the skills.
    /// </summary>
    private void KeepInPicture(UiBattleHud hud)
    {
        ShowLife(hud);
        // He grows when he enters a stage.
        if (hud.Guid == _stageTopInfo.BossGuid)
            hud.SetHeight(HeightOf(GM.FindEntity(hud.Guid)));
        if (hud is not UiBattleBossHud boss)
            return;
        if (Display.Stage is null)
            boss.StayBelow(FootOfCutscene());
        else if (StageCamera?.View is { Height: > 0 } view)
            boss.StayBelow(view.Max.Y);
        GM.GetWorld()?.Contexts.VisualEffect.LowerSigns(hud.Guid, Display.Stage is null ? boss.Drop : 0);
    }

    /// <summary>Whether the name of a friend would lie on somebody who stands before him.</summary>
    private bool IsOnParty(Vector2 place, float width)
    {
        foreach (var hud in _battleHudDictionary.Values)
        {
            if (!hud.IsGhost && hud.IsEnable && Math.Abs(place.X - hud.Head.X) < width / 2 + HalfBody
                && place.Y < hud.Head.Y && place.Y > hud.Head.Y - hud.Height)
                return true;
        }
        return false;
    }

    /// <summary>How high the first name stands that would be covered there.</summary>
    private float? FindCovered(Vector2 place, float width)
    {
        foreach (var (other, otherWidth) in _names)
        {
            var way = place - other;
            if (Math.Abs(way.X) * 2 < width + otherWidth + NameMargin && Math.Abs(way.Y) < NameHeight - 1)
                return other.Y;
        }
        return null;
    }

    private static float FindNamePlace(float head, float width)
    {
        if (StageCamera?.View is not { Width: > 0 } field || width + 2 * NameMargin >= field.Width)
            return head;
        var isSeen = head > field.Min.X - HalfFace && head < field.Max.X + HalfFace;
        var side = width / 2 + NameMargin;
        return isSeen ? Math.Clamp(head, field.Min.X + side, field.Max.X - side) : OutOfSight;
    }

    /// <summary>In points, from the feet to where everything floats above the head.</summary>
    private static int HeightOf(Entity? fighter)
    {
        if (fighter?.GetSpine()?.Skeleton is not { } shown)
            return 0;
        var share = GameUtil.IsHero(fighter) && CreateGameType == GAME_TYPE.ARENA ? HairLine : 1;
        return (int)(GameUtil.GetHeadHeight(fighter) * share * shown.SeenSize);
    }

    private static string? TemplateFor(UiAddHudEvent added) => added.ActorType switch
    {
        ACTOR_TYPE.PLAYER or ACTOR_TYPE.HERO or ACTOR_TYPE.PET => added.IsPlayer ? UI_PLAYER_HUD_NAME : UI_HERO_HUD_NAME,
        // In a story a boss is somebody to talk with.
        ACTOR_TYPE.MONSTER or ACTOR_TYPE.ELITE or ACTOR_TYPE.BOSS when StoryManager.IsOnStory => UI_MONSTER_HUD_NAME,
        ACTOR_TYPE.BOSS => UI_BOSS_HUD_NAME,
        ACTOR_TYPE.SANDBAG or ACTOR_TYPE.GUILD_BOSS => UI_DAMAGE_METER_HUD_NAME,
        _ => null,
    };
}
