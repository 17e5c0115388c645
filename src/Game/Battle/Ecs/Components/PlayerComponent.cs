namespace Quellmoor.Game;

/// <summary>Marks a player character, with its heroes and the kills of the stage.</summary>
public sealed class PlayerComponent : EntityComponent
{
    /// <summary>The heroes in the order of their creation.</summary>
    public readonly List<Entity> Heros = [];

    // For the report at the end of the stage.
    public int Gold;
    public int KillCount;
    public int BossKillCount;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Player;

    public override void OnAdd()
    {
        Heros.Clear();
        Gold = KillCount = BossKillCount = 0;
    }

    public void AddHero(Entity hero) => Heros.Add(hero);

    public void AddKillCount(int count) => KillCount += count;

    public void AddBossKillCount(int count) => BossKillCount += count;
}
