using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Two guilds against each other: five battles, in each of which those fight together who were sent there. Every member sees the same.
/// </summary>
public sealed class EntityGuildWarWorld : EntityWorld
{
    internal const string Landscape = "stage_guild_war";

    private const float WaitSeconds = 1;
    private const float TitleSeconds = 1;
    private const int BeginEffect = 1;

    /// <summary>How close formations stand: there are more than elsewhere.</summary>
    private const float Spread = 0.8f;

    /// <summary>Thirty fighters on one strip of ground would be a heap of heads: they are drawn down to the lower edge.</summary>
    private const float RowsApart = 2.5f;

    /// <summary>How many fighters have room. When more come, each is drawn smaller.</summary>
    private const float MostAtFullSize = 36;

    private const float SmallestSize = 0.5f;

    private static readonly GUILD_WAR_SCORE_TYPE[] _warResults = new GUILD_WAR_SCORE_TYPE[GUILD_WAR.TEAM_NUM];
    private static int _battleOrder;

    /// <summary>The battle that is only watched once more; −1 is none.</summary>
    private static int _replayTeam = -1;

    private readonly List<Entity> _leadersLeft = [];
    private readonly List<Entity> _leadersRight = [];
    private bool _isBattleInProgress;

    /// <summary>
    /// The members as they were when the war began: the account may be loaded anew meanwhile. They are in the same order on every computer,
    /// or the same blows would fall otherwise.
    /// </summary>
    private List<NetGuildWarPlayerData> _mine = [], _others = [];

    private Dictionary<long, string> _names = [];

    /// <summary>How each battle ended, as the player's guild sees it; 0 before.</summary>
    internal static IReadOnlyList<GUILD_WAR_SCORE_TYPE> WarResults => _warResults;

    public static bool IsReplay => _replayTeam >= 0;

    public override bool KeepsDeadPlayers => true;

    public override bool GoesOn => HasNextBattle;

    /// <summary>Whether another battle follows the present one.</summary>
    public static bool HasNextBattle => !IsReplay && _battleOrder < GUILD_WAR.TEAM_NUM - 1;

    private static int PlayedOrder => IsReplay ? _replayTeam : _battleOrder;

    private static bool IsMineLeft => GuildWarHandler.MyGuildIndex == 0;

    private static string Title => StringId.BATTLE_NUMBER(PlayedOrder + 1);

    /// <summary>Shows the battle of that number again, or fights the war with −1.</summary>
    public static void Enter(int replayTeam)
    {
        if (GM.IsWorld<EntityGuildWarWorld>())
            return;
        _replayTeam = replayTeam;
        Battles.EnterWorld(GAME_TYPE.GUILD_WAR);
    }

    public static void Exit()
    {
        if (!GM.IsWorld<EntityGuildWarWorld>())
            return;
        GameOptionUtil.ForceEffectAndDamageOff = false;
        OnlineManager.Instance.ReenterStage();
    }

    public override void Leave() => Exit();

    public override void Initialize()
    {
        base.Initialize();
        _battleOrder = 0;
        Array.Clear(_warResults);
        (_mine, _others) = (InOrder(GuildWarHandler.MyWarPlayers), InOrder(GuildWarHandler.OtherWarPlayers));
        _names = GuildWarHandler.MyOverviews.Values.Concat(GuildWarHandler.OtherOverviews.Values).DistinctBy(static player => player.pid)
            .ToDictionary(static player => player.pid, static player => player.name);

        static List<NetGuildWarPlayerData> InOrder(Dictionary<long, NetGuildWarPlayerData> players) => [.. players.Values.OrderBy(static player => player.pid)];
    }

    public override bool IsInOwnParty(Entity fighter) => GameUtil.GetTeamIndex(fighter) == (IsMineLeft ? 0 : 1);

    public override void CreateSystem()
    {
        CreateTeamSystems(isSteered: false);
        var systems = Contexts.GetSystems();
        systems.GetSystem<KnockbackSystem>()!.SetOptions(GameUtil.ARENA_KNOCKBACK_RATIO);
        systems.GetSystem<ProjectileMoveSystem>()!.SetOptions(disableCameraRectBounce: true);
        CreateField(Landscape, "fast_battle")?.RowsApart = RowsApart;
        CreateTeamRings();
        systems.GetSystem<StageCameraSystem>()!.SetFocusPosition(Vector2.Zero, isForce: true);
    }

