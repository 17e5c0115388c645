/*
 * Fills gallery windows and list slots with fixed sample texts, pictures and levels in place of a
 * player's data. The parts held in the fields must be in place before OnStarted runs, because it
 * writes straight into them. Afterwards the click and change handlers alter what is shown, and
 * those with empty bodies leave it as it is. Hero and quest slots keep static counters, so
 * neighbours look different and a slot's look depends on how many were started before it.
 */
using Quellmoor.Engine;

namespace Quellmoor.Gallery;

public class UiGrowthPopupWindow : SampleWindow
{
    private RichText _textBattlePoint;
    private UiToggleGroupOption _option;
    private UiStatEnhanceSlot[] _statSlots = new UiStatEnhanceSlot[3];

    protected override void OnStarted() => _textBattlePoint.Text = "128,450";

    /// <summary>
    /// Only the first of the three slots follows the choice: option 2 makes it read "Lv 130", while
    /// the other two keep their level.
    /// </summary>
    private void OnChangedOption(int option) => _statSlots[0].Show(option);
}

public class UiStatEnhanceSlot : Component
{
    private FirstPicture _imageSelectBG;
    private RichText _textName;
    private RichText _textLevel;
    private RichText _textCurrentValue;
    private Button[] _buttonEnhance = new Button[2];
    private UiEnhanceHelper _enhanceHelper;
    private UiNotifyTarget _notifyTarget;
    private UiCostSlot _costSlot;

    /// <summary>
    /// Counts up from the level that OnStarted writes, so option 0 shows "Lv 128" again. A call
    /// made before OnStarted would be overwritten by it.
    /// </summary>
    public void Show(int option) => _textLevel.Text = $"Lv {128 + option}";

    protected override void OnStarted()
    {
        (_textName.Text, _textLevel.Text, _textCurrentValue.Text) = ("공격력", "Lv 128", "12,840");
        _buttonEnhance[1].Owner.SetActive(false);
    }

    private void OnPointerDown() { }

    private void OnPointerUp() { }

    private void VirtualEnhance() { }

    private void Enhance() { }

    private void OnClickMax() { }
}

public class UiMessagePopupWindow : SampleWindow
{
    private RichText _textTitle, _textTitleBuiltIn, _textMessage, _textMessageBuiltIn;
    private RichText _textServer, _textButtonCancel, _textButtonOk;
    private SceneObject _rootLayout, _objectServer;
    private Game.ContentSizeFitterWithMax? _layoutElement;
    private Button _buttonOne, _buttonTwo;

    protected override void OnStarted()
    {
        _textTitle.Text = "영웅 각성";
        _textMessage.Text = "같은 영웅 <color=#FFE58A>3명</color>을 사용하여 각성합니다. 사용한 영웅은 돌아오지 않습니다. 계속하시겠습니까?";
        (_textButtonCancel.Text, _textButtonOk.Text) = ("취소", "각성");
        _objectServer.SetActive(false);
    }

    private void OnClickSelectServer() { }
}

public class UiHeroSorter : Component
{
    private Toggle[] _toggleEquipList = new Toggle[6];
    private SceneObject? _objectTypeGroup;

    protected override void OnStarted() => _toggleEquipList[5].IsOn = true;

    /// <summary>
    /// Clicking again does not close the group, since this only ever shows it. Without a group the
    /// click does nothing.
    /// </summary>
    private void OnClickSortGroup() => _objectTypeGroup?.SetActive(true);

    private void OnValueChangedEquipType(int type) { }
}

public class UiHeroListPopupWindow : SampleWindow
{
    private UiHeroSorter? _heroSorter;
    private RichText _textOwnedCount, _textBattlePoint;
    private SceneObject _objectNoHero;
    private UiReuseScrollView _scrollHeroSlots;
    private Button _buttonAwakenAll, _buttonSellAll;
    private UiNotifyTarget _notifyTarget, _notifyTarget2;

    protected override void OnStarted()
    {
        (_textOwnedCount.Text, _textBattlePoint.Text) = ("18 / 64", "128,450");
        _objectNoHero.SetActive(false);
        _buttonSellAll.Owner.SetActive(false);
    }

    private void OnClickRankupAll() { }

    private void OnClickSellAll() { }
}

public class UiReuseGridSlot : Component
{
    private SceneObject _spawnTransform;

    protected override void OnCreated()
    {
        // The children are made in OnCreated, a step apart from the OnStarted in which the other
        // slots fill in their contents.
        for (var i = 0; i < 5; i++)
            Templates.Make("UiHeroSlot", _spawnTransform);
    }
}

public class UiHeroListSlot : Component
{
    private static readonly string[] heroes = ["knight", "ranger", "witch", "priestess", "heroine_sword"];
    /// <summary>
    /// Shared by all hero slots and never set back, so a list opened a second time carries on where
    /// the first one stopped.
    /// </summary>
    private static int next;

    private Image _imageBg, _imageIcon, _imageEdge, _imageWeapon, _imageStar;
    private SceneObject _objectLock, _objectEquiped, _objectNotify;
    private RichText _textLevel, _textAmount, _textName;
    private Slider _sliderAmount;

