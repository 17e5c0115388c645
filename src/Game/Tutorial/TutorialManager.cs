namespace Quellmoor.Game;

/// <summary>
/// Leads a new player through the game, one mission at a time. The rest of the game reports what happens; the server keeps how far the
/// mission has come and names the next one.
/// </summary>
public sealed partial class TutorialManager : MonoSingleton<TutorialManager>
{
    private const float SecondsBetweenSaves = 10;

    /// <summary>Nobody knows yet that a mission pays when it is pressed.</summary>
    private const int RewardGuide = 1;

    /// <summary>Come in numbers: their reports add up, and the server hears of them on the way.</summary>
    private static readonly HashSet<TUTORIAL_TYPE> saveTypes =
    [
        TUTORIAL_TYPE.GACHA, TUTORIAL_TYPE.MIX_EQUIPMENT, TUTORIAL_TYPE.TRY_ENHANCE_EQUIPMENT, TUTORIAL_TYPE.LEVELUP_HERO,
        TUTORIAL_TYPE.GACHA_RELIC, TUTORIAL_TYPE.ENHANCE_RELIC, TUTORIAL_TYPE.GACHA_AUTO, TUTORIAL_TYPE.TRY_ORB_GACHA,
        TUTORIAL_TYPE.USE_MINE_PICKAXE, TUTORIAL_TYPE.TRY_TRAINING, TUTORIAL_TYPE.ENHANCE_PET, TUTORIAL_TYPE.ORB_GACHA_AUTO,
        TUTORIAL_TYPE.LEVELUP_HERO_AUTO,
    ];

    private TutorialCommonData? _currentTutorialTable;
    private double _lastSavedTime;
    private bool _isSaveDue;

    public int CurrentStep { get; private set; }

    public int CurrenTargetIdx => _currentTutorialTable?.target_idx ?? 0;

    private static UserManager User => UserManager.Instance;

    public int GetTutorialIdx() => _currentTutorialTable?.idx ?? 0;

    public int GetTutorialRepeat() => _currentTutorialTable?.repeat ?? 0;

    public TUTORIAL_TYPE GetTutorialType() => _currentTutorialTable?.tutorial_type ?? TUTORIAL_TYPE.NONE;

    public bool IsCompleteTutorial() => _currentTutorialTable is { } mission && CurrentStep >= mission.step;

    public bool IsRemainTutorial() => _currentTutorialTable is not null;

    public static bool IsSaveType(TUTORIAL_TYPE type) => saveTypes.Contains(type);

    public static bool IsCountableType(TUTORIAL_TYPE type) => IsSaveType(type) || type == TUTORIAL_TYPE.KILL_MONSTER;

    /// <summary>A number that no row has ends the missions.</summary>
    public void SetTutorial(int idx, int step, int repeat)
    {
        _isSaveDue &= (idx, repeat) == (GetTutorialIdx(), GetTutorialRepeat());
        _currentTutorialTable = TableUtil.GetTutorialData(repeat, idx);
        CurrentStep = step;
        UpdateStep();
        Tell();
    }

    /// <summary>Another battle begins, or the connection is back. What was done without the server still counts, and it hears of it now.</summary>
    public void ResumeTutorial()
    {
        var isSame = GetTutorialIdx() == User.TutorialIdx && GetTutorialRepeat() == User.TutorialRepeat;
        SetTutorial(User.TutorialIdx, isSame ? CurrentStep : User.TutorialStep, User.TutorialRepeat);
        if (_currentTutorialTable is { } mission && Math.Min(CurrentStep, mission.step) is var done && done > User.TutorialStep)
            Save(done);
    }

    /// <summary>Something was done: so often, or up to that value. It counts for the target, for its kind, or for a mission without one.</summary>
    public void UpdateTutorialEvent(TUTORIAL_TYPE tutorialType, int targetIdx, int step, int categoryType = 0)
    {
        if (_currentTutorialTable is not { } mission || mission.tutorial_type != tutorialType
            || mission.target_idx != categoryType && mission.target_idx != 0 && mission.target_idx != targetIdx)
            return;
        if (CurrentStep < mission.step)
        {
            CurrentStep = IsCountableType(tutorialType) ? CurrentStep + step : step;
            if (CurrentStep >= mission.step)
            {
                Save(mission.step);
                if (mission.repeat == 0 && mission.idx == TableManager.Instance.TutorialTable.Infos[0].idx)
                    ContentsManager.Instance.StartGuide(RewardGuide);
            }
            else
                _isSaveDue = IsSaveType(tutorialType);
        }
        Tell();
    }

    public void UpdateMoveStageTutorialEvent(int stageIdx)
    {
        if (GetTutorialType() == TUTORIAL_TYPE.MOVE_STAGE && stageIdx >= CurrenTargetIdx)
            UpdateTutorialEvent(TUTORIAL_TYPE.MOVE_STAGE, CurrenTargetIdx, 1);
    }

