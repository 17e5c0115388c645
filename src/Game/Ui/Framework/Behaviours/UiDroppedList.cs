namespace Quellmoor.Game;

/// <summary>A list that dropped down in a window: the back key closes it before the window.</summary>
public sealed class UiDroppedList : Component
{
    protected override void OnEnabled() => EscapeManager.Instance.Add(Close);

    protected override void OnDisabled()
    {
        if (!EscapeManager.IsNull())
            EscapeManager.Instance.Delete(Close);
    }

    private void Close() => Owner.SetActive(false);
}
