using System.Text;
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

/// <summary>
/// Somebody who presses everything once. From the road on it goes into each window that a button opens, and notes the buttons after which
/// nothing follows: no window, no request, no change, no word.
/// </summary>
internal sealed class Walker(Player player)
{
    private const string Road = nameof(UiBattleWindow);
    private const float Glance = 0.15f;
    private const int MostGlances = 8;
    private const float LongestFight = 30;
    private const int Rounds = 6;
    private const int LongestShow = 10;
    private const int FurtherWindows = 2;

    /// <summary>Elements without a name of their own bear that of their kind.</summary>
    private static readonly string[] kinds = ["Button", "Toggle", "Box", "Row", "Column", "Grid", "Image", "SkeletonView"];

    /// <summary>Windows in which an answer would end the game or change its language.</summary>
    private static readonly string[] leftAlone = [nameof(UiLanguageSelectStaticWindow), nameof(UiServerSelectStaticWindow), nameof(UiMessagePopupWindow)];

    /// <summary>The only tab, the ends of a list, a jump to where the list stands, the picture of what is shown already, a field without words, a card that was never found, a mission that needs no way.</summary>
    private static readonly string[] silentWithReason =
    [
        "UiBattleWindow > UiTutorialSlot", "UiChattingPopupWindow > Send", "UiDictionaryAssetTabWindow > UiAssetSlot", "UiEventDungeonPopupWindow > Festival shop",
        "UiGameEventPopupWindow > UiTextTabSlot", "UiGameEventWindow > tab_on lock dot", "UiGrowthStatPopupWindow > ",
        "UiInventoryPopupWindow > Signature weapon", "UiMainBottomBar > slot_empty", "UiMonsterCardPopupWindow > <color=red>",
        "UiOrbEquipmentInfoPopupWindow > Lv.", "UiOrbRestorePopupWindow > slot_empty", "UiSkillDetailPopupWindow > UiSkillSlot", "UiStagePopupWindow > ",
    ];

    /// <summary>Short lists whose buttons say themselves what can be taken.</summary>
    private static readonly string[] endsOfDots =
    [
        nameof(UiDailyGiftPopupWindow), nameof(UiGachaLevelRewardPopupWindow), nameof(UiGameEventPopupWindow),
        nameof(UiGrowthStatAcquirePopupWindow), nameof(UiGrowthStatBatchAcquirePopupWindow),
    ];

    /// <summary>Closes the window, or tells more about a reward.</summary>
    private static readonly string[] neverTaken = ["button_close", nameof(UiRewardSlot)];

    private readonly List<Graphic> hits = [];
    private readonly HashSet<string> pressed = [];
    private readonly Dictionary<string, Place> places = [];
    private readonly Queue<Place> waiting = [];

    /// <summary>Which window a button led to.</summary>
    private readonly Dictionary<string, string> ends = [];

    /// <summary>A window, the presses that lead to it, and its buttons with the one that brings each to light.</summary>
    private sealed record Place(string Name, string[] Way)
    {
        public Dictionary<string, string?> Buttons { get; } = [];

        /// <summary>Those after which nothing followed the first time.</summary>
        public List<string> Silent { get; } = [];

        public IEnumerable<string> WayTo(string key) => Buttons.GetValueOrDefault(key) is { } opener ? [.. WayTo(opener), key] : [key];
    }

    /// <summary>A window, a button and its words.</summary>
    public List<string> DeadButtons { get; } = [];

    public IEnumerable<string> Places => places.Keys;

    public int Pressed => pressed.Count;

    /// <summary>The uppermost window; those that serve others or tell something in passing are none.</summary>
    private static UiBaseWindow? Uppermost => Player.FindAll<UiBaseWindow>().LastOrDefault(static window => window.Owner.ActiveInHierarchy
        && UIManager.Instance.ContainsOpenedWindow(window) && window.Owner.Parent?.GetAbove<UiBaseWindow>() is null
        && window is UiMessagePopupWindow or not (IAssistantWindow or IStaticWindow or UiBannerPopupWindow));

    private static string Here => Uppermost?.GetType().Name ?? Road;

    public void Walk()
    {
        Enter(new Place(Road, []));
        while (waiting.TryDequeue(out var place))
        {
            if (!GoTo(place))
                continue;
            Look(place, opener: null);
            while (place.Buttons.Keys.FirstOrDefault(key => !pressed.Contains(key)) is { } next)
                Press(place, next);
            place.Silent.ForEach(key => PressAgain(place, key));
        }
    }

