using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The player's own values, which the server changes one by one.</summary>
public sealed partial class UserManager
{
    private const float LevelUpEffectDelay = 0.7f;
    private const int LevelUpSkill = 1000;

    /// <summary>Where more levels are due than this, they are asked for together.</summary>
    private const float ManyLevels = 2;

    /// <summary>The number of the last request for a level.</summary>
    private long? _levelRequest;

    /// <summary>None before the account was loaded.</summary>
    public NetPlayerData? PlayerData { get; private set; }

    public BigInteger Gold => (PlayerData?.gold).ToBigInteger();

    public BigInteger Exp => (PlayerData?.exp).ToBigInteger();

    public long Diamond => PlayerData is { } player ? player.diamond + player.diamond_paid : 0;

    public int Level => PlayerData?.level ?? 0;

    public long HeroExp => PlayerData?.hero_exp ?? 0;

    public long StatPoint => PlayerData?.stat_point ?? 0;

    public long EquipmentPoint => PlayerData?.equipment_point ?? 0;

    public int TrainingRank => PlayerData?.training_rank ?? 0;

    public long TrainingPoint => PlayerData?.training_point ?? 0;

    public long SandbagDamage => PlayerData?.sandbag_damage ?? 0;

    public int SandbagRewardStep => PlayerData?.sandbag_reward_step ?? 0;

    public long RaceTime => PlayerData?.race_time ?? 0;

    public int RaceRewardStep => PlayerData?.race_reward_step ?? 0;

    public long SurvivalTime => PlayerData?.survival_time ?? 0;

    public int SurvivalRewardStep => PlayerData?.survival_reward_step ?? 0;

    public int FriendGreetingCount => PlayerData?.today_friend_greet_count ?? 0;

    public int PetIdx => PlayerData?.pet_idx ?? 0;

    /// <summary>Whether the player gets without a look what others get for watching advertisements.</summary>
    public bool IsAdSkip => PlayerData?.advertise_pass == 1;

    /// <summary>The levels that the experience is worth now, and how far it has come into the next one.</summary>
    public float ExpRate
    {
        get
        {
            var levels = TableManager.Instance.PlayerLevelTableData;
            if (levels.FindData(Level) is null)
                return 0;
            var level = Level;
            while (levels.FindData(level) is { } row && Exp > row.max_exp.GetBigAmount())
                level++;
            if (levels.FindData(level) is not { } reached)
                return level - Level;
            var begin = levels.FindData(level - 1)?.max_exp.GetBigAmount() ?? 0;
            return (float)(Exp - begin) / (float)(reached.max_exp.GetBigAmount() - begin) + (level - Level);
        }
    }

    /// <summary>Takes in all values at once. Experience that was gained before may be worth a level by now.</summary>
    public void SetPlayerData(NetPlayerData player)
    {
        PlayerData = player;
        UpdatePlayerProperty(PLAYER_PROPERTY_TYPE.exp, player.exp);
    }

    public void UpdatePlayerProperties(List<NetIntStringPairInfo> properties)
    {
        foreach (var property in properties)
            UpdatePlayerProperty((PLAYER_PROPERTY_TYPE)property.first, property.second);
    }

    /// <summary>Changes one value, and what follows from it. Some change only with a full load or with what the player does.</summary>
    public void UpdatePlayerProperty(PLAYER_PROPERTY_TYPE propertyType, string data)
    {
        if (PlayerData is not { } player || propertyType is
            PLAYER_PROPERTY_TYPE.attendance_count or
            (>= PLAYER_PROPERTY_TYPE.is_guild_attend and <= PLAYER_PROPERTY_TYPE.heart_coin) or
            (>= PLAYER_PROPERTY_TYPE.today_raid_count and <= PLAYER_PROPERTY_TYPE.trait_deck_idx))
            return;
        if (typeof(NetPlayerData).GetField(propertyType.ToString()) is not { } field)
            return;
        field.SetValue(player, Convert.ChangeType(data, field.FieldType, CultureInfo.InvariantCulture));
        if (RefreshEventOf(propertyType) is { } refresh)
            SetRefreshEvent(refresh);
        FollowProperty(propertyType, player);
    }

    /// <summary>Whether the server was asked for it. While it has not answered, it would refuse the same level to who asks again.</summary>
    public bool TryLevelUp()
    {
        if (TableManager.Instance.PlayerLevelTableData.FindData(Level) is not { } row || Exp <= row.max_exp.GetBigAmount()
            || NetManager.Instance.IsUnheard(_levelRequest))
            return false;
        var rate = ExpRate;
        if (rate > ManyLevels)
            OnlineManager.Instance.SendEnhanceMultiplePlayerLevel(Level + (int)rate);
        else
            OnlineManager.Instance.SendEnhancePlayerLevel();
        _levelRequest = NetManager.Instance.LastNumber;
        if (GM.GetClient() is { } client)
        {
            var guid = client.Guid;
            DelayActionManager.Instance.AddDelayAction(
                () => GameEventManager.Instance.GetGameEvent<SkillActiveEvent>().SetSkillId(LevelUpSkill).SetEntityGuid(guid)
                    .SetTargetPosition(GameUtil.INVALID_POSITION).SetTargetGuid(GameUtil.EmptyGuid).SetLevel(1).SetManual(false).Notify(),
                LevelUpEffectDelay, GameUtil.EmptyGuid);
        }
        return true;
    }

    private void FollowProperty(PLAYER_PROPERTY_TYPE type, NetPlayerData player)
    {
        switch (type)
        {
            case PLAYER_PROPERTY_TYPE.level: QuestManager.Instance.SetRefresh(); break;
            case PLAYER_PROPERTY_TYPE.exp when ExpRate >= 1: TryLevelUp(); break;
            case PLAYER_PROPERTY_TYPE.stage_idx: TutorialManager.Instance.UpdateMoveStageTutorialEvent(player.stage_idx); break;
            case PLAYER_PROPERTY_TYPE.today_arena_battle_count:
                TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.TRY_ARENA, 0, player.today_arena_battle_count);
                break;
            case PLAYER_PROPERTY_TYPE.training_point: NotificationManager.Instance.RefreshTraining(); break;
        }
    }

    private static REFRESH_EVENT_TYPE? RefreshEventOf(PLAYER_PROPERTY_TYPE type) => type switch
    {
        PLAYER_PROPERTY_TYPE.name => REFRESH_EVENT_TYPE.NICKNAME,
        PLAYER_PROPERTY_TYPE.level or PLAYER_PROPERTY_TYPE.exp => REFRESH_EVENT_TYPE.EXP,
        PLAYER_PROPERTY_TYPE.diamond or PLAYER_PROPERTY_TYPE.diamond_paid or PLAYER_PROPERTY_TYPE.gold or
            PLAYER_PROPERTY_TYPE.equipment_point or PLAYER_PROPERTY_TYPE.hero_exp => REFRESH_EVENT_TYPE.COST,
        PLAYER_PROPERTY_TYPE.portrait_idx or PLAYER_PROPERTY_TYPE.border_idx or PLAYER_PROPERTY_TYPE.title_idx => REFRESH_EVENT_TYPE.PORTRAIT,
        PLAYER_PROPERTY_TYPE.orb_point or PLAYER_PROPERTY_TYPE.orb_exp or PLAYER_PROPERTY_TYPE.orb_level => REFRESH_EVENT_TYPE.ORB,
        _ => null,
    };
}
