using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Somebody who brings the heroes of a deck.</summary>
public readonly record struct DeckTeam(
    long Pid, string Name, NetHeroDeckData? Deck, PlayerStatData Stats, TEAM_TYPE Side, HERO_SPAWN_TYPE SpawnType)
{
    /// <summary>The leader's place. A deck of somebody else may name one that does not exist.</summary>
    public int LeaderSlot => Deck is { leader_index: >= 0 and < GameUtil.MAX_DECK_SLOT } ? Deck.leader_index : 0;

    /// <summary>The player at this computer with one of its decks.</summary>
    public static DeckTeam Mine(DECK_TYPE deckType, HERO_SPAWN_TYPE spawnType)
    {
        var user = UserManager.Instance;
        user.StatData.ApplyStats(true);
        return new DeckTeam(
            user.PlayerData?.pid ?? 0, user.PlayerData?.name ?? "", user.FindHeroDeckOrCopyFromIdleDeck(deckType), user.StatData, TEAM_TYPE.A,
            spawnType);
    }

    /// <summary>Somebody whom the server described, with the first of its decks.</summary>
    public static DeckTeam Of(NetPlayerBuild build, string name, TEAM_TYPE side, HERO_SPAWN_TYPE spawnType)
    {
        var stats = new PlayerStatData(build);
        stats.ApplyStats(true);
        return new DeckTeam(
            build.pid, name, Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(build.hero_deck)), stats, side, spawnType);
    }

    public BigInteger GetBattlePoint()
    {
        var sum = Stats.GetBattlePoint(Deck.GetLeaderHeroIndex());
        var heroes = Deck.GetHeroIndexes();
        for (var slot = 0; slot < heroes.Length; slot++)
            sum += slot == LeaderSlot || heroes[slot] == 0 ? 0 : Stats.GetBattlePoint(heroes[slot]);
        return sum;
    }

    /// <summary>The place on the screen that shows a hero. Ghosts have none; those of the arena stand in a row without gaps.</summary>
    public int HudSlotOf(int slot) => SpawnType switch
    {
        HERO_SPAWN_TYPE.GHOST => -1,
        HERO_SPAWN_TYPE.ARENA => Deck.GetHeroIndexes().Take(slot).Count(static hero => hero != 0),
        _ => slot,
    };
}

/// <summary>Where a team stands. It looks to the side to which its rows are turned.</summary>
public readonly record struct TeamSpot(Point Center, int TurnX = 1, int TurnY = 1, float Spread = 1)
{
    public DIRECTION_TYPE Direction => TurnX < 0 ? DIRECTION_TYPE.LEFT : DIRECTION_TYPE.RIGHT;

    public Point PlaceOf(int slot)
    {
        var offset = (GameUtil.HeroPositionOffset[slot].ToVector2() * Spread).ToInt();
        return Center + new Point(offset.X * TurnX, offset.Y * TurnY);
    }
}

/// <summary>Battles in which this computer plays every team by the same rules, also those of other players.</summary>
public abstract partial class EntityWorld
{
    private const int TicksBetweenLooks = 5;

    /// <summary>Creates the systems of a fight between teams. Without a stick everybody fights by itself.</summary>
    protected void CreateTeamSystems(bool isSteered)
    {
        CreateFightSystems();
        if (isSteered)
            Contexts.GetSystems().CreateSystem<ControlMoveSystem>();
        CreateSharedSystems();
        Contexts.GetSystems().CreateSystem<SurvivalResurrectionSystem>();
    }

