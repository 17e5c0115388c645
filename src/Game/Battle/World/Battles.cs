namespace Quellmoor.Game;

/// <summary>The one way into a battle, and the one way out of it.</summary>
public static class Battles
{
    /// <summary>Whether another battle is just taking the place of this one.</summary>
    public static bool IsChanging => UiBattleWindow.Instance?.IsInRefreshWorld == true || GM.Instance?.IsExiting == true || GM.IsLockedWorld();

    /// <summary>Whether the player fights along the road, against no boss of it, and is not on his way elsewhere.</summary>
    public static bool IsOnStage =>
        UiBattleWindow.Instance is not null && GM.IsWorld<EntityStageWorld>() && UiBattleWindow.IsIdleStage;

    /// <summary>Whether no fight is under way that can be lost or won.</summary>
    public static bool IsQuiet => IsOnStage || GM.GetWorld() is null or EntityTownWorld;

    /// <summary>Tells where the next battle happens: how that is called, and its landscape as tables name it.</summary>
    public static (string Name, string Landscape) FindNextPlace()
    {
        return UiBattleWindow.CreateGameType switch
        {
            GAME_TYPE.ARENA => (StringId.ARENA, EntityArenaWorld.Landscape),
            GAME_TYPE.GUILD_WAR => (StringId.GUILD_WAR, EntityGuildWarWorld.Landscape),
            GAME_TYPE.RAID when EntityRaidWorld.Raid is { } raid => (LocalizeUtil.GetText(raid.name_idx), raid.bg_name),
            GAME_TYPE.COOP when EntityCoopWorld.Dungeon is { } dungeon => (LocalizeUtil.GetText(dungeon.name_idx), dungeon.bg_name),
            GAME_TYPE.EVENT => OfStage(EntityEventWorld.StageIdx),
            GAME_TYPE.TOWN => OfStage(GameUtil.TOWN_STAGE_IDX),
            _ => OfStage(UserManager.Instance.StageInfo.TableId),
        };

        static (string, string) OfStage(int idx) =>
            TableManager.Instance.StageTableData.FindData(idx) is { } stage ? (stage.GetStageName(), stage.bg_name) : ("", "");
    }

    /// <summary>
    /// Leads from wherever the player is into a battle on a stage. A deck that does not exist yet begins as a copy of the idle one. False,
    /// and nothing happens, while another battle is just being built.
    /// </summary>
    public static bool Enter(BATTLE_TYPE battle, int stageIdx, DECK_TYPE deck, int dungeonGroupIdx = 0)
    {
        if (IsChanging)
            return false;
        Begin(GAME_TYPE.BATTLE, battle, stageIdx, deck, dungeonGroupIdx);
        return true;
    }

    /// <summary>Leads to a stage of the road that the server has opened, in place of any battle that is just being built.</summary>
    internal static void EnterRoad(int stageIdx) => Begin(GAME_TYPE.BATTLE, BATTLE_TYPE.STAGE, stageIdx, DECK_TYPE.IDLE);

    /// <summary>Leads into a world of its own kind, which the server has opened.</summary>
    internal static void EnterWorld(GAME_TYPE game) => Begin(game, BATTLE_TYPE.STAGE, UserManager.Instance.RoadStageIdx, DECK_TYPE.IDLE);

    /// <summary>Leads back to the road, from each kind of battle in its own way. The next one begins unpaused and at the usual speed.</summary>
    public static void Leave()
    {
        if (GM.Instance is { } manager)
        {
            manager.ResetPause();
            manager.SetTickControllerFrame(TickController.BaseFPS);
            manager.SetFinishGame();
        }
        if (GM.GetWorld() is { } world)
            world.Leave();
        else
            OnlineManager.Instance.ReenterStage();
    }

    /// <summary>
    /// Begins another battle. From stage to stage of the road the windows stay; elsewhere they close, and open again when the player is
    /// back.
    /// </summary>
    private static void Begin(GAME_TYPE game, BATTLE_TYPE battle, int stageIdx, DECK_TYPE deck, int dungeonGroupIdx = 0)
    {
        if (OnlineManager.IsTownEntered)
            OnlineManager.Instance.SendLeaveWorld();
        // The result of the last battle would lead on from this one.
        UIManager.Instance.QuitOpenedWindow<UiStageResultWindow>();
        var user = UserManager.Instance;
        var wasOnRoad = GM.IsWorld<EntityStageWorld>() && UiBattleWindow.IsOnRoad;
        user.SetStageInfo(battle, stageIdx, deck);
        user.SetDungeonGroupInfo(dungeonGroupIdx);
        user.ApplyPlayerStat();
        UiBattleWindow.CreateGameType = game;
        // So many fight in a guild war that one could see nothing else.
        GameOptionUtil.ForceEffectAndDamageOff = game == GAME_TYPE.GUILD_WAR;
        if (UiBattleWindow.Instance is { } window && wasOnRoad && UiBattleWindow.IsOnRoad)
        {
            window.RefreshWorld(forced: true);
        }
        else if (UiBattleWindow.Instance is not null)
        {
            UIManager.Instance.SetCacheFullScreenWindowFlag();
            GM.Instance?.FinishGame(false);
        }
        else if (UiUtil.MainUiController is not null)
        {
            UIManager.Instance.OpenWindow<UiBattleWindow>();
        }
    }
}