    /// <summary>
    /// Follows the red dots of the road, those of the side menu too, to where something is taken, some rounds long: each may open something new.
    /// Gives the ways at whose end there is nothing and the dot stays.
    /// </summary>
    public List<string> FollowDots()
    {
        var lost = new HashSet<string>();
        for (var (round, isTaken) = (0, true); round < Rounds && isTaken; round++)
        {
            var followed = new HashSet<string>();
            isTaken = false;
            Return();
            while (Buttons().FirstOrDefault(button => IsDotted(button) && followed.Add(DotOf(button))) is { } first)
            {
                var way = new List<string>();
                GM.Instance?.Pause();       // what strays drop is no gift
                var isLed = FollowDot(first, way, followed);
                isTaken |= isLed;
                // Somebody may have explained something over the buttons: what leads on the next time was not lost.
                if (isLed)
                    lost.RemoveWhere(string.Join(" | ", way).StartsWith);
                else
                    lost.Add(string.Join(" | ", way));
                GM.Instance?.Play();
                Return();
            }
        }
        return [.. lost];
    }

    /// <summary>From dot to dot. False when nothing is to be had at the last one, and it stays.</summary>
    private bool FollowDot(Selectable next, List<string> way, HashSet<string> followed)
    {
        while (true)
        {
            way.Add(DotOf(next));
            var before = player.Possessions;
            Press(next);
            player.Wait(MostGlances * Glance);
            if (!UiBattleWindow.IsIdleStage || player.Possessions != before)
                return true;
            if (Buttons().FirstOrDefault(button => IsFurther(button) && followed.Add(DotOf(button))) is { } deeper)
            {
                next = deeper;
                continue;
            }
            // Further dots: those of a menu that unfolds on the road, or some that were followed before.
            if (Buttons().Any(button => Here == Road ? IsDotted(button) && !followed.Contains(DotOf(button)) : IsFurther(button))
                || CanTake(before))
                return true;
            // Some dots only want to be seen.
            if (Uppermost is { } window && WindowOf(next) != window)
                window.Quit();
            player.Wait(1);
            return next.Owner.ActiveInHierarchy && !IsDotted(next);
        }
    }

    /// <summary>On the middle of some cards lie goods that tell about themselves: those are pressed beside them.</summary>
    private void Press(Selectable button)
    {
        var place = IsHit(button.Owner) ? null : button.Owner.GetAllBelow<Image>().Find(part => IsHit(part.Owner));
        player.Click(place?.Owner ?? button.Owner);

        bool IsHit(SceneObject part)
        {
            PointerEvents.FindAll(part.Ui.WorldBounds.Center, hits);
            return hits.Count > 0 && hits[0].Owner.GetAbove<Selectable>() == button;
        }
    }

    /// <summary>Some things take their time. Some windows have no dots: their buttons say themselves what can be taken, perhaps in a further window.</summary>
    private bool CanTake(string before)
    {
        for (var second = 0; second < LongestShow && player.Possessions == before; second++)
            player.Wait(1);
        return player.Possessions != before || Uppermost is { } window && endsOfDots.Contains(window.GetType().Name) && PressAll(window, before, FurtherWindows);
    }

    private bool PressAll(UiBaseWindow window, string before, int further)
    {
        foreach (var button in Buttons().Where(button => IsIn(window, button) && !Array.Exists(neverTaken, KeyOf(button).EndsWith))
            .OrderByDescending(IsDotted).ToList())
        {
            Uncover(window);
            if (!button.Owner.ActiveInHierarchy || !PointerEvents.IsOnTop(button.Owner))
                continue;
            Press(button);
            player.Wait(2);
            if (player.Possessions != before || further > 0 && Uppermost is { } next && next != window && PressAll(next, before, further - 1))
                return true;
        }
        for (var second = 0; further == 0 && second < LongestShow && player.Possessions == before; second++)
            player.Wait(1);
        return player.Possessions != before;
    }

    /// <summary>A press may have closed it, or opened another one above it.</summary>
    private void Uncover(UiBaseWindow window)
    {
        while (Uppermost != window)
        {
            if (window.IsOpen(isSelf: false))
                Uppermost!.Quit();
            else
                window.Open();
            player.Wait(1);
        }
    }

    /// <summary>Also in one of its tabs.</summary>
    private static bool IsIn(UiBaseWindow window, Selectable button)
    {
        var at = WindowOf(button);
        while (at is not null && at != window)
            at = at.Owner.Parent?.GetAbove<UiBaseWindow>();
        return at is not null;
    }

