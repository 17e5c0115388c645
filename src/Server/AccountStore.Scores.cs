using System.Numerics;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Quellmoor.Server;

/// <summary>Boards of scores, the best first; of equals it is who came here first. Scores may have more digits than any number of the database.</summary>
public sealed partial class AccountStore
{
    private const string ScoreTables = """
        CREATE TABLE IF NOT EXISTS scores (
            board TEXT, pid INTEGER, score TEXT, sum INTEGER AS (checksum(board, pid, score)) STORED, PRIMARY KEY (board, pid)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS best_scores ON scores (board, length(score) DESC, score DESC, pid);
        """;

    /// <summary>Takes the scores over from where older versions kept them.</summary>
    private const string ScoresFromNotes = """
        INSERT OR IGNORE INTO scores SELECT iif(name = 'raid', name, 'arena_' || strftime('%Y%m')), pid, value FROM notes WHERE name IN ('raid', 'arena_score');
        DELETE FROM notes WHERE name IN ('raid', 'arena_score') OR name GLOB 'coop_[0-9]*';
        """;

    /// <summary>Deletes the scores of players who are lost: the others shall still see their boards.</summary>
    private static readonly string scoresOfNobody =
        $"DELETE FROM scores WHERE pid < {Companions.PidOf(0)} AND pid NOT IN (SELECT pid FROM parts WHERE name = 'player')";

    public void SetScore(string board, long pid, BigInteger score) =>
        Run("INSERT OR REPLACE INTO scores VALUES (@a, @b, @c)", board, pid, score.ToDigits());

    /// <summary>Moves a whole board to another name. Who stands there already keeps that score.</summary>
    public void MoveScores(string from, string to)
    {
        Run("INSERT OR IGNORE INTO scores SELECT @b, pid, score FROM scores WHERE board = @a", from, to);
        Run("DELETE FROM scores WHERE board = @a", from);
    }

    /// <summary>Throws away all boards whose names begin so, but for these.</summary>
    public void KeepBoards(string beginning, IEnumerable<string> boards) => Run(
        "DELETE FROM scores WHERE board GLOB @a AND board NOT IN (SELECT value FROM json_each(@b))", beginning + "*", JsonSerializer.Serialize(boards));

    /// <summary>Places the made-up players on a board as the rules of today say.</summary>
    public void SetMadeUpScores(string board, Func<int, BigInteger> scoreOf) => Change(() =>
    {
        for (var number = 0; number < Companions.Count; number++)
            SetScore(board, Companions.PidOf(number), scoreOf(number));
    });

    /// <summary>The score in the middle of the players who are not made up: no single wild one can move it. 0 where none of them stands.</summary>
    public BigInteger FindMiddleRealScore(string board)
    {
        var real = $"FROM scores WHERE board = @a AND pid < {Companions.PidOf(0)}";
        return Ask($"SELECT score {real} ORDER BY length(score) DESC, score DESC, pid LIMIT 1 OFFSET (SELECT count(*) / 2 {real})", board) is string score
            ? score.ReadDigits()
            : 0;
    }

    /// <summary>The best player who is not made up; none where only others stand.</summary>
    public (long Pid, BigInteger Score)? FindRealLeader(string board)
    {
        var real = $"FROM scores WHERE board = @a AND pid < {Companions.PidOf(0)}";
        return ReadScores(Command($"SELECT pid, score {real} ORDER BY length(score) DESC, score DESC, pid LIMIT 1", board)) is [var best] ? best : null;
    }

    /// <summary>A player's score; none for who does not stand on the board.</summary>
    public BigInteger? FindScore(string board, long pid) =>
        Ask("SELECT score FROM scores WHERE board = @a AND pid = @b", board, pid) is string score ? score.ReadDigits() : null;

    /// <summary>A player's place, from 1 on; 0 for who does not stand on the board.</summary>
    public int FindRank(string board, long pid) => (int)(long)Ask(
        """
        SELECT count(*) FROM scores mine JOIN scores other ON other.board = mine.board
            AND (length(other.score), other.score, mine.pid) >= (length(mine.score), mine.score, other.pid)
        WHERE mine.board = @a AND mine.pid = @b
        """, board, pid)!;

    public int CountScores(string board) => (int)(long)Ask("SELECT count(*) FROM scores WHERE board = @a", board)!;

    public List<(long Pid, BigInteger Score)> BestScores(string board, int skip, int count) => ReadScores(Command(
        "SELECT pid, score FROM scores WHERE board = @a ORDER BY length(score) DESC, score DESC, pid LIMIT @c OFFSET @b", board, skip, count));

    /// <summary>The others whose scores are most like that one.</summary>
    public List<(long Pid, BigInteger Score)> NearestScores(string board, long pid, int score, int count) => ReadScores(Command(
        "SELECT pid, score FROM scores WHERE board = @a AND pid <> @b ORDER BY abs(score - @c), pid LIMIT @d", board, pid, score, count));

    private static List<(long, BigInteger)> ReadScores(SqliteCommand command)
    {
        using (command)
        {
            var scores = new List<(long, BigInteger)>();
            using var rows = command.ExecuteReader();
            while (rows.Read())
                scores.Add((rows.GetInt64(0), rows.GetString(1).ReadDigits()));
            return scores;
        }
    }
}
