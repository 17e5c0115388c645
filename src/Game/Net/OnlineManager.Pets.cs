/*
 * Sends requests to level, awaken, equip and sell pets, and applies the answers to the bag. The
 * handlers then set refresh events, marks and tutorial counts from the stored result. Equipping
 * also changes the game world: when a client entity exists, ExchangePet swaps the pet that walks
 * with it.
 */
namespace Quellmoor.Game;

/// <summary>Pets grow, awaken and come along. Callbacks pass their answers on to the handlers here.</summary>
public sealed partial class OnlineManager
{
    public void SendEnhancePetLevel(int petIdx, int targetLevel, Action<NetEnhancePetLevel> callback) =>
        New<NetEnhancePetLevel>().Send(petIdx, targetLevel, callback);

    public void SendEnhancePetRank(int petIdx, int targetRank, Action<NetEnhancePetRank> callback) =>
        New<NetEnhancePetRank>().Send(petIdx, targetRank, callback);

    public void SendEnhancePetRankAll(Action<NetEnhancePetRankAll> callback) => New<NetEnhancePetRankAll>().Send(callback);

    public void SendEquipPet(int petIdx, Action<NetEquipPet> callback) => New<NetEquipPet>().Send(petIdx, callback);

    public void SendSellPet(int petIdx, int amount, Action<NetSellPet> callback) => New<NetSellPet>().Send(petIdx, amount, callback);

    public void OnReceiveEnhancePetLevel(NetEnhancePetLevel ev) => Finish(ev, () =>
    {
        var user = UserManager.Instance;
        // An empty list gives index 0, which the steps below use like any other index.
        var petIdx = ev.bagList is [var first, ..] ? first.attr_idx : 0;
        // Read before Apply, which overwrites the level. A pet not yet in the bag counts as level
        // 1, so reaching level 4 reports 3 to the tutorial.
        var before = user.FindPetBagData(petIdx)?.level ?? 1;
        user.Apply(ev);
        user.SetRefreshEvent(REFRESH_EVENT_TYPE.BATTLE_POINT);
        if (user.FindPetBagData(petIdx) is { } pet)
            TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.ENHANCE_PET, 0, pet.level - before);
        EnhanceManager.Instance.Remove(EnhanceManager.TYPE.PET, petIdx);
    });

    public void OnReceiveEnhancePetRank(NetEnhancePetRank ev) => Finish(ev, () => ApplyAwakenedPets(ev.bagList));

    public void OnReceiveEnhancePetRankAll(NetEnhancePetRankAll ev) => Finish(ev, () =>
    {
        ApplyAwakenedPets(ev.bagList);
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.ENHANCE_PET, 0, 1);
    });

    public void OnReceiveEquipPet(NetEquipPet ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        UserManager.Instance.ApplyEquipPet();
        TutorialManager.Instance.UpdateStep();
        // Outside a running game there may be no client entity; the choice is then stored without
        // a pet being shown. PetIdx is read after ApplyEquipPet.
        if (GM.GetClient() is { } client)
            ExchangePet(client, UserManager.Instance.PetIdx);
    });

    public void OnReceiveSellPet(NetSellPet ev) => Finish(ev, () =>
    {
        UserManager.Instance.Apply(ev);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.PET);
        UiUtil.OpenRewardList(ev.rewardList);
    });

    /// <summary>
    /// Shared by awakening one pet and all of them; the bag comes first, as the refresh and the
    /// marks follow from it.
    /// </summary>
    private static void ApplyAwakenedPets(List<NetBagData> pets)
    {
        UserManager.Instance.ApplyBagDatas(pets);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.PET);
        NotificationManager.Instance.RefreshPet();
    }

    /// <summary>Lets the new pet walk beside the party in place of the old one.</summary>
    private static void ExchangePet(Entity master, int petIdx)
    {
        var pets = GM.GetContexts().Pet;
        var shown = master.GetPetControl()?.Pets.FirstOrDefault();
        // No pet shown counts as 0. Showing none with petIdx 0, or already showing the wanted pet,
        // changes nothing.
        if ((shown?.GetInfo().TableId ?? 0) == petIdx)
            return;
        // The old pet goes before the new one comes, so the two do not walk together. With petIdx
        // 0 it just goes and none takes its place.
        if (shown is not null)
            pets.DestroyPet(shown);
        if (petIdx != 0)
            pets.CreatePet(petIdx, 1, master.Guid);
    }
}
