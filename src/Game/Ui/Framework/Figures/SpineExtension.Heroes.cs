/*
 * Chooses, places, poses and equips the hero figures that windows show. Hero and actor numbers are
 * looked up in tables, the names found there go to SetActor or SetUi, and these end in
 * SetSpinePrefab, which wakes the owner and swaps the figure. Whatever depends on the new
 * skeleton, such as placing the face or queueing a greeting, therefore comes after that call.
 * Number lookups that find no row leave the present figure alone.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Heroes in windows: as they fight, as they stand, with what they wear.</summary>
public static partial class SpineExtension
{
    private const string FaceBone = "face_center";
    private const string Hidden = "dummy";
    private const string Idle = "idle0";
    private const string Greeting = "idle1";
    private const float PlaceholderDrop = -150;
    private const float PlaceholderScale = 1.1f;

    /// <summary>A hero without a picture of its own is shown as a shade.</summary>
    private static readonly Color placeholder = new(195 / 255f, 195 / 255f, 195 / 255f, 185 / 255f);

    /// <summary>
    /// Where the face of a standing hero lands, as an anchored position: 50 above the anchor.
    /// </summary>
    private static readonly Vector2 faceOfStand = new(0, 50);

    public static void SetActorByTable(this SkeletonView? spine, int actorIdx, string animation)
    {
        if (TableManager.Instance.ActorTableData.FindData(actorIdx) is { } row)
            spine.SetActor(row.prefab, animation, matchRectTrans: true);
    }

    /// <summary>
    /// Takes the standing figure from the hero's own row, so a worn costume is not considered here.
    /// </summary>
    public static void SetHero(this SkeletonView? spine, int heroIdx, string animation, bool matchRectTrans = false, bool useOutline = false)
    {
        if (TableManager.Instance.HeroTableData.FindData(heroIdx) is { } row)
            spine.SetActor(row.stand_prefab, animation, matchRectTrans, useOutline);
    }

    /// <summary>Large, with the face where the eye looks first.</summary>
    public static void SetHeroStand(this SkeletonView? spine, string prefabName, int heroIdx)
    {
        if (!spine.IsAlive())
            return;
        var place = spine.Owner.Ui;
        var isPlaceholder = string.IsNullOrEmpty(prefabName);
        // Set on both paths, because the same view is reused: a hero shown after a shade would
        // otherwise keep its 1.1 scale and grey tint.
        place.LocalScale = new Vector3(isPlaceholder ? new Vector2(PlaceholderScale) : Vector2.One, 1);
        spine.Color = isPlaceholder ? placeholder : Color.White;
        if (isPlaceholder)
        {
            spine.SetActorByTable(heroIdx, "idle");
            // Clearing the state right after the figure is set keeps the shade from playing its
            // idle.
            spine.State?.Clear();
            place.AnchoredPosition = new Vector2(0, PlaceholderDrop);
        }
        else if (prefabName == Hidden)
        {
            // A later call that finds a figure wakes the owner again, through SetSpinePrefab.
            spine.Owner.SetActive(false);
        }
        else
        {
            spine.SetActor(prefabName, Idle, matchRectTrans: true);
            // Needs the figure set just before, since the face bone is looked up in the current
            // skeleton.
            spine.PutFaceAt(faceOfStand);
        }
    }

    /// <summary>Moves the figure until its face is there; figures without a face stay.</summary>
    public static void PutFaceAt(this SkeletonView spine, Vector2 place)
    {
        // The bone's position is scaled by the zoom and subtracted: for place (0, 50), a face at
        // (10, 400) and zoom 0.5 the figure goes to (-5, -150).
        if (spine.Skeleton?.FindBone(FaceBone) is { } face)
            spine.Owner.Ui.AnchoredPosition = place - face.Position * spine.Zoom;
    }

    /// <summary>One of the deck's heroes, by chance, greets and says something. Hidden when none of them can be shown.</summary>
    public static void SetSpineCharacterWithHeroDeck(this SkeletonView? spineCharacter, DECK_TYPE deckType)
    {
        if (!spineCharacter.IsAlive())
            return;
        var candidates = new List<(int HeroIdx, string StandPrefab)>();
        // Three cases: NONE leaves the list empty and hides the figure, a deck that exists offers
        // its heroes, and a missing deck offers the main hero. A deck whose heroes all fail the
        // check does not fall back to the main hero.
        if (deckType != DECK_TYPE.NONE && UserManager.Instance.FindHeroDeckData(deckType) is { } deck)
        {
            foreach (var heroIdx in deck.GetHeroIndexes())
                SpineUtil.AddValidHeroSpine(heroIdx, candidates);
        }
        else if (deckType != DECK_TYPE.NONE)
        {
            SpineUtil.AddValidHeroSpine(GameUtil.MAIN_HERO_IDX, candidates);
        }
        spineCharacter.Owner.SetActive(candidates.Count > 0);
        if (candidates.Count == 0)
            return;
        var (chosen, prefab) = Dice.Views.Pick(candidates);
        spineCharacter.SetActor(prefab, Idle);
        // Idle is queued behind the greeting. A figure without the greeting simply goes on with
        // idle.
        spineCharacter.PlayOnce(Greeting, Idle);
        spineCharacter.Owner.GetBelow<UiSpeechBubble>()?.SetHero(chosen);
    }

    /// <summary>What that actor holds: the heroine the weapon that her orb gives her, others their own.</summary>
    public static void SpineSetHeroEquipment(this SkeletonView? spineCharacter, int actorIdx)
    {
        var orb = GameUtil.GetOrbWeaponTableData(UserManager.Instance.StatData);
        // When the orb belongs to this actor its costume name is final: if that is empty, the
        // equipment table is not asked and the hands stay as they are.
        var costume = orb is not null && orb.actor_idx == actorIdx
            ? orb.costume_name
            : TableManager.Instance.EquipmentTableData.FindData(actorIdx)?.costume_name;
        if (!string.IsNullOrEmpty(costume))
            spineCharacter.SpineSetCostume(costume, COSTUME_EQUIP_TYPE.WEAPON_0);
    }

    public static void SpineSetCostume(this SkeletonView? spineCharacter, string costumeName, COSTUME_EQUIP_TYPE costumeEquipType)
    {
        if (!spineCharacter.IsAlive())
            return;
        // The controller is added on first use and found again afterwards, so one figure does not
        // collect several.
        var wardrobe = spineCharacter.Owner.Get<SkeletonGraphicCostumeController>() ?? spineCharacter.Owner.Add<SkeletonGraphicCostumeController>();
        wardrobe.SetCostume(costumeName, costumeEquipType);
    }

    /// <summary>The letters of a hero's grade.</summary>
    public static void SetGradeAnimation(this SkeletonView? graphic, int grade)
    {
        // Grades of 1 and below give "n", those above 4 stay "ssr": grade 5 shows
        // ui_rank_symbol_ssr.
        var letters = grade switch { 2 => "r", 3 => "sr", >= 4 => "ssr", _ => "n" };
        graphic.SetUi($"ui_rank_symbol_{letters}", Idle);
    }
}
