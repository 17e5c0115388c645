/*
 * Puts talk into the chat windows from both ends. The filling makes the player lead a guild and
 * writes two lines on its board in the names of companions, while the openings send lines as the
 * player would or ban companions in the client. What depends on the server's answer goes through
 * Once, with a function that gives null until the channel, the line or the town is there.
 */
using System.Text.Json;
using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>The chat of a player who leads a guild and does not want to hear everybody.</summary>
internal static partial class SampleWindows
{
    /// <summary>
    /// It holds something like a rich-text tag on purpose of the question it asks. The same text
    /// goes through the guild board, the input field and the national channel.
    /// </summary>
    private const string OwnLine = "Does <size=200> make letters larger? Three people have asked me today, and I still do not know.";

    private static Dictionary<string, Filling> ChatFillings => new()
    {
        [nameof(UiChattingPopupWindow)] = static (player, server) =>
        {
            // Leading comes first: the next line needs the membership that it brings, and takes
            // the guild's id from it.
            Lead(player, server);
            var member = server.Guilds.FindMember(player.Pid)!;
            // Zip pairs by position: the companion numbered Population - 1 asks, and the one
            // numbered Population - 2 answers. Lines are written in that order.
            foreach (var (number, line) in new[] { Companions.Population - 1, Companions.Population - 2 }.Zip([OwnLine, "No idea."]))
                server.Guilds.Write(member.GuildId, Companions.PidOf(number), GUILD_BOARD_TYPE.TEXT_MESSAGE, JsonSerializer.Serialize(
                    new NetGuildBoardTextData { message = line }, NetJson.Options));
        },
    };

    private static Dictionary<string, Action> Chats => new()
    {
        [$"{nameof(UiChattingPopupWindow)}.Guild"] = static () => Once(
            static () => ChattingManager.Instance.GetChatList(CHAT_CHANNEL_CATEGORY.GUILD) is [var line, ..] ? line : null,
            static _ => Show<UiChattingPopupWindow>().OnClickCategoryGuild()),
        [$"{nameof(UiChattingPopupWindow)}.Own"] = static () =>
        {
            var window = Show<UiChattingPopupWindow>();
            // OnClickSendChat takes no text, so the line has to be in the field before the click.
            window.Owner.GetBelow<InputField>()!.Text = OwnLine;
            window.OnClickSendChat();
        },
        [$"{nameof(UiBattleWindow)}.Talk"] = static () => Once(
            static () => ChattingManager.Instance.FindChannelData(CHAT_CHANNEL.NATIONAL) is { IsEnter: true } channel ? channel : null,
            static channel => OnlineManager.Instance.SendChat(channel.ChannelName, (int)channel.ChannelIndex, OwnLine)),
        [$"{nameof(UiBattleWindow)}.Town"] = static () =>
        {
            UiBattleWindow.Instance!.OnClickTown();
            // The town is entered over some time; until its world and the player's client exist,
            // the chain of ?. gives null and nothing can be said there.
            Once(
                static () => GM.GetWorld<EntityTownWorld>()?.Contexts.Player.GetClient(),
                static _ => OnlineManager.Instance.SendChat("TOWN", 1, "Nice to see you all!"));
        },
        [nameof(UiChatBanUserListPopupWindow)] = static () =>
        {
            // Bans companions 0, 1 and 2 before the list opens; the :empty key skips this and
            // shows the list without them.
            for (var number = 0; number < 3; number++)
                ChattingManager.Instance.AddBanPid(Companions.PidOf(number), Companions.NameOf(number));
            Show<UiChatBanUserListPopupWindow>();
        },
        [$"{nameof(UiChatBanUserListPopupWindow)}:empty"] = static () => Show<UiChatBanUserListPopupWindow>(),
    };
}
