/*
 * Takes a player through the chat: writing, changing the channel, blocking a stranger and
 * unblocking him. The steps build on each other, since the stranger has to have written in the
 * channel that was joined. Say types a line and waits until it can be read.
 */
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class ChatTests : IDisposable
{
    private readonly Player player = new();

    private static ChattingManager Chat => ChattingManager.Instance;

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_talk_on_the_road()
    {
        player.SettleIn(isRich: true);
        player.Press("chat");
        // The tag is left open on purpose: it must appear as typed and not make the text bold.
        Say("Hello <b>there");
        player.Press("Channel 1");
        player.Press("Channel 2");
        player.WaitUntil(() => Player.IsSeen("Channel 2") && Player.IsSeen("You joined channel 2."), "another channel", 10);
        Say("And here?");

        var stranger = Player.FindAll<UiChattingSlot>().Where(static slot => slot.Owner.ActiveInHierarchy && slot.IsOfSomebodyElse)
            .MinBy(static slot => slot.Position)!;          // the newest can be seen
        player.Press(stranger.Owner);
        player.Press("Block");
        player.WaitUntil(static () => Chat.BanUserList.Count == 1, "peace", 10);
        var (pid, _) = Assert.Single(Chat.BanUserList);
        // Blocking also removes the lines that the stranger had already written.
        Assert.DoesNotContain(Chat.GetChatList(CHAT_CHANNEL_CATEGORY.USER)!, line => line.Pid == pid);
        player.Press("blocked");
        player.Press("Unblock");
        player.WaitUntil(static () => Player.IsSeen("You have blocked nobody."), "an empty list", 10);
        player.Close();
        Assert.Empty(player.Errors);
    }

    /// <summary>
    /// The field is pressed first so that it takes the typed text. Single fails if more than one
    /// input field is visible. ToLiteral gives the form in which markup is shown as plain
    /// characters.
    /// </summary>
    private void Say(string text)
    {
        player.Press(Player.FindAll<InputField>().Single(static field => field.Owner.ActiveInHierarchy).Owner);
        Input.Feed(new InputEvent(InputKind.Text) { Text = text });
        player.Press("Send");
        player.WaitUntil(() => Player.IsSeen(text.ToLiteral()), text, 10);
    }
}
