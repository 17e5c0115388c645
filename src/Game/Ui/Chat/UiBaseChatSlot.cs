namespace Quellmoor.Game;

/// <summary>A line of the chat. Its template has room for one row of text; the slot grows by all further ones.</summary>
public abstract class UiBaseChatSlot : UiBaseReuseSlot
{
    protected RichText _textText;
    protected RichText? _textNickName;
    protected RichText? _textChatTime;
    private Image? _imagePortrait;
    private Image? _imageEdge;
    private ChatInfo? _line;

    /// <summary>Neither the player's own line nor the game's.</summary>
    public bool IsOfSomebodyElse => _line is { IsMine: false, Pid: not 0 };

    public virtual void SetChatInfo(ChatInfo info)
    {
        _line = info;
        SetText(TextOf(info));
        _textChatTime?.Text = info.ReceiveTime.ToSmartTimeString();
        _imagePortrait?.Sprite = UiUtil.FindPortraitSprite(info.PortraitIdx);
        _imageEdge?.Sprite = UiUtil.FindBorderSprite(info.BorderIdx);
    }

    public void SetText(string text) => _textText.Text = text;

    public void SetNickName(string nickname) => _textNickName?.Text = nickname;

    /// <summary>Shows who said it.</summary>
    public void OnClickSlot()
    {
        if (IsOfSomebodyElse)
            UIManager.Instance.OpenWindow<UiSimpleUserInfoPopupWindow>()?.SetTargetPID(_line!.Pid);
    }

    public override void CalculateSlotSize<T>(T info, Rect rect, out int size)
    {
        size = Size;
        if (info is not ChatInfo line)
        {
            Log.Error("ChatInfo is Null");
            return;
        }
        var width = _textText.Owner.Get<LayoutElement>()!.MaxWidth;
        size += (int)MathF.Ceiling(_textText.Measure(TextOf(line), width).Y - _textText.Measure("1").Y);
    }

    protected virtual string TextOf(ChatInfo line) => line.GetMessage();
}
