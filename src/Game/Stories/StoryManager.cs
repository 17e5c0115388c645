using System.Collections;

namespace Quellmoor.Game;

/// <summary>
/// Plays the stories of the road and of event dungeons, step by step. The next step follows at once, after a delay, or when what the
/// story waits for has happened.
/// </summary>
public sealed partial class StoryManager : MonoSingleton<StoryManager>
{
    /// <summary>Its end lets the gift come down of which it tells.</summary>
    private const int GiftDialogue = 200000;

    private const float Millisecond = 0.001f;

    /// <summary>0 is none.</summary>
    private int _currentStageIdx;
    private int _currentStep;
    private STORY_EFFECT_TYPE _currentEffect;
    private int _currentCharIdx;

    /// <summary>It belongs to an event's dungeon; others belong to the road.</summary>
    private bool _isEventStory;

    private bool _isWaitEventEnter;
    private bool _isWaitEventExit;
    private bool _isWaitIdleReady;
    private bool _isWaitDialogue;

    /// <summary>Those who play in it may fight.</summary>
    private bool _isBattleMode;

    /// <summary>What is left of it is played, but leads nowhere any more.</summary>
    private bool _isEnding;

    private float _stepDelayTime;

    /// <summary>Where it plays; it does not go along into another battle.</summary>
    private EntityWorld? _world;

    /// <summary>Meanwhile nobody is hurt in earnest.</summary>
    public static bool IsOnStory => !IsNull() && Instance._currentStageIdx != 0 && !Instance._isWaitIdleReady;

    /// <summary>It goes on when no new monsters come.</summary>
    public static bool IsWaitIdleReady => !IsNull() && Instance._isWaitIdleReady;

    /// <summary>Nobody looks for enemies.</summary>
    public static bool IsPeaceMode => IsOnStory && !Instance._isBattleMode;

    /// <summary>One has begun, even if it still waits for its moment.</summary>
    public static bool HasStory => !IsNull() && Instance._currentStageIdx != 0;

    /// <summary>In a story only the player's own character shows how it is.</summary>
    public static bool IsEnableHpBar(uint guid) =>
        !GM.IsWorld<EntityEventWorld>() && (!IsOnStory || guid == GM.GetClient()?.Guid);

    /// <summary>The player came to that stage. Each story is told once, unless somebody tries it out.</summary>
    public void StageTrigger(int stageIdx, bool testMode)
    {
        if (stageIdx != _currentStageIdx && (testMode || ConfigUtil.GetStoryStage() < stageIdx)
            && TableManager.Instance.StorySequenceTableData.FindData(stageIdx, 1) is not null)
            Begin(stageIdx, isEventStory: false);
    }

    /// <summary>The player chose that floor of an event's dungeon; whoever calls knows whether its story is new.</summary>
    public void DungeonStepTrigger(int stageIdx, bool testMode)
    {
        if (TableManager.Instance.StoryEventSequenceTableData.FindData(stageIdx, 1) is not null)
            Begin(stageIdx, isEventStory: true);
    }

    /// <summary>Asks first. Behind the story of an event waits its battle.</summary>
    public void SkipStory()
    {
        if (_currentStageIdx == 0)
        {
            EntityEventWorld.Exit();
            return;
        }
        UiUtil.Ask(
            StringId.SKIP_STORY,
            () =>
            {
                if (_isEventStory && _currentStageIdx != 0)
                    SetBattleStage(_currentStageIdx);
                else
                    EntityEventWorld.Exit();
            },
            StringId.SKIP);
    }

    /// <summary>False when nobody has anything to say in it.</summary>
    public bool StartDialogue(int index)
    {
        if (TableManager.Instance.DialogueTableData.FindData(index, 1) is null
            || UiUtil.MainUiController?.GetWindow<UiDialogPopupWindow>() is not { } popup)
            return false;
        popup.Open();
        popup.Setup(index);
        return true;
    }

    /// <summary>Whoever skips a talk in the world of a story leaves it, unless the story has led on already.</summary>
    public void EndDialogue(int index, bool isSkipped)
    {
        SetSpeaker(0);
        if (_isWaitDialogue)
        {
            _isWaitDialogue = false;
            PlayStep(_currentStep + 1);
        }
        if (isSkipped && _currentStageIdx != 0)
            EntityEventWorld.Exit();
        if (index == GiftDialogue)
            UiBattleWindow.Instance?.OnFloatingRewardImmediate();
    }

