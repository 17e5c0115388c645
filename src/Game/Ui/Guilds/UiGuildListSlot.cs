/*
 * Fills one row of a guild list with mark, name, member count, join type and score. SetGuild sets
 * them all and stores the click callback, which the button calls later. Index and the highlight
 * are set from outside by the list that owns the row.
 */
namespace Quellmoor.Game;

/// <summary>A guild in a list.</summary>
public sealed class UiGuildListSlot : Component
{
    public delegate void ClickEvent();

    private Image _imageMark;
    private RichText _textName;
    private RichText _textCount;
    private UiGuildJoinType _joinType;
    private RichText? _textScore;
    private SceneObject _objectSelected;

    public ClickEvent? OnClickEvent { get; private set; }

    /// <summary>
    /// Position of the guild in the owner's data list; SetGuild does not touch it, so the owner
    /// sets it whenever a row is filled.
    /// </summary>
    public int Index { get; set; }

    public void SetGuild(NetGuildData guild, ClickEvent onClick)
    {
        SetGuildIcon(guild.mark);
        SetGuildName(guild.name);
        SetGuildCount(guild.member_num, guild.member_max);
        SetGuildJoinType((GUILD_JOIN_TYPE)guild.join_type);
        SetScore(guild.total_atk);
        SetButtonEvent(onClick);
    }

    public void SetGuildName(string content) => _textName.Text = content;

    public void SetGuildIcon(int mark) => _imageMark.Sprite = UiUtil.GetGuildMarkSprite(mark);

    public void SetGuildCount(int memberCount, int memberMax) => _textCount.Text = $"{memberCount}/{memberMax}";

    public void SetGuildJoinType(GUILD_JOIN_TYPE joinType) => _joinType.Set(joinType);

    /// <summary>
    /// A row without a score text skips the assignment and the formatting too.
    /// </summary>
    public void SetScore(string score) => _textScore?.Text = score.ToDamageText();

    public void SetSelected(bool isOn) => _objectSelected.SetActive(isOn);

    /// <summary>
    /// Null takes the click away; the button then does nothing.
    /// </summary>
    public void SetButtonEvent(ClickEvent? ev) => OnClickEvent = ev;

    public void OnClickSlotButton() => OnClickEvent?.Invoke();
}

/// <summary>Who may join a guild. The red word for "nobody" has a light ground.</summary>
public sealed class UiGuildJoinType : Component
{
    private RichText _textJoinType;
    private SceneObject _objectClosed;

    public void Set(GUILD_JOIN_TYPE joinType)
    {
        _textJoinType.Text = UiUtil.GetGuildJoinTypeString(joinType);
        _objectClosed.SetActive(joinType == GUILD_JOIN_TYPE.DENIAL);
    }
}
