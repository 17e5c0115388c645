/*
 * Sends the requests that a usual day leaves out: single upgrades, resets, refunds, team changes,
 * purchases, chat, leading a guild and binding a login. TryEverything runs them in a fixed order
 * and may be called again; visits then holds back what is meant for the first run only. GiveUp
 * stands apart and comes last, since it empties the guild and unbinds the account. Most steps look
 * for one fitting item and send nothing when there is none. The FindRipe methods, JoinGuild and
 * Latest are shared with the daily round.
 */
using Quellmoor.Server;

namespace Quellmoor.Game.Pace;

/// <summary>What nobody does every day. Who has everything tries it all, and takes back what can be taken back.</summary>
internal sealed partial class DailyLife
{
    private const string Friend = "Ada", Visited = "Lanterns", Coupon = "FIRSTLIGHT", Name = "linnea", Password = "a long password";
    private const int Town = 1, PointsOfOrb = 1000, RankOfTraits = 3;

    /// <summary>
    /// Raised at the start of TryEverything, so it is 1 during the first run. It holds back steps
    /// meant for that run and picks the stranger in Stroll.
    /// </summary>
    private int visits;

    public void TryEverything()
    {
        visits++;
        Decorate();
        RaiseOneByOne();
        GrowAnew();
        ArrangeTeams();
        Purchase();
        Stroll();
        // A player without a guild founds one here and does not lead it in the same run; LeadGuild
        // has its turn on the next one.
        if (UserUtil.IsJoinGuild())
            LeadGuild();
        else if (IsOpen(UI_NOTIFICATION_TYPE.QUICK_SLOT_GUILD))
            client.Ask<NetCreateGuild>(static done => Online.SendCreateGuild("Heron", 1, GUILD_JOIN_TYPE.PERMISSION, "Hello", done));
        // Binding the account and the raid happen in the first run only.
        if (visits > 1)
            return;
        BindAccount();
        JoinRaid(Tables.RaidTableData.Infos[0].idx, isUnlucky: true);
    }

    /// <summary>The last of all: nobody finds the account again.</summary>
    public void GiveUp()
    {
        // The list is copied before the first ban, since each ban may change the members. The
        // player is left out and leaves by the request below.
        foreach (var member in GuildHandler.Instance.GetAllGuildMembers().Where(static member => member.pid != User.Pid).ToList())
            client.Ask<NetBanGuildPlayer>(done => Online.SendGuildBanPlayer(member.pid, done));
        client.Ask(Online.SendLeaveGuild);
        // Has to follow the leaving. It joins only if a guild is open to all, so the player may
        // end up without one.
        JoinGuild();
        client.Ask(Online.SendUnbindLoginPlatform);
    }

    private void Decorate()
    {
        client.Ask<NetSearchPlayer>(static done => Online.SendSearchPlayer(0, Friend, done));
        // Only the first run changes the name; later runs would ask for the same one again.
        if (visits == 1)
            client.Ask(static () => Online.SendChangePlayerName("Linnea2"));
        client.Ask(static () => Online.SendChangePlayerPortrait(GameUtil.DEFAULT_PORTRAIT_IDX));
        client.Ask(static () => Online.SendChangePlayerBorder(GameUtil.DEFAULT_BORDER_IDX));
        // Wants a costume that is for sale, belongs to an owned hero, is not owned yet and can be
        // paid. It is bought first and then put on that hero.
        if (Tables.CostumeTableData.Infos.Find(static row => row.buyable == 1 && User.FindHeroBagData(row.hero_idx) is not null && User.FindCostumeBagData(row.idx) is null
            && User.HasCosts(row.cost_list)) is { } costume)
        {
            client.Ask<NetCostumeBuy>(done => Online.SendCostumeBuy(costume.idx, done));
            client.Ask<NetCostumeEquip>(done => Online.SendCostumeEquip(costume.hero_idx, costume.idx, done));
        }
        if (CostumeLots.FindEvent(Tables, Me.Now) is { } lottery)
        {
            // No price is checked here: the loop draws until Try reports a failure.
            while (client.Try<NetCostumeGacha>(done => Online.SendCostumeGacha(lottery.idx, done)))
            {
            }
        }
    }