    /// <summary>The field is quiet: the story takes the player's character by the hand.</summary>
    public void ReadyStageIdle()
    {
        if (!_isWaitIdleReady)
            return;
        Log.Info("StoryManager.ReadyStageIdle()");
        _isWaitIdleReady = false;
        if (GM.GetClient() is { } client)
        {
            client.RemoveControlMove();
            client.AddEntityAI();
        }
        UiBattleWindow.Instance?.RefreshHpBars();
        UiBattleWindow.Instance?.SetStoryView(true);
        PlayStep(_currentStep + 1);
        if (_currentStageIdx != 0)
            GM.GetContexts().GetSystems().CreateSystem<EntityAISystem>();
    }

    /// <summary>It counts as told. What is left of it up to its next wait is still played, so that nobody stays behind on the field.</summary>
    public void EndStory()
    {
        if (_currentStageIdx == 0 || _isEnding)
            return;
        _isEnding = true;
        Log.Info($"End {(_isEventStory ? "Event" : "Main")} Story. ({_currentStageIdx})");
        if (_isEventStory)
            ConfigUtil.SetEventStage(_currentStageIdx);
        else
            ConfigUtil.SetStoryStage(_currentStageIdx);
        UIManager.Instance.QuitOpenedWindow<UiDialogPopupWindow>();
        Release();
    }

    protected override void OnFrame()
    {
        if (_currentStageIdx == 0)
            return;
        FollowWorld();
        Sweep();
        if (_stepDelayTime > 0)
            CountDelay();
        else if (_isWaitEventEnter && GM.IsWorld<EntityEventWorld>())
            PlayStep(_currentStep + 1);
        else if (_isWaitEventExit && !GM.IsWorld<EntityEventWorld>())
            PlayStep(_currentStep + 1);
        ReturnToIdle();
    }

    private void Begin(int stageIdx, bool isEventStory)
    {
        BreakOff();
        _currentStageIdx = stageIdx;
        _isEventStory = isEventStory;
        _world = GM.GetWorld();
        Log.Info($"Start Story. ({stageIdx})");
        PlayStep(1);
    }

    /// <summary>Whoever goes elsewhere in the middle of a story sees it again from its beginning, back on the road.</summary>
    private void FollowWorld()
    {
        if (GM.GetWorld() is not { } world || world == _world)
            return;
        ForgetCharacters();
        _world = world;
        // The way to its own world may lead past a road that was just rising.
        var isOnItsWay = _isWaitEventEnter && UiBattleWindow.CreateGameType == GAME_TYPE.EVENT;
        if (!isOnItsWay && !(_isWaitIdleReady && UiBattleWindow.IsIdleStage))
            BreakOff();
    }

    private void BreakOff()
    {
        if (_currentStageIdx == 0)
            return;
        var unfinished = _isEventStory ? 0 : _currentStageIdx;
        _isEnding = true;
        UIManager.Instance.QuitOpenedWindow<UiDialogPopupWindow>();
        if (GM.GetWorld() is not null)
            Array.ForEach(_storyCharGuids.Keys.ToArray(), DestroyChar);
        Release();
        if (unfinished != 0)
            ContentsManager.Instance.TellAgain(unfinished);
    }

    /// <summary>The player's character obeys again, the camera follows it, and nothing of the story is left.</summary>
    private void Release()
    {
        LeaveCharacters();
        if (GM.GetClient() is { } client && client.GetEntityAI() is not null)
        {
            client.GetEntityAI()!.Stop();
            client.RemoveEntityAI();
            client.AddControlMove();
        }
        if (GM.GetWorld<EntityStageWorld>() is { } road)
            road.Contexts.GetSystems().DestroySystem<EntityAISystem>();
        OffCameraEffect();
        _currentStageIdx = _currentCharIdx = 0;
        _currentEffect = STORY_EFFECT_TYPE.NONE;
        _isWaitEventEnter = _isWaitEventExit = _isWaitIdleReady = _isWaitDialogue = _isBattleMode = _isEnding = false;
        _stepDelayTime = 0;
        UiBattleWindow.Instance?.RefreshHpBars();
        UiBattleWindow.Instance?.SetStoryView(false);
    }

    /// <summary>A step may play others, or end the story, before it returns.</summary>
    private void PlayStep(int stepIdx)
    {
        _stepDelayTime = 0;
        _isWaitEventEnter = _isWaitEventExit = false;
        _currentStep = stepIdx;
        while (_currentStageIdx != 0 && Play(FindStep(_currentStep)) && _stepDelayTime == 0)
            _currentStep++;
    }

    private StoryStep? FindStep(int step) => _isEventStory
        ? TableManager.Instance.StoryEventSequenceTableData.FindData(_currentStageIdx, step)
        : TableManager.Instance.StorySequenceTableData.FindData(_currentStageIdx, step);

