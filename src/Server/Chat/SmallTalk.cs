using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What a made-up player has to say, and when.</summary>
internal sealed record Remark(DateTime Date, int Speaker, TALK_TYPE[] Types, int Seed);

/// <summary>
/// Made-up players talk by seed and clock: who looks later finds the same lines at the same times. They speak of what they can know, as
/// far as they have come.
/// </summary>
internal static class SmallTalk
{
    /// <summary>Two remarks come from two to five minutes apart.</summary>
    private const int TurnSeconds = 210, LongestDelay = 90;

    private const int MostMissed = 20;
    private const int LeastThought = 3, MostThought = 10;
    private const int PoliteShare = 70, ChattyShare = 25;   // percent of all lines that get an answer

    private static readonly TALK_TYPE[] onTheRoad = [TALK_TYPE.REMARK];
    private static readonly TALK_TYPE[] inTheTown = [TALK_TYPE.REMARK, TALK_TYPE.STROLL];

    private static readonly string[] greetings =
        ["안녕", "반가", "하이", "hello", "hi ", "hey", "good morning", "good evening", "nice to see", "こんにちは", "你好", "halo", "xin chào", "kumusta"];

    private static readonly string[] thanks = ["고마", "감사", "thank", "thx", "ありがと", "謝謝", "terima kasih", "cảm ơn", "salamat"];

    /// <summary>What made-up players had to say in that time; of a long one only the last lines.</summary>
    public static IEnumerable<Remark> Between(DateTime from, DateTime until, ChatRoom room, int speakers)
    {
        var types = room.Name == ChatRules.TownChannel ? inTheTown : onTheRoad;
        var last = TurnAt(until);
        if (TimeOf(last, room) > until)
            last--;
        for (var turn = Math.Max(TurnAt(from) - 1, last - MostMissed + 1); turn <= last; turn++)
        {
            var date = TimeOf(turn, room);
            if (date > from && date <= until)
                yield return new Remark(date, DiceOf(turn, room).Next(0, speakers), types, SeedOf(turn, room));
        }
    }

    public static DateTime NextAfter(DateTime now, ChatRoom room)
    {
        var turn = TurnAt(now);
        while (TimeOf(turn, room) <= now)
            turn++;
        return TimeOf(turn, room);
    }

    /// <summary>What somebody answers to a line; none when nobody feels spoken to.</summary>
    public static Remark? Answer(NetChatInfo line, int speakers)
    {
        var said = line.message.ToLowerInvariant() + ' ';
        var type = Array.Exists(thanks, said.Contains) ? TALK_TYPE.ANSWER : Array.Exists(greetings, said.Contains) ? TALK_TYPE.WELCOME : TALK_TYPE.NOD;
        var dice = new Dice(line.sequenceId);
        return dice.Next(0, 100) < (type == TALK_TYPE.NOD ? ChattyShare : PoliteShare)
            ? new Remark(line.regDate.AddSeconds(dice.Next(LeastThought, MostThought + 1)), dice.Next(0, speakers), [type], line.sequenceId)
            : null;
    }

    /// <summary>The number of a text that fits who says it: a fresh one if there is any, else what was said longest ago.</summary>
    /// <param name="remark">Who speaks, and of what.</param>
    /// <param name="talk">All that can be said.</param>
    /// <param name="said">What was said before, in its order.</param>
    public static int FindText(Remark remark, TalkTable talk, List<int> said)
    {
        var dice = new Dice(remark.Seed);
        var stages = Companions.StagesOf(remark.Speaker);
        var type = remark.Types[dice.Next(0, remark.Types.Length)];
        var fitting = talk.Infos.Where(row => row.type == type && row.least_stage <= stages && (row.most_stage == 0 || stages <= row.most_stage))
            .Select(static row => row.text_idx).ToList();
        var fresh = fitting.FindAll(text => !said.Contains(text));
        return fresh.Count > 0 ? fresh[dice.Next(0, fresh.Count)] : fitting.DefaultIfEmpty().MinBy(said.LastIndexOf);
    }

    private static long TurnAt(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalSeconds / TurnSeconds;

    private static DateTime TimeOf(long turn, ChatRoom room) =>
        DateTime.UnixEpoch.AddSeconds(turn * TurnSeconds + new Dice(SeedOf(turn, room) + 1).Next(0, LongestDelay + 1));

    private static Dice DiceOf(long turn, ChatRoom room) => new(SeedOf(turn, room));

    private static int SeedOf(long turn, ChatRoom room) =>
        unchecked((int)(turn * 7919 + room.Number * 104_729 + room.Name.Sum(static letter => letter) * 1_000_003));
}
