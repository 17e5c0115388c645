/*
 * Plays summons from the client's windows and senders down to the accounts on a local server.
 * Begin gives the signed-in player a fixed purse, and must run first, since the later steps read
 * the published tables and the account it leaves. Call and TakeGift send a request, pass the
 * answer on to the client's usual handler and run frames until it is there, so the tests can
 * compare the answer with what the client then believes. Other tests press the windows' buttons,
 * call the server's rule directly, or break the line between the two.
 */
using System.Text.Json.Nodes;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>Summons: what they cost and bring, and how often.</summary>
public sealed class GachaTests : NetTest
{
    /// <summary>
    /// Calls is the size of one call with the banner's gacha_2 button, and the first test checks it
    /// against the answer.
    /// </summary>
    private const int Diamonds = 10_000, Calls = 30;

    private static UserManager User => UserManager.Instance;

    /// <summary>
    /// Looked up anew at each use, so it follows the tables that Begin publishes. It stays on the
    /// row of level 1 even when the player has risen, which the test of the levels makes use of.
    /// </summary>
    private static GachaGroupTable.GachaGroupData Banner => TableManager.Instance.GachaGroupTableData.FindData(GACHA_GROUP_TYPE.HERO, 1)!;

    [Fact]
    public void Who_is_called_comes_in_person_once_and_then_in_pieces()
    {
        Begin();
        // The amounts are noted before the call because the answer changes them. A hero who is
        // owned without spare pieces still has a key here, with 0, so the key tells who is new and
        // not the amount.
        var known = User.StatData.HeroDatas.ToDictionary(static hero => hero.Key, static hero => hero.Value.amount);

        var answer = Call();

        // The price comes from the table, so the test holds when the price is changed.
        var price = TableManager.Instance.GachaTableData.FindData(Banner.gacha_2)!.cost_list[0].Amount;
        Assert.Equal(Diamonds - price, User.GetRewardAmount(REWARD_TYPE.DIAMOND, 0));
        Assert.Equal(Calls, answer.Count);
        foreach (var hero in answer.GroupBy(static reward => reward.idx))
        {
            var isNew = !known.ContainsKey(hero.Key);
            // A reward with amount "0" is the hero in person. Somebody new has exactly one such
            // reward however often he was drawn, and somebody known has none.
            Assert.Equal(isNew ? 1 : 0, hero.Count(static reward => reward.amount == "0"));
            // Each draw is worth a piece, except the one that brought the hero himself. A new hero
            // drawn three times ends with 0 + 3 - 1 = 2 pieces; one who had 4 ends with 4 + 3 = 7.
            Assert.Equal(known.GetValueOrDefault(hero.Key) + hero.Count() - (isNew ? 1 : 0), User.FindHeroBagData(hero.Key)!.amount);
            Assert.Equal(isNew, User.FirstAcquiredHero.Contains(hero.Key));
        }
    }

    /// <summary>For tickets or for nothing, and whoever is the guest. Pets bring none.</summary>
    [Theory]
    [InlineData(GACHA_GROUP_TYPE.HERO)]
    [InlineData(GACHA_GROUP_TYPE.EVENT_PICKUP)]
    [InlineData(GACHA_GROUP_TYPE.FRIENDSHIP_HERO)]
    [InlineData(GACHA_GROUP_TYPE.PET)]
    public void Each_hero_who_is_called_brings_mileage(GACHA_GROUP_TYPE type)
    {
        Begin();
        var tables = TableManager.Instance;
        var banner = tables.GachaGroupTableData.FindData(type, 1)!;
        // Counted over both buttons, because the mileage is compared once, after the last of them.
        var heroes = 0;
        // A banner without one of these buttons has 0 in its place, and there is no row to look up
        // for it.
        foreach (var button in new[] { banner.ticket_gacha_2, banner.free_gacha }.Where(static idx => idx != 0))
        {
            // Exactly the tokens which the button asks for are handed out on the server. If it
            // asks for none, the list is empty and nothing is added.
            var tickets = tables.GachaTableData.FindData(button)!.cost_list.FindAll(static cost => cost.RewardType == REWARD_TYPE.TOKEN);
            Change(player => new Ledger(player).Add(tickets.ConvertAll(static cost => new Reward(cost.RewardType, cost.TableId, cost.Amount))));
            var answer = Ask<NetGacha>((call, done) => call.Send((int)type, 1, button, done));
            // A refused call would bring no heroes and no mileage, and the sums would still agree.
            // This keeps that from passing as success.
            Assert.NotEmpty(answer.rewardList);
            heroes += answer.rewardList.Count(static called => called.type == (int)REWARD_TYPE.HERO);
        }
        // One mileage for each hero, read from the disk. Without a mileage entry the amount is
        // taken as 0, which is what the pets' banner must come to.
        Assert.Equal(heroes, Saved(User.Pid).tokenList.Find(static token => token.attr_idx == (int)TOKEN_ID.MILEAGE_GACHA)?.amount ?? 0);
    }

