/*
 * Behaves just as UiBattleHud does, under a type of its own.
 */
namespace Quellmoor.Game;

public sealed class UiBattlePetHud : UiBattleHud;
