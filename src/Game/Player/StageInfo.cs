namespace Quellmoor.Game;

/// <summary>The battle that the player has entered.</summary>
public readonly record struct StageInfo(BATTLE_TYPE BattleType, int TableId, DECK_TYPE DeckType);

/// <summary>How a stage ended; the time is in whole seconds.</summary>
public sealed record StageFinishData(int StageIdx, bool IsFullClear, int KillCount, int BossKillCount, int Gold, int TimeRecord);
