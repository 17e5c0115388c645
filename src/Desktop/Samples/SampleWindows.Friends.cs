/*
 * Gives the player friends on the server and opens the windows about them in the client. Befriend
 * serves three windows with the same mixture, and FindFriend picks a friend from what the client
 * has received, so the openings that need one wait through Once.
 */
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>Friends and cards of other players.</summary>
internal static partial class SampleWindows
{
    /// <summary>
    /// Also the number of the companion on the simple card, so a change here shows another player
    /// there.
    /// </summary>
    private const int Acquaintances = 24;
    private const int Greeted = 9;
    private const int Waiting = 3;

    /// <summary>
    /// With :done the greeted are as many as the friends, 24 of 24, where Befriend greets 9.
    /// </summary>
    private static Dictionary<string, Filling> FriendFillings => new()
    {
        [nameof(UiFriendPopupWindow)] = Befriend,
        [$"{nameof(UiFriendPopupWindow)}:done"] = static (player, server) => FriendRules.Introduce(server, player, Acquaintances, greeted: Acquaintances),
        [nameof(UiFriendInfoPopupWindow)] = Befriend,
        [nameof(UiFriendDeletePopupWindow)] = Befriend,
    };

    private static Dictionary<string, Action> Friends => new()
    {
        [$"{nameof(UiFriendPopupWindow)}.Requests"] = static () => Show<UiFriendPopupWindow>().OnClickTab((int)UiFriendPopupWindow.TAB_TYPE.REQUEST),
        [$"{nameof(UiFriendPopupWindow)}:empty.Requests"] = static () => Show<UiFriendPopupWindow>().OnClickTab((int)UiFriendPopupWindow.TAB_TYPE.REQUEST),
        [nameof(UiFriendInfoPopupWindow)] = static () => Once(FindFriend, static friend => Show<UiFriendInfoPopupWindow>().SetTargetPID(friend.PID)),
        [nameof(UiSimpleUserInfoPopupWindow)] = static () => Show<UiSimpleUserInfoPopupWindow>().SetTargetPID(Companions.PidOf(Acquaintances)),
        [nameof(UiFriendDeletePopupWindow)] = static () => Once(FindFriend, static friend => Show<UiFriendDeletePopupWindow>().SetInfo(
            new() { pid = friend.PID, name = friend.NickName, portrait_idx = friend.PortraitIdx, border_idx = friend.BorderIdx }, static () => { })),
    };

    /// <summary>
    /// Introduce takes the server first, whereas a filling gets the player first.
    /// </summary>
    private static void Befriend(ServerPlayer player, GameServer server) => FriendRules.Introduce(server, player, Acquaintances, Greeted, Waiting);

    /// <summary>
    /// Gives null while the client knows no friends; otherwise whichever the dictionary lists
    /// first.
    /// </summary>
    private static FriendPlayerData? FindFriend() => FriendUtil.FriendHandler.FriendData.Values.FirstOrDefault();
}
