namespace Quellmoor.Game;

public sealed partial class UiArenaListCtrl
{
    /// <summary>Stands above the list, from its next refresh on.</summary>
    public void SetBeginMessage(string text) => _beginMessage = text;

    /// <summary>Begins a duel with that player of the list.</summary>
    public void OnClickEnterRoom(long pid)
    {
        if (_teamDatas.Find(team => team.pid == pid) is { } opponent)
            Enter(opponent);
        else
            Log.Warning($"Cannot found pid: {pid}");
    }
}
