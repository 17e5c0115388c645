/*
 * Draws one festival of the list and passes a click on to whoever filled the slot. Set takes
 * everything from the event row and settles the slot's kind, by which the list window decides
 * where a click leads. RefreshNotify can run alone later, as the row is kept.
 */
namespace Quellmoor.Game;

/// <summary>A festival: its picture, how long it lasts, and whether something waits there.</summary>
public sealed partial class UiEventListSlot : Component
{
    public enum SLOT_TYPE
    {
        DUNGEON, QUEST, SHOP, MAX,
    }

    private RichText _textContentName;
    private UiTimer _textRemainTime;
    private Image _imageContent;
    private SceneObject _imageNotify;
    private Button _buttonSelf;
    private EventTable.EventData? _row;
    private Action? _onClick;

    /// <summary>The festival.</summary>
    public int GroupIdx { get; private set; }

    public SLOT_TYPE SlotType { get; private set; } = SLOT_TYPE.MAX;

    /// <summary>Its packages.</summary>
    public List<int> PurchaseIdx { get; private set; } = [];

    public void Set(EventTable.EventData row, Action onClick)
    {
        _row = row;
        _onClick = onClick;
        GroupIdx = row.idx;
        PurchaseIdx = row.purchase_list;
        // The order matters: an offer that also has quests counts as SHOP, and what is neither
        // becomes DUNGEON.
        SlotType = SeasonEvents.IsOffer(row) ? SLOT_TYPE.SHOP : SeasonEvents.HasQuests(row) ? SLOT_TYPE.QUEST : SLOT_TYPE.DUNGEON;
        _textContentName.Text = LocalizeUtil.GetText(row.title_idx);
        _imageContent.Sprite = AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Event, row.image_tab);
        RefreshNotify();
        // A reused slot may still be switched off from a festival that ended. This comes before
        // the timer is set, whose callback switches the button off.
        _buttonSelf.Interactable = true;
        _textRemainTime.ShowEventTime(row, () => _buttonSelf.Interactable = false);
    }

    public void RefreshNotify() => _imageNotify.SetActive(_row is not null && SeasonEvents.HasReward(_row));

    public void OnClick() => _onClick?.Invoke();
}
