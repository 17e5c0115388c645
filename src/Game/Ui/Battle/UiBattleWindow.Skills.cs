namespace Quellmoor.Game;

/// <summary>The player's own heroes shout and rush through the picture when they use a skill.</summary>
public sealed partial class UiBattleWindow
{
    /// <summary>In seconds. A dozen heroes would keep the band open for good over a large fight: one of them is seen, then it rests.</summary>
    private const float CutsceneRest = 8;

    private Delay _cutsceneRest;

    /// <summary>Whom the camera looks at when he enters and when he falls: nobody else takes the eye then.</summary>
    private static bool IsBossOnStage => GM.GetWorld()?.Contexts.GetSystems().GetSystem<StageCameraSystem>() is { IsOverrideFocus: true };

    private void OnSkillActiveSuccess(SkillActiveSuccessEvent used)
    {
        if (!GameOptionUtil.SkillCutScene || IsBossOnStage || UIManager.Instance.GetOpendFullScreenWindowCount() > 0
            || !GameUtil.IsClientEntity(used.EntityGuid) || !TryGetBattleHud(used.EntityGuid, out var hud)
            || TableManager.Instance.SkillTableData.FindData(used.SkillId) is not { } skill)
            return;
        if (!_cutsceneRest.IsRunning && GM.FindEntity(used.EntityGuid) is { } entity && entity.GetSkillSlot()?.HasActiveSkill(used.SkillId) == true
            && SpineUtil.TryGetHeroStandPrefab(entity.GetInfo().TableId, out var figure, out _, out _, out _))
        {
            _skillCutscene.AddCutscene(figure);
            if (Display.Stage is not null)
                _cutsceneRest.Start(CutsceneRest);
        }
        if (skill.cast_yell.Count == 0
            || _battleHudDictionary.Values.Count(static other => other.IsSpeaking) >= (Display.Stage is null ? MostYells : MostYellsOnStage))
            return;
        Speak(hud!, LocalizeUtil.GetText(skill.cast_yell[Dice.Views.Next(0, skill.cast_yell.Count)]) + "!", YellSeconds);
        if (Display.Stage is not null && hud!.BubbleWay.Y > HighestYell)
            hud.Hush();
    }
}
