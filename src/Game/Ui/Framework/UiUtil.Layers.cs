using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Layers that lie in the world itself, above the fighters; their unit is a point of the battle.</summary>
public static partial class UiUtil
{
    private static SceneObject? _groupHpBar;
    private static SceneObject? _groupDamage;

    public static SceneObject GroupHpBar => _groupHpBar = Layer(_groupHpBar, nameof(GroupHpBar), 0);

    public static SceneObject GroupDamage => _groupDamage = Layer(_groupDamage, nameof(GroupDamage), 1);

    private static SceneObject Layer(SceneObject? present, string name, int order)
    {
        if (present.IsAlive())
            return present!;
        var layer = SceneObject.ForCanvas(name);
        var canvas = layer.Add<Canvas>();
        canvas.IsInWorld = true;
        canvas.TakesHits = false;
        canvas.SortingOrder = order;
        layer.Transform.LocalScale = new Vector3(GameUtil.PixelToUnit, GameUtil.PixelToUnit, 1);
        return layer;
    }
}
