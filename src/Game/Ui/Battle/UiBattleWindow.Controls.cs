using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What the player does with the battle itself.</summary>
public sealed partial class UiBattleWindow
{
    private const float TownRadius = 400;

    /// <summary>In points, from the middle of the screen to the middle of what the stats leave free.</summary>
    private const float AboveStats = 430;

    private static readonly Vector2 townGate = new(0, 1600);

    private UiMovePad _inputMove;
    private SceneObject _groupPause;
    private UiTransform _rectPause;
    private readonly SceneObject[] _speedMarks = new SceneObject[3];
    private RichText _textSpeed;
    private int _shownTicksPerSecond;
    private readonly SceneObject[] _groupAutoSkills = new SceneObject[2];
    private Toggle _toggleCutScene;
    private SceneObject _buttonTeam;
    private SceneObject _groupProfile;
    private Toggle _toggleProfile;

    /// <summary>The same stage again, with its boss.</summary>
    public bool IsReadyBoss => _stageTopInfo.IsReadyBoss;

    public void OnClickBossChallenge()
    {
        if (!_stageTopInfo.IsReadyBoss)
        {
            UiUtil.SetSimpleMessage(StringId.SEND_BACK_MORE);
            return;
        }
        Battles.Enter(BATTLE_TYPE.BOSS_CHALLENGE, User.GetStageIdx(), DECK_TYPE.IDLE);
    }

    public void OnClickBossGiveup() => BattleEnd.AskToGiveUp();

    /// <summary>Leaves a story before its end.</summary>
    public void OnClickExitEvent() => StoryManager.Instance.SkipStory();

