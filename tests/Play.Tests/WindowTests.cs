/*
 * Plays one fixed path through the real windows: start-up as a guest, the first battle, claiming a
 * quest, then changing an option. The steps depend on each other, because each press needs the
 * window that the step before has opened, and the waits bridge what the game does in between.
 */
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class WindowTests : IDisposable
{
    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_quest_is_claimed_and_an_option_is_changed()
    {
        SceneController.Begin();
        player.Press("Accept all");
        player.Press("Yes");                    // the download
        player.Press("Play as a guest");
        player.Press("Touch to start");
        player.WaitUntil(() => UiBattleWindow.IsIdleStage, "a battle", 20);

        // Looked up only after the wait for a battle; First throws if no battle window exists.
        var window = Player.FindAll<UiBattleWindow>().First();
        window.OnClickQuest();
        player.Press("Claim");
        // The wait proves the claim only because a new guest starts without diamonds; with a
        // balance above zero it would pass at once.
        player.WaitUntil(static () => UserManager.Instance.PlayerData!.diamond > 0, "the diamonds of the day's first quest", 10);
        UIManager.Instance.FindOpenedWindow<UiQuestPopupWindow>()!.Quit();

        window.OnClickOption();
        player.WaitUntil(static () => Player.IsSeen("Damage numbers"), "the options", 5);
        // Pressed through the first tab toggle below the option window, not by its text; the
        // assertion then shows that this press switched the effects off.
        player.Press(Player.FindAll<UiGameOptionWindow>().First().Owner.GetBelow<UiTabToggle>()!.Owner);
        Assert.False(GameOptionUtil.EffectOnOff);
        player.Press("Account");
        player.WaitUntil(static () => Player.IsSeen($"{UserManager.Instance.PlayerData!.pid}"), "the player's number", 5);
        Assert.Empty(player.Errors);
    }
}
