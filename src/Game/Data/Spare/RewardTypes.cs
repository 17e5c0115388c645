namespace Quellmoor.Game;

/// <summary>Whether a reward is counted or rated.</summary>
public enum REWARD_COUNT_TYPE
{
    NONE, COUNT, RATE, MAX,
}
