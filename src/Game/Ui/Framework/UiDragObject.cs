using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Follows the finger that drags it and goes back to its place afterwards, whatever became of the drop.</summary>
public sealed class UiDragObject : Component, IBeginDrag, IDrag, IEndDrag
{
    private const float ReturnSeconds = 0.1f;

    private SceneObject? _parentWhileDragging;
    private SceneObject? _beginParent;
    private int _beginSibling;
    private Vector3 _beginPosition;

    /// <summary>What it stands for: a hero or a player.</summary>
    public long Index { get; set; }

    /// <summary>Lifts it out of lists and masks for as long as it is dragged.</summary>
    public void SetParentWhileDragging(SceneObject parent) => _parentWhileDragging = parent;

    public void OnBeginDrag(PointerEvent pointer)
    {
        _beginParent = Owner.Parent;
        _beginSibling = Owner.SiblingIndex;
        _beginPosition = Owner.Transform.LocalPosition;
        if (_parentWhileDragging is not null)
            Owner.SetParent(_parentWhileDragging, keepWorldPlace: true);
        // What lies below must feel the drop.
        Owner.Get<CanvasGroup>()?.BlocksHits = false;
        UiDragDropObject.SetEnableAll(true);
    }

    public void OnDrag(PointerEvent pointer) => Owner.Transform.Position = new Vector3(pointer.Position, 0);

    public void OnEndDrag(PointerEvent pointer)
    {
        if (_parentWhileDragging is not null)
        {
            Owner.SetParent(_beginParent, keepWorldPlace: true);
            Owner.SiblingIndex = _beginSibling;
        }
        CoroutineManager.Instance.StartCoroutine(Return, ReturnSeconds);
        Owner.Get<CanvasGroup>()?.BlocksHits = true;
        UiDragDropObject.SetEnableAll(false);
    }

    private void Return()
    {
        if (this.IsAlive())
            Owner.Transform.LocalPosition = _beginPosition;
    }
}
