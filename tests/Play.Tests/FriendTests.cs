/*
 * Asks a companion for friendship from the user info popup, waits for the answer, and then checks
 * that greeting friends yields exactly one friend token.
 */
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class FriendTests : IDisposable
{
    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void Who_is_asked_becomes_a_friend_and_is_greeted_for_a_shell()
    {
        player.Arrive();
        player.Press("Skip", 120);              // somebody explains the first mission
        UiUtil.MainUiController!.GetWindow<UiSimpleUserInfoPopupWindow>()!.Open();
        // The popup has to be opened first, since it is looked up among the open windows; the
        // server supplies the id of companion 0.
        UIManager.Instance.FindOpenedWindow<UiSimpleUserInfoPopupWindow>()!.SetTargetPID(Server.Companions.PidOf(0));
        player.Press("Ask to be friends");
        player.WaitUntil(static () => FriendUtil.GetFriendCount() == 1, "an answer", 60);
        player.Close();
        player.Press("menu");
        player.Press("Friends");
        player.Press("Greet everyone");
        player.WaitUntil(static () => UserManager.Instance.GetRewardAmount(REWARD_TYPE.TOKEN, TableUtil.FRIEND_TOKEN_ID) == 1, "a shell", 20);
        Assert.Empty(player.Errors);
    }
}
