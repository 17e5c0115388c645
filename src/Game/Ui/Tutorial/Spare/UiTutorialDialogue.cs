using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Words of a lesson, at one of nine places of the screen.</summary>
public sealed class UiTutorialDialogue : Component
{
    private RichText _textDialogue;
    private UiTransform _rectThis;

    public void SetDialogue(TutorialDialogueData data)
    {
        _textDialogue.Text = data.DialogueText;
        var place = new Vector2((int)data.WidthPivotType / 2f, 1 - (int)data.HeightPivotType / 2f);
        _rectThis.Pivot = _rectThis.AnchorMin = _rectThis.AnchorMax = place;
        _rectThis.AnchoredPosition = Vector2.Zero;
    }
}