    /// <summary>Where others press the button for all.</summary>
    private void RaiseOneByOne()
    {
        // A cost of 0 or less means there is nothing to awaken, so only a hero with a positive
        // cost and enough copies matches.
        if (Me.Heroes.FirstOrDefault(static hero =>
            UserManager.GetHeroAwakeningCost(hero.attr_idx, hero.rank) is > 0 and var pieces && hero.amount >= pieces) is { } hero)
            client.Ask<NetEnhanceHeroRank>(done => Online.SendEnhanceHeroRank(hero.attr_idx, hero.rank + 1, done));
        // The same test as in the daily round, but the request names the one pet that was found
        // and its next rank.
        if (FindRipePet() is { } pet)
            client.Ask<NetEnhancePetRank>(done => Online.SendEnhancePetRank(pet.attr_idx, pet.rank + 1, done));
        if (FindRipeRelic() is { } relic)
            client.Ask<NetEnhanceRelic>(done => Online.SendEnhanceRelic(relic.attr_idx, relic.level + 1, done));
        // Both queries are lazy, so the search stops at the first group with a ripe card. A group
        // may be tested more than once on the way.
        if (Tables.MonsterCardTableData.Infos.Select(static row => FindRipeCard(row.group_idx)).FirstOrDefault(static card => card is not null) is { } card)
            client.Ask<NetMonsterCardEnhanceLevel>(done => Online.SendEnhanceMonsterCard(card.attr_idx, card.level + 1, done));
        if (FindRipeGear(EQUIP_TYPE.SWORD) is { } sword)
            client.Ask<NetEnhanceEquipmentRank>(done => Online.SendEnhanceEquipmentRank(sword.attr_idx, sword.rank + 1, 0, done));
        if (FindMixableGear(EQUIP_TYPE.SWORD) is { } copies)
            client.Ask<NetMixEquipment>(done => Online.SendMixEquipment(copies.attr_idx, 1, done));
        // The pattern refuses both a missing orb and an empty slot with attr_idx 0. The same holds
        // for the slot below.
        if (Me.FindOrb(ORB_EQUIP_SLOT_TYPE.HISTORY_0) is { attr_idx: not 0 })
            client.Ask<NetOrbEquipmentRestore>(static done => Online.SendOrbEquipmentRestore(ORB_EQUIP_SLOT_TYPE.HISTORY_0, done));
        // Settles the waiting choice against the new orb.
        if (Me.FindOrb(ORB_EQUIP_SLOT_TYPE.TEMP) is { attr_idx: not 0 })
            client.Ask<NetOrbEquipmentSelect>(static done => Online.SendOrbEquipmentSelect(isSelectNew: false, done));
        // Takes the last batch in table order that the orb level has unlocked. With locks at 1, 5
        // and 10, level 7 gives the one at 5. The points are tested as well.
        if (Tables.OrbGachaBatchTableData.Infos.FindLast(static batch => batch.lock_orb_level <= Me.Player.orb_level) is { } batch
            && Me.Player.orb_point >= PointsOfOrb)
            client.Ask<NetOrbEquipmentGachaBatch>(done => Online.SendOrbEquipmentGachaBatch(batch.idx, 5, done));
    }

    /// <summary>Levels begin again, and what finished things do not need is sold.</summary>
    private void GrowAnew()
    {
        // A hero at level 1 has nothing to reset, so the first one above that is taken.
        if (Me.Heroes.FirstOrDefault(static hero => hero.level > 1) is { } grown)
            client.Ask<NetResetHeroLevel>(done => Online.SendResetHeroLevel(grown.attr_idx, done));
        client.Ask<NetResetTrainingStat>(Online.SendResetTrainingStat);
        if (User.HasCost(Prices.GrowthReset))
            client.Ask<NetStatGrowthReset>(Online.SendStatGrowthReset);
        // A cost below 1 means that the hero awakens no further, so its leftover copies can be
        // sold. This one goes by the single request, before the one for all.
        if (Me.Heroes.FirstOrDefault(static hero => hero.amount > 0 && UserManager.GetHeroAwakeningCost(hero.attr_idx, hero.rank) < 1) is { } finished)
            client.Ask<NetSellHero>(done => Online.SendSellHero(finished.attr_idx, done));
        // The sale above may have left nothing to sell; Try lets the run go on either way.
        client.Try<NetSellHeroAll>(Online.SendSellHeroAll);
        // Copies of a relic are given back only once it has reached its highest level and needs
        // them no more.
        if (User.StatData.RelicDatas.Values.FirstOrDefault(static relic =>
            relic.amount > 0 && relic.level >= Tables.RelicTableData.FindData(relic.attr_idx)!.max_level) is { } relic)
            client.Ask<NetRefundRelic>(done => Online.SendRefundRelic(relic.attr_idx, done));
        client.Try<NetRefundRelicAll>(Online.SendRefundRelicAll);
        // The same rule as for relics: only spare copies of a card at its limit are sold.
        if (User.StatData.MonsterCardDatas.Values.FirstOrDefault(static card =>
            card.amount > 0 && card.level >= Tables.MonsterCardTableData.FindData(card.attr_idx)!.max_level) is { } card)
            client.Ask<NetMonsterCardSell>(done => Online.SendSellMonsterCard(card.attr_idx, done));
        // Calls back the first errand that is under way; a slot with dispatch_level 0 is free and
        // has nothing to cancel.
        if (User.DispatchSlotDatas.Find(static slot => slot.dispatch_level > 0) is { } errand)
            client.Ask(() => Online.SendDispatchMissionCancel(errand.slot_index));
    }

