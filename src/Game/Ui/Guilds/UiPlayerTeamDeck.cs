namespace Quellmoor.Game;

/// <summary>Who of a guild fights in one battle of the war: a face for each place of the battle line.</summary>
public sealed class UiPlayerTeamDeck : Component
{
    private List<UiPlayerSlot> _deckSlots = [];

    /// <param name="teamIdx">The battle, from 0 to 4.</param>
    public void Set(int teamIdx, bool isMyGuild)
    {
        var members = GuildWarHandler.GetWarPlayersByBattleOrder(teamIdx, isMyGuild);
        for (var i = 0; i < _deckSlots.Count; i++)
        {
            var member = members.Find(member => member.battle_formation == i);
            _deckSlots[i].Set(member is null ? null : GuildWarHandler.FindOverview(member.pid, isMyGuild), isMyGuild);
        }
    }

    /// <summary>The other guild keeps its line-up to itself until the fight.</summary>
    public void SetUnknown()
    {
        foreach (var slot in _deckSlots)
            slot.SetUnknown();
    }

    /// <summary>Where the player arranges the guild, the next free place asks for somebody.</summary>
    public void AskForMore(bool isArranged)
    {
        var next = isArranged ? _deckSlots.Find(static slot => slot.IsEmpty) : null;
        foreach (var slot in _deckSlots)
            slot.SetFree(slot == next);
    }
}

/// <summary>The face of somebody in the guild war; a press shows with whom they fight. One on a free place leads to where it is filled.</summary>
public sealed class UiPlayerSlot : Component
{
    private const int EmptyBorder = 5000001;
    private const float EmptyAlpha = 0.25f;   // most places are: they only say how many there could be

    private Image _imagePortrait;
    private Image _imageBorder;
    private SceneObject _objectUnknown;
    private SceneObject _objectFree;
    private CanvasGroup _canvasSlot;
    private long _pid;
    private string _name = "";
    private bool _isMyGuild;

    public bool IsEmpty => _pid == 0;

    public void Set(NetPlayerOverviewData? overviewData, bool isMyGuild)
    {
        var player = overviewData?.portrait_idx >= 0 ? overviewData : null;
        _pid = player?.pid ?? 0;
        _name = player?.name ?? "";
        _isMyGuild = isMyGuild;
        Show(player, isUnknown: false);
    }

    public void SetUnknown()
    {
        _pid = 0;
        _name = "";
        Show(null, isUnknown: true);
    }

    public void SetFree(bool isFree)
    {
        _objectFree.SetActive(isFree);
        _imageBorder.Owner.SetActive(!isFree);
        if (isFree)
            _canvasSlot.Alpha = 1;
    }

    public void OnClickSlot()
    {
        if (_objectFree.ActiveSelf)
            Owner.GetAbove<UiGuildBattleTeamSlot>()?.OnClickDeck();
        else if (GuildWarHandler.FindWarPlayer(_pid, _isMyGuild) is { } warrior)
            UiRankSlot.ShowDetail(_name, warrior);
    }

    private void Show(NetPlayerOverviewData? player, bool isUnknown)
    {
        _imagePortrait.Owner.SetActive(player is not null);
        _objectUnknown.SetActive(isUnknown);
        _canvasSlot.Alpha = player is null && !isUnknown ? EmptyAlpha : 1;
        if (player is not null)
            _imagePortrait.Sprite = UiUtil.FindPortraitSprite(player.portrait_idx);
        _imageBorder.Sprite = UiUtil.FindBorderSprite(player?.border_idx ?? EmptyBorder);
    }
}
