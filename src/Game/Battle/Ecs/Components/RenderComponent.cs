using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The scene object that shows an entity. All places are world units.</summary>
public sealed partial class RenderComponent : EntityComponent
{
    private const float HalfTurn = 180;

    /// <summary>The figure of an entity that is only seen.</summary>
    public SceneObject? GameInstance;

    public Transform ThisTransform;

    /// <summary>What draws it; none for objects of several pictures.</summary>
    public WorldRenderer? Renderer;

    /// <summary>Replaces the usual look of the figure; none gives that back.</summary>
    public Material? LocalShader { get => Renderer?.Material; set => Renderer?.Material = value; }

    /// <summary>It shows letters, which are never mirrored and turn with it.</summary>
    public bool IsText;

    /// <summary>It disappears when the player wants no effects.</summary>
    public bool IsEffect;

    /// <summary>It turns with its flight.</summary>
    public bool IsApplyAngle;

    /// <summary>Decides who is in front where several stand at the same height: the lowest.</summary>
    public int Order;

    /// <summary>Where it was drawn last; z is how deep it stands.</summary>
    public Vector3 Position { get; private set; }

    /// <summary>Where it would be drawn without shaking.</summary>
    public Vector3 PivotPosition { get; private set; }

    /// <summary>Where one sees it now: between two ticks, and farther from others than it stands.</summary>
    public Vector3 ShownPosition => ThisTransform.Position + new Vector3((Renderer as SkeletonController)?.Shift ?? Vector2.Zero, 0);

    public DIRECTION_TYPE Direction { get; private set; }

    public float Angle { get; private set; }

    /// <summary>Milliseconds since it was drawn where the tick left it.</summary>
    public int DeltaTime { get; private set; }

    /// <summary>It is hidden because the screen shows too many of its kind.</summary>
    public bool IsHiddenEffect { get; private set; }

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Render;

    public override void OnAdd()
    {
        IsText = IsEffect = IsHiddenEffect = false;
        IsApplyAngle = true;
        DeltaTime = Order = 0;
        TellKept("onadd");
    }

    /// <summary>Shows the scene object again, for whoever uses it next.</summary>
    public override void OnRemove()
    {
        SetRenderEnable(true);
        TellKept("onremove");
    }

    /// <summary>Draws it there. Whoever stands lower stands in front.</summary>
    public void SetPosition(Vector3 position)
    {
        var depth = (position.Y + ((Renderer as SkeletonController)?.Look.Order ?? Order) * GameUtil.PixelToUnit) * GameUtil.PixelToUnit;
        ThisTransform.Position = Position = position with { Z = depth };
    }

    public void SetPivotPosition(Vector3 position) => PivotPosition = position with { Z = Position.Z };

    public void SetAngle(DIRECTION_TYPE direction, float angle)
    {
        Direction = direction;
        Angle = angle;
        var mirror = IsText || direction == DIRECTION_TYPE.RIGHT ? 0 : HalfTurn;
        ThisTransform.Rotation = new Vector3(0, mirror, IsText || IsApplyAngle ? angle : 0);
    }

    public void SetHiddenEffect(bool isHidden)
    {
        IsHiddenEffect = isHidden;
        Renderer?.Owner.SetActive(!isHidden);
    }

    public void SetRenderEnable(bool isEnabled) => Renderer?.Enabled = isEnabled;

    /// <summary>Tells of a scene object that was not given back before its entity was destroyed.</summary>
    private void TellKept(string when)
    {
        if (ThisTransform is not null)
            Log.Info($"{when} render : {ThisTransform.Owner.Name}//{GetEntity().Name}");
    }
}
