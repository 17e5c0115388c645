namespace Quellmoor.Game;

public sealed partial class UiRaidListCtrl
{
    /// <summary>Stands above the list, from its next refresh on.</summary>
    public void SetBeginMessage(string text) => _beginMessage = text;
}
