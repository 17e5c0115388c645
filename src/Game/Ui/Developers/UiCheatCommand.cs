/*
 * Builds a tabbed console whose buttons send slash commands as chat messages or call the game's
 * managers directly. OnCreated does this only for a logged-in player: it makes a tab button for
 * each entry of TAB_MENUS, then lets InitializeTabMenu fill a page per tab from the static menus
 * or the stage group table. Unfold shows or hides the tab bar, and SetActiveTab picks the visible
 * page. The nested SimpleFPSCounter works independently, measuring frame rates and drawing them
 * over the picture.
 */
using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A console over the game for developers: it asks the server for things, and changes how the battle runs.</summary>
public sealed partial class UiCheatCommand : Component
{
    /// <summary>
    /// MAX stands for no tab: no page is stored under it, so passing it to SetActiveTab hides every
    /// page.
    /// </summary>
    public enum TAB_TYPE
    {
        MONEY, TOKEN, ITEM, STAGE_GROUP_CLEAR, RESET, DEBUG, MAX,
    }

    private const int MONEY_AMOUNT = 1000000;
    private const int ITEM_AMOUNT = 100;
    private const string CHEAT_STAGE_GROUP_CLEAR = "/stagegroupclear {0}";

    /// <summary>
    /// The order here is the order of the tab buttons. A new entry also needs its InitializeTabMenu
    /// call in OnCreated, or its button shows no page.
    /// </summary>
    private static readonly (string Label, TAB_TYPE Type)[] TAB_MENUS =
    [
        ("재화", TAB_TYPE.MONEY), ("특수 재화", TAB_TYPE.TOKEN), ("일괄 지급", TAB_TYPE.ITEM), ("챕터 해금", TAB_TYPE.STAGE_GROUP_CLEAR),
        ("데이터 리셋", TAB_TYPE.RESET), ("디버그", TAB_TYPE.DEBUG),
    ];

    private static readonly (string, Action)[] MENU_MONEY =
    [
        Cheat("다이아몬드", "/adddiamond 100000"), Cheat("골드", "/addgold 10000000"), ("경험치", SendAddExp), Cheat("성장석", "/addstatpoint 100000"),
        Cheat("수련의 증표", "/addtrainingpoint 100000"), Cheat("장비 강화석", "/addequipmentpoint 10000000"),
        Cheat("영웅 경험치", "/addheroexp 10000000"), Cheat("오브 포인트", "/addorbpoint 100000"),
    ];

    private static readonly (string, Action)[] MENU_TOKEN =
    [
        Cheat("소환 마일리지", $"/addtoken 700001 {MONEY_AMOUNT}"), Cheat("구매 마일리지", $"/addtoken 700005 {MONEY_AMOUNT}"),
        Cheat("아레나 마일리지", $"/addtoken 700006 {MONEY_AMOUNT}"), Cheat("길드 토큰", $"/addtoken 700004 {MONEY_AMOUNT}"),
    ];

    private static readonly (string, Action)[] MENU_ITEM =
    [
        Cheat("영웅", $"/addallhero {ITEM_AMOUNT}"), Cheat("장비", $"/addallequipment {ITEM_AMOUNT}"), Cheat("유물", $"/addallrelic {ITEM_AMOUNT}"),
        Cheat("아이템", $"/addallitem {ITEM_AMOUNT}"), Cheat("토큰", $"/addalltoken {ITEM_AMOUNT}"), Cheat("펫", $"/addallpet {ITEM_AMOUNT}"),
    ];

    private static readonly (string, Action)[] MENU_RESET =
    [
        Cheat("일일 퀘스트", "/resetdailyquest"), Cheat("주간 퀘스트", "/resetweeklyquest"), Cheat("일일 상점", "/resetdailyshop"),
        ("강제 동기화", static () => OnlineManager.Instance.SendGetFullPlayerData()),
    ];

