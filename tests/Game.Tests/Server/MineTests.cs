namespace Quellmoor.Game.Tests;

/// <summary>The mine with its server: what is dug there arrives once, whatever happens on the way.</summary>
public sealed class MineTests : NetTest
{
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
            if (isCut || losesClaim is null || isFromClient != losesClaim || !Relay.Requests.Any(static ask => ask.Route.EndsWith(Claim, StringComparison.Ordinal)))
                return [package];
            isCut = true;
            return null;
        };
        var mine = Open<UiRelicPopupWindow>().Owner.GetBelow<UiMineMinigame>()!;
        mine.SetAuto(true);
        FramesUntil(() => Claims().Count > 0 && (losesClaim is null || isCut));
        Frames(200, 0.05f);   // it goes on without a connection
        if (losesClaim is not null)
            SignIn();
        Frames(200, 0.05f);
        mine.SetAuto(false);
        Frames(60, 0.05f);
        mine.Quit();
        FramesUntil(() => NetManager.Instance.WaitingCount == 0 && PlayHistoryManager.Instance.UnconfirmedPickaxes == 0);

        var saved = Server.Store.Load(User.Pid);
        var board = new MineBoard(User.Uid, TableManager.Instance);
        var found = new List<MineBoard.GameReward>();
        foreach (var (floor, column) in Claims())
            board.GetRewardList(floor, column, found);
        var relics = found.Where(static reward => reward.Info.RewardType == REWARD_TYPE.RELIC).GroupBy(static reward => reward.Info.Index)
            .ToDictionary(static same => same.Key, static same => same.Sum(static reward => reward.Info.Amount));
        Assert.NotEmpty(relics);
        Assert.Equal(relics.OrderBy(static relic => relic.Key), saved.relicList.ToDictionary(static relic => relic.attr_idx, static relic => relic.amount).OrderBy(static relic => relic.Key));
        Assert.Equal(Pickaxes + Deltas(), OwnedPickaxes);

        // The window shows the same count, and a later one the same mine.
        mine.Open();
        Assert.Contains($"{OwnedPickaxes}", Texts(mine.Owner));
        mine.Quit();
        var words = MineMinigameData.ReadWords(User.PlayerData!);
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
        var (pid, pickaxes) = (User.Pid, 0L);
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
        Assert.True(SpinWait.SpinUntil(() => (pickaxes = Server.Store.Load(pid).tokenList.Find(static token => token.attr_idx == GameUtil.RELIC_TOKEN)!.amount) < Pickaxes, TimeSpan.FromSeconds(5)));
        Assert.Equal(Pickaxes - 1, pickaxes);
        Assert.False(MineBoard.IsInPlace(MineMinigameData.ReadWords(Server.Store.Load(pid).player), floor, column));
    }

    [Fact]
    public void Everybody_has_a_mine_of_his_own_that_stays_the_same()
    {
        const int Floors = 200;
        Begin(isWatched: false);
        Assert.Equal(Map(User.Uid), Map(User.Uid));
        Assert.NotEqual(Map(User.Uid), Map(User.Uid + 1));

        static string Map(long uid)
        {
            var board = new MineBoard(uid, TableManager.Instance);
            board.ApplyRawData([0, 0, 0, 0, 0]);
            board.InitializeFloor();
            return string.Concat(from floor in Enumerable.Range(1, Floors) from column in Enumerable.Range(0, MineBoard.Columns) select board.GetTileMapData(floor, column));
        }
    }

    [Fact]
    public void Digging_by_itself_stops_where_the_way_costs_more_than_there_is()
    {
        const int TooFew = 11117;
        Begin(isWatched: false, pickaxes: 0);
        var mine = Open<UiRelicPopupWindow>().Owner.GetBelow<UiMineMinigame>()!;
        mine.SetAuto(true);
        FramesUntil(static () => UiSimpleMessagePopupWindow.Instance?.Owner.GetBelow<RichText>()!.Text == LocalizeUtil.GetText(TooFew));
        mine.Quit();
        Assert.Equal([0, 0, 0, 0, 0], MineMinigameData.ReadWords(User.PlayerData!));
    }

    [Fact]
    public void A_treasure_is_paid_for_only_when_it_was_there()
    {
        Begin();
        var board = new MineBoard(User.Uid, TableManager.Instance);
        var (floor, column) = (from deep in Enumerable.Range(1, 40)
                               from side in Enumerable.Range(0, MineBoard.Columns)
                               where board.GetRewardList(deep, side, [])
                               select (deep, side)).First();
        var gone = new[] { 0, 0, floor, 0, 0 };
        var there = new[] { 0, 1 << (3 * MineBoard.Columns + column), floor, 0, 0 };
        Assert.False(Ask(there).IsOk);
        Assert.NotEmpty(Ask(gone).rewardList);
        Assert.Empty(Ask(gone).rewardList);
        Assert.False(Ask([0, 0, floor - 1, 0, 0]).IsOk);   // nobody climbs up again

        NetReceiveMineMinigameReward Ask(int[] words) => this.Ask<NetReceiveMineMinigameReward>(
            (ask, callback) => ask.Send(0, floor, column, words[0], words[1], words[2], words[3], words[4], 0, callback));
    }

    [Theory]
    [InlineData(0, 0, 2_000_000_000)]
    [InlineData(20, 1_000_000, 0)]
    [InlineData(200, 0, 0)]                 // nobody passes by so many treasures
    public void Nothing_comes_out_of_nothing(int floor, int drills, int pickaxes)
    {
        Begin(isWatched: false);
        Assert.False(Ask<NetSaveMineMinigameData>((ask, callback) => ask.Send(1, 0, floor, drills, 0, pickaxes, callback)).IsOk);
        Assert.Equal(Pickaxes, Saved(User.Pid).tokenList.Find(static token => token.attr_idx == GameUtil.RELIC_TOKEN)!.amount);
    }

    private void Begin(bool isWatched = true, int pickaxes = Pickaxes)
    {
        PublishTables();
        if (isWatched)
            Relay = new Relay(Path.Combine(Folder, "content"), Port);
        SignIn();
        Server.Act(() =>
        {
            var player = Server.FindPlayer(User.Pid)!;
            player.OpenBag(BAG_TYPE.TOKEN)!.Add(new() { serial_code = 900, pid = player.Pid, type = (int)BAG_TYPE.TOKEN, attr_idx = GameUtil.RELIC_TOKEN, amount = pickaxes });
        });
        NetManager.Instance.Disconnect();
        SignIn();
        EnterMainScene();
    }

    /// <summary>Each that was ever told, once.</summary>
    private HashSet<(int Floor, int Column)> Claims() =>
        [.. Relay!.Requests.Where(static ask => ask.Route.EndsWith(Claim, StringComparison.Ordinal)).Select(static ask => ((int)ask.Body["floor"]!, (int)ask.Body["column"]!))];

    /// <summary>Of all different reports.</summary>
    private int Deltas() => Relay!.Requests.Where(static ask => ask.Route.Contains("MineMinigame", StringComparison.Ordinal))
        .DistinctBy(static ask => string.Join(',', Enumerable.Range(0, 5).Select(word => (int)ask.Body[$"data{word}"]!))).Sum(static ask => (int)ask.Body["pickaxeDelta"]!);
}