    /// <summary>Buttons without words differ in what their dots stand for.</summary>
    private static string DotOf(Selectable button) => $"{KeyOf(button)} {TypeOf(button)}".TrimEnd();

    /// <summary>Has a dot and does not lie on the road itself, whose menus stay where they are.</summary>
    private static bool IsFurther(Selectable button) =>
        IsDotted(button) && WindowOf(button) is not UiBattleWindow && TypeOf(button)?.ToString().StartsWith("QUICK_SLOT", StringComparison.Ordinal) != true;

    private static UI_NOTIFICATION_TYPE? TypeOf(Selectable button) => button.Owner.GetAllBelow<UiNotifyTarget>().FirstOrDefault()?.NotificationType;

    private static bool IsDot(Image image) => image.Sprite?.Name == "dot" && image.Owner.ActiveInHierarchy;

    private static bool IsDotted(Selectable button) =>
        button.Owner.GetAllBelow<Image>().Any(image => IsDot(image) && image.Owner.GetAbove<Selectable>() == button);

    private void Enter(Place place)
    {
        if (places.TryAdd(place.Name, place))
            waiting.Enqueue(place);
    }

    /// <summary>False when the way there is closed meanwhile.</summary>
    private bool GoTo(Place place)
    {
        Return();
        // Groups of windows remember which of them was open last.
        return Follow(place.Way)
            && (Here == place.Name || ends.Where(end => end.Value == place.Name).Any(end => Follow([end.Key]) && Here == place.Name));
    }

    /// <summary>An answer that comes late may open one more window.</summary>
    private void Return()
    {
        Close();
        if (!UiBattleWindow.IsIdleStage)
            Battles.Leave();
        player.WaitUntil(static () => UiBattleWindow.IsIdleStage && !Battles.IsChanging, "the road", LongestFight);
        player.WaitForAnswers();
        do
        {
            Close();
            player.WaitUntil(static () => Buttons().Any(), "something to press", LongestFight);
        }
        while (Uppermost is not null);
    }

    /// <summary>Explanations are heard elsewhere, and who rests is woken.</summary>
    private void Close()
    {
        TutorialManager.Instance.SkipTutorialGuide();
        player.Close();
        while (Uppermost is { } window)
        {
            window.Quit();
            player.Wait(0.5f);
        }
    }

    private static void Look(Place place, string? opener)
    {
        foreach (var button in Buttons())
            place.Buttons.TryAdd(KeyOf(button), opener);
    }

    /// <summary>Leaves out what is open already; false when the way ends before.</summary>
    private bool Follow(string[] way)
    {
        for (var i = 0; i < way.Length;)
        {
            var next = Array.FindLastIndex(way, step => Find(step) is not null);
            if (next < i)
                return false;
            player.Click(Find(way[next])!.Owner);
            player.Wait(MostGlances * Glance);
            i = next + 1;
        }
        return true;
    }

    private void Press(Place place, string key)
    {
        pressed.Add(key);
        if (Reach(place, key) is not { } button)
            return;
        if (!IsAnswered(button, isAlone: true))
            place.Silent.Add(key);
        if (!UiBattleWindow.IsIdleStage)
            return;
        ends[key] = Here;
        if (Here is var there && there == place.Name)
            Look(place, key);
        else if (!leftAlone.Contains(there))
            Enter(new Place(there, [.. place.Way, .. place.WayTo(key)]));
    }

    /// <summary>What was chosen already when it was pressed is not any more; other things wait for the battle to go on.</summary>
    private void PressAgain(Place place, string key)
    {
        if (Reach(place, key) is not { } button)
            return;
        if (Buttons().FirstOrDefault(other => other != button && other.Owner.Parent == button.Owner.Parent) is { } neighbour)
        {
            // Rows of a list are the same button: one that answers speaks for the one that is chosen.
            var isAnswered = IsAnswered(neighbour, isAlone: false);
            if (isAnswered && KeyOf(neighbour) == key)
                return;
        }
        if (Here == place.Name && button.Owner.ActiveInHierarchy && !IsAnswered(button, isAlone: false)
            && !Array.Exists(silentWithReason, key.StartsWith))
            DeadButtons.Add(key);
    }

    private Selectable? Reach(Place place, string key) =>
        Here != place.Name && !GoTo(place) || Find(key) is null && !Follow([.. place.WayTo(key).SkipLast(1)]) ? null : Find(key);

