namespace Quellmoor.Game;

/// <summary>What can be done with the hero who was chosen below the formation; it lies over the card.</summary>
public sealed class UiSelectedHeroSlot : Component
{
    private SceneObject _objectDetailButton;
    private SceneObject _objectEquipButton;
    private SceneObject _objectUnequipButton;

    public void SetHeroSlot(UiHeroDeckInvenSlot slot)
    {
        Owner.SetActive(true);
        Owner.Transform.Position = slot.Owner.Transform.Position;
        var state = slot.GetState();
        _objectDetailButton.SetActive(true);
        _objectEquipButton.SetActive(state is not (UiHeroDeckInvenSlot.STATE_TYPE.EQUIPPED or UiHeroDeckInvenSlot.STATE_TYPE.LOCK));
        _objectUnequipButton.SetActive(state == UiHeroDeckInvenSlot.STATE_TYPE.EQUIPPED);
    }
}
