namespace Quellmoor.Game;

/// <summary>A Stray with what it has at its weakest and at its strongest.</summary>
public sealed class UiMonsterSlot : Component
{
    private const string Range = "{0} ~ {1}";

    private Image _imageMonster;
    private RichText _textName;
    private RichText _textAttack;
    private RichText _textHealth;

    public void SetMonster(int actorIdx, IReadOnlyList<int> strengths)
    {
        var tables = TableManager.Instance;
        if (tables.ActorTableData.FindData(actorIdx) is not { } actor)
            return;
        _textName.SetLocalizeText(actor.name_idx);
        // The great ones look like the others.
        var card = tables.MonsterCardTableData.Infos.Find(card => tables.ActorTableData.FindData(card.actor_idx)?.prefab == actor.prefab);
        _imageMonster.Sprite = UiUtil.FindRewardSprite(REWARD_TYPE.MONSTER_CARD, card?.idx ?? 0);
        _textAttack.Text = ToRange(STAT_TYPE.ATK);
        _textHealth.Text = ToRange(STAT_TYPE.MAX_HP);

        string ToRange(STAT_TYPE type)
        {
            var values = strengths.Select(strength => FindStat(actor, strength, type)).ToArray();
            var (least, most) = (values.Min().ToStat(), values.Max().ToStat());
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