    protected override void OnStarted()
    {
        // Gives 3 to 7, as the remainder is taken before the addition: 0 gives 3, 4 gives 7 and 5
        // gives 3 again. It must be read before the counter moves on below.
        var grade = 3 + next % 5;
        _imageBg.Sprite = Sprites.Find($"grade_back_{grade}");
        _imageEdge.Sprite = Sprites.Find($"grade_frame_{grade}");
        // Uses the old count and then raises it. Names and grades both repeat after five, so each
        // hero keeps one grade: the knight has 3, the witch 5. Another name in the list would
        // break that pairing.
        _imageIcon.Sprite = Sprites.Find($"portrait_{heroes[next++ % heroes.Length]}");
        _imageWeapon.Sprite = Sprites.Find("sword_3");
        (_textLevel.Text, _textName.Text, _textAmount.Text) = ("Lv 37", "기사", "12 / 20");
        _sliderAmount.Value = 0.6f;
        _objectLock.SetActive(false);
        // The counter has already moved on, so the first slot tests 1. The third and sixth slots
        // show the notice, the fourth and eighth count as equipped, and the twelfth is both.
        _objectNotify.SetActive(next % 3 == 0);
        _objectEquiped.SetActive(next % 4 == 0);
        _imageStar.Owner.SetActive(false);
    }

    private void OnClickSlot() { }
}

public class UiFriendPopupWindow : SampleWindow
{
    private UiReuseScrollView _scroll;

    /// <summary>
    /// Tab 0 is the only one with a list; choosing another tab hides it, and coming back shows it
    /// again.
    /// </summary>
    private void OnClickTab(int tab) => _scroll.Owner.SetActive(tab == 0);

    private void OnClickFind() { }

    private void OnClickShop() { }

    private void OnClickAll() { }
}

public class UiFriendSlot : Component
{
    private Image _imageBack, _imageFace, _imageFrame;
    private RichText _textLevel, _textName, _textTime, _textPower;
    private Button _buttonSend;

    protected override void OnStarted()
    {
        _imageBack.Sprite = Sprites.Find("grade_back_4");
        _imageFrame.Sprite = Sprites.Find("grade_frame_4");
        _imageFace.Sprite = Sprites.Find("face_witch");
        (_textLevel.Text, _textName.Text, _textTime.Text, _textPower.Text) = ("58", "세레나무", "접속 중", "284,120");
        _buttonSend.Interactable = true;
    }

    private void OnClickVisit() { }

    private void OnClickSend() { }
}

public class UiOptionPopupWindow : SampleWindow
{
    private Slider[] _sliderVolume = new Slider[3];
    private UiToggleGroupOption _quality, _frameRate;
    private Toggle[] _toggles = new Toggle[3];
    private RichText _textLanguage;

    protected override void OnStarted()
    {
        (_sliderVolume[0].Value, _sliderVolume[1].Value, _sliderVolume[2].Value) = (0.7f, 0.9f, 0.5f);
        _toggles[0].IsOn = _toggles[2].IsOn = true;
        _textLanguage.Text = "한국어";
    }

    private void OnClickTab(int tab) { }

    private void OnChangedQuality(int choice) => _ = (_quality, _frameRate);

    private void OnChangedToggle(bool isOn) { }

    private void OnClickLanguage() { }

    private void OnClickCoupon() { }

    private void OnClickNotice() { }

    private void OnClickLogout() { }
}

public class UiHeroDetailPopupWindow : SampleWindow
{
    private SceneObject _groupHero;
    private SkeletonView _spineIllust;
    private RichText _textGrade, _textName, _textBattlePoint;
    private Image _imageStar;
    private Button[] _buttonNavigation = new Button[2];

    protected override void OnStarted()
    {
        _spineIllust.Figure = "heroine_sword";
        _spineIllust.Play("wait");
        (_textGrade.Text, _textName.Text, _textBattlePoint.Text) = ("전설", "리네아", "128,450");
        // With two navigation buttons the second condition is false, so the star is hidden
        // whatever the group's state. The group is still read first and must be there.
        _imageStar.Owner.SetActive(_groupHero.ActiveSelf && _buttonNavigation.Length == 0);
    }

    private void OnClickIllust() => _spineIllust.Play("victory");

    private void OnClickNext(bool isBack) { }
}

public class UiSampleRewardSlot : Component
{
    private Image _imageBack, _imageIcon, _imageFrame;
    private RichText _textAmount;
}

public class UiQuestPopupWindow : SampleWindow
{
    private UiReuseScrollView _scroll;

    private void OnClickAll() => _scroll.Owner.SetActive(false);
}

public class UiQuestSlot : Component
{
    private static int next;

    private SceneObject[] _objectStates = new SceneObject[3];
    private RichText _textTitle, _textStep;
    private Slider _sliderStep;
    private UiSampleRewardSlot _rewardSlot;

    protected override void OnStarted()
    {
        (_textTitle.Text, _textStep.Text, _sliderStep.Value) = ("몬스터 처치하기", "120 / 200", 0.6f);
        // Division and remainder are worked out from left to right, so slots change state in
        // pairs: counts 0 and 1 give state 0, 2 and 3 give 1, 4 and 5 give 2, and 6 starts over.
        var state = next++ / 2 % 3;
        // Switches the other states off as well, so that exactly one is seen whatever the template
        // had switched on.
        for (var i = 0; i < _objectStates.Length; i++)
            _objectStates[i].SetActive(i == state);
        _ = _rewardSlot;
    }

    private void OnClickCompleteButton() { }
}

public class UiStylesPopupWindow : SampleWindow
{
    private List<UiCostSlot> _costSlots;
}
