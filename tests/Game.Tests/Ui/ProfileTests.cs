/*
 * Checks how a title's slot words its two stat lists. Each case loads one title, opens the profile
 * window on its title tab, and joins the slot's non-empty labels after two frames. Stat 100 reads
 * as +1% and 300 as +3%; an empty list drops its heading as well as its line.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Where players choose how others see them.</summary>
public sealed class ProfileTests : WindowTest
{
    [Theory]
    [InlineData("[ATK_RATIO,100]", "[GOLD_RATIO,300]", "When owned, Attack +1%, When worn, Gold +3%")]
    [InlineData("[ATK_RATIO,100]", "", "When owned, Attack +1%")]
    [InlineData("", "", "")]
    public void A_title_tells_what_it_adds_and_what_only_wearing_it_adds(string owned, string worn, string told)
    {
        LoadTables(
            ("Title", Rows("idx|grade|stat_list|equip_stat_list", $"1|1|{owned}|{worn}")),
            ("String", Rows("idx|english", "70202|Attack", "70216|Gold", "948011|When worn", "948012|When owned")));
        LocalizeManager.Instance.SetLoadedBundle();
        UserManager.Instance.SetPlayerData(new NetPlayerData());
        var window = Open<UiSetProfilePopupWindow>();
        window.SetTab(UiSetProfilePopupWindow.TAB.TITLE);
        Frames(2);
        Assert.Equal(told, string.Join(", ", Texts(window.Owner.GetBelow<UiTitleSlot>()!.Owner).Where(static text => text != "")));
    }
}
