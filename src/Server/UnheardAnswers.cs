using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// A connection can break between a deed and its answer. So answers to requests that bear a number lie with the player until the device that
/// asked says that it has heard them: who asks again gets the same one, and nothing is done twice.
/// </summary>
internal sealed class UnheardAnswers
{
    private const string Note = "unheard_answers";

    /// <summary>A client waits for a few at most; what somebody else sends must not fill the disk.</summary>
    private const int MostAnswers = 100;

    /// <summary>The device of answers that version 1.0 has kept: whichever asks next has heard them.</summary>
    private const long NoDevice = 0;

    private readonly AccountStore store;
    private readonly long pid, device, number, writtenBefore;
    private readonly List<NumberedAnswer> answers;

    private UnheardAnswers(AccountStore store, long pid, long device, long number, List<long> unheard)
    {
        this.store = store;
        this.pid = pid;
        this.device = device;
        this.number = number;
        writtenBefore = store.RowsWritten;
        answers = store.ReadNote<List<NumberedAnswer>>(Note, pid) ?? [];
        answers.RemoveAll(answer => (answer.Device == device || answer.Device == NoDevice) && !unheard.Contains(answer.Number));
    }

    private sealed record NumberedAnswer(long Number, JsonObject Answer, long Device);

    /// <summary>What was answered when this was asked before.</summary>
    public JsonObject? Known => answers.Find(answer => answer.Number == number)?.Answer;

    /// <summary>The kept answers to a request; none for one without a number.</summary>
    public static UnheardAnswers? Of(Session session, JsonObject ask, AccountStore store) =>
        session.Player is { } player && ask.Long(NetManager.NumberKey) is not 0 and var number
            ? new UnheardAnswers(store, player.Pid, session.Device, number, ask.List<long>(NetManager.UnheardKey))
            : null;

    /// <summary>Keeps an answer, together with what was done. Where nothing was, who asks again may as well be answered anew.</summary>
    public void Keep(JsonObject answer)
    {
        if (store.RowsWritten == writtenBefore)
            return;
        answers.Add(new NumberedAnswer(number, answer, device));
        store.WriteNote(Note, pid, answers.TakeLast(MostAnswers).ToList());
    }
}
