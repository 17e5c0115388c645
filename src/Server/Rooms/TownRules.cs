/*
 * Places each player who enters the world in the first town with room, or in a new one, and passes
 * their later moves on to it. Requests and Leave find a player's town by searching the shared list
 * by pid. EnterWorld tells the chat which town was joined and Leave tells it when one is left, so
 * both must go through these methods to stay in step. A town leaves the list with its last guest.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The way into the town and about it. When it is crowded the next ones meet in another that looks the same.</summary>
internal sealed class TownRules(GameServer server, ChatRules chat)
{
    private const int World = 1;

    private readonly List<Town> towns = [];

    public IEnumerable<(string, Rule)> All() => [("enterWorld", EnterWorld), ("leaveWorld", LeaveWorld), ("movePlayer", MovePlayer)];

    public void Leave(long pid)
    {
        if (FindTown(pid) is not { } town)
            return;
        chat.LeaveTown(pid);
        town.Leave(pid);
        if (town.IsEmpty)
            towns.Remove(town);
    }

    public void Beat() => towns.ForEach(static town => town.Beat());

    /// <summary>
    /// Picks the lowest number that no town holds: with towns 1 and 3 it tries 1 to 3 and gives 2.
    /// Trying one number more than there are towns means First cannot come up empty.
    /// </summary>
    private int FindNumber() => Enumerable.Range(1, towns.Count + 1).First(number => !towns.Exists(town => town.Number == number));

    private Town? FindTown(long pid) => towns.Find(town => town.Contains(pid));

    private NetAnswer EnterWorld(Session session, JsonObject ask)
    {
        if (session.Player is not { } player)
            return Refusal.Because(RESULT_CODE.ERR_DATA_NOT_LOADED);
        if (ask.Int("worldIdx") != World)
            return Refusal.Because(RESULT_CODE.ERR_DENY);
        // Must come before the search, or a player who enters twice would stand in two towns; it
        // does nothing for somebody who is in none.
        Leave(player.Pid);
        var guest = Guest.Of(session, (DECK_TYPE)player.Player.hero_deck_idx);
        (guest.Info.position_x, guest.Info.position_y) = (ask.Int("position_x"), ask.Int("position_y"));
        if (towns.Find(static town => !town.IsFull) is not { } free)
            towns.Add(free = new Town(server, FindNumber()));
        free.Enter(guest);
        chat.EnterTown(player.Pid, free.Number);
        return new NetEnterWorld { resultCode = (int)RESULT_CODE.OK, channelName = ChatRules.TownChannel, channelIndex = free.Number };
    }

    private NetAnswer? LeaveWorld(Session session, JsonObject ask)
    {
        if (session.Player is { } player)
            Leave(player.Pid);
        return null;
    }

    private NetAnswer? MovePlayer(Session session, JsonObject ask)
    {
        if (session.Player is { } player && FindTown(player.Pid) is { } town)
            town.Move(player.Pid, Guest.ReadMotion(ask));
        return null;
    }
}
