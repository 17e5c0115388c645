namespace Quellmoor.Game;

/// <summary>Tells which of several buttons was pressed, so that one method serves them all.</summary>
public sealed class ButtonIndexer : Component
{
    private readonly UiEvent<int> _onClick = new();

    public int Index { get; set; }

    protected override void OnStarted() => Owner.Get<Button>()?.Click.Add(OnClickButton);

    private void OnClickButton() => _onClick.Invoke(Index);
}
