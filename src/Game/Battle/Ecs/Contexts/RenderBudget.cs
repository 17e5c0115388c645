namespace Quellmoor.Game;

/// <summary>Keeps crowded battles clear: up to a number all of a kind are seen, then every other new one, then none.</summary>
public sealed class RenderBudget(int fullMax, int halfMax)
{
    private bool _renderHalfPingPong;

    /// <summary>How many are seen now.</summary>
    public int RenderCount { get; private set; }

    /// <summary>Shows or hides a new one.</summary>
    public void Add(RenderComponent render, bool isWanted)
    {
        var isShown = isWanted && GetCanRender();
        render.SetHiddenEffect(!isShown);
        RenderCount += isShown ? 1 : 0;
    }

    public void Remove(RenderComponent render) => RenderCount -= render.IsHiddenEffect ? 0 : 1;

    private bool GetCanRender()
    {
        if (RenderCount < fullMax || RenderCount >= halfMax)
            return RenderCount < fullMax;
        _renderHalfPingPong = !_renderHalfPingPong;
        return _renderHalfPingPong;
    }
}
