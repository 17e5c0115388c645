/*
 * Shows one monster with its name and idle animation, and its attack and health as ranges over the
 * strengths it is met with. SetMonster looks up the actor and chooses between the boss look and
 * the plain one. For each of the two stats it then has FindStat work out the value at every
 * strength, and shows the least and the most.
 */
namespace Quellmoor.Game;

/// <summary>A Stray, alive, with what it has at its weakest and at its strongest. Bosses stand out.</summary>
public sealed class UiMonsterSlot : Component
{
    private const string Range = "{0} ~ {1}", Idle = "idle";

    private SkeletonView _spineMonster;
    private SceneObject _objectBossBack;
    private SceneObject _objectBossMark;
    private RichText _textName;
    private Color _colorName;
    private Color _colorBoss;
    private RichText _textAttack;
    private RichText _textHealth;

    /// <summary>
    /// For a known actor the strengths must not be empty, since Min and Max throw on an empty
    /// array.
    /// </summary>
    public void SetMonster(int actorIdx, IReadOnlyList<int> strengths)
    {
        var tables = TableManager.Instance;
        if (tables.ActorTableData.FindData(actorIdx) is not { } actor)
            return;
        var isBoss = actor.actor_type == ACTOR_TYPE.BOSS;
        _objectBossBack.SetActive(isBoss);
        _objectBossMark.SetActive(isBoss);
        _textName.SetLocalizeText(actor.name_idx);
        _textName.Color = isBoss ? _colorBoss : _colorName;
        _spineMonster.ShowInFrame(actor.prefab, Idle);
        _textAttack.Text = ToRange(STAT_TYPE.ATK);
        _textHealth.Text = ToRange(STAT_TYPE.MAX_HP);

        string ToRange(STAT_TYPE type)
        {
            var values = strengths.Select(strength => FindStat(actor, strength, type)).ToArray();
            var (least, most) = (values.Min().ToStat(), values.Max().ToStat());
            // The finished texts are compared, not the raw values, so strengths that read alike
            // show one number and not a range with two equal ends.
            return least == most ? least : string.Format(Range, least, most);
        }
    }

    private static long FindStat(ActorTable.ActorData actor, int status, STAT_TYPE type)
    {
        var stats = new ActorStats();
        stats.ApplyTableData(actor, TableManager.Instance.ActorStatusTableData.FindData(status), 1);
        var value = stats.FindStat(type).Value;
        stats.Clear();
        return value;
    }
}
