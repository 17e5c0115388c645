/*
 * Builds a curve from a template with three boxes and checks its two ends and its middle.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

public sealed class ViewTests : GameTest
{
    [Fact]
    public void A_curve_begins_and_ends_at_its_objects()
    {
        InstallContent();
        Install("ui/Curve.xml", """<CBezier><Box field="points"/><Box field="points"/><Box field="points"/></CBezier>""");
        var curve = Templates.Make("Curve")!.Get<CBezier>()!;
        curve.Points[1].Transform.Position = new Vector3(10, 20, 0);
        curve.Points[2].Transform.Position = new Vector3(20, 0, 0);
        // The middle box only pulls: half of (10, 20) plus a quarter of (20, 0) is (10, 10), not
        // its own height of 20.
        Assert.Equal([new(0, 0), new(10, 10), new(20, 0)], [curve.bezier(0), curve.bezier(0.5f), curve.bezier(1)]);
    }
}