    /// <summary>One in a million of such evenings is luckier than this allows.</summary>
    [Fact]
    public void Heroes_come_as_often_as_the_rates_say()
    {
        const int Times = 100;
        Begin();
        var button = TableManager.Instance.GachaTableData.FindData(Banner.gacha_2)!;
        // All draws happen within one action on the server and go straight to the rule, without a
        // socket or frames for each call. The results are handed out as plain dictionaries and
        // judged afterwards.
        var (expected, drawn) = Server.Act(() =>
        {
            var player = Server.FindPlayer(User.Pid)!;
            // Single throws unless exactly one rule has this name.
            var call = GachaRules.All().Single(static rule => rule.Item1 == "gacha").Item2;
            var ask = new JsonObject { ["gachaGroupIdx"] = (int)GACHA_GROUP_TYPE.HERO, ["gachaLevel"] = 1, ["gachaIdx"] = button.idx };
            // Read before the first draw, so the shares belong to the state in which the draws
            // begin.
            var rates = SummonRates.Of(player, GACHA_GROUP_TYPE.HERO, button);
            var drawn = new List<NetRewardInfo>();
            for (var i = 0; i < Times; i++)
            {
                // Filled up before each call, since a hundred calls would cost more than one purse
                // holds.
                player.Player.diamond = Diamonds;
                player.Data.gachaHistoryList.Clear();       // the rates stay as they are
                drawn.AddRange(((NetGacha)call(player, ask)!).rewardList);
            }
            // Dividing by the sum turns the ratios into shares of 1, whatever scale the table
            // uses: ratios of 30 and 10 become 0.75 and 0.25.
            return (rates.ToDictionary(static rate => rate.reward.Index, rate => (double)rate.ratio / rates.Sum(static row => row.ratio)),
                drawn.CountBy(static reward => reward.idx).ToDictionary());
        });
        Assert.Equal(Times * Calls, drawn.Values.Sum());
        // Nobody may come who is not among the rates. The loop below goes through the rates alone
        // and would miss him.
        Assert.Empty(drawn.Keys.Except(expected.Keys));
        foreach (var (hero, share) in expected)
        {
            // The standard deviation of a binomial count. With 3000 draws and a share of 0.01, 30
            // are expected and the spread is about 5.4, so up to about 34 more or fewer pass. The
            // added 1 leaves some room where a tiny share makes the spread almost nothing. A hero
            // who was never drawn counts as 0.
            var spread = Math.Sqrt(Times * Calls * share * (1 - share));
            Assert.Equal(Times * Calls * share, drawn.GetValueOrDefault(hero), 6 * spread + 1);
        }
    }

    [Fact]
    public void Many_calls_raise_the_level_whose_gift_is_given_once()
    {
        Begin();
        Call();
        // One call is not enough for level 2, so its gift is refused.
        Assert.False(TakeGift(2));
        Call();
        Assert.Equal(2, User.GetGachaLevel(GACHA_GROUP_TYPE.HERO));
        // Banner still names level 1, and the player is at 2 by now. The refusal arrives as an
        // answer with an empty list.
        Assert.Empty(Call());   // at the price of the first level
        Assert.False(TakeGift(3));
        Assert.True(TakeGift(2));
        Assert.False(TakeGift(2));
        // The refused claims, before and after the good one, have not been counted.
        Assert.Equal(1, User.FindGachaHistory((int)GACHA_GROUP_TYPE.HERO)!.reward_count);
    }

    [Fact]
    public void Whoever_calls_for_months_finds_the_next_gift_on_the_long_track()
    {
        const int Claimed = 60;
        Begin();
        Change(player =>
        {
            // Written straight into the account, in place of months of calls: sixty gifts are
            // taken and the count is far enough for another.
            player.Data.gachaCountList.Add(new() { pid = User.Pid, attr_idx = Banner.count_reward_idx, gacha_count = 12_300, reward_count = Claimed });
            // Names the part that was changed so that it is stored. The restart below reads the
            // account from the disk.
            player.Change(nameof(player.Data.gachaCountList));
        });
        Restart();
        SignIn();
        EnterMainScene();
        // Every slot is pressed, whatever it shows. The list is made first, so that a press which
        // alters the window cannot disturb the loop.
        foreach (var gift in Open<UiGachaPopupWindow>().Owner.GetAllBelow<UiGachaCountRewardSlot>().ToList())
            gift.OnClickSlot();   // only the next one can be taken
        FramesUntil(static () => User.FindGachaCount(Banner.count_reward_idx)!.reward_count == Claimed + 1);
    }

