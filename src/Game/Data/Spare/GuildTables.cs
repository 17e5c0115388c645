/*
 * Declares the bonus percent of each guild boss grade as rows keyed by the grade itself.
 */
namespace Quellmoor.Game;

/// <summary>Kept as data: nothing loads it.</summary>
public sealed class GuildBossGradeTable : KeyedTable<int, GuildBossGradeTable.GuildBossGradeData>
{
    public sealed class GuildBossGradeData
    {
        public int grade;
        public int grade_bonus_percent;
    }

    protected override int KeyOf(GuildBossGradeData row) => row.grade;
}
