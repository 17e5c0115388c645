/*
 * Publishes a few pet tables, lets the daily quest hand out pets and treats, then presses the pet
 * window's buttons or sends requests to check growing, awakening, selling and equipping. The
 * constructor's rows yield the expected numbers, so changing a row moves the assertions that rest
 * on it. The tests start with MeetPets, which signs in and waits until the pets are in the bag.
 * Answers arrive some frames after a request, so a test waits with FramesUntil before it reads
 * what the server decided.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Pets grow, awaken and come along.</summary>
public sealed class PetTests : NetTest
{
    private const int Cat = 41002, Owl = 41003;

    /// <summary>
    /// The quest gives three pieces of Cat, one of Owl and 160 PET_EXP. Going from level 1 to 6
    /// costs 10 + 20 + 30 + 40 + 50 = 150, which leaves 10 at the level where rank 1 ends.
    /// </summary>
    public PetTests() => PublishTables(
        ("Pet", Rows(
            "idx|grade|element_type|level_stats|equip_stats_1|rank_stats_1", $"{Cat}|1|LIGHT|[GOLD_RATIO,200,1200,MULTI]|[GOLD_RATIO,100]|[ATK_RATIO,15]",
            $"{Owl}|3|FOREST|[CRI_RATIO,120,1200,MULTI]||")),
        ("PetRankCost", Rows("rank|max_level|cost_amount_n|cost_amount_sr", "1|6|2|1", "2|30|4|2")),
        ("PetEnhance", Rows("level|cost", "1|[PET_EXP,10]", "2|[PET_EXP,20]", "3|[PET_EXP,30]", "4|[PET_EXP,40]", "5|[PET_EXP,50]", "6|[PET_EXP,60]")),
        ("DailyQuest", Rows("idx|repeat_quest_type|clear_count|reward_list", $"1|LOGIN_DAILY|1|[PET,{Cat},3],[PET,{Owl},1],[PET_EXP,160]")));

    private static UserManager User => UserManager.Instance;

    private static OnlineManager Online => OnlineManager.Instance;

    [Fact]
    public void Quick_taps_show_every_level_and_ask_once()
    {
        MeetPets();
        var window = Open();
        // Five taps already reach level 6, so the last two must add nothing. The target level runs
        // ahead at once, while the bag keeps level 1 until the answer comes and clears the target.
        for (var tap = 0; tap < 7; tap++)
            window.Enhance(1);                                          // the rank ends at level 6
        Assert.Equal(6, EnhanceManager.Instance.GetTargetLevel(EnhanceManager.TYPE.PET, Cat));
        Assert.Equal(1, User.FindPetBagData(Cat)!.level);
        FramesUntil(static () => User.FindPetBagData(Cat)!.level == 6);
        Assert.Equal(10, User.PlayerData!.pet_exp);
        Assert.Equal(0, EnhanceManager.Instance.GetTargetLevel(EnhanceManager.TYPE.PET, Cat));
        window.Quit();

        // Reading the account before and after a restart shows that the growth was saved as it
        // stood.
        var before = AccountLines.Read();
        Restart();
        SignIn();
        Assert.Empty(AccountLines.ReadChanges(before));
    }

    [Fact]
    public void The_first_piece_is_the_pet_itself_and_the_others_awaken_it()
    {
        MeetPets();
        // One of the three Cat pieces became the pet, and the two left are just what its first
        // awakening costs.
        Assert.Equal((2, 0), (User.FindPetBagData(Cat)!.amount, User.FindPetBagData(Owl)!.amount));
        Open().OnClickAwakening();
        FramesUntil(static () => User.FindPetBagData(Cat)!.rank == 2);
        Assert.Equal(0, User.FindPetBagData(Cat)!.amount);
        Assert.Equal(15, Stat(STAT_TYPE.ATK_RATIO));                    // for good, wherever the pet is
        Assert.Equal(RESULT_CODE.ERR_NOT_EXIST, Code<NetEnhancePetRankAll>(static (ask, heard) => ask.Send(heard)));
    }

    [Fact]
    public void A_second_press_does_not_deny_what_the_first_one_did()
    {
        MeetPets();
        var window = Open();
        window.OnClickEnhanceAll();
        window.OnClickEnhanceAll();
        FramesUntil(static () => User.FindPetBagData(Cat)!.rank == 2);
        window.OnClickEnhanceAll();
        Frames(10);
        Assert.Equal(StringId.STRING_ID_10445, UiSimpleMessagePopupWindow.Instance!.Message);
    }

    [Fact]
    public void Pieces_become_treats_once_the_pet_needs_no_more()
    {
        MeetPets();
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetSellPet>(static (ask, heard) => ask.Send(Cat, 2, heard)));
        // The rank is raised on both sides, because the server judges a sale by its own copy and
        // the window by the client's.
        Server.Act(() => Server.FindPlayer(User.Pid)!.FindBag(BAG_TYPE.PET, Cat)!.rank = 11);
        User.FindPetBagData(Cat)!.rank = 11;
        Open().OnClickSell();
        FramesUntil(static () => User.FindPetBagData(Cat)!.amount == 0);
        // Two pieces bring 200 treats, on top of the quest's 160.
        Assert.Equal(160 + 200, User.PlayerData!.pet_exp);
    }

    [Fact]
    public void Only_the_pet_that_comes_along_gives_its_own_bonus()
    {
        MeetPets();
        Equip(Cat);
        Assert.Equal((200, 0), (Stat(STAT_TYPE.GOLD_RATIO), Stat(STAT_TYPE.CRI_RATIO)));
        Equip(Owl);
        Assert.Equal((0, 120), (Stat(STAT_TYPE.GOLD_RATIO), Stat(STAT_TYPE.CRI_RATIO)));
        Equip(0);
        Assert.Equal((0, 0), (Stat(STAT_TYPE.GOLD_RATIO), Stat(STAT_TYPE.CRI_RATIO)));
        // The quest gave no pet 41001, so it cannot come along.
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetEquipPet>(static (ask, heard) => ask.Send(41001, heard)));
    }

    private static long Stat(STAT_TYPE type) => User.StatData.FindCategoryStatVale(STAT_CATEGORY_TYPE.BASE, type);

    private static UiGrowthPetTabWindow Open()
    {
        var window = Templates.Make(nameof(UiGrowthPetTabWindow))!.Get<UiGrowthPetTabWindow>()!;
        window.Open();
        return window;
    }

    private void Equip(int petIdx)
    {
        Online.SendEquipPet(petIdx, Online.OnReceiveEquipPet);
        FramesUntil(() => User.PetIdx == petIdx);
        Frames(2);
    }

    private void MeetPets()
    {
        SignIn();
        Online.SendRewardDailyQuest(1);
        FramesUntil(static () => User.FindPetBagData(Owl) is not null);
    }
}
