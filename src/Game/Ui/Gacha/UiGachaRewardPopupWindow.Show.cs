/*
 * Runs the show of a summon as routines. OpenBox plays chest and cards, then hands over to
 * OpenReward, which uncovers the slots one by one and lets Present bring chosen heroes forward.
 * SetGachaReward has to fill _currentRewards and _resultSlots before it starts OpenBox. _opening
 * holds the routine that is running and turns null when the show ends, which is how skipping,
 * quitting and IsShowing know where things stand.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>The show: the chest, the cards whose backs tell what to hope for, and the newcomers.</summary>
public sealed partial class UiGachaRewardPopupWindow
{
    /// <summary>
    /// Indices into both _objectOpening and _spineOpening, which must keep the same order.
    /// </summary>
    private const int Box = 0, Cards = 1;
    private const int Papers = 10, Grades = 10, HighestPaperGrade = 4, HighestPaper = 3;
    private const float PaperScale = 2;
    private const float BackgroundSeconds = 0.2f, LastSeconds = 0.2f;
    private const float StandSeconds = 1;
    /// <summary>
    /// How long Present sleeps between two looks at _isContinue, so a tap is noticed about this
    /// late at worst.
    /// </summary>
    private const float TapSeconds = 0.14f;
    private const float AppearSeconds = 0.3f, AppearScale = 1.5f;
    private const string Paper = "paper", Light = "light";

    private readonly SceneObject[] _objectOpening = new SceneObject[2];
    private readonly SkeletonView[] _spineOpening = new SkeletonView[2];

    /// <summary>Nobody steps forward twice.</summary>
    private readonly List<int> _directingHeroIdx = [];
    private SkeletonView _spineBg;
    private SkeletonView _spineStand;
    private SkeletonView _spineLight;
    private SceneObject _groupOpening;
    private SceneObject _groupResult;
    private SceneObject _groupStand;
    private SceneObject _objectStandContinue;
    private UiSpeechBubble _speechBubble;
    private RichText _textStandGrade;
    private SceneObject _objectStandName;
    private RichText _textStandName;
    private Image _imageStandGrade;
    private bool _isContinue;

    /// <summary>The highest whose sound this show has had.</summary>
    private int _heardGrade;

    public void OnClickSkipOpen()
    {
        // Null means that no show is running, and a finished one must not start again.
        if (_opening is null)
            return;
        _opening.Stop();
        // A stopped Present never reaches its own HideStand, so the stage is cleared here.
        // OpenReward then starts from the first slot, but heroes already in _directingHeroIdx are
        // passed over.
        HideStand();
        _opening = CoroutineManager.Instance.StartRoutine(OpenReward());
    }

    public void OnClickContinue() => _isContinue = true;

    private void HideStand()
    {
        _spineStand.Owner.SetActive(false);
        _spineLight.Owner.SetActive(false);
        _groupStand.SetActive(false);
    }

    private IEnumerator OpenBox()
    {
        var isSkipped = _toggleSkipOpen.IsOn;
        ShowOpening(isSkipped ? Cards : Box);
        if (!isSkipped)
        {
            SoundManager.Instance.PlayShowSound(ChestSound, CardVolume);
            yield return Play(Box, "idle0");
            ShowOpening(Cards);
            // Comes before "idle1", so that the cards already have their backs when they start to
            // move.
            SetupCardSpine();
            yield return Play(Cards, "idle1");
            _spineBg.Color = new Color(1, 1, 1, 0);
            _spineBg.Tint(Color.White, BackgroundSeconds).SetEase(Ease.InCirc);
        }
        // The new routine takes the place of this one in _opening, so a skip from now on stops
        // OpenReward and not a routine that has ended.
        _opening = CoroutineManager.Instance.StartRoutine(OpenReward());
    }

    private void ShowOpening(int shown) => _objectOpening.ShowOnly(shown);

    private Wait Play(int opening, string animation)
    {
        // Clears what still plays, so that the animation starts alone. If there is no such
        // animation the wait is 0 seconds and the show goes on.
        _spineOpening[opening].State?.Clear();
        return Wait.Seconds(_spineOpening[opening].Play(animation, loops: false)?.Duration ?? 0);
    }

    /// <summary>
    /// The rarest take their cards first; when more come than there are cards, nobody misses the others. For the very best no card is good
    /// enough: where one would lie, there is light.
    /// </summary>
    private void SetupCardSpine()
    {
        if (_spineOpening[Cards].Skeleton is not { } skeleton)
            return;
        skeleton.SetToSetupPose();
        Span<int> counts = stackalloc int[Grades];
        foreach (var reward in _currentRewards)
        {
            // Drops the -1 of things without a grade, which would fall outside the array.
            if (GradeOf(reward) is >= 0 and < Grades and var grade)
                counts[grade]++;
        }
        Span<int> papers = stackalloc int[Papers];
        var free = Enumerable.Range(0, Papers).ToList();
        // Goes from grade 4 down to 1 while places are free. With one reward of grade 4, three of
        // 3 and eight of 2, the first two grades take four places, and six of the eight get the
        // rest.
        for (var grade = HighestPaperGrade; grade > 0; grade--)
        {
            for (var i = 0; i < counts[grade] && free.Count > 0; i++)
                papers[TakePlace()] = grade;
        }
        for (var best = _currentRewards.Count(static reward => GradeOf(reward) > HighestPaperGrade); best > 0 && free.Count > 0; best--)
        {
            var place = TakePlace();
            skeleton.SetPicture(Light + place, Light + place);
        }
        for (var i = 0; i < Papers; i++)
        {
            skeleton.FindBone(Paper + i)?.ScaleX = papers[i] > 0 ? PaperScale : 0;
            // Four grades share three pictures: 1 and 2 both give paper1, 3 gives paper2 and 4
            // gives paper3. Places without a paper were scaled to 0 above and stay unseen.
            if (papers[i] > 0)
                skeleton.SetPicture(Paper + i, Paper + Math.Clamp(papers[i] - 1, 1, HighestPaper));
        }

        int TakePlace()
        {
            // A place is drawn at random and leaves the list, so none is given twice. Callers must
            // check that one is free, since an empty list has nothing to index.
            var place = free[Dice.Views.Next(0, free.Count)];
            free.Remove(place);
            return place;
        }
    }

    /// <summary>
    /// Answers -1 for other kinds and for missing rows. Gear is moved to the heroes' scale by the
    /// overload below: grades 1 and 2 give 1, 4 gives 3, 7 gives 5, and the SPECIAL slot gives 5
    /// whatever its grade.
    /// </summary>
    private static int GradeOf(NetRewardInfo reward) => (REWARD_TYPE)reward.type switch
    {
        REWARD_TYPE.HERO => TableManager.Instance.HeroTableData.FindData(reward.idx)?.grade ?? -1,
        REWARD_TYPE.PET => TableManager.Instance.PetTableData.FindData(reward.idx)?.grade ?? -1,
        REWARD_TYPE.EQUIPMENT => GradeOf(TableManager.Instance.EquipmentTableData.FindData(reward.idx)),
        _ => -1,
    };

    /// <summary>Gear has more grades than heroes: the one of those whose colour is next to that of its frame.</summary>
    private static int GradeOf(EquipmentTable.EquipmentData? gear) => gear switch
    {
        null => -1,
        { equip_slot: EQUIP_TYPE.SPECIAL } => HighestPaperGrade + 1,
        _ => Math.Clamp(gear.grade - 1, 1, HighestPaperGrade + 1),
    };

    private IEnumerator OpenReward()
    {
        SetState(STATE_TYPE.RESULT);
        for (var i = 0; i < _resultSlots.Count; i++)
        {
            var slot = _resultSlots[i];
            slot.SetActive(true);
            // The tween below runs from the large scale back to the one the slot has now. One cut
            // off halfway, say at 1.2, would make 1.2 the final size, so it is brought to its end
            // first.
            Tweens.Kill(slot.Transform, complete: true);
            slot.Transform.Scale(AppearScale, AppearSeconds).From().SetEase(Ease.OutBack);
            if (slot.Get<UiHeroItemSlot>() is { } card && !card.IsHeroPiece() && card.HasValidStandPrefab()
                && TableManager.Instance.HeroTableData.FindData(_currentRewards[i].idx) is { show_first_gacha: YES_NO_TYPE.YES } hero
                && !_directingHeroIdx.Contains(hero.idx))
            {
                // Stepped by hand instead of started as a routine of its own: stopping _opening
                // then stops Present too, and the next slot waits until the hero has left.
                var steps = Present(hero);
                while (steps.MoveNext())
                    yield return steps.Current;
            }
        }
        // Sounds when a card beats every hero who stepped forward: after a guest of grade 3, a
        // best of 4 is heard and a best of 3 is not.
        if (_currentRewards.Max(GradeOf) is var best && best > _heardGrade)
            PlayReveal(best, CardVolume);
        yield return CoroutineManager.Waitforseconds(LastSeconds);
        _opening = null;
        TellAchievements();
        // A retry that is already waiting isn't doubled. StopShow sets _retry back to null before
        // the next result.
        if (_toggleAutoRetry.IsOn && _retry is null)
            _retry = CoroutineManager.Instance.StartRoutine(RetryGacha());
    }

    /// <summary>
    /// Four sounds serve all grades: 1 takes the first, 4 and 5 the last, and anything below 1 the
    /// first as well.
    /// </summary>
    private void PlayReveal(int grade, float volume = 1)
    {
        _heardGrade = Math.Max(_heardGrade, grade);
        SoundManager.Instance.PlayShowSound(gradeSounds[Math.Clamp(grade, 1, gradeSounds.Length) - 1], volume);
    }

    /// <summary>Full size, in the light of the grade, until the player has seen enough. First one sees how rare a guest it is, then who.</summary>
    private IEnumerator Present(HeroTable.HeroData hero)
    {
        // Forgets a tap from the guest before. One made during the two waits below is kept and
        // ends the scene as soon as the loop is reached.
        _isContinue = false;
        // Noted before the first wait, so a hero whose scene is skipped halfway counts as seen.
        _directingHeroIdx.Add(hero.idx);
        _objectStandContinue.SetActive(false);
        _objectStandName.SetActive(false);
        var letters = UiUtil.ToEntityGradeLetters(hero.grade);
        _textStandGrade.Text = letters.ToGradient($"Guest_{letters}");
        _groupStand.SetActive(true);
        PlayReveal(hero.grade);
        _spineStand.SetHero(hero.idx, "idle0", matchRectTrans: true);
        _speechBubble.SetHero(hero.idx);
        _textStandName.Text = LocalizeUtil.GetText(hero.name_idx);
        _imageStandGrade.Sprite = UiUtil.FindGachaGradeSprite(hero.grade);
        // There are three lights, so grade 5 uses the third. The animations count differently:
        // "appear3" is followed by "idle2".
        var light = Math.Clamp(hero.grade, 1, HighestPaper);
        _spineLight.Owner.SetActive(true);
        _spineLight.Play($"appear{light}", loops: false);
        yield return CoroutineManager.Waitforseconds(StandSeconds);
        _objectStandName.SetActive(true);
        _spineLight.Play($"idle{light - 1}");
        yield return CoroutineManager.Waitforseconds(StandSeconds);
        _objectStandContinue.SetActive(true);
        while (!_isContinue)
            yield return CoroutineManager.Waitforseconds(TapSeconds);
        HideStand();
    }
}
