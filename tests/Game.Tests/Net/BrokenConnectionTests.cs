/*
 * Puts a relay between client and server and spoils the traffic through its Meddle callback, which
 * gets each package with its direction and gives back what is to be passed on. The main test plays
 * at random until enough trouble has happened, mends the line, signs in again and checks that
 * gains and costs add up. The other two tests hold back a handshake and swallow chat lines. Meddle
 * is set only after the first sign-in, so every test starts from a working connection.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Play over a line that breaks all the time: before a request has arrived, before its answer is heard, and while signing in.</summary>
public sealed class BrokenConnectionTests : NetTest
{
    private const int Stage = 10001, Attack = 1, Troubles = 200, MostPackages = 40, Levels = 2000;

    private const float LongFrame = 0.1f;

    /// <summary>
    /// The fixed seed gives the same row of numbers in each run, though the timing of packages may
    /// still deal them out differently.
    /// </summary>
    private readonly Random random = new(1);
    /// <summary>
    /// One package held back for each direction: 0 from the client, 1 from the server.
    /// </summary>
    private readonly byte[]?[] late = new byte[]?[2];
    private int packagesLeft = MostPackages;
    /// <summary>
    /// Raised in the relay's callbacks while Play and Reconnect watch it, hence volatile. Both
    /// places raise it under the lock, because volatile does not make an increment a single step.
    /// </summary>
    private volatile int troubles;

    /// <summary>
    /// 2000 levels and 2000 free rewards a day leave room for a long run, so that a refusal at the
    /// limit does not hide lost or doubled requests.
    /// </summary>
    public BrokenConnectionTests() => PublishTables(
        ("Stage", Rows("idx|prev_stage_idx|next_stage_idx|stage_type|stage_group_idx|kill_reward", $"{Stage}|0|0|MAIN|1|[GOLD,100],[ORB_POINT,1000]")),
        ("StatEnhance", Rows("idx|stats|enhance_type|cost_group|max_level", $"{Attack}|[BASE,ATK,10,10]|NORMAL|1|{Levels}")),
        ("StatEnhanceCost", Rows(["group|level|cost_list", .. Enumerable.Range(1, Levels).Select(static level => $"1|{level}|[GOLD,100]")])),
        ("OrbReward", Rows("idx|orb_level|orb_equipment_idx|weight", "1|1|4010|1")),
        ("OrbEquipment", Rows("idx|orb_equip_slot_type|tier|exp|min_level|max_level", "4010|GLOVES|3|1|5|5")),
        ("OrbGachaBatch", Rows("idx|batch_count|lock_orb_level", "1|3|1")),
        ("FreeReward", Rows("idx|time_stamp_event_type|reward_list", "FREE_GOLD|FREE_GOLD_REWARD|[DIAMOND,50]")),
        ("ChatChannel", Rows("channel_name|channel_type|max_user", "KR|NATIONAL|100")),
        ("TimeStamp", Rows("idx|time_type|reset_type|max_count", $"FREE_GOLD_REWARD|DAY|CHANGE|{Levels}")));

    private static UserManager User => UserManager.Instance;

    private static OnlineManager Online => OnlineManager.Instance;

    /// <summary>Cut off, or each eighth package damaged, cut short, doubled or late.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nothing_is_lost_and_nothing_comes_twice(bool isCutOff)
    {
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        SignIn();
        Online.SendEnterStage(Stage);
        FramesUntil(static () => User.PlayerData!.stage_idx == Stage);
        Relay.Meddle = isCutOff ? CutSometimes : SpoilSometimes;
        var kills = Play();
        Relay.Meddle = null;
        // Whoever waits for a lost answer would wait for ever; who comes back learns how things stand.
        NetManager.Instance.Disconnect();
        SignIn();
        // Kills whose report was lost must still reach the server, so the total has to grow to the
        // number counted in Play.
        FramesUntil(() => NetManager.Instance.WaitingCount == 0 && PlayHistoryManager.GetPlayHistoryCount(PLAY_HISTORY_TYPE.KILL_MONSTER) == kills);
        var player = User.PlayerData!;
        var level = User.GetMasteryLevel(MASTERY_TYPE.STAT, Attack);
        var draws = PlayHistoryManager.GetPlayHistoryCount(PLAY_HISTORY_TYPE.ORB_GACHA);
        // Each kill brings 100 gold and 1000 orb points, each level costs 100 gold, each draw 1000
        // points and gives 1 of experience. With 50 kills, 10 levels and 12 draws that is 4000
        // gold, 38000 points and 12 of experience.
        Assert.Equal((100 * (kills - level), 1000 * (kills - draws), draws), ((int)User.Gold, player.orb_point, player.orb_exp));
        Assert.Equal(50 * User.FindTimeStamp((int)TIME_STAMP_EVENT_TYPE.FREE_GOLD_REWARD)!.event_count, User.Diamond);
        // Without this the sums above could hold simply because nothing had ever got through.
        Assert.True(level > 0 && draws > 0 && User.Diamond > 0);
        var before = AccountLines.Read();
        NetManager.Instance.Disconnect();
        SignIn();
        Assert.Empty(AccountLines.ReadChanges(before));
    }

    [Fact]
    public void A_line_over_which_a_connection_takes_long_is_long_enough()
    {
        const float Seconds = 8;
        var begun = 0d;
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        SignIn();
        new SceneObject("battle").Add<GameManager>();
        Relay.Meddle = (isFromClient, package) =>
        {
            // A client that gave up early and shook hands again would move this moment forward
            // each time and so never get its answer.
            if (isFromClient && package[0] == (byte)NetPackageKind.Handshake)
                begun = Time.FrameTime;
            else if (package[0] == (byte)NetPackageKind.Handshake)
                SpinWait.SpinUntil(() => Time.FrameTime > begun + Seconds);
            return [package];
        };
        NetManager.Instance.Disconnect();
        var lost = Time.FrameTime;
        FramesUntil(static () => NetManager.Instance.ConnectionState == NetConnectionStep.ConnectedToConnector);
        // The lower bound proves that the delay took effect, the upper one that the client did not
        // need many attempts.
        Assert.InRange(Time.FrameTime - lost, Seconds, 3 * Seconds);
    }

    [Fact]
    public void What_is_said_over_a_silent_line_can_be_said_again()
    {
        EnterMainScene();
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        SignIn();
        FramesUntil(static () => ChattingManager.Instance.FindChannelData(CHAT_CHANNEL.NATIONAL) is { IsEnter: true });
        var window = Open<UiChattingPopupWindow>();
        var field = window.Owner.GetBelow<InputField>()!;
        Say("heard");
        FramesUntil(static () => ChattingManager.Instance.GetChatList(CHAT_CHANNEL_CATEGORY.USER, 0)!.Exists(static line => line.IsMine));
        // An empty list drops the package but leaves the connection standing, so neither side is
        // told that anything is wrong.
        Relay.Meddle = static (_, _) => [];
        Say("two");
        Say("lines");
        Assert.Equal("", field.Text);
        NetManager.Instance.Disconnect();
        Frames(2);
        // The unheard lines come back into the field in their order, joined by a space. "heard" is
        // not among them, since its echo had arrived.
        Assert.Equal("two lines", field.Text);

        void Say(string text)
        {
            field.Text = text;
            window.OnClickSendChat();
            Frames(70);
        }
    }

    /// <summary>Until there was trouble enough; gives how many monsters were beaten.</summary>
    private int Play()
    {
        var kills = 0;
        while (troubles < Troubles)
        {
            Reconnect();
            // A 4 matches no case: nothing is asked for in that turn, only time passes.
            switch (random.Next(5))
            {
                case 0:
                    PlayHistoryManager.Instance.AddKillCount(1);
                    kills++;
                    break;
                case 1: Online.SendEnhanceStat(Attack, User.GetMasteryLevel(MASTERY_TYPE.STAT, Attack) + 1, Online.OnReceiveEnhanceStat); break;
                case 2: Online.SendOrbEquipmentGachaBatch(1, 9, Online.OnReceiveOrbEquipmentGachaBatch); break;
                case 3: Online.SendReceiveFreeReward(FREE_REWARD_TYPE.FREE_GOLD, Online.OnReceiveReceiveFreeReward); break;
            }
            Thread.Sleep(random.Next(2));
            Frames(random.Next(5), LongFrame);
            ServerTime.Ahead += TimeSpan.FromSeconds(2 * LongFrame);
        }
        return kills;
    }

    /// <summary>Until the account is there again, or the line breaks once more.</summary>
    private void Reconnect()
    {
        if (NetManager.Instance.ConnectionState != NetConnectionStep.Disconnected)
            return;
        var before = troubles;
        var isLoaded = false;
        // Added before going online so that the event cannot be missed, and removed after the wait
        // so that handlers do not pile up over many reconnections.
        Online.AccountLoaded += Note;
        Online.SetOnlineState();
        // Trouble ends the wait as well, because a sign-in that lost a package might never finish.
        // The caller's loop then tries again if the client is disconnected.
        FramesUntil(() => isLoaded || troubles != before);
        Online.AccountLoaded -= Note;

        void Note() => isLoaded = true;
    }

    private IEnumerable<byte[]>? CutSometimes(bool isFromClient, byte[] package)
    {
        lock (random)
        {
            // Starting from 40, forty packages pass and the next one is cut. The new count may be
            // 0, and then the very next package is cut too.
            if (packagesLeft-- > 0)
                return [package];
            packagesLeft = random.Next(MostPackages);
            troubles++;
            // Null cuts the connection, unlike an empty list, which only loses the package.
            return null;
        }
    }

    private IEnumerable<byte[]> SpoilSometimes(bool isFromClient, byte[] package)
    {
        lock (random)
        {
            var kept = late[isFromClient ? 0 : 1];
            late[isFromClient ? 0 : 1] = null;
            // Seven times in eight the package passes, followed by the one held back, so these two
            // arrive in reverse order. When trouble strikes instead, a held package is lost.
            if (random.Next(8) > 0)
                return kept is null ? [package] : [package, kept];
            troubles++;
            switch (random.Next(4))
            {
                // At least one byte is left, and at times the whole package: of 10 bytes, 1 to 10
                // are kept.
                case 0: return [package[..random.Next(1, package.Length + 1)]];
                case 1: return [package, package];
                case 2:
                    late[isFromClient ? 0 : 1] = package;
                    return [];
                // The mask is never 0, so the chosen byte always changes.
                default:
                    package[random.Next(package.Length)] ^= (byte)random.Next(1, 256);
                    return [package];
            }
        }
    }
}