    /// <param name="isAlone">Without the battle, whose requests could be taken for an answer.</param>
    private bool IsAnswered(Selectable button, bool isAlone)
    {
        if (isAlone)
            GM.Instance?.Pause();
        player.Wait(Glance);
        UiSimpleMessagePopupWindow.Instance?.Quit();    // the same words again would be no change
        var window = WindowOf(button);
        var (before, isAnswered) = (Describe(window, isAlone), false);
        player.Click(button.Owner);
        for (var glance = 0; glance < MostGlances; glance++)
        {
            player.Wait(Glance);
            isAnswered = isAnswered || Describe(window, isAlone) != before;
        }
        if (!isAnswered && NetManager.Instance.WaitingCount > 0)    // the computer is busy
        {
            player.WaitForAnswers();
            player.Wait(Glance);
            isAnswered = Describe(window, isAlone) != before;
        }
        GM.Instance?.Play();
        return isAnswered;
    }

    /// <summary>All that a press would reach now, without the skills of the party. What is on in a group stays on.</summary>
    private static IEnumerable<Selectable> Buttons() => Player.FindAll<Selectable>().Where(static button =>
        button is Button or Toggle and not Toggle { IsOn: true, Group: { AllowsAllOff: false } } && button.Owner.ActiveInHierarchy && button.CanBeUsed
        && WindowOf(button) is { } window && !leftAlone.Contains(window.GetType().Name) && button.Owner.GetAbove<UiBattlePlayerHud>() is null
        && PointerEvents.IsOnTop(button.Owner));

    private static Selectable? Find(string key) => Buttons().FirstOrDefault(button => KeyOf(button) == key);

    private static UiBaseWindow? WindowOf(Component part) => part.Owner.GetAbove<UiBaseWindow>();

    /// <summary>Rows of a list are the same button, whatever they say.</summary>
    private static string KeyOf(Selectable button)
    {
        var row = button.Owner.Components.FirstOrDefault(static part => part.GetType().Name is ['U', 'i', .., 'S', 'l', 'o', 't']);
        var what = row?.GetType().Name ?? (kinds.Contains(button.Owner.Name) ? "" : button.Owner.Name);
        if (what.Length == 0)
            what = string.Concat(button.Owner.GetAllBelow<RichText>().Where(static text => text.Owner.ActiveInHierarchy).Select(static text => WithoutNumbers(Reader.ToEnglish(text.Text))));
        if (what.Length == 0)
            what = string.Join(' ', button.Owner.GetAllBelow<Image>().Take(3).Select(static image => image.Sprite?.Name));
        return $"{WindowOf(button)!.GetType().Name} > {what}";
    }

    /// <summary>Windows, requests, and what can be read and switched in the window and in what tells something in passing.</summary>
    private static string Describe(UiBaseWindow? window, bool isAlone)
    {
        var text = new StringBuilder(isAlone ? $"{NetManager.Instance.SentCount} {Scenes.Find<Camera>()?.Size}" : "");
        foreach (var open in Player.FindAll<UiBaseWindow>().Where(static open => open.Owner.ActiveInHierarchy && open is not UiTouchFeedBackWindow))
        {
            text.Append('\n').Append(open.GetType().Name);
            if (open is IStaticWindow || open == window && open is not UiBattleWindow)
                Describe(open.Owner, text);
        }
        if (window is UiBattleWindow)
        {
            foreach (var part in window.Owner.GetAllBelow<Selectable>())
                text.Append(part.Owner.ActiveInHierarchy ? '1' : '0').Append(part is Toggle { IsOn: true } ? '+' : '-');
        }
        return text.ToString();
    }

    private static void Describe(SceneObject at, StringBuilder text)
    {
        if (!at.ActiveSelf)
            return;
        text.Append('/');
        if (at.Get<RichText>() is { } words)
            text.Append(WithoutNumbers(words.Text)).Append(words.Color);
        if (at.Get<Toggle>() is { IsOn: true })
            text.Append('+');
        if (at.Get<Image>()?.Sprite is { } picture)
            text.Append(picture.Name).Append(at.Get<Image>()!.Color);
        text.Append(at.Get<SkeletonView>()?.State?.Current?.Name);
        foreach (var child in at.Children)
            Describe(child, text);
    }

    private static string WithoutNumbers(string text) => string.Concat(text.Where(static letter => !char.IsDigit(letter)));
}
