/*
 * Checks when raising the orb asks before it goes on. The server is given a worn sword of level 1
 * and a crushed one of level 50, and the client loads them at the next sign-in. The question must
 * come while the better piece would be lost and stay away once it has been restored.
 */
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>What comes out of the orb, and what is crushed.</summary>
public sealed class OrbTests : OwnedTest
{
    private const int Sword = 10001;

    [Fact]
    public void Raising_the_orb_loses_a_better_piece_that_was_crushed_only_after_a_question()
    {
        SignIn();
        Server.Act(() =>
        {
            var player = Server.FindPlayer(User.Pid)!;
            var ledger = new Ledger(player);
            // Exactly the experience that the table asks for level 2, so the orb can be raised
            // once the question is settled.
            ledger.Set(PLAYER_PROPERTY_TYPE.orb_exp, player.Tables.OrbLevelTableData.FindData(2)!.exp);
            ledger.SetOrb(ORB_EQUIP_SLOT_TYPE.WEAPON, new NetOrbEquipmentData { attr_idx = Sword, level = 1 });
            ledger.SetOrb(ORB_EQUIP_SLOT_TYPE.HISTORY_2, new NetOrbEquipmentData { attr_idx = Sword, level = 50 });
        });
        Restart();
        SignIn();
        var window = Open<UiOrbLevelUpPopupWindow>();
        window.OnClickLevelUp();
        Assert.True(UiMessagePopupWindow.IsOpened);
        UiMessagePopupWindow.Instance!.OnClickCancel();

        Online.SendOrbEquipmentRestore(ORB_EQUIP_SLOT_TYPE.HISTORY_2, Online.OnReceiveOrbEquipmentRestore);
        // The swap needs the server's answer; clicking earlier would still find the better piece
        // among the crushed ones.
        FramesUntil(static () => User.FindOrbEquipmentData(ORB_EQUIP_SLOT_TYPE.WEAPON)!.level == 50);
        window.OnClickLevelUp();
        Assert.False(UiMessagePopupWindow.IsOpened);                // what lies there now is worse
        FramesUntil(static () => User.PlayerData!.orb_level == 2);
    }
}