    /// <summary>Brings the fighters of the next battle. Nobody waits for a guild that sent no one.</summary>
    public override void CreateActor()
    {
        var mine = _mine.FindAll(static player => player.battle_order == PlayedOrder);
        var others = _others.FindAll(static player => player.battle_order == PlayedOrder);
        if (mine.Count == 0 || others.Count == 0)
        {
            NextBattle(mine.Count == others.Count ? GUILD_WAR_SCORE_TYPE.DRAW
                : mine.Count > others.Count ? GUILD_WAR_SCORE_TYPE.WIN
                : GUILD_WAR_SCORE_TYPE.LOSE);
            return;
        }
        var field = Contexts.GetSystems().GetSystem<StageBgSystem>()!.GetStageBg;
        field?.FigureSize = Math.Clamp(MathF.Sqrt(MostAtFullSize / mine.Concat(others).Sum(CountFighters)), SmallestSize, 1);
        CreateSide(IsMineLeft ? mine : others, field?.Positions, TEAM_TYPE.A, _leadersLeft);
        CreateSide(IsMineLeft ? others : mine, field?.OtherPositions, TEAM_TYPE.B, _leadersRight);
        foreach (var leader in IsMineLeft ? _leadersLeft : _leadersRight)
            leader.AddCameraTarget();
        ForceFighters(ACTOR_STATE_TYPE.WAIT);
        _isBattleInProgress = true;
        ShowRivals(mine, others);
        if (GuildWarHandler.IsValidMatch && GuildWarHandler.MatchData is { } match)
            Dice.Rules.Seed(match.seed);
        DelayActionManager.Instance.AddDelayAction(BeginFight, WaitSeconds, GameUtil.EmptyGuid);
    }

    public override void Update()
    {
        base.Update();
        ShowTeams(GetTeamHpPercent(_leadersLeft), GetTeamHpPercent(_leadersRight));
    }

    public override void OnTeamDeath(Entity entity) => CheckEndBattle();

    public override void OnCameraTargetDeath(Entity entity)
    {
        entity.RemoveCameraTarget();
        CheckCameraTarget();
    }

    public override bool OnTimeOver()
    {
        EndBattle();
        return true;
    }

    /// <summary>Ends the battle when nobody of all formations of a side lives.</summary>
    public void CheckEndBattle()
    {
        if (_leadersLeft.TrueForAll(static leader => leader.GetTeamAliveNum() == 0)
            || _leadersRight.TrueForAll(static leader => leader.GetTeamAliveNum() == 0))
            EndBattle();
    }

    /// <summary>Turns the camera to one of each formation that still fights, when nobody is left to look at.</summary>
    public void CheckCameraTarget()
    {
        if (Contexts.Player.Players.Exists(IsSeen) || Contexts.Hero.Heros.Exists(IsSeen))
            return;
        foreach (var leader in IsMineLeft ? _leadersLeft : _leadersRight)
            leader.GetTeamMembers().Find(static member => member?.GetInfo().IsAlive == true)?.AddCameraTarget();

        static bool IsSeen(Entity entity) => entity.GetCameraTarget() is not null;
    }

    /// <summary>Decides who has won; the left side wins a draw.</summary>
    public void EndBattle()
    {
        if (!_isBattleInProgress)
            return;
        _isBattleInProgress = false;
        StopBattle();
        var isLeftWinner = GetTeamHpPercent(_leadersLeft) >= GetTeamHpPercent(_leadersRight);
        var isWon = isLeftWinner == IsMineLeft;
        // Without a window nobody goes on by hand.
        if (UIManager.Instance.OpenWindow<UiStageResultWindow>() is not { } window)
            DelayActionManager.Instance.AddDelayAction(
                () => NextBattle(isWon ? GUILD_WAR_SCORE_TYPE.WIN : GUILD_WAR_SCORE_TYPE.LOSE), 1, GameUtil.EmptyGuid);
        else if (isWon)
            window.SetVictoryOther(Title, "", $"{StringId.SCORE} +{GuildWarHandler.ScoreWin}", null, DECK_TYPE.GUILD_WAR);
        else
            window.SetDefeatOther(Title, "", $"{StringId.SCORE} +{GuildWarHandler.ScoreLose}");
    }