    /// <summary>The server ends at the same moment, too, and knows nothing any more but what is on its disk.</summary>
    [Fact]
    public void Who_was_called_when_the_line_broke_comes_when_it_is_back()
    {
        Begin();
        NetManager.Instance.Disconnect();
        // Has to be set before signing in, because SignIn takes the relay's address if there is
        // one.
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        SignIn();
        EnterMainScene();
        var window = Open<UiGachaPopupWindow>();
        // What the client sends goes on unchanged, while the server's packages are held back. So
        // the call is made and paid for, but the client hears nothing of it until it gives up the
        // line.
        Relay.Meddle = static (isFromClient, package) => isFromClient ? [package] : null;
        window.OnClickGacha((int)UiGachaPopupWindow.GACHA_TYPE.PICK_1);
        FramesUntil(static () => NetManager.Instance.ConnectionState == NetConnectionStep.Disconnected);
        window.OnClickGacha((int)UiGachaPopupWindow.GACHA_TYPE.PICK_1);   // would be a second call
        window.OnClickX();   // nobody is held while the line is away
        Assert.False(window.IsOpen(false));

        Relay.Dispose();
        // With the relay gone, SignIn goes to the server itself, and Dispose does not end the
        // relay a second time.
        Relay = null;
        // The accounts are copied before the server can end in good order, so the call must have
        // been on the disk already.
        KillServer();
        SignIn();
        FramesUntil(UIManager.Instance.IsOpenedWindow<UiGachaRewardPopupWindow>);
        // Exactly one price is missing: the press without a line has not become a second call.
        Assert.Equal(Diamonds - TableManager.Instance.GachaTableData.FindData(Banner.gacha_0)!.cost_list[0].Amount, User.Diamond);

        UIManager.Instance.FindOpenedWindow<UiGachaRewardPopupWindow>()!.Quit();
        window.Open();
        window.OnClickGacha((int)UiGachaPopupWindow.GACHA_TYPE.PICK_1);
        window.OnClickX();   // not before the answer
        Assert.True(window.IsOpen(false));
        window.Quit();       // what closes all windows closes this one, too, and the player sees who came all the same
        FramesUntil(UIManager.Instance.IsOpenedWindow<UiGachaRewardPopupWindow>);
        Assert.False(window.IsOpen(false));
    }

    [Fact]
    public void What_a_call_achieves_is_told_only_after_its_show()
    {
        Begin();
        EnterMainScene();
        var window = Open<UiGachaPopupWindow>();
        UiUtil.AddAchieveQueue("Heroes of SR or better: 3");
        // The message is seen at once while no show is running, so its absence further down is the
        // show's doing.
        Assert.True(UIManager.Instance.IsOpenedWindow<UiAchieveMessagePopupWindow>());
        window.OnClickGacha((int)UiGachaPopupWindow.GACHA_TYPE.PICK_1);
        FramesUntil(UIManager.Instance.IsOpenedWindow<UiGachaRewardPopupWindow>);
        Assert.False(UIManager.Instance.IsOpenedWindow<UiAchieveMessagePopupWindow>());
        var show = UIManager.Instance.FindOpenedWindow<UiGachaRewardPopupWindow>()!;
        // One press may only bring the show a step further, so it is pressed in each frame until
        // the show is over.
        FramesUntil(() =>
        {
            show.OnClickContinue();
            return !show.IsShowing;
        });
        FramesUntil(static () => UIManager.Instance.FindOpenedWindow<UiAchieveMessagePopupWindow>() is { } told
            && Texts(told.Owner).Contains("Heroes of SR or better: 3"));
    }

    /// <summary>The show is skipped with presses, and what was pressed still means tickets.</summary>
    [Fact]
    public void Whoever_presses_on_after_the_last_ticket_is_asked_before_diamonds_go()
    {
        Begin(tickets: 2);
        EnterMainScene();
        GameOptionUtil.GachaSkipOpen = true;
        Open<UiGachaPopupWindow>().OnClickGacha((int)UiGachaPopupWindow.GACHA_TYPE.PICK_1);
        FramesUntil(UIManager.Instance.IsOpenedWindow<UiGachaRewardPopupWindow>);
        var show = UIManager.Instance.FindOpenedWindow<UiGachaRewardPopupWindow>()!;
        // The presses go on through the show and through further calls until the question appears.
        // The retry button is the one for diamonds, yet it takes tickets as long as there are
        // some.
        FramesUntil(() =>
        {
            show.OnClickContinue();
            show.OnClickRetryGacha((int)UiGachaRewardPopupWindow.GACHA_TYPE.DIAMOND_1);
            return UiMessagePopupWindow.IsOpened;
        });
        // The question comes before anything is paid: everything so far was paid with tickets.
        Assert.Equal(Diamonds, User.GetRewardAmount(REWARD_TYPE.DIAMOND, 0));
        UiMessagePopupWindow.Instance!.OnClickOk();
        FramesUntil(static () => User.GetRewardAmount(REWARD_TYPE.DIAMOND, 0) < Diamonds);
    }

