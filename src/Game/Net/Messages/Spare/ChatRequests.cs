/*
 * Sends a whisper addressed by the receiver's pid, not by name, with portrait, border and title
 * indexes beside the text; targetName belongs to the answer.
 */
namespace Quellmoor.Game;

/// <summary>Says something to one player alone.</summary>
public sealed class NetWhisperChat : NetRequest<NetWhisperChat>
{
    public string targetName;

    public void Send(long in_targetPid, int in_portraitIdx, string in_message, int in_borderIdx, int in_titleIdx, Action<NetWhisperChat> callback) =>
        Send(
            "whisperChat", callback, ("targetPid", in_targetPid), ("portraitIdx", in_portraitIdx), ("message", in_message),
            ("borderIdx", in_borderIdx), ("titleIdx", in_titleIdx));
}
