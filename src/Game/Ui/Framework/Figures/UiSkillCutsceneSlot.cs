using System.Numerics;

namespace Quellmoor.Game;

/// <summary>One hero who rushes in, drifts through the middle and rushes out.</summary>
public sealed class UiSkillCutsceneSlot : Component
{
    private const string Pose = "idle1";
    private const float RushSeconds = 0.25f;
    private const float DriftSeconds = 1;
    private const float Height = -100;
    private const float Aside = 310;

    private const float DriftFrom = -50;

    /// <summary>So far outside the way that he drifts he is gone: the band's ends cut nobody in two.</summary>
    private const float FadeWay = 90;

    /// <summary>He is in earnest, however merry the pose.</summary>
    private const string Face = "face", Fierce = "angry";

    private const float Brightness = 0.9f;

    private SkeletonView _spineCharacter;
    private Image _imageLight;
    private UiTransform _rectPannel;
    private CanvasGroup _canvasFade;
    private Vector2? home;

    public void StartCutscene(string prefabName)
    {
        Tweens.Kill(Owner.Ui);
        Owner.Ui.AnchoredPosition = home ??= Owner.Ui.AnchoredPosition;
        _spineCharacter.State?.Clear();
        _spineCharacter.SetActor(prefabName, Pose, matchRectTrans: true, useOutline: false);
        _spineCharacter.PutFaceAt(Vector2.Zero);
        _imageLight.Color = default;
        Tweens.Kill(_rectPannel);
        _rectPannel.AnchoredPosition = new Vector2(-500, Height);
        _rectPannel.MoveAnchored(new Vector2(DriftFrom, Height), RushSeconds).SetEase(Ease.OutQuad);
        _rectPannel.MoveAnchored(new Vector2(0, Height), DriftSeconds).SetEase(Ease.Linear).SetDelay(RushSeconds);
        _rectPannel.MoveAnchored(new Vector2(500, Height), RushSeconds).SetEase(Ease.InQuad).SetDelay(RushSeconds + DriftSeconds);
    }

    /// <summary>Whoever jumps for joy keeps his face in the band.</summary>
    protected override void OnLateFrame()
    {
        _spineCharacter.PutFaceAt(Vector2.Zero);
        _spineCharacter.Skeleton?.SetPicture(Face, Fierce);
        var place = _rectPannel.AnchoredPosition.X;
        _canvasFade.Alpha = Math.Clamp(1 - Math.Max(place, DriftFrom - place) / FadeWay, 0, 1);
        _imageLight.Color = (_spineCharacter.Data?.Light ?? Color.White).Fade(_canvasFade.Alpha * Brightness);
    }

    /// <summary>Two faces never lie on one another.</summary>
    public void MakeRoom() => Owner.Ui.MoveAnchored(Owner.Ui.AnchoredPosition + new Vector2(Aside, 0), RushSeconds).SetEase(Ease.OutQuad);
}
