/*
 * One card in the hero list of the formation window. SetHero comes first and ties the card and its
 * drag object to a hero. SetState then sets the look, whether the card may be dragged, and the
 * sort order, which is worked out from that hero. The window reads the state and order back to
 * sort and choose, and a click hands the card itself to the window's handler.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A hero below the formation, who can be dragged into it.</summary>
public sealed partial class UiHeroDeckInvenSlot : Component, ISortHeroSlot
{
    public enum STATE_TYPE
    {
        ACQUIRED, EQUIPPED, LOCK, SELECTED, MAX,
    }

    private UiHeroInfoDisplayer _heroInfoDisplayer;
    private UiDragObject _dragObject;
    private Button _buttonIcon;
    private SceneObject _objectBg;
    private SceneObject _objectLock;
    private int _heroIdx;
    private int _sortOrder;
    private STATE_TYPE _currentState;
    private Action<UiHeroDeckInvenSlot>? _onClickEvent;

    public int SortOrder => _sortOrder;

    public BigInteger BattlePoint => _heroInfoDisplayer.BattlePoint;

    /// <summary>
    /// Not set by SetHero. The window writes it on each refresh, before it sorts.
    /// </summary>
    public int HeroLevel { get; set; }

    public int HeroGrade => _heroInfoDisplayer.HeroGrade;

    public SceneObject IconObject => _dragObject.Owner;

    public void SetHero(int heroIdx, Action<UiHeroDeckInvenSlot>? onClick)
    {
        _heroIdx = heroIdx;
        _onClickEvent = onClick;
        _heroInfoDisplayer.SetHero(heroIdx);
        // A drop hands over only the drag object, and the window reads the hero from this index.
        _dragObject.Index = heroIdx;
    }

    /// <summary>A selected hero is still what it was before.</summary>
    public void SetState(STATE_TYPE state, int position)
    {
        // Selecting changes only the look, so GetState goes on answering with the state before it,
        // such as EQUIPPED.
        if (state != STATE_TYPE.SELECTED)
            _currentState = state;
        _objectBg.SetActive(state == STATE_TYPE.EQUIPPED);
        _objectLock.SetActive(state == STATE_TYPE.LOCK);
        SetEnableDrag(state != STATE_TYPE.LOCK);
        // Only EQUIPPED uses the position. SELECTED keeps the old order, so choosing a card does
        // not move it in the list.
        _sortOrder = state switch
        {
            STATE_TYPE.LOCK => UiHeroSorter.GetOrderOfLocked(_heroIdx),
            STATE_TYPE.EQUIPPED => UiHeroSorter.GetOrderOfFighter(position),
            STATE_TYPE.ACQUIRED => UiHeroSorter.GetOrderOfOwned(_heroIdx),
            _ => _sortOrder,
        };
    }

    public void Refresh() => _heroInfoDisplayer.Refresh();

    public void OnClickSlot() => _onClickEvent?.Invoke(this);

    public void SetEnableDrag(bool isEnable) => _dragObject.Enabled = isEnable;

    public int GetHeroIdx() => _heroIdx;

    public STATE_TYPE GetState() => _currentState;

    public Button GetButton() => _buttonIcon;
}