    public void UpdateOnReceiveGacha(List<NetRewardInfo> rewardList)
    {
        const int Heroes = 1, Pets = 2;
        Report(Heroes, rewardList.Count(static reward => reward.type == (int)REWARD_TYPE.HERO));
        Report(Pets, rewardList.Count(static reward => reward.type == (int)REWARD_TYPE.PET));

        void Report(int target, int count)
        {
            if (count == 0)
                return;
            UpdateTutorialEvent(TUTORIAL_TYPE.GACHA, target, count);
            UpdateTutorialEvent(TUTORIAL_TYPE.GACHA_AUTO, target, count);
        }
    }

    /// <summary>Asks for the reward, whose answer brings the next mission.</summary>
    public void CompleteTutorial()
    {
        if (_currentTutorialTable is not { } mission)
            return;
        if (mission.repeat > 0)
            OnlineManager.Instance.SendRewardTutorialInfinity(mission.idx, mission.repeat);
        else
            OnlineManager.Instance.SendRewardTutorial(mission.idx);
    }

    public void SetTutorialStep(int step)
    {
        if (_currentTutorialTable is not { } mission)
            return;
        if (mission.repeat > 0)
            OnlineManager.Instance.SendSetTutorialInfinityStep(mission.idx, mission.repeat, step);
        else
            OnlineManager.Instance.SendSetTutorialStep(mission.idx, step);
    }

    /// <summary>What the account already shows need not be done again.</summary>
    public void UpdateStep()
    {
        if (_currentTutorialTable is not { } mission || FindStep(mission) is not { } found)
            return;
        UpdateTutorialEvent(mission.tutorial_type, mission.target_idx, found);
    }

    /// <summary>Also the last of what was done in a hurry, before the player leaves.</summary>
    protected override void OnFrame()
    {
        if (_isSaveDue && Clock.SinceStart - _lastSavedTime >= SecondsBetweenSaves)
            Save(CurrentStep);
    }

    /// <summary>None when the account says nothing about that kind.</summary>
    private int? FindStep(TutorialCommonData mission)
    {
        var target = mission.target_idx;
        var player = User.PlayerData;
        return mission.tutorial_type switch
        {
            TUTORIAL_TYPE.CLEAR_STAGE => OnceWhen(User.GetStageCleared(target)),
            TUTORIAL_TYPE.JOIN_GUILD => OnceWhen(User.IsJoinGuild()),
            TUTORIAL_TYPE.MOVE_STAGE => OnceWhen(player?.stage_idx >= target),
            TUTORIAL_TYPE.CLICK_BOSS_AUTO => OnceWhen(GameOptionUtil.AutoChallengeBoss),
            TUTORIAL_TYPE.PLAYER_LEVEL => User.Level,
            TUTORIAL_TYPE.STAT_MASTERY_LEVEL or TUTORIAL_TYPE.STAT_MASTERY_LEVEL_AUTO => User.FindStatMasteryData(target)?.level,
            TUTORIAL_TYPE.ENABLE_BENEFIT =>
                OnceWhen(User.FindBenefitData(1) is not null || User.FindBenefitData(2) is not null || User.FindBenefitData(3) is not null),
            TUTORIAL_TYPE.EQUIP_SPECIAL_WEAPON => CurrentStep != 0 ? CurrentStep : User.HasOurInventoryEquippedSpecial() ? 1 : 0,
            TUTORIAL_TYPE.ENHANCE_SPECIAL_WEAPON => User.FindEquipmentBagData(target)?.level,
            TUTORIAL_TYPE.UPGRADE_PLAYER => OnceWhen(player?.grade >= target),
            TUTORIAL_TYPE.PROMOTE_TEAM => player?.grade >= target ? 1 : 0,
            TUTORIAL_TYPE.AWAKENING_HERO => User.StatData.HeroDatas.Values.Any(static hero => hero.rank >= 2) ? 1 : 0,
            TUTORIAL_TYPE.AWAKENING_HERO_DETAIL => (User.FindHeroBagData(target)?.rank ?? 1) - 1,
            TUTORIAL_TYPE.LEVELUP_TRAINING => User.GetTotalMasteryLevel(MASTERY_TYPE.TRAINING),
            TUTORIAL_TYPE.LEVELUP_ORB => player?.orb_level ?? 0,
            TUTORIAL_TYPE.EQUIP_PET => User.FindPetBagData(User.PetIdx) is not null || CurrentStep == 1 ? 1 : 0,
            _ => null,
        };

        static int? OnceWhen(bool isDone) => isDone ? 1 : null;
    }

    private void Save(int step)
    {
        _lastSavedTime = Clock.SinceStart;
        _isSaveDue = false;
        SetTutorialStep(step);
    }

    private void Tell() => GameEventManager.Instance.GetGameEvent<UiUpdateTutorialStepEvent>()
        .SetIdx(GetTutorialIdx()).SetStep(CurrentStep).SetRepeat(GetTutorialRepeat()).Notify();
}