    /// <summary>To the town, or from there back to the road.</summary>
    public void OnClickTown()
    {
        switch (GM.GetWorld())
        {
            case EntityTownWorld:
                Battles.Leave();
                break;
            case EntityRaidWorld or EntityArenaWorld or EntityCoopWorld:
                UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN);
                break;
            default:
                var place = Dice.Views.InCircle() * TownRadius + townGate;
                OnlineManager.Instance.SendEnterWorld(1, 0, (int)place.X, (int)place.Y);
                break;
        }
    }

    /// <summary>To the room where the player waits for a raid, or to the raids.</summary>
    public void OnClickMultiplay()
    {
        if (!UiMultiplayController.IsAvailable)
            UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN);
        else if (User.RoomInfo is not null)
            OnClickTeam();
        else
            OpenFromMenu<UiMultiplayPopupWindow>(isInBar: true);
    }

    /// <summary>The player waits for others in a room: here is the way back to it.</summary>
    public void SetActiveTeamButton(bool isActive) => _buttonTeam.SetActive(isActive);

    public void OnClickTeam()
    {
        if (User.RoomInfo is not null)
            OnlineManager.Instance.SendRequestRaidRoomState();
    }

    public void OnClickManualZoom() => StageCamera?.ToggleManualZoom();

    public void OnClickPauseButton()
    {
        _groupPause.SetActive(true);
        MarkSpeed();
        GM.Instance?.Pause();
        EscapeManager.Instance.Add(OnClickPlayButton);
    }

    public void OnClickPlayButton()
    {
        ClosePause();
        GM.Instance?.Play();
    }

    /// <summary>Whoever raises stats meanwhile sees every choice all the same.</summary>
    public void FitPauseAboveStats(bool areStatsOpen) => _rectPause.AnchoredPosition = new Vector2(0, areStatsOpen ? AboveStats : 0);

    public void EndPause()
    {
        if (_groupPause.ActiveSelf)
            OnClickPlayButton();
    }

    /// <summary>Begins the same battle anew.</summary>
    public void OnClickRetryButton()
    {
        ClosePause();
        GM.Instance?.ResetPause();
        Quit();
        Open();
    }

    public void OnClickExitButton()
    {
        ClosePause();
        Battles.Leave();
    }

    /// <summary>Twice, four and sixteen times as fast; 3 is the usual speed.</summary>
    public void OnClickGameSpeed(int value)
    {
        int[] ticksPerSecond = [60, 120, 480, TickController.BaseFPS];
        if (ticksPerSecond.IsValid(value))
            GM.Instance?.SetTickControllerFrame(ticksPerSecond[value]);
        MarkSpeed();
    }

    /// <summary>From the usual speed to twice and four times as fast, and back.</summary>
    public void OnClickNextSpeed() => OnClickGameSpeed(TickController.FPS switch
    {
        TickController.BaseFPS => 0,
        2 * TickController.BaseFPS => 1,
        _ => 3,
    });

    public void OnMoveDrag() => Steer(_inputMove.Direction, isPressed: true);

    public void OnEndDrag() => Steer(Vector2.Zero, isPressed: false);

    public void OnClickAutoSkill(bool value)
    {
        GameOptionUtil.AutoSkill = value;
        SetAutoSkill(value);
    }

    public void OnValueChangedCutScene(bool value)
    {
        GameOptionUtil.SkillCutScene = value;
        SetSkillCutScene(value);
    }

    /// <summary>Once they are switched off, scenes that are still to come are not shown either.</summary>
    public void SetSkillCutScene(bool value)
    {
        _toggleCutScene.SetWithoutEvent(value);
        if (!value)
            _skillCutscene.GiveWay();
    }

    public void OnClickHideProfile(bool value)
    {
        GameOptionUtil.HideMainProfile = value;
        SetHideProfile(value);
    }

    public void SetHideProfile(bool value)
    {
        _toggleProfile.SetWithoutEvent(value);
        ShowWhoPlays();
    }

    /// <summary>Where the world fills a wide window, a fight has no use for the profile, and the town none for a party.</summary>
    private void ShowWhoPlays()
    {
        var isInTown = CreateGameType == GAME_TYPE.TOWN;
        _groupProfile.SetActive(!_toggleProfile.IsOn && (isInTown || !Display.IsWorldAlone));
        _canvasGroupDeck.SetActive(!isInTown || !Display.IsWorldAlone);
    }

    private static void Steer(Vector2 direction, bool isPressed) =>
        GameEventManager.Instance.GetGameEvent<MoveActionEvent>().SetMoveVector(direction).SetIsPress(isPressed).Notify();

    /// <summary>Where a door is seen, the back key does the same; the road has none.</summary>
    private void OnEscape()
    {
        if (CreateGameType == GAME_TYPE.TOWN)
            OnClickTown();
        else if (_groupEventMenu.ActiveSelf)
            OnClickExitEvent();
        else if (_bodyArenaHud.ActiveSelf || (_bodyMain.ActiveSelf && _stageTopInfo.CanGiveUp))
            BattleEnd.AskToGiveUp();
        else
            UiUtil.Ask(StringId.QUIT_GAME, GameUtil.Quit, StringId.QUIT);
    }

    /// <summary>Heroes use their skills by themselves in every new battle.</summary>
    private void ShowOptions()
    {
        OnClickAutoSkill(true);
        SetSkillCutScene(GameOptionUtil.SkillCutScene);
        SetHideProfile(GameOptionUtil.HideMainProfile);
        SetActiveTeamButton(User.RoomInfo is not null);
    }

    private void SetAutoSkill(bool isOn)
    {
        _groupAutoSkills.ShowOnly(isOn ? 0 : 1);
    }

    /// <summary>Each button is for twice the speed of the one before.</summary>
    private void MarkSpeed()
    {
        _shownTicksPerSecond = TickController.FPS;
        _textSpeed.Text = $"x{Math.Max(1, _shownTicksPerSecond / TickController.BaseFPS)}";
        for (var i = 0; i < _speedMarks.Length; i++)
            _speedMarks[i].SetActive(TickController.FPS == TickController.BaseFPS << i);
    }

    private void ClosePause()
    {
        EscapeManager.Instance.Delete(OnClickPlayButton);
        _groupPause.SetActive(false);
    }
}
