using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The stage on which a story plays. Who comes and what happens is up to the story; nothing here ends by itself.</summary>
public sealed class EntityEventWorld : EntityWorld
{
    private StageBg? _stageBg;

    internal static int StageIdx { get; private set; }

    /// <summary>Leaves the present battle for a story on that stage; a story that plays already goes on.</summary>
    public static void Enter(int stageIdx)
    {
        if (GM.IsWorld<EntityEventWorld>())
            return;
        StageIdx = stageIdx;
        UiBattleWindow.CreateGameType = GAME_TYPE.EVENT;
        GM.Instance?.ExitGameWorld();
    }

    /// <summary>Leads back to the player's own stage.</summary>
    public static void Exit()
    {
        if (!GM.IsWorld<EntityEventWorld>())
            return;
        StoryManager.Instance.EndStory();
        OnlineManager.Instance.ReenterStage();
    }

    public override void Leave() => Exit();

    public override void CreateActor() { }

    public override void CreateSystem()
    {
        CreateFightSystems();
        CreateSharedSystems();
        if (TableManager.Instance.StageTableData?.FindData(StageIdx) is { } stage)
            _stageBg = CreateField(stage.bg_name);
    }

    /// <summary>Brings the player's character, which the story leads.</summary>
    public Entity? CreateClient(Point position)
    {
        var user = UserManager.Instance;
        var player = CreateOwnPlayer(user.FindHeroDeckOrCopyFromIdleDeck(user.IdleDeckType), position);
        player?.AddEntityAI();
        return player;
    }

    /// <summary>Where parties stand, then where their enemies do, in world units: those who talk look at each other.</summary>
    public Vector3 GetStagePosition(int index)
    {
        var (left, right) = (_stageBg?.Positions ?? [], _stageBg?.OtherPositions ?? []);
        if (index >= 0 && index < left.Count + right.Count)
            return (index < left.Count ? left[index] : right[index - left.Count]).Position;
        Log.Error($"Invalid Position Index. ({index})");
        return Vector3.Zero;
    }
}
