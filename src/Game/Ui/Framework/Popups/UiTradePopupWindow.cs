namespace Quellmoor.Game;

/// <summary>Asks before something is spent.</summary>
public sealed class UiTradePopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit, IModalWindow
{
    private RichText _textTitle;
    private RichText _textDescription;
    private UiRequireCostSlot _costSlot;
    private Action? _clickEvent;

    /// <summary>The action sends the request; it runs only when the player can pay.</summary>
    public void Set(string title, string description, Cost cost, Action? ev)
    {
        _textTitle.Text = title;
        _textDescription.Text = description;
        _costSlot.SetCost(cost);
        _clickEvent = ev;
    }

    public void OnClickOk()
    {
        if (_costSlot.IsValid)
            _clickEvent?.Invoke();
        else
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_COST);
        Quit();
    }
}
