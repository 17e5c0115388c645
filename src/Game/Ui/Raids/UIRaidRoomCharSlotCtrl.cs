/*
 * Shows one place in a raid room, either free or with its player's leader hero, level and name.
 * UpdatePlayerInfo picks the panel and stores the player's id, which OnClickBan later passes to
 * the ban handler.
 */
namespace Quellmoor.Game;

/// <summary>A place in a room, with the player who has taken it.</summary>
public sealed class UIRaidRoomCharSlotCtrl : Component
{
    /// <summary>Free, and taken.</summary>
    private SceneObject[] _panels = new SceneObject[2];

    private Image _imageCharacter;
    private RichText _textLevel;
    private RichText _textName;
    private SceneObject _objectReady;
    private SceneObject _objectBan;
    private SceneObject _objectCrown;
    private long _playerPid;
    private Action<long>? _eventBan;

    public void SelectPanel(int index) => _panels.ShowOnly(index);

    public void UpdatePlayerInfo(NetGamePlayerInfo? player)
    {
        SelectPanel(player is null ? 0 : 1);
        if (player is null)
            return;
        _playerPid = player.pid;
        // The icon is that of the leader in the first hero deck, parsed from the deck data sent
        // with the player.
        _imageCharacter.Sprite = UiUtil.FindIconSpriteByHero(
            Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(player.hero_deck)).GetLeaderHeroIndex());
        _textLevel.Text = $"Lv. {player.level}";
        _textName.Text = player.name;
    }

    public void SetActiveCrown(bool isLeader) => _objectCrown.SetActive(isLeader);

    public void SetReady(bool isEnabled, bool isReady) => _objectReady.SetActive(isReady);

    public void SetEnableBan(bool isEnabled, Action<long>? ban = null)
    {
        _objectBan.SetActive(isEnabled);
        // Leaving out the handler keeps the earlier one, so the button can be switched alone.
        _eventBan = ban ?? _eventBan;
    }

    public void OnClickBan() => _eventBan?.Invoke(_playerPid);
}
