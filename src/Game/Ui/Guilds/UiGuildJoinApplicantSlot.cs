/*
 * Shows one application to the guild and sends the answer to it: SetGuildBoardData stores the
 * applicant's id and serial code, which both buttons later hand to AnswerApplicant with 1 for yes
 * and 0 for no, so it has to run before a click.
 */
namespace Quellmoor.Game;

/// <summary>Somebody who would like to join.</summary>
public sealed class UiGuildJoinApplicantSlot : UiBaseReuseSlot
{
    private RichText _textName;
    private RichText _textMessage;
    private Image _imagePortrait;
    private Image _imageBorder;
    private SceneObject _objectButtons;
    private long _targetPid;
    private string _serialCode = "";

    public void SetGuildBoardData(NetGuildBoardData data)
    {
        _targetPid = data.pid;
        _serialCode = data.serial_code;
        SetNickName(data.name);
        // The message is a list in JSON whose second entry is the level: entries "x" and "35" give
        // "Lv. 35". A missing or empty second entry falls back to the plain sentence.
        SetText(data.message.Length > 1 && StringUtil.FromJsonToString(data.message) is [_, { Length: > 0 } level, ..]
            ? $"Lv. {level}"
            : StringId.WANTS_TO_JOIN);
        _imagePortrait.Sprite = UiUtil.FindPortraitSprite(data.portrait_idx);
        _imageBorder.Sprite = UiUtil.FindBorderSprite(data.border_idx);
        _objectButtons.SetActive(GuildHandler.Instance.IsHavePermission(GUILD_PERMISSION.ANSWER_APPLICANT));
    }

    public void SetNickName(string nickname) => _textName.Text = nickname;

    public void SetText(string text) => _textMessage.Text = text;

    public void OnClickAccept() => OnlineManager.Instance.AnswerApplicant(_targetPid, 1, _serialCode);

    public void OnClickDenied() => OnlineManager.Instance.AnswerApplicant(_targetPid, 0, _serialCode);
}