    /// <summary>
    /// Brings a landscape with its view, its walls and its music; without music that goes on which plays already. None when there is no
    /// such place.
    /// </summary>
    protected StageBg? CreateField(string bgName, string music = "")
    {
        SoundManager.Instance.PlayBGSound(music, loop: true);
        var systems = Contexts.GetSystems();
        var background = systems.CreateSystem<StageBgSystem>();
        background.CreateBg(bgName);
        var camera = systems.CreateSystem<StageCameraSystem>();
        if (background.GetStageBg is not { } place)
            return null;
        camera.SetCameraRect(place.CameraBound, place.CameraSize, canManualZoom: false);
        GameUtil.GetCamera()?.HighestOnStage = place.HighestOnStage;
        GameUtil.GetCamera()?.Owner.Get<CameraController>()?.Above = place.AboveOnStage;
        var bound = place.StageBound;
        systems.GetSystem<Box2dCollisionSystem>()!.AddWorldCollision(new Rect(bound.X, bound.Y, bound.Width, bound.Height));
        return place;
    }

    /// <summary>Draws rings under the fighters of both teams, on a field that there is.</summary>
    protected void CreateTeamRings()
    {
        if (Contexts.GetSystems().GetSystem<StageBgSystem>()?.GetStageBg is { } field)
            (field.Owner.Get<TeamRings>() ?? field.Owner.Add<TeamRings>()).Contexts = Contexts;
    }

    /// <summary>Brings a team and gives its leader, around whom the heroes keep their places.</summary>
    protected Entity? CreateTeam(in DeckTeam team, in TeamSpot spot)
    {
        var leaderSlot = team.LeaderSlot;
        var heroes = team.Deck.GetHeroIndexes();
        if (Contexts.Player.CreateBattlePlayer(
            team.Pid, false, team.Deck.GetLeaderHeroIndex(), team.HudSlotOf(leaderSlot), team.Stats, spot.PlaceOf(leaderSlot), team.Name,
            team.Side, team.SpawnType) is not { } leader)
            return null;
        leader.GetTransform().Direction = spot.Direction;
        var formation = leader.AddFormationMove();
        formation.LeaderIndex = leaderSlot;
        for (var slot = 0; slot < heroes.Length; slot++)
        {
            var hero = slot == leaderSlot || heroes[slot] == 0
                ? null
                : Contexts.Hero.CreateHero(heroes[slot], leader.Guid, team.HudSlotOf(slot), spot.PlaceOf(slot), team.Stats, team.SpawnType);
            hero?.GetTransform().Direction = spot.Direction;
            formation.Members.Add(hero);
        }
        return leader;
    }

    /// <summary>Brings the team of somebody whom the server described. Once it stands nobody needs its player's stats any more.</summary>
    protected Entity? CreateOthers(NetPlayerBuild build, string name, TEAM_TYPE side, HERO_SPAWN_TYPE spawnType, in TeamSpot spot)
    {
        var team = DeckTeam.Of(build, name, side, spawnType);
        var leader = CreateTeam(team, spot);
        team.Stats.Clear();
        return leader;
    }

    /// <summary>Shows now and then how both sides stand.</summary>
    protected void ShowTeams(float mine, float others)
    {
        if (GetCurrentTick() % TicksBetweenLooks == 0)
            UiBattleWindow.Instance?.UpdateTeamHp(mine, others);
    }

    protected void ForceFighters(ACTOR_STATE_TYPE state)
    {
        foreach (var player in Contexts.Player.Players)
            player.ChangeState(state, true);
        foreach (var hero in Contexts.Hero.Heros)
            hero.ChangeState(state, true);
    }

    protected void StartTimeLimit(int seconds, TIME_LIMIT_TYPE type)
    {
        var clock = Contexts.GetSystems().CreateSystem<StageTimeLimitSystem>();
        clock.SetTimeLimit(seconds * GameUtil.Ratio, type, false);
        clock.SetPause(false);
    }

    /// <summary>Stops everybody, and the clock.</summary>
    protected void StopBattle()
    {
        BattleEnd.EndForAll(Contexts);
        Contexts.GetSystems().GetSystem<StageTimeLimitSystem>()?.SetPause(true);
    }

    /// <summary>Where that spot is on the field; the middle when the field does not say.</summary>
    protected static Point PlaceOf(Transform? spot) => spot?.Position.ToPoint() ?? Point.Zero;
}
