/*
 * Plays the mine against a test server and compares what the relay heard, what the server stored
 * and what a board made from the player's uid holds. Begin comes first in each test, since it
 * publishes the tables, signs in and hands out pickaxes. Claims and Deltas read the relay's record
 * and therefore need a watched beginning. Dig plays on a board of its own, without window or
 * network, and returns the reports that a client would send. One test sends these reports to the
 * server, another gives them, true and falsified, to MineSurvey.
 */
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>The mine with its server: what is dug there arrives once, whatever happens on the way.</summary>
public sealed class MineTests : NetTest
{
    /// <summary>
    /// Begin puts this many into the bag, so expected counts are this number plus the deltas told
    /// since.
    /// </summary>
    private const int Pickaxes = 400;
    private const string Claim = "receiveMineMinigameReward";

    private static UserManager User => UserManager.Instance;

    private static long OwnedPickaxes => User.FindTokenBagData(GameUtil.RELIC_TOKEN)!.amount;

    [Theory]
    [InlineData(null)]
    [InlineData(true)]    // the claim gets lost
    [InlineData(false)]   // its answer gets lost
    public void Treasures_arrive_once_and_no_pickaxe_is_lost(bool? losesClaim)
    {
        Begin();
        var isCut = false;
        Relay!.Meddle = (isFromClient, package) =>
        {
            // Packages pass untouched until a claim has been heard and one travels in the chosen
            // direction: from the client if losesClaim is true, from the server if it is false.
            // isCut makes this happen a single time, so that the sign-in afterwards gets through.
            if (isCut || losesClaim is null || isFromClient != losesClaim || Claims().Count == 0)
                return [package];
            isCut = true;
            return null;
        };
        var mine = Open<UiRelicPopupWindow>().Owner.GetBelow<UiMineMinigame>()!;
        mine.SetAuto(true);
        // A claim can be on record before the package that is to be lost comes by, so the cut is
        // awaited too. With null there is no cut to wait for.
        FramesUntil(() => Claims().Count > 0 && (losesClaim is null || isCut));
        Frames(200, 0.05f);   // it goes on without a connection
        if (losesClaim is not null)
            SignIn();
        Frames(200, 0.05f);
        mine.SetAuto(false);
        Frames(60, 0.05f);
        mine.Quit();
        // Both counts must be zero before the store is read, or the comparison would run ahead of
        // reports that are still on their way.
        FramesUntil(() => NetManager.Instance.WaitingCount == 0 && PlayHistoryManager.Instance.UnconfirmedPickaxes == 0);

        // The expected relics come from the ground itself: a second board with the same uid says
        // what lay under the claimed tiles. Claims is a set, so a claim that was sent again counts
        // once here, and a server that paid it twice would hold too many relics.
        var saved = Server.Store.Load(User.Pid);
        var board = new MineBoard(User.Uid, TableManager.Instance);
        var found = new List<MineBoard.GameReward>();
        foreach (var (floor, column) in Claims())
            board.GetRewardList(floor, column, found);
        var relics = found.Where(static reward => reward.Info.RewardType == REWARD_TYPE.RELIC).GroupBy(static reward => reward.Info.Index)
            .Select(static same => (same.Key, same.Sum(static reward => reward.Info.Amount))).Order();
        // Without this, a run that found nothing would compare two empty lists and pass.
        Assert.NotEmpty(relics);
        Assert.Equal(relics, saved.relicList.Select(static relic => (relic.attr_idx, relic.amount)).Order());
        // Deltas counts a repeated report once, because it tells reports apart by their five data
        // words. Deltas of -1, -3 and 2, for example, would leave 398 of 400.
        Assert.Equal(Pickaxes + Deltas(), OwnedPickaxes);

        // The window shows the same count, and a later one the same mine.
        mine.Open();
        Assert.Contains($"{OwnedPickaxes}", Texts(mine.Owner));
        mine.Quit();
        var words = MineMinigameData.ReadWords(User.PlayerData!);
        // Makes sure that digging has moved the mine on, so that the next line does not compare
        // two untouched mines.
        Assert.True(words[2] > 1);
        Assert.Equal(words, MineMinigameData.ReadWords(saved.player));
    }

