/*
 * Fills one panel with a piece's name, grade, stats and chances. Set collects names and values in
 * two parallel texts; each entry adds one line to both, or the columns would drift apart. To
 * compare two pieces, the caller hands one dictionary first to the old piece's panel, which fills
 * it, then to the new one's, which takes out what it matches and lists the rest as lost.
 * UiOrbChoicePopupWindow does this and clears the dictionary before each round.
 */
using System.Text;

namespace Quellmoor.Game;

/// <summary>All that a piece of the orb gives, beside another piece line by line if there is one.</summary>
public sealed class UiOrbEquipmentInfoSlot : Component
{
    private const string TEXT_MORE = "<color=green>(+{0})</color>";
    private const string TEXT_LESS = "<color=red>({0})</color>";
    private const string TEXT_LOST_NAME = "<color=#b2b2b2>{0}</color>\n";
    private const string TEXT_LOST_VALUE = "<color=#b2b2b2>{0}</color><color=red>({1})</color>\n";

    private RichText _textName;
    private UiOrbEquipmentSlot _slot;
    private Image? _imageGrade;
    private RichText _textGrade;
    private RichText _textStatName;
    private RichText _textStatValue;
    private SceneObject _objectWorn;
    private SceneObject _objectNew;

    /// <param name="data">What it shows.</param>
    /// <param name="stats">The values of the old piece: it writes them down, the new one is compared with them.</param>
    /// <param name="isOld">Whether this is the old piece.</param>
    public void Set(NetOrbEquipmentData data, Dictionary<STAT_TYPE, long>? stats = null, bool isOld = false)
    {
        var tables = TableManager.Instance;
        // An unknown piece leaves the panel as it was, and the dictionary too.
        if (tables.OrbEquipmentTableData.FindData(data.attr_idx) is not { } row)
            return;
        _textName.Text = LocalizeUtil.GetText(row.name_idx);
        _slot.Set(data);
        _imageGrade?.Sprite = AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Item, $"grade_mark_{row.tier}");
        _textGrade.Text = UiUtil.ToOrbEquipmentGradeText(row.tier);
        var (names, values) = (new StringBuilder(), new StringBuilder());
        AddStats(row.stat_list);
        // The table row's abilities come first, then the one stored with the piece; an index
        // without a row adds nothing.
        foreach (var ability in row.orb_ability_list.Append(data.orb_ability_idx_0))
        {
            AddStats(tables.OrbAbilityTableData.FindData(ability)?.stat_list);
            AddChances(tables.OrbAbilityTableData.FindData(ability)?.passive_ability_list);
        }
        // Must run after the AddStats calls: by then Compare has removed each stat that the new
        // piece shares. An old 50 left over reads as 0 with -50 in red.
        if (stats is not null && !isOld)
        {
            // What only the old piece gives is lost.
            foreach (var (type, value) in stats)
            {
                names.AppendFormat(TEXT_LOST_NAME, type.ToText());
                values.AppendFormat(TEXT_LOST_VALUE, type.ToText(0), type.ToText(-value));
            }
        }
        _textStatName.Text = names.ToString();
        _textStatValue.Text = values.ToString();

        void AddStats(List<StatParam>? list)
        {
            foreach (var stat in list ?? [])
            {
                var value = stat.LevelToValue(data.level);
                names.Append(stat.StatType.ToText()).Append('\n');
                values.Append(stat.StatType.ToText(value)).Append(Compare(stat.StatType, value, stats, isOld)).Append('\n');
            }
        }

        void AddChances(List<int>? passives)
        {
            // OfType drops indexes without a row; chances take no part in the comparison.
            foreach (var passive in passives?.Select(tables.PassiveAbilityTableData.FindData).OfType<PassiveAbilityTable.PassiveAbilityData>() ?? [])
            {
                names.Append(passive.passive_ability_type.ToText()).Append('\n');
                values.Append(passive.ToChanceText()).Append('\n');
            }
        }
    }

    public void Mark(bool isWorn, bool isNew)
    {
        _objectWorn.SetActive(isWorn);
        _objectNew.SetActive(isNew);
    }

    /// <summary>The first line of a kind counts.</summary>
    private static string Compare(STAT_TYPE type, long value, Dictionary<STAT_TYPE, long>? stats, bool isOld)
    {
        if (stats is null || isOld)
        {
            stats?.TryAdd(type, value);
            return "";
        }
        // Remove gives 0 for a stat the old piece lacks, so its full value shows as a gain. Old
        // 120 against new 150 gives a green 30, against new 100 a red -20; only TEXT_MORE adds a
        // sign of its own.
        stats.Remove(type, out var before);
        var difference = value - before;
        return difference == 0 ? "" : string.Format(difference > 0 ? TEXT_MORE : TEXT_LESS, type.ToText(difference));
    }
}
