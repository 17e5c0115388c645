/*
 * Plays the game through its own windows and its small server, and checks what changes for the
 * heroine and her party: pets, clothes, weapons, the back key and a guide. xUnit builds the class
 * anew for each test, so each gets its own Player with a fresh account, and Dispose clears that
 * away. A test first arrives in a battle, then acts, and lets frames pass with Wait or WaitUntil,
 * since answers and windows need them. Each ends by asserting that no error was logged on the way.
 */
using System.Numerics;
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class PartyTests : IDisposable
{
    private const int Cat = 41002, Rabbit = 41005, FestiveLinnea = 1000002, RippleOfLinnea = 60000;

    private readonly Player player = new();

    /// <summary>
    /// Read anew at each use, so a condition in WaitUntil sees the party of the current frame.
    /// </summary>
    private static int[] Pets => [.. GM.GetContexts().Pet.Pets.Select(static pet => pet.GetInfo().TableId)];

    /// <summary>How the heroine is seen, and what may not change with her clothes.</summary>
    private static Look Linnea
    {
        get
        {
            var entity = GM.GetClient()!;
            return new Look(
                entity.GetRender()!.ThisTransform.Owner.Name, entity.GetHp()!.Hp, entity.GetTransform().Position,
                GameObjectPoolManager.Instance.GetPoolCount(GameObjectPoolIds.Actor));
        }
    }

    public void Dispose() => player.Dispose();

    [Fact]
    public void Pets_and_clothes_change_in_the_middle_of_a_fight()
    {
        player.Arrive();
        player.Give(new(REWARD_TYPE.PET, Cat, 1), new(REWARD_TYPE.PET, Rabbit, 1), new(REWARD_TYPE.COSTUME, FestiveLinnea, 1));
        player.Wait(20);
        var online = OnlineManager.Instance;
        Assert.Empty(Pets);
        foreach (var pet in new[] { Cat, Rabbit })
        {
            // The second round expects Rabbit alone, so a new pet has to take the place of the old
            // one and not walk beside it.
            online.SendEquipPet(pet, online.OnReceiveEquipPet);
            player.WaitUntil(() => Pets.SequenceEqual([pet]), "a pet that comes along", 60);
        }
        var start = GM.GetContexts().Pet.Pets[0].GetTransform().Position;
        player.WaitUntil(() => GM.GetContexts().Pet.Pets[0].GetTransform().Position != start, "a pet that keeps up with the party", 60);

        foreach (var clothes in new[] { FestiveLinnea, 0 })
        {
            var before = Linnea;
            online.SendCostumeEquip(GameUtil.MAIN_HERO_IDX, clothes, ev =>
            {
                // The fight goes on until the answer comes, so health and place are read again
                // here. No frame passes between this look and the next, and only the change of
                // clothes can make them differ.
                before = Linnea;
                online.OnReceiveCostumeEquip(ev);
                Assert.Equal(before with { Figure = Linnea.Figure }, Linnea);
            });
            player.WaitUntil(() => Linnea.Figure != before.Figure, "other clothes", 60);
        }

        online.SendEquipPet(0, online.OnReceiveEquipPet);
        player.WaitUntil(static () => Pets.Length == 0, "a pet that stays at home", 60);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void The_back_key_closes_a_sheet_of_the_hero_before_the_page()
    {
        player.SettleIn();
        player.Press("Heroes");
        player.Press("Linnea");
        player.Press("Gear");
        // The first Escape takes the sheet and leaves the page, the second takes the page.
        foreach (var isPageOpen in new[] { true, false })
        {
            Assert.NotNull(UIManager.Instance.FindOpenedWindow<UiHeroDetailPopupWindow>());
            Input.Feed(new InputEvent(InputKind.KeyDown) { Key = Key.Escape });
            Input.Feed(new InputEvent(InputKind.KeyUp) { Key = Key.Escape });
            player.Wait(1);
            Assert.Null(UIManager.Instance.FindOpenedWindow<UiHeroEquipmentRankTabWindow>());
            Assert.Equal(isPageOpen, UIManager.Instance.FindOpenedWindow<UiHeroDetailPopupWindow>() is not null);
        }
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void The_weapon_made_for_her_strikes_with_the_next_blow()
    {
        player.SettleIn();
        player.Give(new Reward(REWARD_TYPE.EQUIPMENT, RippleOfLinnea, 1));
        // Both are read before anything is equipped, because the second round must come back to
        // exactly these values.
        var (bare, power) = (Blow(), Power());
        foreach (var (button, isArmed) in new[] { ("Equip", true), ("Unequip", false) })
        {
            player.Press("Heroes");
            player.Press("Linnea");
            player.Press("Signature");
            player.Press(button);
            player.WaitUntil(() => isArmed ? Power() > power : Power() == power, "another power", 10);
            player.Close();
            player.WaitUntil(() => isArmed ? Blow() > bare : Blow() == bare, "another blow", 10);
        }
        Assert.Empty(player.Errors);

        static BigInteger Power() => UserManager.Instance.GetBattlePointOfAll();
        static long Blow() => GM.GetClient()!.GetStat()!.Stats.FindStat(STAT_TYPE.DAMAGE_RATIO).Value;
    }

    [Fact]
    public void A_guide_shows_the_way_to_the_first_pieces_that_can_be_combined()
    {
        const int Dagger = 40001, BetterDagger = 40002, LastRank = 5, Guide = 126;
        player.SettleIn();
        player.Give(new Reward(REWARD_TYPE.EQUIPMENT, Dagger, 5));
        // Needs the gift above, or there is no piece to find. The game learns of the new rank only
        // with Load.
        player.ChangeAccount(static account => account.Data.equipmentList.Find(static piece => piece.attr_idx == Dagger)!.rank = LastRank);
        player.Load();
        ContentsManager.Instance.StartGuide(Guide);
        player.WaitUntil(static () => Player.IsSeen("You have four of the same weapon!"), "a guide", 10);
        // Each pass does one step of the guide and waits a second, until its window is hidden. A
        // guide that keeps talking is stopped only by the frame limit in Player.
        for (var guide = UiUtil.MainUiController!.GetWindow<UiContentsGuideWindow>()!; guide.Owner.ActiveInHierarchy; player.Wait(1))
        {
            if (guide.Focus is { } next)
                player.Press(next.Owner);
            else
                guide.OnClickDialog();   // what it speaks of is seen already
        }
        player.WaitUntil(static () => UserManager.Instance.FindEquipmentBagData(BetterDagger) is not null, "a better dagger", 10);
        Assert.Empty(player.Errors);
    }

    /// <summary>
    /// Being a record, it is compared by value: a further member would at once have to survive a
    /// change of clothes too.
    /// </summary>
    private sealed record Look(string Figure, BigInteger Hp, Point Place, int Figures);
}
