/*
 * Draws one waiting room and turns a tap on it into a text for the list. SetRaid keeps the room
 * and the click handler, so it comes before any tap. An open room sends "room,server" at once; a
 * locked one asks for the password first, and OnClickInputPW adds it as third part. UiRaidListCtrl
 * takes the text apart by position, so the order must stay.
 */
using System.Text.Json;

namespace Quellmoor.Game;

/// <summary>The first of a room's players, as the list shows it.</summary>
public sealed class RaidPlayerInfo
{
    /// <summary>
    /// Filled from the JSON text in a room's playerInfo, so a renamed field would no longer meet
    /// its key.
    /// </summary>
    public int heroIdx;
    public int level;
    public int rank;
}

/// <summary>A room that waits for players.</summary>
public sealed class UiRoomListSlotCtrl : Component
{
    private UiHeroOtherSlot _heroSlot;
    private RichText _textTarget;
    private RichText _textLeader;
    private RichText _textTitle;
    private RichText _textPublic;
    private RichText _textCount;
    private NetRaidInfo _raidInfo;
    private Action<string> _eventClick;

    public void SetRaid(NetRaidInfo room, Action<string> click)
    {
        _raidInfo = room;
        _eventClick = click;
        _textLeader.Text = room.leaderName;
        _textPublic.Text = room.locked != 0 ? $"[{StringId.CLOSED}]" : StringId.OPEN;
        _textTitle.Text = room.title.ToLiteral();
        _textCount.Text = $"{room.playerCount}/{room.playerMax}";
        var first = ReadFirst(room.playerInfo);
        _heroSlot.SetHero(first.heroIdx, first.level, first.rank);
        if (TableManager.Instance.RaidTableData.FindData(room.attrIdx) is { } raid)
            _textTarget.Text = LocalizeUtil.GetText(raid.name_idx);
    }

    public void OnClickEnter()
    {
        // Goes by the counts from when the row was filled; the room may have changed since.
        if (_raidInfo.playerCount >= _raidInfo.playerMax)
            UiUtil.SetSimpleMessage(StringId.ROOM_FULL);
        else if (_raidInfo.locked == 0)
            _eventClick($"{_raidInfo.roomId},{_raidInfo.roomServerId}");
        else
            UIManager.Instance.OpenWindow<UiInputPopupWindow>()
                ?.Initialize(StringId.ROOM_PASSWORD, OnClickInputPW);
    }

    public void OnClickInputPW(string password) => _eventClick($"{_raidInfo.roomId},{_raidInfo.roomServerId},{password}");

    /// <summary>Who cannot be read is nobody; the room is shown all the same.</summary>
    private static RaidPlayerInfo ReadFirst(string players)
    {
        try
        {
            // An empty list or a null first entry gives a blank player with zeros, the same as
            // broken JSON does below.
            return JsonSerializer.Deserialize<List<RaidPlayerInfo>>(players, NetJson.Options) is [{ } first, ..] ? first : new RaidPlayerInfo();
        }
        catch (JsonException)
        {
            return new RaidPlayerInfo();
        }
    }
}
