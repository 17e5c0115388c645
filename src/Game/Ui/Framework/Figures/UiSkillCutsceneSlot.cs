using System.Numerics;

namespace Quellmoor.Game;

/// <summary>One hero who rushes in, drifts through the middle and rushes out.</summary>
public sealed class UiSkillCutsceneSlot : Component
{
    private const string Pose = "idle1";
    private const float RushSeconds = 0.25f;
    private const float DriftSeconds = 1;
    private const float Height = -100;
    private const float Outside = 500;

    private const float DriftFrom = -50;

    /// <summary>So far outside the way that he drifts he is gone: the band's ends cut nobody in two.</summary>
    private const float FadeWay = 360;

    /// <summary>He is in earnest, however merry the pose.</summary>
    private const string Face = "face", Fierce = "angry";

    private const string Head = "head";

    /// <summary>Below the middle of the band: the brows are part of the look.</summary>
    private static readonly Vector2 eyes = new(-18, -8);

    private SkeletonView _spineCharacter;
    private UiTransform _rectPannel;
    private CanvasGroup _canvasFade;

    /// <summary>The colour of the hero's element.</summary>
    public Color Light => _spineCharacter.Data?.Light ?? Color.White;

    public void StartCutscene(string prefabName)
    {
        _spineCharacter.State?.Clear();
        _spineCharacter.SetActor(prefabName, Pose, matchRectTrans: true);
        ShowHeadAlone();
        _spineCharacter.PutFaceAt(eyes);
        Tweens.Kill(_rectPannel);
        _rectPannel.AnchoredPosition = new Vector2(-Outside, Height);
        _rectPannel.MoveAnchored(new Vector2(DriftFrom, Height), RushSeconds).SetEase(Ease.OutQuad);
        _rectPannel.MoveAnchored(new Vector2(0, Height), DriftSeconds).SetEase(Ease.Linear).SetDelay(RushSeconds);
        _rectPannel.MoveAnchored(new Vector2(Outside, Height), RushSeconds).SetEase(Ease.InQuad).SetDelay(RushSeconds + DriftSeconds);
    }

    /// <summary>The next one comes: the eyes in the band are those of one hero.</summary>
    public void MakeRoom()
    {
        Tweens.Kill(_rectPannel);
        _rectPannel.MoveAnchored(new Vector2(Outside, Height), RushSeconds).SetEase(Ease.OutQuad);
    }

    /// <summary>Whoever jumps for joy keeps his face in the band.</summary>
    protected override void OnLateFrame()
    {
        _spineCharacter.PutFaceAt(eyes);
        _spineCharacter.Skeleton?.SetPicture(Face, Fierce);
        var place = _rectPannel.AnchoredPosition.X;
        _canvasFade.Alpha = Math.Clamp(1 - Math.Max(place, DriftFrom - place) / FadeWay, 0, 1);
    }

    /// <summary>Raised arms and what they hold would lie on the face.</summary>
    private void ShowHeadAlone()
    {
        if (_spineCharacter.Skeleton is not { } skeleton || skeleton.Data.FindBone(Head) is not (>= 0 and var head))
            return;
        var bones = skeleton.Data.Bones;
        foreach (var slot in skeleton.Data.Slots)
        {
            var bone = slot.Bone;
            while (bone >= 0 && bone != head)
                bone = bones[bone].Parent;
            if (bone < 0)
                skeleton.SetSlotColor(slot.Name, Color.Clear);
        }
    }
}
