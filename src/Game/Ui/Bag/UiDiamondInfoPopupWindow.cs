/*
 * Shows the free and paid diamonds with their sum each time it opens: 30 free and 12 paid give 42.
 * Without player data all three are zero.
 */
namespace Quellmoor.Game;

/// <summary>How many of the player's diamonds were paid for.</summary>
public sealed class UiDiamondInfoPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape
{
    private RichText _textPaid;
    private RichText _textFree;
    private RichText _textTotal;

    public override void Open()
    {
        base.Open();
        Initialize();
    }

    public void Initialize()
    {
        var (free, paid) = UserManager.Instance.PlayerData is { } player ? (player.diamond, player.diamond_paid) : default;
        _textPaid.Text = paid.ToCount();
        _textFree.Text = free.ToCount();
        _textTotal.Text = (paid + free).ToCount();
    }
}
