namespace Quellmoor.Game;

/// <summary>A step of a pass: what it takes, and what it brings on each track. A reward without a type is none.</summary>
public readonly record struct BattlePassStepData(int Step, int TargetValue, Reward FreeReward, Reward PaidReward);

/// <summary>A pass, and how far the player has come in it.</summary>
public sealed class BattlePassInfo(CommonBattlePassTable.CommonBattlePassData row)
{
    public int TableIdx => row.idx;

    /// <summary>The package that opens the paid track.</summary>
    public int PurchaseTableIdx => row.purchase_idx;

    public QUEST_TYPE QuestType => row.quest_type;

    /// <summary>The last one that was claimed on the free track; 0 is none.</summary>
    public int FreeRewardedStep { get; private set; }

    public int PaidRewardedStep { get; private set; }

    public bool IsPaid { get; private set; }

    public List<BattlePassStepData> StepDatas { get; } = [];

    public long ClientPoint => UserUtil.GetBattlePassPoint(row.idx, row.quest_type);

    /// <summary>How many steps were reached.</summary>
    public int AchieveStep => StepDatas.FindIndex(step => step.TargetValue > ClientPoint) is >= 0 and var next ? next : StepDatas.Count;

    private PurchaseShopTable.PurchaseShopData? Package => PurchaseManager.Instance.FindPurchaseData(row.purchase_idx)?.PurchaseTable;

    public string GetName() => LocalizeUtil.GetText(row.name_idx);

    /// <summary>The price in the store.</summary>
    public int GetPrice() => Package?.GetPrice() ?? row.price_kr;

    public Sprite? FindIcon() => Package is { } package ? AtlasManager.Instance.GetSprite(package.atlas_name, package.icon_name) : null;

    public Sprite? FindBanner() => AtlasManager.Instance.GetSprite(row.atlas_name, row.image_name);

    public void Apply(NetBattlePassData data)
    {
        FreeRewardedStep = data.free_rewarded_step;
        PaidRewardedStep = data.pay_rewarded_step;
        IsPaid = data.paid == 1;
    }
}