    /// <summary>False when the next step has to wait for something.</summary>
    private bool Play(StoryStep? step)
    {
        if (step is null or { effect_type: STORY_EFFECT_TYPE.END })
        {
            Finish();
            return false;
        }
        _currentEffect = step.effect_type;
        _currentCharIdx = step.char_idx;
        switch (step.effect_type)
        {
            case STORY_EFFECT_TYPE.EVENT_STAGE or STORY_EFFECT_TYPE.IDLE_STAGE or STORY_EFFECT_TYPE.EXIT or STORY_EFFECT_TYPE.DIALOGUE:
            case STORY_EFFECT_TYPE.SET_BATTLE_STAGE when _isEventStory:
                return !_isEnding && GoOnElsewhere(step);
            case STORY_EFFECT_TYPE.BATTLE_ON:
                SetBattleMode(true);
                break;
            case STORY_EFFECT_TYPE.BATTLE_OFF:
                SetBattleMode(false);
                break;
            case STORY_EFFECT_TYPE.FOCUS_OFF:
                OffCameraEffect();
                break;
        }
        _stepDelayTime = step.delay_time * Millisecond;
        if (step.char_idx != 0)
            Act(step);
        return true;
    }

    /// <summary>The flag stands before the deed: that may be over at once.</summary>
    private bool GoOnElsewhere(StoryStep step)
    {
        switch (step.effect_type)
        {
            case STORY_EFFECT_TYPE.EVENT_STAGE:
                _isWaitEventEnter = true;
                if (!GM.IsWorld<EntityEventWorld>())
                    GM.Instance?.SetFinishGame();
                EntityEventWorld.Enter(step.effect_value);
                break;
            case STORY_EFFECT_TYPE.IDLE_STAGE:
                _isWaitIdleReady = true;
                break;
            case STORY_EFFECT_TYPE.EXIT:
                _isWaitEventExit = true;
                EntityEventWorld.Exit();
                break;
            case STORY_EFFECT_TYPE.DIALOGUE:
                _isWaitDialogue = true;
                if (StartDialogue(step.effect_value))
                    break;
                Log.Error($"The story {step.idx} has no dialogue {step.effect_value}");
                _isWaitDialogue = false;
                return true;
            default:
                SetBattleStage(step.effect_value);
                break;
        }
        return false;
    }

    /// <summary>Nobody is left alone in the world of a story: there is no way out of it but the story.</summary>
    private void Finish()
    {
        if (!_isEnding && GM.IsWorld<EntityEventWorld>())
            EntityEventWorld.Exit();
        else
            EndStory();
    }

    /// <summary>Without a ticket the story was all there is to see.</summary>
    private void SetBattleStage(int stageIdx)
    {
        EndStory();
        var (tables, user) = (TableManager.Instance, UserManager.Instance);
        var stage = tables.StageTableData.FindData(stageIdx);
        (BATTLE_TYPE Battle, DECK_TYPE Deck)? kind = stage?.stage_type switch
        {
            STAGE_TYPE.MAIN => (BATTLE_TYPE.STAGE, user.IdleDeckType),
            STAGE_TYPE.DUNGEON => (BATTLE_TYPE.DUNGEON, DECK_TYPE.DUNGEON),
            STAGE_TYPE.EVENT => (BATTLE_TYPE.DUNGEON, DECK_TYPE.EVENT),
            STAGE_TYPE.TOTAL_WAR => (BATTLE_TYPE.TOTALWAR, DECK_TYPE.NONE),
            _ => null,
        };
        var dungeon = kind?.Battle == BATTLE_TYPE.DUNGEON
            ? tables.DungeonGroupTableData.Infos.Find(row => row.stage_group_idx == stage!.stage_group_idx)
            : null;
        if (kind is not { } battle || dungeon is not null && !user.HasCost(new Cost(REWARD_TYPE.TOKEN, dungeon.token_idx, amount: 1)))
            EntityEventWorld.Exit();
        else
            StartRoutine(Enter(battle.Battle, stageIdx, battle.Deck, dungeon?.idx ?? 0));
    }

    /// <summary>The world of the story may still be rising behind the curtain.</summary>
    private static IEnumerator Enter(BATTLE_TYPE battle, int stageIdx, DECK_TYPE deck, int dungeonIdx)
    {
        while (!Battles.Enter(battle, stageIdx, deck, dungeonIdx))
            yield return null;
    }

    private void CountDelay()
    {
        if (_currentEffect == STORY_EFFECT_TYPE.MOVE && FindChar(_currentCharIdx)?.GetEntityAI() is { IsIdleState: true })
            _stepDelayTime = 0;
        _stepDelayTime -= Clock.Delta;
        if (_stepDelayTime <= 0)
            PlayStep(_currentStep + 1);
    }
}
