/*
 * Opens private buttons and an index of growth windows and slots to callers such as missions; a
 * search that finds no slot gives null.
 */
namespace Quellmoor.Game;

public sealed partial class UiGrowthRankSlot
{
    /// <summary>
    /// The button is given back even for a reached grade, where Initialize has hidden it.
    /// </summary>
    public Button GetChannelButton() => _buttonChallenge;
}

public sealed partial class UiGrowthRankUpWindow
{
    /// <summary>For missions that point at a grade.</summary>
    public Button? GetSlotButton(int targetIdx) => Array.Find(_rankSlots, slot => slot.Index == targetIdx)?.GetChannelButton();
}

public sealed partial class UiStatEnhanceSlot
{
    public int Index => _enhanceStatIdx;
}

public sealed partial class UiTrainingPopupWindow
{
    /// <summary>The first button of a weapon.</summary>
    public Button? GetButton(int index) => Array.Find([.. _trainingSlot1, .. _trainingSlot2, .. _trainingSlot3], slot => slot.Index == index)?.Owner.GetBelow<Button>();
}
