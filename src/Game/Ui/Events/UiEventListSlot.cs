namespace Quellmoor.Game;

/// <summary>A festival: its picture, how long it lasts, and whether something waits there.</summary>
public sealed class UiEventListSlot : Component
{
    private RichText _textContentName;
    private UiTimer _textRemainTime;
    private Image _imageContent;
    private SceneObject _imageNotify;
    private Button _buttonSelf;
    private Action? _onClick;

    public void Set(EventTable.EventData row, Action onClick)
    {
        _onClick = onClick;
        _textContentName.Text = LocalizeUtil.GetText(row.title_idx);
        _imageContent.Sprite = AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Event, row.image_tab);
        _imageNotify.SetActive(SeasonEvents.HasReward(row));
        _buttonSelf.Interactable = true;
        _textRemainTime.ShowEventTime(row, () => _buttonSelf.Interactable = false);
    }

    public void OnClick() => _onClick?.Invoke();
}