    /// <summary>Plain earth is not worth a word to the server, until nobody could tell it any more.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_dug_is_kept_when_the_scene_goes_and_when_the_program_ends(bool programEnds)
    {
        Begin(isWatched: false);
        var window = Open<UiRelicPopupWindow>();
        // Five zeros are the words of an untouched mine, so this board shows the same ground as
        // the window. The query takes the first 'D' tile within reach on the current floor or the
        // one below it.
        var board = new MineBoard(User.Uid, TableManager.Instance);
        board.ApplyRawData([0, 0, 0, 0, 0]);
        board.InitializeFloor();
        var (floor, column) = (from deep in Enumerable.Range(board.CurrentFloor, 2)
                               from side in Enumerable.Range(0, MineBoard.Columns)
                               where board.GetTileMapData(deep, side) == 'D' && board.GetCanTileClear(deep, side)
                               select (deep, side)).First();
        window.Owner.GetBelow<UiMineMinigame>()!.SetTileClear(MINE_ITEM.PICKAXE, floor, column);
        Frames(1);
        Assert.Equal(Pickaxes - 1, User.GetRewardAmount(REWARD_TYPE.TOKEN, GameUtil.RELIC_TOKEN));   // as above the mine
        var pid = User.Pid;
        // The pickaxe is gone on the client, yet no request waits. Whatever the server learns
        // later must therefore come from the end of the scene or of the program.
        Assert.Equal(0, NetManager.Instance.WaitingCount);
        if (programEnds)
        {
            MainLoop.Quit();
            MainLoop.End();
        }
        else
        {
            window.Owner.DestroyNow();
        }
        // Polls the store itself, because no frames are run here that a test could wait for after
        // the program has ended. It gives up after 30 seconds.
        Assert.True(SpinWait.SpinUntil(() => PickaxesOnServer(pid) == Pickaxes - 1, TimeSpan.FromSeconds(30)));
        Assert.False(MineBoard.IsInPlace(MineMinigameData.ReadWords(Server.Store.Load(pid).player), floor, column));
    }

    [Fact]
    public void Everybody_has_a_mine_of_his_own_that_stays_the_same()
    {
        // Compares the tiles of floors 1 to 200 as one long string. The same uid must give the
        // same string twice, and even the neighbouring uid a different one.
        const int Floors = 200;
        Begin(isWatched: false);
        Assert.Equal(Map(User.Uid), Map(User.Uid));
        Assert.NotEqual(Map(User.Uid), Map(User.Uid + 1));

        static string Map(long uid)
        {
            var board = new MineBoard(uid, TableManager.Instance);
            board.ApplyRawData([0, 0, 0, 0, 0]);
            board.InitializeFloor();
            return string.Concat(
                from floor in Enumerable.Range(1, Floors)
                from column in Enumerable.Range(0, MineBoard.Columns)
                select board.GetTileMapData(floor, column));
        }
    }

    [Fact]
    public void Digging_by_itself_stops_where_the_way_costs_more_than_there_is()
    {
        const int TooFew = 11117;
        // With no pickaxes the very first step is too dear. The message tells why the digging
        // stopped, and the five zeros at the end show that nothing was dug.
        Begin(isWatched: false, pickaxes: 0);
        var mine = Open<UiRelicPopupWindow>().Owner.GetBelow<UiMineMinigame>()!;
        mine.SetAuto(true);
        FramesUntil(static () => UiSimpleMessagePopupWindow.Instance?.Owner.GetBelow<RichText>()!.Text == LocalizeUtil.GetText(TooFew));
        mine.Quit();
        Assert.Equal([0, 0, 0, 0, 0], MineMinigameData.ReadWords(User.PlayerData!));
    }

    [Fact]
    public void A_treasure_is_paid_for_once()
    {
        Begin();
        // The seed is fixed, so a failure can be repeated. The reports must be sent in the order
        // in which they were told, as each goes on from the state before it.
        foreach (var report in Dig(new Random(1), pickaxes: 40, reports: 6))
        {
            var (isOk, isPaid) = Ask(report);
            // A claim made with a pickaxe must pay. Bombs and drills may find nothing, and a plain
            // save has no item, which also differs from PICKAXE.
            Assert.True(isOk && (isPaid || report.Item != MINE_ITEM.PICKAXE));
            // The same report again is accepted but pays nothing, as a client whose answer got
            // lost has to ask again.
            Assert.Equal((true, false), Ask(report));
        }

        (bool IsOk, bool IsPaid) Ask(MineMinigameData report)
        {
            var words = report.RawData;
            var delta = report.PickaxeDelta;
            // A report with an item names a tile and claims what lies there; one without only
            // saves the five words and the delta.
            if (report.Item is { } item)
            {
                var claim = this.Ask<NetReceiveMineMinigameReward>((ask, callback) =>
                    ask.Send((int)item, report.Floor, report.Column, words[0], words[1], words[2], words[3], words[4], delta, callback));
                return (claim.IsOk, claim.rewardList.Count > 0);
            }
            var save = this.Ask<NetSaveMineMinigameData>((ask, callback) =>
                ask.Send(words[0], words[1], words[2], words[3], words[4], delta, callback));
            return (save.IsOk, false);
        }
    }

