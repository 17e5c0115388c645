/*
 * Runs attendance calendars, which pay one step per day and board. Both requests ask BoardsOf for
 * the boards that run now, merged from the tables and the player's stored note, and a claim moves
 * one board on before its reward goes through a Ledger. What they write back replaces the whole
 * note, so the record of a board that no longer runs is dropped.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Calendars with a reward for each day on which the player comes.</summary>
internal sealed class AttendanceRules(GameServer server)
{
    private const string BoardNote = "attendance";
    private const int DaysOfNewcomers = 7;

    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("getAttendanceList", GetAttendanceList),
        ("rewardAttendance", RewardAttendance),
    ];

    private NetAnswer GetAttendanceList(ServerPlayer player, JsonObject ask)
    {
        var boards = BoardsOf(player);
        // Saving on a mere look matters for newcomers: once their board is in the note, BoardsOf
        // keeps it past the seventh day.
        server.Store.WriteNote(BoardNote, player.Pid, boards);
        return new NetGetAttendanceList { resultCode = (int)RESULT_CODE.OK, attendanceList = boards };
    }

    private NetAnswer RewardAttendance(ServerPlayer player, JsonObject ask)
    {
        var boards = BoardsOf(player);
        if (boards.Find(board => board.attendance_idx == ask.Int("attendanceIdx")) is not { } board)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_ATTENDANCE_IDX);
        // The date is that of the last reward, not of the last visit, and the calendar day counts:
        // a claim at 23:59 allows the next at 00:00.
        if (board.login_date.Date == player.Now.Date)
            return Refusal.Because(RESULT_CODE.ERR_ALREADY_REWARDED_ATTENDANCE);
        // No row for the next step means the board is finished. Rotating boards get here only with
        // a step that BoardsOf has already set back.
        if (player.Tables.AttendanceRewardTableData.FindData(board.step + 1, board.attendance_idx) is not { } day)
            return Refusal.Because(RESULT_CODE.ERR_ALREADY_COMPLETE_ATTENDANCE);
        board.step = day.step;
        board.login_date = player.Now;
        server.Store.WriteNote(BoardNote, player.Pid, boards);
        var ledger = new Ledger(player);
        ledger.Add(day.reward_list);
        var answer = ledger.Answer<NetRewardAttendance>();
        answer.attendanceInfo = board;
        return answer;
    }

    /// <summary>
    /// The boards that run now. Some begin anew on the day after their last one; others are for those who had just come when they first asked.
    /// </summary>
    private List<NetAttendanceData> BoardsOf(ServerPlayer player)
    {
        var known = server.Store.ReadNote<List<NetAttendanceData>>(BoardNote, player.Pid) ?? [];
        var boards = new List<NetAttendanceData>();
        foreach (var row in player.Tables.AttendanceGroupTableData.Infos)
        {
            var board = known.Find(board => board.attendance_idx == row.idx);
            // The dates bind every board, the newcomer limit only one without a record: whoever
            // registered 6.9 days ago still gets it, at 7.0 days no longer.
            if (player.Now < TableUtil.ParsingDateToDateTime(row.start_date) || player.Now > TableUtil.ParsingDateToDateTime(row.end_date)
                || board is null && row.is_newbie_only == 1 && (player.Now - player.Player.reg_date).TotalDays >= DaysOfNewcomers)
                continue;
            board ??= new NetAttendanceData { pid = player.Pid, attendance_idx = row.idx };
            // With seven rows and step 7, the board stays at 7 for the rest of that day, so it
            // still shows as complete; from the next day on row 8 is missing, the step becomes 0
            // and the next claim pays step 1.
            if (row.is_rotate == 1 && board.login_date.Date != player.Now.Date
                && player.Tables.AttendanceRewardTableData.FindData(board.step + 1, row.idx) is null)
                board.step = 0;
            boards.Add(board);
        }
        return boards;
    }
}
