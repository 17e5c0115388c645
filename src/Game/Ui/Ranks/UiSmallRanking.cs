/*
 * Shows the three leading names of a board. SetSmallRanking stores the board, and Refresh asks the
 * server for its names.
 */
namespace Quellmoor.Game;

/// <summary>The names of the three who lead a board.</summary>
public sealed class UiSmallRanking : Component
{
    private const string Nobody = "-";

    private RichText[] _textNames = new RichText[3];
    private RANK_TYPE _rankType;

    public void SetSmallRanking(RANK_TYPE rankType)
    {
        _rankType = rankType;
        Refresh();
    }

    public void Refresh()
    {
        // Dashes go in before the request, so they remain if it fails.
        foreach (var text in _textNames)
            text.Text = Nobody;
        OnlineManager.Instance.SendGetTopRankerNameList(
            _rankType, UserManager.Instance.PlayerData?.group_idx ?? 0, OnReceiveGetTopRankerNameList);
    }

    /// <summary>The screen may have gone meanwhile.</summary>
    private void OnReceiveGetTopRankerNameList(NetGetTopRankerNameList ev)
    {
        if (ev.IsOk && this.IsAlive())
        {
            // Zip ends with the shorter list: two names leave the third line at its dash.
            foreach (var (text, name) in _textNames.Zip(ev.topRankerNameList))
                text.Text = name;
        }
        // The reply is passed on even when it failed or the screen is gone.
        OnlineManager.Instance.OnReceiveGetTopRankerNameList(ev);
    }
}
