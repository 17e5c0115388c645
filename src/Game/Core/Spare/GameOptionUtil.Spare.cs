/*
 * Holds a player's milestones as integer options, each in a private field behind a public property
 * of a similar name. Things that happen once are read and written as switches through IsOn, while
 * progress is kept as a number through Value. The properties only pass values on: they report
 * nothing and do not check what was stored before. That order is left to the callers.
 */
namespace Quellmoor.Game;

/// <summary>What advertisers would want to know of a device: how far its player has come, and what was done for the first time.</summary>
public static partial class GameOptionUtil
{
    /// <summary>
    /// The fields are static, so all callers share one option object for each milestone.
    /// </summary>
    private static readonly GameOptionInt af_install = new("AfInstall", 0);
    private static readonly GameOptionInt af_tou_check = new("AfTouCheck", 0);
    private static readonly GameOptionInt af_register = new("AfRegister", 0);
    private static readonly GameOptionInt af_landing = new("AfLanding", 0);
    private static readonly GameOptionInt af_check_in_shop_first = new("AfCheckInShopFirst", 0);
    private static readonly GameOptionInt af_purchase_first = new("AfPurchaseFirst", 0);
    private static readonly GameOptionInt af_ad_request_first = new("AfAdRequestFirst", 0);
    private static readonly GameOptionInt af_ad_watched_first = new("AfAdWatchedFirst", 0);
    /// <summary>
    /// From here on the options hold numbers and are used through Value, not as switches.
    /// </summary>
    private static readonly GameOptionInt af_on_boarding = new("AfOnBoarding", 0);
    private static readonly GameOptionInt af_stage_clear = new("AfStageClear", 0);
    private static readonly GameOptionInt af_player_level = new("AfPlayerLevel", 0);

    /// <summary>
    /// Setting it does not tell whether it was already set; code that must act once has to read it
    /// before writing.
    /// </summary>
    public static bool AfInstall { get => af_install.IsOn; set => af_install.IsOn = value; }

    /// <summary>The terms were accepted.</summary>
    public static bool AfTouCheck { get => af_tou_check.IsOn; set => af_tou_check.IsOn = value; }

    public static bool AfRegister { get => af_register.IsOn; set => af_register.IsOn = value; }

    public static bool AfLanding { get => af_landing.IsOn; set => af_landing.IsOn = value; }

    public static bool AfCheckInShopFirst { get => af_check_in_shop_first.IsOn; set => af_check_in_shop_first.IsOn = value; }

    public static bool AfPurchaseFirst { get => af_purchase_first.IsOn; set => af_purchase_first.IsOn = value; }

    public static bool AfAdRequestFirst { get => af_ad_request_first.IsOn; set => af_ad_request_first.IsOn = value; }

    public static bool AfAdWatchedFirst { get => af_ad_watched_first.IsOn; set => af_ad_watched_first.IsOn = value; }

    public static int AfOnBoarding { get => af_on_boarding.Value; set => af_on_boarding.Value = value; }

    /// <summary>
    /// Stores what it is given, even a number below the present one, so a caller that wants the
    /// furthest stage compares first.
    /// </summary>
    public static int AfStageClear { get => af_stage_clear.Value; set => af_stage_clear.Value = value; }

    public static int AfPlayerLevel { get => af_player_level.Value; set => af_player_level.Value = value; }
}
