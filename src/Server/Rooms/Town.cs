using System.Text.Json.Nodes;

namespace Quellmoor.Server;

/// <summary>
/// Everybody who is in it sees the others walk. Some made-up people always stroll about. Who comes and who goes is told at the next beat:
/// nobody can keep the others busy by running in and out.
/// </summary>
internal sealed class Town(GameServer server, int number)
{
    /// <summary>Made-up ones.</summary>
    public const int People = 8;

    private const int MostGuests = 50;

    private readonly List<Guest> guests = [];

    /// <summary>The guests of whom the others have heard.</summary>
    private readonly List<Guest> known = [];

    private readonly List<Stroller> strollers = [];

    /// <summary>Whose way was told since the last beat, and what they did after it.</summary>
    private readonly Dictionary<long, JsonObject?> moves = [];

    /// <summary>Under which its people talk.</summary>
    public int Number => number;

    public bool IsFull => guests.Count >= MostGuests;

    public bool IsEmpty => guests.Count == 0;

    public bool Contains(long pid) => guests.Exists(guest => guest.Info.pid == pid);

    public void Enter(Guest guest)
    {
        if (strollers.Count == 0)
            strollers.AddRange(Enumerable.Range(0, People).Select(number => new Stroller(number, guest.Info, server)));
        guests.ForEach(other => other.NotePlace(server.Now));
        foreach (var other in known.Intersect(guests).Select(static other => other.Info).Concat(strollers.Select(static stroller => stroller.Info)))
            guest.Push("worldPlayerEnter", new JsonObject { ["playerData"] = Guest.Write(other) });
        guests.Add(guest);
    }

    public void Leave(long pid)
    {
        guests.RemoveAll(guest => guest.Info.pid == pid);
        moves.Remove(pid);
    }

    /// <summary>Moves somebody. The others hear of one move between two beats, then of the last.</summary>
    public void Move(long pid, JsonObject motion)
    {
        guests.Find(guest => guest.Info.pid == pid)!.Follow(motion, server.Now);
        motion["pid"] = pid;
        if (moves.TryAdd(pid, null))
            Tell("worldPlayerMove", motion, except: pid);
        else
            moves[pid] = motion;
    }

    public void Beat()
    {
        Guest.TellChanges(known, guests,
            gone => Tell("worldPlayerLeave", new JsonObject { ["pid"] = gone.Info.pid }, except: gone.Info.pid),
            come => Tell("worldPlayerEnter", new JsonObject { ["playerData"] = Guest.Write(come.Info) }, except: come.Info.pid));
        var late = moves.ToArray();
        moves.Clear();
        foreach (var (pid, motion) in late)
        {
            if (motion is not null)
                Move(pid, motion);
        }
        foreach (var stroller in strollers)
        {
            if (stroller.Walk(server.Now) is { } move)
                Tell("worldPlayerMove", move);
        }
    }

    private void Tell(string name, JsonObject push, long except = 0)
    {
        var written = Session.Write(name, push);
        foreach (var guest in guests)
        {
            if (guest.Info.pid != except)
                guest.Session?.Push(written);
        }
    }
}