    /// <summary>Kai is rarer than Marka.</summary>
    [Theory]
    [InlineData("20001:0 20003:0", "reveal_legendary reveal_epic")]   // the best of the cards was heard when he came
    [InlineData("20003:0 20001:5", "reveal_epic reveal_legendary")]
    public void Whoever_comes_for_the_first_time_is_heard_and_so_is_a_better_card(string cards, string heard)
    {
        Begin();
        EnterMainScene();
        string[] sounds = ["reveal_common", "reveal_rare", "reveal_epic", "reveal_legendary"];
        // The sounds are silent files under the real names. Only which of them are played matters
        // here.
        Download(ABConstants.Sounds, [.. sounds.Select(static sound => ($"Sounds/FX/{sound}.wav", Silence()))]);
        using var ear = new Ear(sounds);
        GameOptionUtil.GachaSkipOpen = true;
        var show = Open<UiGachaRewardPopupWindow>();
        // Each card is written as hero and amount: "20001:0" is a hero in person, "20001:5" five
        // pieces of him. They go to the window directly, without a call to the server.
        show.SetGachaReward([.. cards.Split(' ').Select(static card => card.Split(':')).Select(static card =>
            new NetRewardInfo { type = (int)REWARD_TYPE.HERO, idx = int.Parse(card[0]), amount = card[1] })]);
        Frames(5);
        // Five frames without a tap bring one sound and no more.
        Assert.Equal(heard.Split(' ')[0], Assert.Single(ear.Heard));   // the next waits for a tap
        FramesUntil(() =>
        {
            show.OnClickContinue();
            return !show.IsShowing;
        });
        // In the second case the pieces are heard too, because their hero is rarer than the one
        // before. The order counts as well as the choice.
        Assert.Equal(heard, string.Join(' ', ear.Heard));
    }

    private void Begin(int tickets = 0)
    {
        PublishTables();
        SignIn();
        var pid = User.PlayerData!.pid;
        NetManager.Instance.Disconnect();
        // The account is changed in the store only after the server has let the session go.
        FramesUntil(() => Server.SessionCount == 0);
        var data = Server.Store.Load(pid);
        data.player.diamond = Diamonds;
        var ticket = TableManager.Instance.GachaTableData.FindData(Banner.ticket_gacha_0)!.cost_list[0];
        // Replaces all tokens of the account, so mileage too is counted from nothing. Without
        // tickets there is still an entry, with amount 0.
        data.tokenList = [new NetBagData { pid = pid, type = (int)BAG_TYPE.TOKEN, attr_idx = ticket.TableId, amount = tickets }];
        // All fields are named as changed, so the whole account is written.
        Server.Store.Save(pid, data, data.Fields.Select(static field => field.Name).ToHashSet());
        // The client learns of the new purse by loading the account again.
        SignIn();
    }

    private List<NetRewardInfo> Call()
    {
        List<NetRewardInfo>? rewards = null;
        // A callback of one's own takes the place of the usual handler, so the answer is passed on
        // to it. Otherwise the client's account would not follow. The rewards are copied first and
        // stay as they were sent.
        OnlineManager.Instance.SendGacha(GACHA_GROUP_TYPE.HERO, Banner.gacha_level, Banner.gacha_2, ev =>
        {
            rewards = [.. ev.rewardList];
            OnlineManager.Instance.OnReceiveGacha(ev);
        });
        // A refusal has an empty list, not null, so this ends for it as well.
        FramesUntil(() => rewards is not null);
        return rewards!;
    }

    private bool TakeGift(int level)
    {
        // Null means no answer yet, false a refusal. A plain bool could not tell them apart.
        bool? isTaken = null;
        OnlineManager.Instance.SendGachaLevelupReward(GACHA_GROUP_TYPE.HERO, level, ev =>
        {
            isTaken = ev.IsOk;
            OnlineManager.Instance.OnReceiveGachaLevelupReward(ev);
        });
        FramesUntil(() => isTaken is not null);
        return isTaken!.Value;
    }
}
