/*
 * Searches for players and changes the player's own name. Without a callback, a name change is
 * answered by OnReceiveChangePlayerName, which updates the account, the date of the last change
 * and the tutorial.
 */
namespace Quellmoor.Game;

/// <summary>What players are called.</summary>
public sealed partial class OnlineManager
{
    public void SendSearchPlayer(long pid, string name, Action<NetSearchPlayer> callback) => New<NetSearchPlayer>().Send(pid, name, callback);

    public void SendChangePlayerName(string name, Action<NetChangePlayerName>? callback = null) =>
        New<NetChangePlayerName>().Send(name, callback ?? OnReceiveChangePlayerName);

    /// <summary>
    /// Keeps nothing; the search result is left to the callback.
    /// </summary>
    public void OnReceiveSearchPlayer(NetSearchPlayer ev) { }

    public void OnReceiveChangePlayerName(NetChangePlayerName ev)
    {
        var code = (RESULT_CODE)ev.resultCode;
        Finish(ev, () =>
        {
            var user = UserManager.Instance;
            user.UpdatePlayerProperty(PLAYER_PROPERTY_TYPE.name, ev.name);
            user.Apply(ev);
            user.PlayerData?.last_name_change_date = TimeManager.Instance.UTCNow;
            TutorialManager.Instance.UpdateStep();
        });
        // Outside the action given to Finish, so the window hears of refusals too.
        UiUtil.ShowNameChange(code);
    }
}