    /// <summary>
    /// Speeds are relative to 30 ticks a second: 15 gives x0.5 and 240 gives x8.
    /// </summary>
    private static readonly (string, Action)[] MENU_DEBUG =
    [
        ("게임 배속 x0.5", static () => SetGameFrame(15)), ("게임 배속 x1", static () => SetGameFrame(30)), ("게임 배속 x2", static () => SetGameFrame(60)),
        ("게임 배속 x4", static () => SetGameFrame(120)), ("게임 배속 x8", static () => SetGameFrame(240)),
        ("게임 일시정지", static () => GM.Instance?.Pause()), ("게임 재개", static () => GM.Instance?.Play()), ("히트박스 토글", ToggleHitbox),
        ("FPS 카운터", static () => SimpleFPSCounter.Instance.ToggleGUIEnabled()),
    ];

    private readonly Dictionary<TAB_TYPE, Button> _tabButtons = [];
    private readonly Dictionary<TAB_TYPE, SceneObject> _tabObjects = [];
    private SceneObject _groupConsole;
    private SceneObject _buttonOpen;
    private SceneObject _buttonClose;
    private SceneObject _tabBar;
    private SceneObject _tabPages;
    /// <summary>
    /// Template that AddButton copies for each tab.
    /// </summary>
    private Button _tabButton;

    /// <summary>A page with one button.</summary>
    private SceneObject _tabPage;
    private RichText? TextServerTime;

    /// <summary>Whether the program was started for a developer.</summary>
    public static bool IsEnabled { get; set; }

    /// <summary>
    /// The command travels as the text of a message on the national channel, and nothing here waits
    /// for a result.
    /// </summary>
    public static void SendCheat(string command) => OnlineManager.Instance.SendChat("", (int)CHAT_CHANNEL.NATIONAL, command);

    /// <summary>Enough for the next level.</summary>
    public static void SendAddExp()
    {
        var user = UserManager.Instance;
        // With a limit of 1000 and 400 earned, 600 is left and 601 is sent. A level without a
        // table row counts as a limit of zero, so nothing is left and 1 is sent.
        var left = (TableManager.Instance.PlayerLevelTableData.FindData(user.Level)?.max_exp.GetBigAmount() ?? BigInteger.Zero) - user.Exp;
        SendCheat(string.Create(CultureInfo.InvariantCulture, $"/addexp {(left > 0 ? left + 1 : BigInteger.One)}"));
    }

    /// <summary>Ticks a second.</summary>
    public static void SetGameFrame(int frame)
    {
        // Play comes first so that choosing a speed also resumes a paused battle.
        GM.Instance?.Play();
        GM.Instance?.SetTickControllerFrame(frame);
    }

    public static void ToggleHitbox() => GM.Instance?.IsDrawCollider ^= true;

    /// <summary>
    /// The container and the pages are switched separately, so a page is seen only if isActive is
    /// true and its type matches.
    /// </summary>
    public void SetActiveTab(bool isActive, TAB_TYPE tabType)
    {
        _tabPages.SetActive(isActive);
        foreach (var (type, page) in _tabObjects)
            page.SetActive(type == tabType);
    }

    public void OnClickOpen() => Unfold(true);

    public void OnClickClose() => Unfold(false);

    public void OnClickCloseTab() => SetActiveTab(false, TAB_TYPE.MAX);

    protected override void OnCreated()
    {
        // Without a login the console is hidden and neither tabs nor pages are built.
        _groupConsole.SetActive(OnlineManager.Instance.IsLogin);
        if (!OnlineManager.Instance.IsLogin)
            return;
        // Each pass has its own type variable, so each button's action keeps opening its own tab.
        foreach (var (label, type) in TAB_MENUS)
            _tabButtons[type] = AddButton(_tabButton, _tabBar, label, () => SetActiveTab(true, type));
        InitializeTabMenu(TAB_TYPE.MONEY, MENU_MONEY);
        InitializeTabMenu(TAB_TYPE.TOKEN, MENU_TOKEN);
        InitializeTabMenu(TAB_TYPE.ITEM, MENU_ITEM);
        // One button for each stage group of the five kinds listed. A group without a name is
        // labelled with its localized description, and one with idx 12 sends "/stagegroupclear
        // 12".
        InitializeTabMenu(TAB_TYPE.STAGE_GROUP_CLEAR, TableManager.Instance.StageGroupTableData.Infos
            .Where(static group => group.stage_contents_type is STAGE_CONTENTS_TYPE.WORLD or STAGE_CONTENTS_TYPE.TOWER or STAGE_CONTENTS_TYPE.DUNGEON
                or STAGE_CONTENTS_TYPE.PET_TAMING or STAGE_CONTENTS_TYPE.HUGE)
            .Select(static group => Cheat(
                string.IsNullOrEmpty(group.name) ? LocalizeUtil.GetText(group.description_idx) : group.name,
                string.Format(CHEAT_STAGE_GROUP_CLEAR, group.idx))));
        InitializeTabMenu(TAB_TYPE.RESET, MENU_RESET);
        InitializeTabMenu(TAB_TYPE.DEBUG, MENU_DEBUG);
        // This comes last because closing the tabs reaches only pages already stored in
        // _tabObjects.
        Unfold(false);
    }

