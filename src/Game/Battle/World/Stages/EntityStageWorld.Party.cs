/*
 * Puts the party on the field when a stage battle begins. CreateActor takes deck and stage from
 * UserManager, makes the leader the player entity, then adds the other heroes of the deck and a
 * pet or, in a total war, a crowd of the owned heroes. The player has to come first: heroes and
 * pet are handed its Guid, and without a player no monster systems are created either.
 * FavourHeroes runs last because it goes through the heroes already there.
 */
namespace Quellmoor.Game;

/// <summary>Who goes into the battle.</summary>
public sealed partial class EntityStageWorld
{
    // The crowd of a total war, in points.
    private const int ColumnWidth = 250;
    private const int RowHeight = 250;
    private const int RowsOfColumn = 5;
    private const int BehindPlayer = 450;

    private const int EventBuffSpeed = 20000;

    public override void CreateActor()
    {
        var user = UserManager.Instance;
        var deckType = user.StageInfo.DeckType;
        // The three idle types give way to the idle deck that the player has chosen; the deck
        // search and the event test at the end both see the replaced type.
        if (deckType is DECK_TYPE.IDLE or DECK_TYPE.IDLE_2 or DECK_TYPE.IDLE_3)
            deckType = user.IdleDeckType;
        var deck = user.FindHeroDeckOrCopyFromIdleDeck(deckType);
        var leader = deck?.leader_index ?? 0;
        var spawn = Contexts.GetSystems().GetSystem<StageBgSystem>()?.GetStageBg?.SinglePlayerSpawnPoint?.Position.ToPoint() ?? Point.Zero;
        if (Contexts.Player.CreateBattlePlayer(
            user.PlayerData?.pid ?? 0, true, deck.GetLeaderHeroIndex(), leader, user.StatData, spawn + FormationMoveSystem.Offsets[leader],
            user.PlayerData?.name ?? "", TEAM_TYPE.A, HERO_SPAWN_TYPE.NORMAL) is not { } player)
            return;
        MyGuid = player.Guid;
        player.AddCameraTarget();
        CreateMonsterSystem();
        player.AddForwardMove();
        if (BattleType == BATTLE_TYPE.TOTALWAR)
        {
            CreateCrowd(player, spawn);
        }
        else
        {
            CreateHeroes(player, deck, leader, spawn);
            if (user.StatData.PetIdx != 0)
                Contexts.Pet.CreatePet(user.StatData.PetIdx, 1, player.Guid);
        }
        if (BattleType == BATTLE_TYPE.RACE)
            player.AddRace();
        if (deckType == DECK_TYPE.EVENT && BattleType == BATTLE_TYPE.DUNGEON)
            FavourHeroes(player);
    }

    /// <summary>Brings the heroes of a deck. Places without a hero stay free, so that everybody keeps their own.</summary>
    private void CreateHeroes(Entity player, NetHeroDeckData? deck, int leader, Point spawn)
    {
        var formation = player.AddFormationMove();
        formation.LeaderIndex = leader;
        var heroes = deck.GetHeroIndexes();
        for (var slot = 0; slot < heroes.Length; slot++)
        {
            // Adds one entry per slot, null included, so that the index in Members stays the slot.
            // With leader 1 and heroes 7, 8, 0, 9 the entries are hero 7, null, null, hero 9.
            formation.Members.Add(slot == leader || heroes[slot] == 0
                ? null
                : Contexts.Hero.CreateHero(
                    heroes[slot], player.Guid, slot, spawn + FormationMoveSystem.Offsets[slot], UserManager.Instance.StatData,
                    HERO_SPAWN_TYPE.NORMAL));
        }
    }

    /// <summary>Brings all heroes that the player owns, in columns of five behind the leader, who runs with them.</summary>
    private void CreateCrowd(Entity player, Point spawn)
    {
        player.RemoveControlMove();
        var stats = UserManager.Instance.StatData;
        var i = 0;
        foreach (var hero in stats.HeroDatas.Keys)
        {
            // Neither the leader nor a hero without a table row moves i on, so they leave no gap
            // in the columns.
            if (hero == player.GetInfo().TableId || TableManager.Instance.HeroTableData.FindData(hero) is null)
                continue;
            // Every other one stands below the middle.
            var row = i % RowsOfColumn * (i % 2 == 0 ? RowHeight : -RowHeight);
            // With i = 7 the hero is in column 1 and row 2, and i is odd: the place is (-700,
            // -500) from the spawn point. Only then does ++i pass 8, so slots begin with 1 here.
            var place = spawn + new Point(-(i / RowsOfColumn) * ColumnWidth - BehindPlayer, row);
            Contexts.Hero.CreateHero(hero, player.Guid, ++i, place, stats, HERO_SPAWN_TYPE.NORMAL);
        }
    }

    /// <summary>Lets heroes hit harder whom an event favours in its dungeon.</summary>
    private void FavourHeroes(Entity player)
    {
        if (TableManager.Instance.DungeonGroupTableData.FindData(UserManager.Instance.DungeonGroupIdx) is not { } dungeon)
            return;
        foreach (var fighter in (List<Entity>)[player, .. player.GetPlayer()!.Heros])
        {
            // IndexOf gives -1 for a hero who is not listed, so IsValid is asked before the bonus
            // list is indexed. A bonus below 1 counts as none.
            var place = dungeon.event_hero_list.IndexOf(fighter.GetInfo().TableId);
            if (!dungeon.event_hero_damage_bonus_list.IsValid(place) || dungeon.event_hero_damage_bonus_list[place] < 1)
                continue;
            fighter.GetStat()!.SetDamageBonus(dungeon.event_hero_damage_bonus_list[place]);
            Contexts.VisualEffect.CreateEffectItemEntity(
                GameUtil.EVENT_DUNGEON_BUFF_VISUAL_EFFECT_IDX, fighter.Guid, GameUtil.INVALID_POSITION, EventBuffSpeed);
        }
    }
}