    private void ArrangeTeams()
    {
        client.Ask(static () => Online.SendCopyHeroDeck(DECK_TYPE.IDLE_2, DECK_TYPE.IDLE));
        client.Ask<NetChangeHeroDeck>(static done => Online.SendChangeHeroDeck(DECK_TYPE.IDLE_2, done));
        // Goes back to the usual deck after the switch above, so the rest of the run finds
        // DECK_TYPE.IDLE in use.
        client.Ask<NetChangeHeroDeck>(static done => Online.SendChangeHeroDeck(DECK_TYPE.IDLE, done));
        client.Ask<NetChangePlayerTraitDeck>(static done => Online.SendChangePlayerTraitDeck(2, done));
        // Likewise ends on trait deck 1.
        client.Ask<NetChangePlayerTraitDeck>(static done => Online.SendChangePlayerTraitDeck(1, done));
        client.Ask(static () => Online.SendLockPlayerTraitDeckSlot(1, [1]));
        // First throws when nobody fits, so at least one hero must have reached RankOfTraits by
        // now.
        var painted = Me.Heroes.First(static hero => hero.rank >= RankOfTraits).attr_idx;
        client.Ask<NetRerollHeroTraitDeckSlot>(done => Online.SendRerollHeroTraitDeckSlot(painted, 0, [], done));
        client.Ask(() => Online.SendLockHeroTraitDeckSlot(painted, [1]));
        // Sending 0 takes the special weapon off. Dress puts it on again when it next runs, as it
        // compares the worn one with the hero's own.
        if (Me.Heroes.FirstOrDefault(static hero => User.FindHeroEquipData(hero.attr_idx) is { special_equipment_idx: not 0 }) is { } armed)
            client.Ask<NetEquipSpecialEquipment>(done => Online.SendEquipSpecialEquipment(armed.attr_idx, 0, done));
        // Starts at most one guide per run, the first that still has to be reported.
        foreach (var guide in Tables.ContentsTableData.Infos.Where(static row => row.guide_idx > 0 && ContentsManager.IsRequiredSendStartGuide(row.guide_idx)).Take(1))
            client.Ask<NetStartGuide>(done => Online.SendStartGuide(guide.guide_idx, done));
    }

    private void Purchase()
    {
        // Skips rows without a product id and those that cannot be bought now. Take(1) keeps it to
        // one package per run.
        foreach (var package in Tables.PurchaseShopTableData.Infos.Where(static row => row.product_id.Length > 0
            && PurchaseManager.Instance.FindPurchaseData(row.idx) is { IsPurchasable: true }).Take(1))
        {
            // One receipt serves both requests: it is checked first and then used for the
            // purchase.
            var receipt = PurchaseReceipt.Write(package.product_id);
            client.Ask<NetCheckReciept>(done => Online.SendCheckReceipt(package.idx, receipt, done));
            client.Ask<NetInAppPurchase>(done => Online.SendInappPurchase(package.idx, receipt, done));
        }
        client.Ask(Online.SendReceiveAllPurchaseMails);
        // The first-purchase reward, the coupon and the purchase chance are asked for in the first
        // run only.
        if (visits > 1)
            return;
        client.Ask(Online.SendGetFirstPurchaseReward);
        client.Ask(static () => Online.SendReceiveCouponReward(Coupon));
        client.Ask(static () => Online.SendAddPurchaseChance(Tables.PurchaseChanceTableData.Infos[0].idx, 1));
    }

