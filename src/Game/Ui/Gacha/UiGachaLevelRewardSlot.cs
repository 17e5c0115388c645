/*
 * Shows one level with its reward and one of three states, and hands its level back on a click.
 * The window decides what that click means.
 */
namespace Quellmoor.Game;

/// <summary>The reward of one summon level.</summary>
public sealed class UiGachaLevelRewardSlot : Component
{
    public enum STATE
    {
        INCOMPLETE, COMPLETE, DONE,
    }

    /// <summary>
    /// Indexed by STATE, so the order of the objects must match the enum.
    /// </summary>
    private readonly SceneObject[] _objectStates = new SceneObject[3];
    private RichText _textLevel;
    private UiRewardSlot _rewardSlot;
    private int _level = 2;
    private Action<int>? _onClickSlot;

    public void SetSlot(int level, Reward reward, Action<int>? onClickSlot)
    {
        _level = level;
        _onClickSlot = onClickSlot;
        _textLevel.FormatLocalize(level);
        _rewardSlot.SetRewardSlot(reward);
    }

    public void SetState(STATE state) => _objectStates.ShowOnly((int)state);

    public void OnClickSlot() => _onClickSlot?.Invoke(_level);
}
