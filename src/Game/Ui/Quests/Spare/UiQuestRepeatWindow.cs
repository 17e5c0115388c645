/*
 * Makes quest slots from a pool, under the scroll content, for a caller who fills them in, and
 * resets the scroll position at each opening.
 */
namespace Quellmoor.Game;

/// <summary>Quests that begin anew whenever they are done.</summary>
public sealed class UiQuestRepeatWindow : UiBaseWindow
{
    private readonly List<UiQuestSlot> _slots = [];
    private SpawnPool _spawnPool;
    private ScrollView _scrollView;

    public override void Open()
    {
        base.Open();
        _scrollView.ResetScrollPosition();
    }

    public UiQuestSlot AddQuestSlot()
    {
        var slot = _spawnPool.CreateSlot<UiQuestSlot>(_scrollView.Content!.Owner)!;
        _slots.Add(slot);
        return slot;
    }
}
