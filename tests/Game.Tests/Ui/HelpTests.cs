/*
 * Tests the help button with its popup, and the particle effect that celebrates something in a
 * window. The constructor loads a small Help table and then the localization bundle, which both
 * tests share. The first test goes from button to popup and reads the page label; the second
 * counts frames to see how long the effect lives.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>What windows explain, and how they rejoice.</summary>
public sealed class HelpTests : WindowTest
{
    public HelpTests()
    {
        // Group 10 has one row and group 20 has three. Group 30 has none, which makes it the
        // unwritten topic.
        LoadTables(("Help", Rows("idx|group_idx|title_string_idx|desc_string_idx", "1|10|0|0", "2|20|0|0", "3|20|0|0", "4|20|0|0")));
        LocalizeManager.Instance.SetLoadedBundle();
    }

    [Fact]
    public void Topics_have_pages_to_turn_and_unwritten_ones_are_left_out()
    {
        var button = Templates.Make(nameof(UiHelpButton), UiUtil.GetUiStaticCanvas())!.Get<UiHelpButton>()!;
        button.SetInfo([20, 30, 10]);
        button.OnClickHelp();
        var window = UIManager.Instance.FindOpenedWindow<UiHelpPopupWindow>()!;
        Assert.Equal(2, window.Owner.GetBelow<Dropdown>()!.Options.Count);
        var pages = new List<string>();
        for (var i = 0; i < 4; i++)
        {
            pages.Add(Page(window));
            window.OnClickNext();
        }
        // The label is read before each click, so the fourth entry shows that a click on the last
        // page changes nothing.
        Assert.Equal(["1 / 3", "2 / 3", "3 / 3", "3 / 3"], pages);
        // The index counts the topics as they were given: 2 means group 10, which stands at 1 in
        // the dropdown because group 30 was dropped.
        button.SetIdx(2);
        button.OnClickHelp();
        Assert.Equal((1, "1 / 1"), (window.Owner.GetBelow<Dropdown>()!.Value, Page(window)));
        window.OnClickPrevious();
        button.SetInfo([]);
        Assert.False(button.Owner.ActiveSelf);

        static string Page(UiHelpPopupWindow window) => window.Owner.GetAllBelow<RichText>().Find(static label => label.Text.Contains(" / "))!.Text;
    }

    [Fact]
    public void A_second_reason_to_rejoice_prolongs_the_firework()
    {
        var quest = SceneObject.ForCanvas("quest", UiUtil.GetUiStaticCanvas());
        quest.Ui.Pivot = new Vector2(0, 1);
        quest.Ui.SetSize(new Vector2(200, 100));
        var firework = quest.Add<UiParticleContoller>();
        (firework.PrefabName, firework.ParentTransorm) = ("ui_cheer", quest.Ui);
        firework.Play();
        // With the pivot in the upper left corner, the middle of a 200 by 100 box lies at (100,
        // -50).
        Assert.Equal(new Vector3(100, -50, 0), quest.Children[0].Transform.LocalPosition);
        Frames(30);
        firework.Play();
        Frames(80);
        // 110 frames after the first Play the effect is still there, and 100 frames after the
        // second it is gone, so its time runs from the latest Play.
        Assert.Single(quest.Children);
        Frames(20);
        Assert.Empty(quest.Children);
    }
}