    protected override void OnFrame() => TextServerTime?.Text = $"서버시간(utc) : {TimeManager.Instance.UTCNow}";

    private static (string, Action) Cheat(string label, string command) => (label, () => SendCheat(command));

    private static Button AddButton(Button template, SceneObject place, string label, Action action)
    {
        // The template needs a Button on its own object and a RichText below it, since neither
        // lookup is checked for null. The copy is switched on at the end, so the template itself
        // can stay hidden.
        var button = template.Owner.Copy(place)!.Get<Button>()!;
        button.Owner.GetBelow<RichText>()!.Text = label;
        button.Click.Add(action);
        button.Owner.SetActive(true);
        return button;
    }

    private void InitializeTabMenu(TAB_TYPE tabType, IEnumerable<(string Label, Action Action)> menu)
    {
        var page = _tabObjects[tabType] = _tabPage.Copy(_tabPages)!;
        // The page's own button is the template here, and it stays in the page beside its copies.
        var template = page.GetBelow<Button>()!;
        foreach (var (label, action) in menu)
            AddButton(template, page, label, action);
    }

    private void Unfold(bool isUnfolded)
    {
        _buttonOpen.SetActive(!isUnfolded);
        _buttonClose.SetActive(isUnfolded);
        _tabBar.SetActive(isUnfolded);
        // Folding and unfolding both close the open page, so the bar always reappears with none
        // chosen.
        OnClickCloseTab();
    }

    /// <summary>How fast pictures follow each other, on average and at worst and best within a second.</summary>
    public sealed partial class SimpleFPSCounter : MonoSingleton<SimpleFPSCounter>
    {
        private const int Unset = -1;

        private static readonly Color green = new(0, 1, 0);

        private bool guiEnabled;
        private float deltaTime;
        private int frames;
        private float lowFPS = Unset;
        private float highFPS = Unset;
        /// <summary>
        /// Figures of the last completed period, which stay on screen while the next one is
        /// gathered.
        /// </summary>
        private (float Average, float Low, float High) _result;

        public void ToggleGUIEnabled() => guiEnabled = !guiEnabled;

        protected override void OnFrame()
        {
            // Unscaled time keeps the figures true when the game runs faster or slower. A zero
            // would break the division below.
            var time = Clock.UnscaledDelta;
            if (time <= 0)
                return;
            frames++;
            deltaTime += time;
            var rate = 1 / time;
            // The lowest rate needs the check because Unset, being -1, would win every Min; Max
            // gets rid of it by itself.
            lowFPS = lowFPS < 0 ? rate : Math.Min(lowFPS, rate);
            highFPS = Math.Max(highFPS, rate);
            if (deltaTime <= 1)
                return;
            // The period ends with the first frame beyond one second, so the count is divided by
            // the real time: 61 frames in 1.01 s give 60.40.
            _result = (frames / deltaTime, lowFPS, highFPS);
            (lowFPS, highFPS, deltaTime, frames) = (Unset, Unset, 0, 0);
        }

        protected override void OnDrawOverlay()
        {
            // Only the drawing stops; OnFrame goes on measuring while the text is hidden.
            if (!guiEnabled)
                return;
            // Two percent of the screen height, rounded down: 1080 gives 21.
            var size = 2 * (int)Display.Size.Y / 100;
            var text = string.Create(CultureInfo.InvariantCulture, $"FPS: {_result.Average:0.00} / Low: {_result.Low:0.00} / High: {_result.High:0.00}");
            DebugDrawing.Text(new Vector2((Display.Size.X - DebugDrawing.WidthOf(text, size)) / 2, Display.Size.Y - size), text, green, size);
        }
    }
}
