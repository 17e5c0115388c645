/*
 * Shows which pieces of the hero's present gear grade are worn, and asks the server to wear more
 * of them or to raise the grade. RefreshWindow fills the sockets first and then derives the count,
 * the buttons and _isValidEnhance from them, so the grade button relies on it having run. A press
 * on a socket and the auto-equip button both end in Wear. The answers to both kinds of request go
 * through Show, which redraws the window.
 */
namespace Quellmoor.Game;

/// <summary>The gear that a hero wears itself: six pieces of a grade, then it is ready for the next.</summary>
public sealed class UiHeroEquipmentRankTabWindow : UiHeroTabWindow
{
    private const int Sockets = 6;
    private const int BestOfBag = 7;

    private readonly SingleRequest _request = new(rest: SingleRequest.SecondPress);
    private readonly UiHeroEquipmentSocketSlot[] _equipmentSocketSlots = new UiHeroEquipmentSocketSlot[Sockets];
    private Image _imageCurrentEquipGrade;
    private Image _imageNextEquipGrade;
    private SceneObject _objectNextGrade;
    private SceneObject _objectLastGrade;
    private RichText _textEquipmentCount;
    private Button _objectAutoEquipButton;
    private Button _objectEnhanceEquipGradeButton;
    private bool _isValidEnhance;

    public override void RefreshWindow()
    {
        var grades = TableManager.Instance.HeroEquipGradeTableData;
        var user = UserManager.Instance;
        var isOwned = user.FindHeroBagData(HeroIdx) is not null;
        // A hero without gear data counts as grade 1, as in UiHeroEquipmentSocketSlot.FindPiece.
        // The two must agree, or the sockets would show pieces of another grade.
        var grade = user.FindHeroEquipData(HeroIdx)?.grade ?? 1;
        var isLast = grades.FindData(grade + 1) is null;
        _imageCurrentEquipGrade.Sprite = UiUtil.FindHeroRankSprite(grade);
        _objectNextGrade.SetActive(!isLast);
        _objectLastGrade.SetActive(isLast);
        if (!isLast)
            _imageNextEquipGrade.Sprite = UiUtil.FindHeroRankSprite(grade + 1);
        var slots = grades.FindData(grade)?.equip_slots ?? [];
        _equipmentSocketSlots.Fill(slots, (socket, slot) => socket.SetEquipment(HeroIdx, slot, OnClickHeroEquipmentSocketSlot));
        // Only active sockets count, because one that is out of use keeps IsEquiped from its last
        // SetEquipment. With 4 slots and 3 worn this gives "3 / 4" and no valid enhancement.
        var filled = _equipmentSocketSlots.Count(static socket => socket.Owner.ActiveSelf && socket.IsEquiped);
        _isValidEnhance = filled == slots.Count;
        _textEquipmentCount.Text = $"{filled} / {slots.Count}";
        _objectAutoEquipButton.Owner.SetActive(isOwned && !_isValidEnhance);
        _objectAutoEquipButton.IsIdle = !_equipmentSocketSlots.Take(slots.Count).Any(static socket => socket.IsAtHand);
        _objectEnhanceEquipGradeButton.Owner.SetActive(isOwned && !isLast);
        _objectEnhanceEquipGradeButton.IsIdle = !_isValidEnhance;
    }

    public void OnClickHeroEquipmentSocketSlot(EQUIP_SLOT_TYPE slotType) => Wear([slotType]);

    public void OnClickAutoEquip() => Wear(Enumerable.Range(0, Sockets).Select(static slot => (EQUIP_SLOT_TYPE)slot));

    public void OnClickEnhanceEquipGrade()
    {
        // While a request is out the press goes to Send even when pieces are missing, so _request
        // decides what becomes of it.
        if (!_isValidEnhance && !_request.IsOut)
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_MATERIAL);
        else
            _request.Send<NetEnhanceHeroEquipGrade>(
                heard => OnlineManager.Instance.SendEnhanceHeroEquipGrade(HeroIdx, heard),
                OnlineManager.Instance.OnReceiveEnhanceHeroEquipGrade, ev => Show(ev, isAwakening: true));
    }

    public void OnClickBestOfBag() => HeroWindow.OnClickOpenTab(BestOfBag);

    /// <summary>Whatever of it lies in the bag and is not worn yet.</summary>
    private void Wear(IEnumerable<EQUIP_SLOT_TYPE> slots)
    {
        // The slot's number is the index and 0 means nothing to wear there, so slot 2 alone sends
        // 0, 0, idx, 0, 0, 0. Slot numbers must therefore lie between 0 and 5.
        var pieces = new int[Sockets];
        foreach (var slot in slots)
        {
            if (UiHeroEquipmentSocketSlot.FindPiece(HeroIdx, slot) is { } piece && UserManager.Instance.FindEquipmentBagData(piece.idx) is { amount: > 0 }
                && UserManager.Instance.FindHeroEquipData(HeroIdx)?.ToEquipmentIdx(slot) != piece.idx)
                pieces[(int)slot] = piece.idx;
        }
        if (Array.TrueForAll(pieces, static piece => piece == 0))
        {
            UiUtil.SetSimpleMessage(StringId.HAVE_NONE);
            return;
        }
        _request.Send<NetHeroEquipEquipment>(
            heard => OnlineManager.Instance.SendHeroEquipEquipment(HeroIdx, pieces, heard), OnlineManager.Instance.OnReceiveHeroEquipEquipment,
            ev =>
            {
                Show(ev);
                // The closure still holds the pieces that were sent, so just the sockets that
                // changed twinkle.
                for (var slot = 0; ev.IsOk && slot < Sockets; slot++)
                {
                    if (pieces[slot] != 0)
                        _equipmentSocketSlots[slot].Twinkle();
                }
            });
    }

    private void Show(NetAnswer ev, bool isAwakening = false)
    {
        // The answer can come after the window was closed; then nothing is redrawn.
        if (!Owner.ActiveInHierarchy)
            return;
        RefreshWindow();
        HeroWindow.RefreshSelectedHero();
        if (ev.IsOk && isAwakening)
            SoundManager.Instance.PlayAwakening();
    }
}
