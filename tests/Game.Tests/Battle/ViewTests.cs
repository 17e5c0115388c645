using System.Numerics;

namespace Quellmoor.Game.Tests;

public sealed class ViewTests : GameTest
{
    [Fact]
    public void Whoever_is_hit_flashes_and_looks_as_before()
    {
        InstallContent();
        var tint = GradientScriptableObject.HitTint!.FindByName("player_hit_tint")!;
        Assert.Equal(Color.White, tint.Evaluate(0));
        Assert.True(tint.Evaluate(0.2f).G < 0.5f);
        Assert.Equal(Color.White, tint.Evaluate(2));
        Assert.Null(GradientScriptableObject.HitTint!.FindByName("nobody"));
    }

    [Fact]
    public void A_curve_begins_and_ends_at_its_objects()
    {
        InstallContent();
        Install("ui/Curve.xml", """<CBezier><Box field="points"/><Box field="points"/><Box field="points"/></CBezier>""");
        var curve = Templates.Make("Curve")!.Get<CBezier>()!;
        curve.Points[1].Transform.Position = new Vector3(10, 20, 0);
        curve.Points[2].Transform.Position = new Vector3(20, 0, 0);
        Assert.Equal([new(0, 0), new(10, 10), new(20, 0)], [curve.bezier(0), curve.bezier(0.5f), curve.bezier(1)]);
    }
}
