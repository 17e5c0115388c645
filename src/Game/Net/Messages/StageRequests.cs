namespace Quellmoor.Game;

/// <summary>Asks to enter a stage; the server answers with the stage that it opened.</summary>
public sealed class NetEnterStage : NetRequest<NetEnterStage>
{
    public int stageIdx;

    public void Send(int in_stageIdx, Action<NetEnterStage> callback) => Send("enterStage", callback, ("stageIdx", in_stageIdx));
}
