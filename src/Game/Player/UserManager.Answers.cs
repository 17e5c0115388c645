/*
 * Brings the account up to date from an answer by handing each list in it to the method that
 * applies that kind of record.
 */
namespace Quellmoor.Game;

/// <summary>What an answer says of the account; the other half of the server's Ledger.</summary>
public sealed partial class UserManager
{
    public void Apply(NetAnswer answer)
    {
        foreach (var field in answer.Fields)
        {
            // The type of the list decides, not the field's name, so two fields of one type are
            // both applied, in the order of Fields. Null and other types match no case and are
            // passed over.
            switch (field.GetValue(answer))
            {
                case List<NetBagData> bags: ApplyBagDatas(bags); break;
                case List<NetIntStringPairInfo> values: UpdatePlayerProperties(values); break;
                case List<NetPlayHistoryData> counters: ApplyPlayHistoryDatas(counters); break;
                case List<NetMasteryData> masteries: ApplyMasteries(masteries); break;
                case List<NetBenefitData> benefits: ApplyBenefitDatas(benefits); break;
                case List<NetTimeStampData> stamps: ApplyTimeStamps(stamps); break;
                case List<NetProgressiveRewardData> rewards: ApplyProgressiveRewardDatas(rewards); break;
                case List<NetStageClearData> stages: ApplyStageClearList(stages); break;
            }
        }
    }
}
