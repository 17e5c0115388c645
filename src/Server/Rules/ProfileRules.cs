/*
 * Lets a player put on portraits, borders and titles, and acquire titles by reaching a goal.
 * Portraits and borders are tested by Owns against the condition in their table row, titles by
 * titleList, which AcquireTitle fills. A choice that passes goes through Set, which writes one
 * player property with a Ledger and builds the answer. A missing row and an unmet condition get
 * the same refusal.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Portraits, borders and titles: only what a player has earned.</summary>
internal static class ProfileRules
{
    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("changePlayerPortrait", ChangePortrait),
        ("changePlayerBorder", ChangeBorder),
        ("playerTitleAcquire", AcquireTitle),
        ("playerTitleEquip", EquipTitle),
    ];

    /// <summary>
    /// Ownership is judged by own_type and own_value, not by the portrait's own idx; a row may ask
    /// for a hero or a stage instead.
    /// </summary>
    private static NetAnswer ChangePortrait(ServerPlayer player, JsonObject ask) =>
        player.Tables.PortraitTableData.FindData(ask.Int("portraitIdx")) is { } row && Owns(player, row.own_type, row.own_value)
            ? Set<NetChangePlayerPortrait>(player, PLAYER_PROPERTY_TYPE.portrait_idx, row.idx)
            : Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);

    private static NetAnswer ChangeBorder(ServerPlayer player, JsonObject ask) =>
        player.Tables.BorderTableData.FindData(ask.Int("borderIdx")) is { } row && Owns(player, row.own_type, row.own_value)
            ? Set<NetChangePlayerBorder>(player, PLAYER_PROPERTY_TYPE.border_idx, row.idx)
            : Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);

    private static NetAnswer AcquireTitle(ServerPlayer player, JsonObject ask)
    {
        // A target_value below 1 marks a title that can't be acquired here; without that test,
        // progress of 0 would meet a goal of 0. HasTitle keeps the list free of duplicates.
        if (player.Tables.TitleTableData.FindData(ask.Int("titleIdx")) is not { target_value: >= 1 } row || HasTitle(player, row.idx)
            || QuestRules.GetProgress(player, row.quest_type, row.param_1, row.target_value) < row.target_value)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var title = new NetTitleData { pid = player.Pid, attr_idx = row.idx };
        player.Data.titleList.Add(title);
        player.Change(nameof(player.Data.titleList));
        return new NetPlayerTitleAcquire { resultCode = (int)RESULT_CODE.OK, titleList = [title] };
    }

    /// <summary>
    /// Titles with quest_type NONE can be worn without being in titleList.
    /// </summary>
    private static NetAnswer EquipTitle(ServerPlayer player, JsonObject ask) =>
        player.Tables.TitleTableData.FindData(ask.Int("titleIdx")) is { } row && (row.quest_type == QUEST_TYPE.NONE || HasTitle(player, row.idx))
            ? Set<NetPlayerTitleEquip>(player, PLAYER_PROPERTY_TYPE.title_idx, row.idx)
            : Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);

    private static T Set<T>(ServerPlayer player, PLAYER_PROPERTY_TYPE property, int idx) where T : NetAnswer, new()
    {
        var ledger = new Ledger(player);
        ledger.Set(property, idx);
        return ledger.Answer<T>();
    }

    private static bool HasTitle(ServerPlayer player, int idx) => player.Data.titleList.Exists(title => title.attr_idx == idx);

    /// <summary>
    /// The meaning of idx follows type: a bag entry, a stage or a title. A type not listed here
    /// counts as not owned.
    /// </summary>
    private static bool Owns(ServerPlayer player, PROFILE_OWN_TYPE type, int idx) => type switch
    {
        PROFILE_OWN_TYPE.NONE => true,
        PROFILE_OWN_TYPE.OWN_PORTRAIT => player.FindBag(BAG_TYPE.PORTRAIT, idx) is not null,
        PROFILE_OWN_TYPE.OWN_BORDER => player.FindBag(BAG_TYPE.BORDER, idx) is not null,
        PROFILE_OWN_TYPE.OWN_HERO => player.FindBag(BAG_TYPE.HERO, idx) is not null,
        PROFILE_OWN_TYPE.OWN_ACHIEVEMENT => player.FindBag(BAG_TYPE.ACHIEVEMENT, idx) is not null,
        PROFILE_OWN_TYPE.ENTER_STAGE => QuestRules.CanEnterStage(player, idx),
        PROFILE_OWN_TYPE.OWN_TITLE => HasTitle(player, idx),
        PROFILE_OWN_TYPE.OWN_COSTUME => player.FindBag(BAG_TYPE.COSTUME, idx) is not null,
        _ => false,
    };
}
