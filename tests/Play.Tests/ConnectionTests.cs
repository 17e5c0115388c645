/*
 * Presses buttons all over the game while the connection drops and checks that the effect still
 * comes once it is back. Each call of Lose names a way through the windows, the button to press
 * and a value that the button changes. Arrive first opens all contents and makes the player rich,
 * so that the buttons can be used. The calls of a test share one player, so earlier ones change
 * what later ones find.
 */
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

/// <summary>The line drops while a window waits for its answer. What pays or takes is done all the same; what does neither can be pressed again.</summary>
public sealed class ConnectionTests : IDisposable
{
    private const int Rowen = 20005, Brina = 20008, Mileage = 700005, ForgetMeNots = 30001;

    private readonly Player player = new();

    private static UserManager User => UserManager.Instance;

    /// <summary>Strays drop some now and then.</summary>
    private static long Diamonds => User.PlayerData!.diamond / 50;

    public void Dispose() => player.Dispose();

    [Fact]
    public void What_heroes_wear_and_keep()
    {
        Arrive();
        // The state is read as a function, before and after, and compared with Equals, so any
        // value will do that the button changes.
        Lose("Heroes|Rowen|Signature", "Unequip", static () => User.FindHeroEquipData(Rowen)!.special_equipment_idx);
        Lose("Heroes|Rowen|Essence", "Enhance", static () => User.GetMasteryLevel(MASTERY_TYPE.HERO, Rowen));
        Lose("Heroes|Rowen|Gear", "Put all on", static () => User.FindHeroEquipData(Rowen)!.weapon_idx);
        // Diamonds counts in steps of fifty, so that a few found in battle seldom look like the
        // price of the button.
        Lose("Heroes|Brina|Traits", "Reroll|OK", static () => Diamonds);
        Lose("Heroes|Kai|Clothes", "2,000|Buy", static () => Diamonds);
        Lose("Heroes|Pet", "Take along", static () => User.PlayerData!.pet_idx);
        Lose("Heroes|Pet", "Awaken all", static () => User.StatData.PetDatas.Values.Sum(static pet => pet.rank));
        Lose("Quests|Collection|Cards", "Raise all", static () => User.StatData.MonsterCardDatas.Values.Sum(static card => card.level));
        Lose("Quests|Collection|Cards", "Sell", static () => User.StatData.MonsterCardDatas.Values.Sum(static card => card.amount));
        Lose("Quests|Collection|Equipment", "Claim", static () => User.PlayerData!.equipment_point);
        Lose("Shop|Equipment", "Once", static () => User.GetRewardAmount(REWARD_TYPE.ITEM, 101));
        Lose("menu|Bag|Signature|Lv.24", "Enhance", static () => User.StatData.EquipmentDatas.Values.Sum(static piece => piece.level));
        Lose("menu|Prize draw", "Draw", static () => Diamonds);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void What_the_shop_sells_and_days_bring()
    {
        Arrive();
        // Here the state is what the screen says: it turns from false to true when the product is
        // sold out.
        Lose("Shop|Today|UiDailyShopSlot", "UiShopProductPopupWindow", static () => Player.IsSeen("Sold out"));
        Lose("Shop|Trade|Turnback Stone", "UiShopProductPopupWindow", static () => User.GetRewardAmount(REWARD_TYPE.TOKEN, Mileage));
        Lose("Quests|Passes", "Claim all", static () => BattlePassManager.Instance.Passes.Sum(static pass => pass.FreeRewardedStep));
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void What_the_village_does()
    {
        Arrive();
        // With isDone false the lost press must have changed nothing, and the same way is gone a
        // second time.
        Lose("Village|Errands|Send heroes", "Brina|Orven|Send heroes", static () => User.DispatchSlotDatas.Sum(static errand => errand.dispatch_level), isDone: false);
        Lose("Village|The inn", "UiOrderBaseFloorSlot", static () => OrderBaseManager.Instance.OrderBaseDatas.Count, isDone: false);
        Lose("Village|Tea room", "UiPotionSlot", static () => User.GetRewardAmount(REWARD_TYPE.TOKEN, ForgetMeNots));
        Lose("Village|Old Well|Relics", "Enhance all", static () => User.StatData.RelicDatas.Values.Sum(static relic => relic.level));
        Assert.Empty(player.Errors);
    }

    private void Arrive()
    {
        // Set before the player arrives, so that no window on the ways below is still locked.
        ContentsManager.Instance.DisableContentsLock = true;
        player.Arrive();
        player.GrowRich();
        // Three copies of one card leave something for both "Raise all" and "Sell", which follow
        // each other in the first test.
        player.Give(new(REWARD_TYPE.DIAMOND, 0, 50_000), new(REWARD_TYPE.MONSTER_CARD, TableManager.Instance.MonsterCardTableData.FindGroupData(10)![^1].idx, 3));
        player.Press("Skip", 120);              // somebody explains the first mission
    }

    /// <summary>The server hangs up before it hears what was pressed.</summary>
    private void Lose(string way, string button, Func<object> state, bool isDone = true)
    {
        // Read before the way is gone, because the windows on it might already change something.
        var before = state();
        Press(way);
        // Only the press on the button happens without a connection; the way to it is gone with
        // the line intact.
        player.Disconnect(() => Press(button));
        if (!isDone)
        {
            // If this failed, the action would have been done after all, and the second press
            // below would pay for it twice.
            Assert.Equal(before, state());
            player.Close();
            Press(way);
            Press(button);
        }
        // What pays or takes has to arrive by itself here; for the rest this waits for the second
        // press.
        player.WaitUntil(() => !before.Equals(state()), $"{button}, after the connection is back", 10);
        player.Close();
    }

    /// <summary>Words on the screen, one after the other; a class means the first of its kind, there the button with a price or else the last one.</summary>
    private void Press(string way)
    {
        foreach (var step in way.Split('|'))
        {
            if (step.StartsWith("Ui", StringComparison.Ordinal))
            {
                // Prices and buttons may appear after the window does, so the button is waited for
                // and then looked up again for the press.
                player.WaitUntil(() => FindButton(step) is { CanBeUsed: true }, $"what {step} shows", 10);
                player.Press(FindButton(step)!.Owner);
            }
            else if (step != "menu" || !Player.IsSeen("Bag"))    // it stays open
                player.Press(step);
        }
    }

    private static Button? FindButton(string kind)
    {
        // Compares the plain name of the class, so a step can name any component. The result is
        // null as long as none of that kind is visible, and the caller goes on waiting.
        var buttons = Player.FindAll<Component>().FirstOrDefault(part => part.GetType().Name == kind && part.Owner.ActiveInHierarchy)?.Owner
            .GetAllBelow<Button>().FindAll(static button => button.Owner.ActiveInHierarchy);
        // The button with a price is the one that buys; windows without a price have their main
        // button last.
        return buttons?.Find(static button => button.Owner.GetBelow<UiRequireCostSlot>() is not null) ?? buttons?.LastOrDefault();
    }
}
