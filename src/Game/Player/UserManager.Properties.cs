using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The player's own values, which the server changes one by one.</summary>
public sealed partial class UserManager
{
    public BigInteger Gold => ReadAmount(PlayerData?.gold);

    public BigInteger Exp => ReadAmount(PlayerData?.exp);

    public long Diamond => PlayerData is { } player ? player.diamond + player.diamond_paid : 0;

    public void UpdatePlayerProperties(List<NetIntStringPairInfo> properties)
    {
        foreach (var property in properties)
            UpdatePlayerProperty((PLAYER_PROPERTY_TYPE)property.first, property.second);
    }

    /// <summary>Some values change only with a full load or with what the player does.</summary>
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

    private static BigInteger ReadAmount(string? text) =>
        BigInteger.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var amount) ? amount : 0;
}
