using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A place of the formation, with the hero who stands there.</summary>
public sealed class UiHeroDeckStageCharacter : Component
{
    private const float NoScale = 1e-10f;
    private const float OwnBeat = 0.37f;   // so that they do not all breathe and blink together
    private const string Monster = "m_";

    private UiDragObject _dragObject;
    private SkeletonView _spineCharacter;
    private SceneObject[] _usedForSelection;
    private SceneObject _objectFocus;
    private SceneObject _objectClickTarget;
    private Vector3 _spineScale;

    /// <summary>What is there only together with a hero.</summary>
    public SceneObject Cart { get; set; }

    public SceneObject DropArea { get; set; }

    public Action<int>? ClickEvent { get; set; }

    public int SlotIndex { get; set; }

    /// <summary>0 when nobody stands here.</summary>
    public int HeroIndex { get; private set; }

    public void SetHero(int heroIdx)
    {
        _dragObject.Index = HeroIndex = heroIdx;
        if (heroIdx == 0 || TableManager.Instance.ActorTableData.FindData(heroIdx) is not { prefab.Length: > 0 } actor)
            return;
        var figure = UiUtil.FindHeroCostumeSpine(UserManager.Instance.FindHeroEquipData(heroIdx)?.costume_idx ?? 0, actor.prefab);
        var isMonster = actor.prefab.StartsWith(Monster, StringComparison.Ordinal);
        _spineCharacter.SetActor(figure, isMonster ? "idle" : "wait");
        _spineCharacter.Advance(SlotIndex * OwnBeat);
        if (_spineScale.LengthSquared() >= NoScale)
            _spineCharacter.Owner.Transform.LocalScale = _spineScale * (actor.scale_ratio * GameUtil.RatioToValue);
    }

    public void SetActive(bool isActive) => Cart.SetActive(isActive);

    /// <summary>So that a hero who is carried out of the formation stays before the list below it.</summary>
    public void SetParentWhileDragging(SceneObject parent) => _dragObject.SetParentWhileDragging(parent);

    public void SetFocus(bool isFocus) => _objectFocus.SetActive(isFocus);

    /// <summary>Marks who may become the leader, while one is chosen.</summary>
    public void SetClickTarget(bool isTarget) => _objectClickTarget.SetActive(isTarget);

    public void SetSelect(bool isSelected)
    {
        foreach (var mark in _usedForSelection)
            mark.SetActive(isSelected);
    }

    public void OnClick()
    {
        if (Cart.ActiveSelf)
            ClickEvent?.Invoke(SlotIndex);
    }

    protected override void OnCreated() => _spineScale = _spineCharacter.Owner.Transform.LocalScale;
}
