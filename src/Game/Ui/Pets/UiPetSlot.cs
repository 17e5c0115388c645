/*
 * Draws one pet's slot in a list and reports clicks on it to whoever made it. Initialize fills in
 * what depends only on the pet's table row, then calls Refresh, which reads the player's bag entry
 * again and redraws level, stars, pieces, lock and equipped mark. RefreshNotification redraws just
 * the mark, and OnClickSlot uses it once the pet stops being new. Initialize must come first,
 * since the rest relies on the index, grade and callback it stores.
 */
namespace Quellmoor.Game;

/// <summary>A pet among all that one can have.</summary>
public sealed partial class UiPetSlot : Component
{
    private const int BadgeOfFirstGrade = 1;
    private const string NoPieces = "0/0";

    private Image _imageBg;
    private Image _imageFrame;
    private Image _imageIcon;
    private Image _imageStar;
    private Image _imageLeft;
    private Image _imageRight;
    private RichText _textName;
    private RichText _textAmount;
    private RichText _textLevel;
    private Slider _slideAmount;
    private SceneObject _imageNotify;
    private SceneObject _objectEquiped;
    private SceneObject _objectLock;
    private int _index;
    private int _grade;
    private NetBagData? _netBagData;
    private Action<UiPetSlot> _onClickEvent;

    /// <summary>With the presses that are under way.</summary>
    public int PetLevel { get; private set; }

    public int Index => _index;

    /// <summary>0 for one that the player does not have.</summary>
    public int Rank => _netBagData?.rank ?? 0;

    public bool HasItem => _netBagData is not null;

    public void Initialize(int index, Action<UiPetSlot> onClick)
    {
        _index = index;
        _onClickEvent = onClick;
        // An index without a table row ends here: index and callback are kept, but nothing is
        // drawn.
        if (TableManager.Instance.PetTableData.FindData(index) is not { } row)
            return;
        _grade = row.grade;
        _textName.Text = LocalizeUtil.GetText(row.name_idx);
        _imageIcon.Sprite = UiUtil.FindPetBigIcon(index);
        // Sprite names count from 1 while grades are shifted by one: grade 0 takes rank_text_1,
        // grade 2 takes rank_text_3.
        _imageLeft.Sprite = AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Growth, $"rank_text_{row.grade + BadgeOfFirstGrade}");
        _imageRight.Sprite = row.element_type.ToSprite();
        Refresh();
    }

    public void Refresh()
    {
        var user = UserManager.Instance;
        _netBagData = user.FindPetBagData(_index);
        // A target level above 0 wins over the saved one: target 12 with saved 10 gives 12, target
        // 0 gives 10, and without a bag entry it is 0.
        PetLevel = EnhanceManager.Instance.GetTargetLevel(EnhanceManager.TYPE.PET, _index) is > 0 and var target ? target : _netBagData?.level ?? 0;
        HeroCards.ShowStars(_imageStar, Rank);
        HeroCards.ShowPieces(_textAmount, _slideAmount, _netBagData, user.GetPetAwakeningCost(_index), NoPieces);
        _slideAmount.Owner.SetActive(HasItem);
        _textLevel.Text = HasItem ? string.Format(UiHeroSlot.TEXT_FORMAT_LEVEL, PetLevel) : "";
        _objectEquiped.SetActive(HasItem && user.PetIdx == _index);
        _objectLock.SetActive(!HasItem);
        _imageBg.Sprite = UiUtil.FindHeroSlotBgSprite(_grade);
        _imageFrame.Sprite = UiUtil.FindHeroSlotEdgeSprite(_grade);
        RefreshNotification();
    }

    /// <summary>Shows whether there is something to do with this pet.</summary>
    public void RefreshNotification()
    {
        var user = UserManager.Instance;
        var isNew = user.FirstAcquiredPet.Contains(_index);
        UiNotifyTarget.ShowMark(
            _imageNotify, HasItem && (isNew || user.IsPetAwakeningAvailable(_index) || user.HasRefundablePetPeice(_index)), isNew);
    }

    public void OnClickSlot()
    {
        _onClickEvent(this);
        // Remove is true only if the pet was still marked new, so later clicks skip both
        // refreshes.
        if (!UserManager.Instance.FirstAcquiredPet.Remove(_index))
            return;
        RefreshNotification();
        NotificationManager.Instance.RefreshPet();
    }
}
