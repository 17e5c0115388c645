/*
 * Fills the card of a guild member from its overview data and reports presses to the callback
 * given with it. Both forms of SetInfo end in the virtual one, which hides the state text, so
 * SetStateText has to follow it. UiGuildBossUserRankSlot overrides that form to leave out
 * attendance and gets its place separately through SetRank.
 */
namespace Quellmoor.Game;

/// <summary>A member of the guild in a list.</summary>
public class UiGuildUserSlot : Component
{
    public enum SCORE_TYPE
    {
        ATK, BOSS, MAX,
    }

    private const string HIGHLIGHT_COLOR = "<color=#B4F56E>{0}</color>";

    private SCORE_TYPE _currentScoreType;
    private Image _imagePortrait;
    private Image _imageBorder;
    private RichText _textName;
    private RichText _textLevel;
    private RichText _textRole;
    private RichText? _textScore;
    private RichText? _textLastConnection;
    private RichText? _textState;
    private SceneObject _objectMaster;
    private SceneObject _objectMine;
    private Action<UiGuildUserSlot>? _onClickUserSlot;

    public int Index { get; set; }

    public void SetInfo(NetPlayerOverviewData data, Action<UiGuildUserSlot>? onClickEvent) => SetInfo(data, onClickEvent, showAttend: true);

    public virtual void SetInfo(NetPlayerOverviewData data, Action<UiGuildUserSlot>? onClickEvent, bool showAttend)
    {
        var isMine = data.pid == UserManager.Instance.Pid;
        _onClickUserSlot = onClickEvent;
        _imagePortrait.Sprite = UiUtil.FindPortraitSprite(data.portrait_idx);
        _imageBorder.Sprite = UiUtil.FindBorderSprite(data.border_idx);
        _textName.Text = data.name;
        _textLevel.Text = $"{StringId.LEVEL} {data.level}";
        _textRole.Text = ((GUILD_ROLE)data.guild_role).ToText();
        _objectMaster.SetActive(data.guild_role == (int)GUILD_ROLE.MASTER);
        _objectMine.SetActive(isMine);
        _textScore?.Text = (_currentScoreType == SCORE_TYPE.BOSS ? data.score_guild_boss : data.total_atk).ToDamageText();
        _textState?.Owner.SetActive(false);
        _textLastConnection?.Owner.SetActive(!isMine);
        // The own card hides this text. Attendance is added only for members whose role number is
        // below the player's own: with role 3, members of 2 get it and those of 3 do not.
        _textLastConnection?.Text = DescribePresence(data) + (showAttend && data.guild_role < (int)GuildHandler.Instance.GetMyGuildRole()
            ? "  |  " + StringId.PAIR(
                StringId.ATTENDANCE, HasAttended(data) ? string.Format(HIGHLIGHT_COLOR, BuiltInStringId.YES) : BuiltInStringId.NO)
            : "");
    }

    public void SetStateText(string state)
    {
        _textState?.Owner.SetActive(true);
        _textState?.Text = state;
    }

    public void OnClickSlot() => _onClickUserSlot?.Invoke(this);

    /// <summary>At midnight exactly does not count.</summary>
    public static bool HasAttended(NetPlayerOverviewData data) => data.last_guild_attend_date > TimeManager.Instance.UTCToday;

    /// <summary>
    /// Whichever date is later tells when the member was last there: login at 10:00 and logout at
    /// 9:00 give 10:00. If both are equal, either serves.
    /// </summary>
    internal static DateTime Latest(NetPlayerOverviewData data) =>
        data.last_login_date > data.last_logout_date ? data.last_login_date : data.last_logout_date;

    /// <summary>
    /// Being online goes before the dates, which are only read for members who are not.
    /// </summary>
    private static string DescribePresence(NetPlayerOverviewData data) => UserUtil.IsOnlineGuildMember(data.pid)
        ? string.Format(HIGHLIGHT_COLOR, StringId.ONLINE)
        : UiUtil.ToLastAccessTime(Latest(data), includeConnection: true);
}

/// <summary>A member with its place against the boss.</summary>
public sealed class UiGuildBossUserRankSlot : UiGuildUserSlot
{
    private RichText _textRank;
    private Image _imageRank;

    public void SetRank(int rank) => UiUtil.ShowPlace(_imageRank, _textRank, rank);

    /// <summary>
    /// Passes false whatever the caller wants, so the two-argument form, which asks for true, shows
    /// no attendance here either.
    /// </summary>
    public override void SetInfo(NetPlayerOverviewData data, Action<UiGuildUserSlot>? onClickEvent, bool showAttend) =>
        base.SetInfo(data, onClickEvent, showAttend: false);
}
