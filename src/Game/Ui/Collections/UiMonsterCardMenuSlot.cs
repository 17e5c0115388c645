/*
 * Shows one district in the menu of the card window and reports a click with the district's
 * group_idx. SetInfo also works out the red dot, and HasReward reads it back from the object, so
 * it holds only after SetInfo.
 */
namespace Quellmoor.Game;

/// <summary>A district, whose cards can be looked at.</summary>
public sealed class UiMonsterCardMenuSlot : Component
{
    private Image _imageIcon;
    private SceneObject _objectSelected;
    private SceneObject _objectNotify;
    private Action<int> OnClickMenu;
    private int _index;

    public bool HasReward => _objectNotify.ActiveSelf;

    public void SetInfo(MonsterCardGroupTable.MonsterCardGroupData group, bool isSelected, Action<int> onClick)
    {
        _index = group.group_idx;
        OnClickMenu = onClick;
        _imageIcon.Sprite = AtlasManager.Instance.GetSprite(group.atlas_name, group.icon_name);
        _objectSelected.SetActive(isSelected);
        var user = UserManager.Instance;
        // Lit by a waiting group reward or by a reward of any single card. The comparison with
        // true turns a district without cards into false.
        _objectNotify.SetActive(user.HasMonterCardGroupReward(_index)
            || TableManager.Instance.MonsterCardTableData.FindGroupData(_index)?.Exists(card => user.HasMonsterCardReward(card.idx, card.max_level)) == true);
    }

    public void OnClickButton() => OnClickMenu(_index);
}
