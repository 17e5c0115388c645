namespace Quellmoor.Game;

public sealed partial class UiMailPopupWindow
{
    /// <summary>Those that ask the player something.</summary>
    public int GetAlertMailCount() =>
        _netMailListDatas.Count(static mail => (MAIL_TYPE)mail.mail_type is MAIL_TYPE.INVITE_GUILD or MAIL_TYPE.PURCHASE_REWARD);
}
