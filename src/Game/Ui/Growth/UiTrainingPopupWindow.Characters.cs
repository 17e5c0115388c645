/*
 * Dresses the figures of the training window for a weapon and lets them strike. A weapon's
 * distance from DAGGER is the index into the leader, companion and costume lists, so their order
 * has to follow the enum. PlaySpineAnimation is the way in after a training: it changes the
 * figures only if the weapon is another one, then has them strike. _lastWeaponType carries the
 * weapon over to the costume.
 */
namespace Quellmoor.Game;

/// <summary>Who trains: the heroine in front of her companions, all with the weapon that was trained last.</summary>
public sealed partial class UiTrainingPopupWindow
{
    private const string IDLE_ANIMATION = "idle";

    private static readonly string[] ATTACK_ANIMATION_LIST = ["attack0", "attack1", "attack2"];

    // By weapon, from the dagger.
    private static readonly string[] leaders = ["heroine_dagger", "heroine_sword", "heroine_bow", "heroine_staff", "heroine_mace"];
    private static readonly string[] companions = ["shade", "knight", "ranger", "witch", "priestess"];
    private static readonly string[] _spineCostumeNamePrefixList = ["dagger_", "sword_", "bow_", "staff_", "mace_"];

    private SkeletonView _spineLeaderCharacter;
    private SkeletonView[] _spineSubCharacters = [];
    private STAT_CATEGORY_TYPE _lastWeaponType = STAT_CATEGORY_TYPE.SWORD;

    public void SetCharacterByWeaponType(STAT_CATEGORY_TYPE weapon, bool isForced)
    {
        // Open forces the change, because the field starts with SWORD and an equal weapon would
        // otherwise be skipped before any actor was set.
        if (!isForced && weapon == _lastWeaponType)
            return;
        var look = weapon - STAT_CATEGORY_TYPE.DAGGER;
        _spineLeaderCharacter.SetActor(leaders[look], IDLE_ANIMATION);
        foreach (var companion in _spineSubCharacters)
            companion.SetActor(companions[look], IDLE_ANIMATION);
        // The costume is chosen by this field, so it is set first.
        _lastWeaponType = weapon;
        SetCharacterWeaponCostume();
    }

    /// <summary>Their weapons get finer with the training rank.</summary>
    public void SetCharacterWeaponCostume()
    {
        if (TableManager.Instance.TrainingRankTableData.FindData(UserManager.Instance.TrainingRank) is not { } row)
            return;
        var look = _lastWeaponType - STAT_CATEGORY_TYPE.DAGGER;
        // For the sword, whose index is 1, a costume_index entry of 3 gives "sword_3".
        var costume = $"{_spineCostumeNamePrefixList[look]}{row.costume_index[look]}";
        _spineLeaderCharacter.SpineSetCostume(costume, COSTUME_EQUIP_TYPE.WEAPON_0);
        foreach (var companion in _spineSubCharacters)
            companion.SpineSetCostume(costume, COSTUME_EQUIP_TYPE.WEAPON_0);
    }

    /// <summary>All strike alike; whoever still does goes on.</summary>
    public void PlayCharacterAnimation()
    {
        var attack = Dice.Views.Pick(ATTACK_ANIMATION_LIST);
        foreach (var companion in _spineSubCharacters)
            Strike(companion, attack);
        Strike(_spineLeaderCharacter, attack);
    }

    public void PlaySpineAnimation(STAT_CATEGORY_TYPE weapon)
    {
        SetCharacterByWeaponType(weapon, isForced: false);
        PlayCharacterAnimation();
    }

    private static void Strike(SkeletonView figure, string attack)
    {
        if (figure.State?.Current?.Name != IDLE_ANIMATION)
            return;
        figure.Play(attack, loops: false);
        // Idle is queued for the end of the attack; without it the test above would turn down
        // later strikes.
        figure.State.Add(IDLE_ANIMATION, loops: true, figure.State.Current?.CompletionTime ?? 0);
    }
}
