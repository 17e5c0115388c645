/*
 * Shows name, description and stats of the hero's special weapon, whose index is read from the
 * equip slot after SetInfo, so that call has to stay first. When the slot reports a change, the
 * tab redraws itself and then the hero window's selected hero.
 */
namespace Quellmoor.Game;

/// <summary>The weapon that only this hero can carry, and what it does.</summary>
public sealed class UiHeroEquipmentTabWindow : UiHeroTabWindow
{
    private UiSpecialEquipmentSlot _equipSlot;
    private RichText _textName;
    private RichText _textStat;
    private RichText _textOption;

    public override void RefreshWindow()
    {
        _equipSlot.SetInfo(HeroIdx);
        if (TableManager.Instance.EquipmentTableData.FindData(_equipSlot.EquipmentIndex) is not { } weapon)
            return;
        _textName.Text = LocalizeUtil.GetText(weapon.name_idx);
        _textOption.Text = LocalizeUtil.GetText(weapon.description_idx);
        // A weapon that is not in the bag shows its stats at level 1.
        var level = UserManager.Instance.FindEquipmentBagData(weapon.idx)?.level ?? 1;
        _textStat.Text = string.Join('\n', weapon.equip_stat_list.Select(stat => stat.ToNoticeableText(level, default, 1)));
    }

    protected override void OnCreated() => _equipSlot.Changed = () =>
    {
        RefreshWindow();
        HeroWindow.RefreshSelectedHero();
    };
}
