namespace Quellmoor.Game;

/// <summary>What a place in a ranking gives; a lock hangs before places that are not reached.</summary>
public sealed class UiRankStatSlot : Component
{
    private RichText _textDescription;
    private SceneObject _objectLock;
    private int _currentRank;

    public void SetStat(string text, bool isLock)
    {
        _textDescription.Text = text;
        _objectLock.SetActive(isLock);
    }

    public int GetCurrentRank() => _currentRank;
}
