/*
 * Gathers stateless helpers and constants that windows share: docking panels, converting positions
 * between screen, canvas and world, finding sprites by grade or type, and turning numbers, rewards
 * and grades into text. Most sprite finders only build a name from a prefix or a format and leave
 * the search to FindItemSprite or FindSprite. The canvas properties read MainUiController anew on
 * each call.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

public static partial class UiUtil
{
    /// <summary>
    /// D2 pads whole numbers to two digits: 5, 7 and 30 give 05:07:30. It does not accept
    /// fractions.
    /// </summary>
    public const string TIME_FORMAT = "{0:D2}:{1:D2}:{2:D2}";
    public const string COLOR_CODE_FORMAT = "#{0}";
    public const string PRODUCT_TEXT_FORMAT = "- {0} x{1}";
    public const string REQUIRE_ITEM_COUNT = "( {0} / {1} )";
    public const string LEVEL_TEXT_FORMAT = "Lv. {0}";
    public const string ENHANCE_LEVEL_TEXT_FORMAT = "+{0}";

    public const string MAX_TEXT = "MAX";

    public const int INVAILD_VALUE = -1;
    /// <summary>
    /// Lies just below MIN_GRADE, so it cannot be taken for a real grade.
    /// </summary>
    public const int INVAILD_GRADE = 0;
    public const int MIN_GRADE = 1;
    public const int MAX_GRADE = 6;
    public const int MAX_BAG_LEVEL = 5;
    public const int MAX_WEEKLY_REWARD = 5;
    public const int MAX_DAILY_REWARD = 5;
    public const int HEART_REQUEST_TIME = 60;
    public const int DEFAULT_START_PAGE = 1;
    public const int DEFALUT_MIN_PAGE = 1;
    public const float DIALOG_TYPING_DELAY = 0.01f;
    public const int LIMIT_INIFINITY_CLEAR_COUNT = 20;
    public const int ValueToRatio = 100;

    // What a point of a stat counts in the battle power.
    public const int ATK_BATTLE_RATE = 20;
    public const int DEF_BATTLE_RATE = 10;
    public const int HP_BATTLE_RATE = 1;
    public const int MP_BATTLE_RATE = 1;
    public const int HP_RECOVERY_BATTLE_RATE = 1;
    public const int MP_RECOVERY_BATTLE_RATE = 1;
    public const int CRI_RATE_BATTLE_RATE = 10;
    public const int CRI_DAMAGE_BATTLE_RATE = 5;
    public const int ACCURACY_BATTLE_RATE = 5;
    public const int EVADE_BATTLE_RATE = 10;
    public const int DAMAGE_RATE_BATTLE_RATE = 5;
    public const int DAMAGE_BATTLE_RATE = 5;
    public const int ATK_SPEED_BATTLE_RATE = 2;
    public const int MOVE_SPEED_BATTLE_RATE = 2;
    public const int HP_POTION_BATTLE_RATE = 1;
    public const int MP_POTION_BATTLE_RATE = 1;

    // Digits drawn as pictures; the prefix chooses the kind of digits.
    public const string SPRITE_FONT = "<sprite={0}{1}>";
    /// <summary>
    /// The prefix and one digit form a single number: prefix 3 with digit 7 gives
    /// &lt;sprite=37&gt;.
    /// </summary>
    public const string SPRITE_DAMAGE_FONT = "<sprite={0}{1}>";
    public const string NORMAL_DAMAGE_PREFIX = "1";
    public const string CRITICAL_DAMAGE_PREFIX = "3";
    public const string HP_RECOVERY_PREFIX = "4";
    public const string MP_RECOVERY_PREFIX = "2";
    public const string GUARD_DAMAGE_PREFIX = "";

    public const string TITLE_GRADE_PREFIX = "popup_grade_";
    public const string EQUIP_TYPE_GRADE_PREFIX = "category_grade_";

    public const string CLASS_CARD_GRADE_BACK = "card_grade_{0}_back";
    public const string CLASS_CARD_GRADE_FRONT = "card_grade_{0}_frame";
    public const string CLASS_CARD_PROGRESS_GRADE_BACK = "progress_grade{0}_back";
    /// <summary>
    /// Takes the grade and then the rank, unlike the formats above, which take the grade alone.
    /// </summary>
    public const string CLASS_CARD_PROGRESS_GRADE_FRONT = "progress_grade{0}_{1}";

    /// <summary>By grade.</summary>
    public static readonly int[] CLASS_GRADES = [1, 2, 3, 4, 4, 4, 7, 7, 7, 7, 11, 11];

    /// <summary>By grade, from 1.</summary>
    public static readonly int[] CATEGORY_GRADES = [1, 2, 3, 4, 4, 4, 7, 7, 7, 7, 11, 12];

    /// <summary>By grade: how far the bar of a class card stands from its edge.</summary>
    public static readonly int[] CALSS_PROGRESS_HEIGHT = [-5, -10, -1, -1, -6];

    /// <summary>
    /// A share of 1 is held as 10000, so the smallest step is 0.0001.
    /// </summary>
    private const int DBRatio = 10000;

    /// <summary>Opens it there.</summary>
    public static void SetDockPannel(UiTransform? transform, UiBaseWindow? pannel)
    {
        // If either is missing, the panel is not even opened.
        if (transform is null || pannel is null)
            return;
        pannel.Open();
        pannel.Owner.SetParent(transform.Owner);
        // Comes after the new parent is set, because the anchors refer to the parent's rectangle.
        pannel.Owner.Ui.FillAnchors();
    }

    /// <summary>
    /// Quits the panel without giving it another parent here.
    /// </summary>
    public static void SetUnDockPannel(UiBaseWindow pannel) => pannel.Quit();

    /// <summary>
    /// Gives null for null and for a transform that is no UiTransform.
    /// </summary>
    public static UiTransform? ToRect(this Transform? transform) => transform as UiTransform;

    /// <summary>Takes all the room that its anchors give it.</summary>
    public static void FillAnchors(this UiTransform rect)
    {
        rect.LocalScale = Vector3.One;
        rect.LocalPosition = Vector3.Zero;
        rect.AnchoredPosition = Vector2.Zero;
        // With both offsets at zero the edges lie exactly on the anchors.
        rect.SetOffsets(Vector2.Zero, Vector2.Zero);
    }

    /// <summary>
    /// Divides the world position by the world scale, axis by axis, and takes no account of the
    /// parent's position: (200, 100) at scale 2 gives (100, 50).
    /// </summary>
    public static Vector3 GetLocalPosition(this Transform transform) => transform.Position / transform.WorldScale;

    /// <summary>Brings down what stands above a height.</summary>
    public static void FitInTop(this Transform transform, float top)
    {
        // Negative when the transform stands too high: a top of 100 and a height of 130 give -30.
        // At or below the top nothing moves.
        var way = top - transform.GetLocalPosition().Y;
        if (way >= 0)
            return;
        // The own up direction in the world, so a turned transform moves along its own axis.
        // Normalising takes the scale out, and the next line puts it back: -30 at scale 2 moves
        // the world position by 60.
        var up = Vector2.Normalize(Vector2.TransformNormal(Vector2.UnitY, transform.WorldMatrix));
        transform.Position += new Vector3(up * way * transform.WorldScale.Y, 0);
    }

    /// <summary>The edges count.</summary>
    public static bool IsPointInRange(Vector2 position, Vector2 maxPoint, Vector2 minPoint) =>
        position == Vector2.Clamp(position, minPoint, maxPoint);

    /// <summary>From the middle of the screen, y down in the inner rectangle.</summary>
    public static Vector2 GetCenterPosition(this UiTransform rectTrans, Rect rect)
    {
        // With a screen of 1920 by 1080, a size of 400 by 300 and a centre at (250, 100), the way
        // is (50, -50) and the result (1010, 590).
        var way = rect.Center - rectTrans.Size / 2;
        return Display.Size / 2 + new Vector2(way.X, -way.Y);
    }

    /// <summary>
    /// Viewport coordinates run from 0 to 1, so taking off a half puts the origin in the middle:
    /// (0.75, 0.5) on a canvas of 1000 by 600 gives (250, 0). The depth is dropped.
    /// </summary>
    public static Vector3 ViewportToCanvasPosition(this Canvas canvas, Vector3 viewportPosition) =>
        new((new Vector2(viewportPosition.X, viewportPosition.Y) - new Vector2(0.5f)) * canvas.Owner.Ui.Size, 0);

    /// <summary>Where on the canvas something of the world is seen, from its middle.</summary>
    public static Vector3 WorldToCanvasPosition(this Canvas canvas, Vector3 worldPosition, Camera? camera = null) =>
        (camera ?? Camera.Main) is { } eye ? canvas.ViewportToCanvasPosition(new Vector3(eye.ToViewport(worldPosition), 0)) : default;

    /// <summary>
    /// Dividing by the screen size makes pixels into viewport shares, so the canvas may have
    /// another size than the screen.
    /// </summary>
    public static Vector3 ScreenToCanvasPosition(this Canvas canvas, Vector3 screenPosition) =>
        canvas.ViewportToCanvasPosition(new Vector3(new Vector2(screenPosition.X, screenPosition.Y) / Display.Size, 0));

    /// <summary>The middle of an element, wherever its pivot is.</summary>
    public static Vector3 GetWidgetWorldPoint(this UiTransform rect)
    {
        // The local position is that of the pivot. With the pivot at (0, 0) and a size of 100 by
        // 40, the middle lies (50, 20) further on.
        var middle = rect.LocalPosition + new Vector3((new Vector2(0.5f) - rect.Pivot) * rect.Size, 0);
        // The local position is measured in the parent's space, so the parent converts it; without
        // a parent it already counts as the world position.
        return rect.Parent?.ToWorld(middle) ?? middle;
    }

    public static Vector3 GetWorldPointInWidget(this UiTransform rect, Vector3 worldPoint) => rect.ToLocal(worldPoint);

    public static Sprite? FindEquipmentGradeSlot(int grade) => FindItemSprite(GRADE_PREFIX + grade);

    public static Sprite? GetCardGradeSlot(int grade) => FindItemSprite(GRADE_PREFIX + grade);

    public static Sprite? FindCostGradeSprite(Cost cost) => FindRewardGradeSprite(cost.RewardType, cost.TableId);

    /// <summary>
    /// The grade itself is the index, so 0 to 11 are valid and anything else throws; 6 leads to
    /// picture 7.
    /// </summary>
    public static Sprite? FindClassGradeSprite(int grade) => FindItemSprite(GRADE_PREFIX + CLASS_GRADES[grade]);

    /// <summary>
    /// The table starts at grade 1, hence the minus one: valid grades are 1 to 12, and grade 5
    /// reads the fifth entry, 4. Grade 0 throws.
    /// </summary>
    public static Sprite? FindTitleGradeSprite(int grade) => FindItemSprite(TITLE_GRADE_PREFIX + CATEGORY_GRADES[grade - 1]);

    public static Sprite? FindItemEquipTypeGradeSprite(int grade) => FindItemSprite(EQUIP_TYPE_GRADE_PREFIX + CATEGORY_GRADES[grade - 1]);

    public static Sprite? FindItemEquipSlotTypeSprite(EQUIP_SLOT_TYPE type) => FindItemSprite(EQUIP_TYPE_PREFIX + type);

    public static Sprite? FindItemEquipBgSprite(bool isEmpty) => FindItemSprite(isEmpty ? "slot_none" : "slot_back");

    public static Sprite? FindCardGradeBackSprite(int grade) =>
        FindSprite(SPRITE_ATLAS_TYPE.ClassCard, string.Format(CLASS_CARD_GRADE_BACK, grade));

    public static Sprite? FindCardGradeFrontSprite(int grade) =>
        FindSprite(SPRITE_ATLAS_TYPE.ClassCard, string.Format(CLASS_CARD_GRADE_FRONT, grade));

    public static Sprite? FindCardGradeProgressBackSprite(int grade) =>
        FindSprite(SPRITE_ATLAS_TYPE.ClassCard, string.Format(CLASS_CARD_PROGRESS_GRADE_BACK, grade));

    /// <summary>
    /// Grade 3 with rank 2 looks for progress_grade3_2.
    /// </summary>
    public static Sprite? FindCardGradeProgressFrontSprite(int grade, int rank) =>
        FindSprite(SPRITE_ATLAS_TYPE.ClassCard, string.Format(CLASS_CARD_PROGRESS_GRADE_FRONT, grade, rank));

    /// <summary>
    /// The grade is the index, so only 0 to 4 are valid; others throw.
    /// </summary>
    public static int FindCardGradeProgressHeight(int grade) => CALSS_PROGRESS_HEIGHT[grade];

    /// <summary>
    /// Null when the table has no row for the hero.
    /// </summary>
    public static Sprite? FindClassCharacterIcon(int heroIdx) =>
        TableManager.Instance.HeroTableData.FindData(heroIdx) is { } row ? FindSprite(row.atlas_name, row.icon_class_character_name) : null;

    public static void SetHeroIconAndEdge(int heroIdx, Image? imageIcon, Image? imageEdge)
    {
        var hero = FindHeroOrMain(heroIdx);
        // Each image is checked by itself, so a caller can pass just one of them.
        if (imageIcon.IsAlive())
            imageIcon.Sprite = FindSprite(hero.atlas_name, hero.icon_name);
        if (imageEdge.IsAlive())
            imageEdge.Sprite = FindHeroEdgeSprite(hero.grade);
    }

    public static void CreateErrorWindow(string message, Action<bool>? onClickDelegate = null) => SetMessage(message, "ERROR", onClickDelegate);

    /// <summary>
    /// Has the same title as CreateErrorWindow, but two named buttons.
    /// </summary>
    public static void CreateDoubleButtonSystemWindow(string message, string button1Name, string button2Name, Action<bool>? onClickDelegate = null) =>
        SetMessage(message, "ERROR", onClickDelegate, MessageWindowType.TwoButton, button1Name, button2Name);

    /// <summary>In short, or a dash for what is no number.</summary>
    public static string ToBigIntegerText(string text) =>
        BigInteger.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value.ToPrice() : "-";

    /// <summary>The digits as pictures.</summary>
    public static string NumberToSpriteString(long value, DAMAGE_TYPE damageType)
    {
        // Every type not named here gets the guard prefix, so a new kind of damage needs its own
        // case to look different.
        var prefix = damageType switch
        {
            DAMAGE_TYPE.NORMAL => NORMAL_DAMAGE_PREFIX,
            DAMAGE_TYPE.CRITICAL => CRITICAL_DAMAGE_PREFIX,
            DAMAGE_TYPE.HP_RECOVERY => HP_RECOVERY_PREFIX,
            DAMAGE_TYPE.MP_RECOVERY => MP_RECOVERY_PREFIX,
            _ => GUARD_DAMAGE_PREFIX,
        };
        var digits = value.ToString(CultureInfo.InvariantCulture);
        // Each digit gets its own tag: 120 as CRITICAL gives <sprite=31><sprite=32><sprite=30>.
        return string.Concat(digits.Select(digit => string.Format(SPRITE_DAMAGE_FONT, prefix, digit)));
    }

    public static string NumberToSpriteString(int value) => NumberToSpriteString(value, DAMAGE_TYPE.NORMAL);

    /// <summary>
    /// The ratio says how many units make one percent, and nothing is multiplied by 100: 250 with a
    /// ratio of 100 gives "2.5 %". The cast keeps the decimals that whole-number division would
    /// lose.
    /// </summary>
    public static string ToPercentText(int value, int valueToRatio) =>
        ((double)value / valueToRatio).ToString(CultureInfo.InvariantCulture) + " %";

    /// <summary>
    /// Takes a share, not a number out of 100: 0.25 gives 2500. The cast cuts off the rest, so
    /// 0.00019 gives 1.
    /// </summary>
    public static int PercentToDB(float percent) => (int)(percent * DBRatio);

    public static float DBToPercent(int value) => (float)value / DBRatio;

    /// <summary>The lowest bit first.</summary>
    public static BitArray LongToBitArray(long value) => new(BitConverter.GetBytes(value));

    /// <summary>White for what is no colour.</summary>
    public static Color ParseHtmlColor(string htmlString) => Color.TryParse(htmlString, out var color) ? color : Color.White;

    /// <summary>The frame of a reward by its row alone; windows ask <see cref="TeamExtensions.GetGrade(REWARD_TYPE, int)"/>.</summary>
    public static int FindRewardGrade(REWARD_TYPE rewardType, int attrid) =>
        rewardType == REWARD_TYPE.COSTUME ? 1 : rewardType.GetGrade(attrid);

    public static string ToText(this Cost cost, bool isShowAmount) => ToText(cost.RewardType, cost.TableId);

    /// <summary>
    /// The separator stands only between rewards, so one reward has none and an empty list gives an
    /// empty text.
    /// </summary>
    public static string ToText(this List<Reward> rewards, string perLineString, bool isShowAmount) =>
        string.Join(perLineString, rewards.Select(reward => reward.ToText(isShowAmount)));

    public static string ToDescription(this Reward reward) => ToDescription(reward.RewardType, reward.Index);

    /// <summary>
    /// Grades outside 1 to 5 give an empty text. Within them the grade picks both the text, counted
    /// on from ORB_GRADES, and the colour.
    /// </summary>
    public static string ToTitleGradeText(int grade) =>
        grade is >= 1 and <= 5 ? LocalizeUtil.GetText(FirstTextId.ORB_GRADES + grade).ToColor(itemGradeColors[grade]) : "";

    /// <summary>
    /// Null while there is no MainUiController, as with the two below; callers have to check.
    /// </summary>
    public static SceneObject? FullscreenPopupCanvas => MainUiController?.FullScreenPopupCanvas;

    public static SceneObject? MainCanvas => MainUiController?.MainCanvas;

    public static SceneObject? ModalPopupCanvas => MainUiController?.ModalPopupCanvas;
}
