using System.Runtime.InteropServices;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>A line as it is kept. A text of the tables is read in the language of whoever hears it.</summary>
internal sealed class ChatLine
{
    public NetChatInfo Info = new();

    /// <summary>What a made-up player said; 0 for real ones, whose words are in the line.</summary>
    public int Text;
}

/// <summary>A channel with one of its numbers, and who is there.</summary>
internal sealed class ChatRoom(string name, int number, int places)
{
    /// <summary>Who is there, and until when each has spoken.</summary>
    private readonly Dictionary<long, DateTime> members = [];

    public string Name => name;

    public int Number => number;

    public IEnumerable<long> Members => members.Keys;

    public bool IsEmpty => members.Count == 0;

    public bool IsFull => members.Count >= places;

    /// <summary>Until when made-up players have said what they had to say.</summary>
    public DateTime SettledUntil { get; set; }

    /// <summary>What somebody is about to answer a player; the others are silent meanwhile.</summary>
    public Remark? Answer { get; set; }

    public bool Contains(long pid) => members.ContainsKey(pid);

    public void Enter(long pid) => members.TryAdd(pid, default);

    public void Leave(long pid) => members.Remove(pid);

    public bool MaySpeak(long pid, DateTime now) => ChatRules.MaySpeak(ref CollectionsMarshal.GetValueRefOrAddDefault(members, pid, out _), now);
}
