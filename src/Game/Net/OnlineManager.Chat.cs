/*
 * Connects the chat of the server with ChattingManager. Entering a channel, its history and the
 * list of channel indexes are requests with an answer; leaving and speaking are notifications, for
 * which no callback exists. Lines heard live and lines from the history both end in
 * AddNetChatInfo, told apart by isNotify.
 */
namespace Quellmoor.Game;

/// <summary>What people say to each other.</summary>
public sealed partial class OnlineManager
{
    public static void SendEnterChatChannel(string channelName, int channelIndex) =>
        New<NetEnterChatChannel>().Send(channelName, channelIndex, OnEnterChannel);

    public void SendLeaveChatChannel(string channelName, int channelIndex) =>
        Notify<NetLeaveChatChannel>(notify => notify.Send(channelName, channelIndex));

    public void SendGetChatHistory(string channelName, int channelIndex, int sequenceId) =>
        New<NetGetChatHistory>().Send(channelName, channelIndex, sequenceId, OnReceiveGetChatHistory);

    public void SendGetChannelIndexList(string channelName, Action<NetGetChannelIndexList> callback) =>
        New<NetGetChannelIndexList>().Send(channelName, callback);

    public void SendChat(string channelName, int chatChannel, string chat) =>
        Notify<NetChat>(notify => notify.Send(channelName, chatChannel, chat));

    /// <summary>Hears what somebody said, perhaps the player itself.</summary>
    public void OnChat(NetChatInfo chatInfo) => ChattingManager.Instance.AddNetChatInfo(chatInfo, isNotify: true);

    /// <summary>
    /// Name and index come from the answer, not from what was asked.
    /// </summary>
    private static void OnEnterChannel(NetEnterChatChannel ev) =>
        FinishQuietly(ev, () => ChattingManager.Instance.EnterChannel(ev.channelName, ev.channelIndex));

    private static void OnReceiveGetChatHistory(NetGetChatHistory ev)
    {
        foreach (var line in ev.chatList)
            ChattingManager.Instance.AddNetChatInfo(line, isNotify: false);
        // Raised once after the whole list, and also when the list is empty.
        ChattingManager.Instance.RefreshChatEvent(CHAT_EVENT_TYPE.RECEIVE_HISTORY);
    }
}