    /// <summary>Notes the result; after the last battle all of them are reported.</summary>
    public void NextBattle(GUILD_WAR_SCORE_TYPE result)
    {
        if (IsReplay)
        {
            Exit();
            return;
        }
        _warResults[_battleOrder] = result;
        if (HasNextBattle)
        {
            _battleOrder++;
            SoftClear();
            CreateActor();
            return;
        }
        var winners = Array.ConvertAll(_warResults, FindWinner);
        OnlineManager.SendGuildWarReportBattleResult(
            GuildWarHandler.MatchSerialCode, winners[0], winners[1], winners[2], winners[3], winners[4],
            static answer =>
            {
                OnlineManager.Instance.OnReceiveGuildWarReportBattleResult(answer);
                Exit();
            });
        BattleEnd.WaitForAnswer();
    }

    /// <summary>What all formations together have left, from 0 to 1.</summary>
    public static float GetTeamHpPercent(List<Entity> leaders)
    {
        var sum = 0f;
        foreach (var leader in leaders)
            sum += leader.GetTeamHpPercent();
        return leaders.Count == 0 ? 0 : sum / leaders.Count;
    }

    /// <summary>Takes away the fighters; the field stays.</summary>
    private void SoftClear()
    {
        // The next ones get the same numbers; nothing that was to happen may happen to them.
        DelayActionManager.Instance.Clear();
        ClearEntities();
        CameraEffectController.Instance.Clear();   // the result had blurred the field
        BattleEnd.ReturnToField();
        _leadersLeft.Clear();
        _leadersRight.Clear();
    }

    private void CreateSide(List<NetGuildWarPlayerData> players, List<Transform>? spots, TEAM_TYPE side, List<Entity> leaders)
    {
        for (var i = 0; i < players.Count; i++)
        {
            var name = _names.GetValueOrDefault(players[i].pid, "?");
            var spot = new TeamSpot(FindSpot(spots, players[i], i), TurnX: side == TEAM_TYPE.A ? 1 : -1, Spread: Spread);
            if (CreateOthers(players[i], name, side, HERO_SPAWN_TYPE.ARENA, spot) is { } leader)
                leaders.Add(leader);
        }
    }

    private static void ShowRivals(List<NetGuildWarPlayerData> mine, List<NetGuildWarPlayerData> others)
    {
        var window = UiBattleWindow.Instance;
        if (!window.IsAlive())
            return;
        var (own, other) = (Describe(GuildWarHandler.MyGuildData, mine), Describe(GuildWarHandler.OtherGuildData, others));
        window.Versus.SetRivals(IsMineLeft ? own : other, IsMineLeft ? other : own);

        static Rival Describe(NetGuildData? guild, List<NetGuildWarPlayerData> fighters) =>
            new(guild?.name ?? "?", fighters.SumBattlePoints(), UiUtil.GetGuildMarkSprite(guild?.mark ?? 0));
    }

    private static int CountFighters(NetPlayerBuild player) =>
        Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(player.hero_deck)).GetHeroIndexes().Count(static hero => hero != 0);

    private static Point FindSpot(List<Transform>? spots, NetGuildWarPlayerData player, int place)
    {
        if (spots is not { Count: > 0 })
            return Point.Zero;
        if (spots.IsValid(player.battle_formation))
            return PlaceOf(spots[player.battle_formation]);
        Log.Warning($"Wrong battle_formation. fm: {player.battle_formation}, pid: {player.pid}");
        return PlaceOf(spots[place % spots.Count]);
    }

    private void BeginFight()
    {
        ForceFighters(ACTOR_STATE_TYPE.IDLE);
        StartTimeLimit(GameUtil.TIME_LIMIT_ARENA, TIME_LIMIT_TYPE.STAGE_CLEAR);
        UiUtil.SetSimpleMessage(Title, TitleSeconds);
        if (IsReplay || _battleOrder == 0)
            return;
        UiBattleWindow.Instance?.SetDisplay(true);
        CameraEffectController.Instance.SetPlayEffect(BeginEffect);
    }

    /// <summary>Finds which guild has won, as the match names them: 1, 2, or 0 for neither.</summary>
    private static int FindWinner(GUILD_WAR_SCORE_TYPE result) => result switch
    {
        GUILD_WAR_SCORE_TYPE.WIN => IsMineLeft ? 1 : 2,
        GUILD_WAR_SCORE_TYPE.LOSE => IsMineLeft ? 2 : 1,
        _ => 0,
    };
}