    /// <summary>Also when a drill goes down where nobody was, and when one falls through caves.</summary>
    [Fact]
    public void Whoever_digs_by_the_rules_is_believed_and_nobody_else()
    {
        Begin(isWatched: false);
        var board = new MineBoard(User.Uid, TableManager.Instance);
        for (var seed = 0; seed < 20; seed++)
        {
            // The words of the last believed report, against which the next one is judged. Every
            // seed starts again from an untouched mine.
            var before = new int[5];
            foreach (var report in Dig(new Random(seed), pickaxes: 300, reports: 60))
            {
                Assert.True(IsBelieved(report));
                // One pickaxe more than the digging accounts for. The with expression makes a
                // copy, so the true report stays as it was for the lines below.
                Assert.False(IsBelieved(report with { PickaxeDelta = report.PickaxeDelta + 1 }));
                // A leap of 100 in the third word that claims to have cost nothing.
                Assert.False(IsBelieved(report with { RawData = [0, 0, before[2] + 100, 0, 0], PickaxeDelta = 0 }));
                Assert.False(IsBelieved(report with { RawData = [.. report.RawData[..3], report.RawData[3] + 1, report.RawData[4]] }));   // drills
                // -1 has all 32 bits set.
                Assert.False(IsBelieved(report with { RawData = [-1, -1, .. report.RawData[2..]] }));         // earth does not grow
                // Comes after the false reports, since IsBelieved reads this variable at the time
                // of the call and they must be judged against the same state as the true one.
                before = report.RawData;
            }

            bool IsBelieved(MineMinigameData report) => new MineSurvey(board, before, report).Check() is not null;
        }
    }

    /// <summary>What the server hears of somebody who digs here and there, with whatever he finds.</summary>
    private static List<MineMinigameData> Dig(Random dice, int pickaxes, int reports)
    {
        var told = new List<MineMinigameData>();
        var board = new MineBoard(User.Uid, TableManager.Instance);
        board.ApplyRawData([0, 0, 0, 0, 0]);
        board.InitializeFloor();
        board.SetPickaxeCount(pickaxes);
        var digger = new MineDigger(board, told.Add);
        // Ends when enough was told, when no way is left or when the next step costs more than
        // there is. The list can grow past the wanted number, because what is still untold follows
        // after the loop.
        while (told.Count < reports && new MineRoute(board).FindNext() is { } next && board.Pickaxe >= next.Cost)
        {
            // The upper bound of Next is exclusive: on floor 20 this gives floors 15 to 21.
            var (floor, column) = (board.CurrentFloor + dice.Next(-5, 2), dice.Next(MineBoard.Columns));
            // Drills and bombs are used as soon as they are found. The count is lowered here,
            // before the digger is called, just as pickaxes are paid for below.
            if (board.Drill > 0)
            {
                board.Drill--;
                digger.Dig(MINE_ITEM.DRILL, board.CurrentFloor, column);
            }
            else if (board.Bomb > 0)
            {
                board.Bomb--;
                digger.Dig(MINE_ITEM.BOMB, floor, column);
            }
            else
            {
                // Half of the time, and whenever the random tile is already cleared or out of
                // reach, the route's next tile is taken instead. That keeps the digging moving on.
                if (dice.Next(2) == 0 || board.GetTileCleared(floor, column) || !board.GetCanTileClear(floor, column))
                    (floor, column) = (next.Floor, next.Column);
                board.UsePickaxe(board.GetPickaxeTileCost(board.GetTileMapData(floor, column)));
                digger.Dig(MINE_ITEM.PICKAXE, floor, column);
            }
            // Goes on digging nine times out of ten. The tenth time the rest is told first, and
            // then the board is built anew from its own five words.
            if (dice.Next(10) > 0)
                continue;
            // The window was closed and opens again.
            digger.TellRest();
            var words = new int[5];
            board.GetRawData(words);
            board.ApplyRawData(words);
            board.InitializeFloor();
        }
        digger.TellRest();
        return told;
    }

    private void Begin(bool isWatched = true, int pickaxes = Pickaxes)
    {
        PublishTables();
        if (isWatched)
            Relay = new Relay(Path.Combine(Folder, "content"), Port);
        SignIn();
        // The account exists only after the first sign-in, so the pickaxes are put into its bag on
        // the server afterwards. The client learns of them by signing in a second time.
        Server.Act(() =>
        {
            var bag = Server.FindPlayer(User.Pid)!.OpenBag(BAG_TYPE.TOKEN)!;
            bag.Add(new() { serial_code = 900, pid = User.Pid, type = (int)BAG_TYPE.TOKEN, attr_idx = GameUtil.RELIC_TOKEN, amount = pickaxes });
        });
        NetManager.Instance.Disconnect();
        SignIn();
        EnterMainScene();
    }

    /// <summary>
    /// Reads the stored account, not the count that the client shows.
    /// </summary>
    private long PickaxesOnServer(long pid) =>
        Server.Store.Load(pid).tokenList.Find(static token => token.attr_idx == GameUtil.RELIC_TOKEN)!.amount;

    /// <summary>Each that was ever told, once.</summary>
    private HashSet<(int Floor, int Column)> Claims() =>
    [
        .. Relay!.Requests.Where(static ask => ask.Route.EndsWith(Claim, StringComparison.Ordinal))
            .Select(static ask => ((int)ask.Body["floor"]!, (int)ask.Body["column"]!)),
    ];

    /// <summary>Of all different reports.</summary>
    private int Deltas() => Relay!.Requests.Where(static ask => ask.Route.Contains("MineMinigame", StringComparison.Ordinal))
        .DistinctBy(static ask => string.Join(',', Enumerable.Range(0, 5).Select(word => (int)ask.Body[$"data{word}"]!)))
        .Sum(static ask => (int)ask.Body["pickaxeDelta"]!);
}
