/*
 * Fills one line of the growth ladders with the icons and dots of a level and reports which of its
 * three buttons was touched. Set may be called again for another level: the listeners are added
 * once in OnCreated and look up _clickEvent only when touched. Groups count from 1 in tables and
 * callbacks, while the arrays here count from 0.
 */
namespace Quellmoor.Game;

/// <summary>One level of the three growth ladders.</summary>
public sealed class UiGrowthStatSlot : Cell
{
    private const int Groups = 3;

    private static readonly Color notReached = new(0.5f, 0.5f, 0.5f, 1);

    private readonly Button[] _buttons = new Button[Groups];
    private readonly Image[] _imageIcons = new Image[Groups];
    private readonly SceneObject[] _objectDots = new SceneObject[Groups];   // can be bought now
    private RichText? _textLevel;
    private int _level;
    private Action<UiGrowthStatSlot, int>? _clickEvent;

    public int Level => _level;

    public void Set(int level, Action<UiGrowthStatSlot, int> clickEvent)
    {
        _level = level;
        _clickEvent = clickEvent;
        _textLevel?.Text = $"{level}";
        for (var i = 0; i < Groups; i++)
        {
            var groupIdx = i + 1;
            _objectDots[i].SetActive(UserUtil.IsCanUpStatGrowth(groupIdx, level));
            // Without a row the icon keeps its former sprite and tint; the dot has been set
            // already.
            if (TableManager.Instance.StatGrowthTableData.FindData(groupIdx, level) is not { } row)
                continue;
            _imageIcons[i].Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, row.icon_name);
            _imageIcons[i].Color = UserUtil.GetStatGrowthLevel(groupIdx) < level ? notReached : Color.White;
        }
    }

    public Button GetButton(int groupIdx) => _buttons[groupIdx - 1];

    public Transform GetIconTransform(int index) => (_imageIcons.IsValid(index) ? _imageIcons[index].Owner : Owner).Transform;

    protected override void OnCreated()
    {
        for (var i = 0; i < Groups; i++)
        {
            // Each turn needs its own copy: a lambda that captured i would see 3 after the loop.
            var groupIdx = i + 1;
            _buttons[i].Click.Add(() => _clickEvent?.Invoke(this, groupIdx));
        }
    }
}
