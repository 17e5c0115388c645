using System.Collections;

namespace Quellmoor.Game;

/// <summary>What the game asks its server, in words of the game.</summary>
public sealed partial class OnlineManager : MonoSingleton<OnlineManager>
{
    /// <summary>All that the account holds is here.</summary>
    public bool IsLogin { get; set; }

    /// <summary>The program is about to end, so nobody need connect again.</summary>
    public bool IsGameQuitReserved { get; set; }

    /// <summary>The stage that was asked for last; 0 is none.</summary>
    public int PendingStageIdx { get; private set; }

    /// <summary>Finds a server and connects to it.</summary>
    public IEnumerator ConnectServer()
    {
        SetOnlineState();
        yield break;
    }

    /// <summary>Begins an attempt to connect.</summary>
    public void SetOnlineState() => Ask("connect");

    /// <summary>The account with which the next request to enter is made.</summary>
    public void SetContextId(long uid, string pw) => (ContextUid, ContextPw) = (uid, pw);

    public long ContextUid { get; private set; }

    public string ContextPw { get; private set; } = "";

    public void SendEnter() => Ask("enter");

    public void SendEnterStage(int stageIdx)
    {
        PendingStageIdx = stageIdx;
        Ask("enterStage");
    }

    /// <summary>A late answer no longer counts.</summary>
    public void HaltEnterStage() => PendingStageIdx = 0;

    /// <summary>Everything is ready for a battle with others.</summary>
    public void SendFinishPrepare() => Ask("finishPrepare");

    public void SendGetNotices() => Ask("getNotices");

    /// <summary>Requests go out here once there is a connection to carry them.</summary>
    private static void Ask(string request) => Log.Warning($"Nobody is connected who could answer \"{request}\"");
}
