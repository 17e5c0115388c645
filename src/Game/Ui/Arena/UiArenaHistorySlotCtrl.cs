/*
 * Fills one row of the duel history, turning a record kept by attacker and defender into the
 * player's own view. Whether the player's pid is the attacker's decides the result, the label and
 * which side is shown as the opponent.
 */
namespace Quellmoor.Game;

/// <summary>One of the player's last duels, on whichever side: how it ended, against whom, and what it did to the score.</summary>
public sealed class UiArenaHistorySlotCtrl : Component
{
    private const string AttackColor = "#E62315";
    private const string DefenceColor = "#6F512A";

    /// <summary>Lost, won.</summary>
    private readonly SceneObject[] _objectResult = new SceneObject[2];

    private RichText _textAgent;
    private RichText _textScore;
    private RichText _textScoreDiff;
    private RichText _textName;
    private RichText _textOpponentScore;
    private RichText _textPower;
    private Image _imagePortrait;
    private Image _imageBorder;

    /// <param name="record">The duel.</param>
    /// <param name="scoreDiff">From the duel before it; none for the oldest.</param>
    public void Initialize(NetArenaHistoryData record, int? scoreDiff)
    {
        var attacked = record.attacker_pid == UserManager.Instance.Pid;
        // A win_flag of 1 is the attacker's win, so the two sides are compared: attacking with 1
        // or defending with any other value is a victory, defending with 1 a defeat.
        var hasWon = attacked == (record.win_flag == 1);
        _objectResult.ShowOnly(hasWon ? 1 : 0);
        _textAgent.Text = attacked ? Color(AttackColor, TextId.ATTACK) : Color(DefenceColor, TextId.DEFENCE);
        _textScore.Text = Arena.ScoreOf(record, UserManager.Instance.Pid).ToCount();
        // No change and no earlier duel both leave the label blank; otherwise the sign is written
        // out, as in +12.
        _textScoreDiff.Text = scoreDiff is { } diff and not 0 ? diff.ToString("+#,##0;-#,##0", LocalizeUtil.Numbers) : "";
        // The opponent is the side the player was not on.
        var (name, score, power, portrait, border) = attacked
            ? (record.defender_name, record.defender_score, record.defender_battle_point, record.defender_portrait_idx, record.defender_border_idx)
            : (record.attacker_name, record.attacker_score, record.attacker_battle_point, record.attacker_portrait_idx, record.attacker_border_idx);
        _textName.Text = name;
        _textOpponentScore.Text = score.ToCount();
        _textPower.Text = power.ToDamageText();
        _imagePortrait.Sprite = UiUtil.FindPortraitSprite(portrait);
        _imageBorder.Sprite = UiUtil.FindBorderSprite(border);
    }

    private static string Color(string color, int text) => $"<color={color}>{LocalizeUtil.GetText(text)}</color>";
}