    /// <summary>Through the town, with a word for everybody.</summary>
    private void Stroll()
    {
        // The same channel text is used for the list and for the chat message, so both concern one
        // channel.
        var channel = $"{ChatUtil.GetNationalChannel()}";
        client.Ask<NetGetChannelIndexList>(done => Online.SendGetChannelIndexList(channel, done));
        // Entering comes first and leaving last; the step and the greeting lie between them, while
        // the player is in the world.
        client.Ask(static () => Online.SendEnterWorld(Town, 0, 200, 1500));
        client.Ask(static () => Online.SendMovePlayer(new(200, 1500), new(1, 0), 10));
        client.Ask(() => Online.SendChat(channel, 1, "Hello"));
        client.Ask(Online.SendLeaveWorld);
        client.Ask<NetGetTopRankerNameList>(static done => Online.SendGetTopRankerNameList(RANK_TYPE.STAGE, 0, done));
        client.Ask<NetGetRankList2>(static done => Online.SendGetRankList2(RANK_TYPE.SP_DEFENCE, 0, 1, 10, done));
        // Depends on visits, so the pid asked for can differ from run to run.
        var stranger = Companions.PidOf(visits);
        // No request goes to somebody who is already a friend, followed or asked. The rejection
        // below is sent in either case.
        if (!FriendUtil.IsFriend(stranger) && !FriendUtil.IsFollowOrRequest(stranger))
            client.Ask<NetRequestFriend>(done => Online.SendRequestFriend(stranger, done));
        client.Ask<NetRejectFriend>(done => Online.SendRejectFriend(stranger, done));
    }

    /// <summary>Whoever asks is taken in.</summary>
    private void LeadGuild()
    {
        client.Ask<NetSearchGuildByName>(static done => Online.SendSearchGuildByName(Visited, done));
        client.Ask<NetUpdateGuildInfo>(static done => Online.SendUpdateGuildInfo(2, "Welcome", GUILD_JOIN_TYPE.PERMISSION, done));
        client.Ask(static () => Online.SendAddGuildBoard("Hello", GUILD_BOARD_TYPE.TEXT_MESSAGE));
        // During matching and the war itself the guild is left as it is: nobody is admitted and no
        // role is given.
        if (GuildWarHandler.ScheduleType is GUILD_WAR_SCHEDULE_TYPE.MATCH || GuildWarHandler.ScheduleType.IsInWar())
            return;
        var waiting = client.Ask<NetGetGuildBoardListByType>(static done => Online.SendGetGuildBoardListByType(Latest, 10, GUILD_BOARD_TYPE.JOIN_APPLICATION, done));
        // The free places limit how many are taken in. With 30 places and 28 members, two of those
        // waiting with state 1 are accepted; with none free, Take yields nobody.
        var room = GuildHandler.Instance.MyGuildData!.member_max - GuildHandler.Instance.GetAllGuildMembers().Count;
        foreach (var application in waiting.guildBoardList.FindAll(static entry => entry.state == 1).Take(room))
            client.Ask(() => Online.AnswerApplicant(application.pid, 1, application.serial_code));
        // Read after the admissions, so a newcomer can be chosen. A guild with nobody but the
        // player ends here.
        if (GuildHandler.Instance.GetAllGuildMembers().Find(static member => member.pid != User.Pid) is not { } member)
            return;
        client.Ask<NetAppointGuildRole>(done => Online.SendAppointGuildRole(member.pid, GUILD_ROLE.SUB_MASTER, done));
    }

    /// <summary>A name and a password lead to the account, too.</summary>
    private void BindAccount()
    {
        client.Ask(static () => PlatformManager.Instance.SignIn(Name, Password));
        // The binding shows up in User only after the sign-in has gone through, and the unbinding
        // below needs it to be there.
        client.WaitUntil(static () => User.BindedPlatforms.Count > 0);
        client.Ask<NetUnbindLoginPlatformByType>(static done => Online.SendUnbindLoginPlatformByType(LOGIN_PLATFORM_TYPE.GOOGLEPLAY, done));
    }
}
