/*
 * Draws a chest that is a monster and gives it a rig of its own. Draw returns callbacks by slot,
 * and the slot order puts the inside at the back, then the lid with the face, the tongue, and the
 * front of the box over them. The lid is the head bone, hinged at its left end, so head.r opens
 * the mouth in the clips.
 */
using static Quellmoor.Drawing.Shapes;

namespace Quellmoor.Characters;

/// <summary>A treasure chest with teeth.</summary>
public static class Mimic
{
    /// <summary>
    /// In idle the tongue has faded out by 1.8, before the lid falls shut at 1.85; move these times
    /// together. The joint of body is on the ground, so body.sy squashes the chest while its base
    /// stays put. Both attacks begin and end with the lid at 12, where appear leaves it.
    /// </summary>
    public static readonly Rig Rig = new("mimic", """
        body root 0,0; center body 0,-50; head body -58,-62; face_center head 10,-84; tongue body 30,-56 ~.6
        fire_view body 70,-70
        """,
        "shadow:ground inside:body head tongue body", Feet: "", """
        idle 2.4
        head.r 0:0 1:0 1.2:14 1.7:14 1.85:0 2.4:0; tongue.a 0:0 1.15:0 1.25:1 1.75:1 1.8:0 2.4:0

        idle0 = idle

        run .6
        root.y 0:0 .12:0 .3:34 .5:0 .6:0; body.sx 0:1.1 .14:1.05 .3:.94 .48:.97 .6:1.1; body.sy 0:.86 .14:.92 .3:1.08 .48:1.04 .6:.86;
        head.r 0:4 .3:34 .5:6 .6:4

        attack0 .6 once
        root.x 0:0 .2:-16 .31:56 .42:52 .6:0; root.y 0:0 .2:0 .27:28 .35:0; head.r 0:12 .2:56 .29:62 .33:0 .44:0 .6:12;
        body.sy 0:1 .2:.84 .3:1.08 .42:.94 .6:1

        attack1 .8 once
        head.r 0:12 .26:4 .36:64 .56:60 .7:0 .8:12; body.sy 0:1 .26:.84 .36:1.06 .8:1

        dead .9 once
        body.r 0:0 .2:10 .4:-6 .5:0; head.r 0:12 .15:70 .4:110 .5:100 .6:106; body.sy 0:1 .15:1.1 .4:.92 .5:1;
        root.sx 0:1 .74:1 .8:1.1 .9:0; root.sy 0:1 .74:1 .8:1.08 .9:0; ground.sx 0:1 .8:1 .9:0

        appear .6 once
        root.y 0:170 .25:0; head.r 0:0 .28:0 .38:46 .6:12; body.sy 0:1.08 .25:1.06 .33:.8 .46:1.05 .6:1;
        body.sx 0:.94 .25:.95 .33:1.14 .46:.98 .6:1; all.a 0:0 .06:1
        """);

    public static Parts Draw()
    {
        Mat wood = "#b0703c", gold = "#f4be4a", flesh = "#8a2444";
        var parts = Creature.WithShadow(76);
        // Hangs on the body bone but has a slot of its own, since the lid must come between it and
        // the front of the box.
        parts["inside"] = g =>
        {
            g.Body("-58,-66! 62,-66! 58,-40! -56,-40!", flesh, 0);
            foreach (var (x, y) in new[] { (-34f, -64f), (-14, -68), (8, -65), (-24, -58), (44, -62) })
                g.Body(Ell(x, y, 9), gold, 3, 2.8f);
        };
        parts["head"] = g =>
        {
            g.Body("-64,-62! -66,-88 -48,-112 0,-120 48,-112 68,-88 66,-62!", wood, 10, () =>
            {
                foreach (var y in new[] { -84f, -100 })
                    g.Line($"-70,{y} 0,{y - 5} 70,{y}", wood.Dark, 3);
            });
            foreach (var x in new[] { -50f, 50 })
                g.Body($"{x - 10},-62! {x - 9},-112! {x + 8},-114! {x + 10},-62!", gold, 4, 3.4f, inner: () =>
                    g.Fill(Ell(x, -76, 3), gold.Dark));
            g.Body("-66,-72! 68,-72! 67,-60! -65,-60!", gold, 3, 3.4f);
            for (int i = 0; i < 7; i++)
                g.Tooth(-46 + i * 16, -61, 6, 15);
            g.Eye(-16, -90, 14, 14, "#e8a01c", wood, 18, true, "#fff0a0");
            g.Eye(26, -90, 12, 14, "#e8a01c", wood, -18, true, "#fff0a0");
        };
        parts["tongue"] = g => g.Body("16,-58! 44,-60! 58,-52 74,-30 84,-8 70,0 56,-12 44,-36 24,-44", "#f06a84", 6, () =>
            g.Line("34,-54 54,-38 70,-8", Hex("#b83a5a"), 3));
        parts["body"] = g =>
        {
            // The negative height makes these six point up. They stand 6 to the right of the lid's
            // teeth, at x -40 to 40, and the box drawn next hides their roots.
            for (int i = 0; i < 6; i++)
                g.Tooth(-40 + i * 16, -50, 6, -14);
            g.Body("-62,-52! 64,-52! 60,2! -58,2!", wood, 9, () =>
            {
                foreach (var y in new[] { -34f, -16 })
                    g.Line($"-70,{y} 70,{y}", wood.Dark, 3);
                foreach (var (x, y) in new[] { (-30f, -26f), (20, -8), (30, -42) })
                    g.Line($"{x},{y} {x + 12},{y}", wood.Light, 2.2f);
            });
            foreach (var x in new[] { -48f, 48 })
                g.Body($"{x - 10},-52! {x + 10},-52! {x + 9},2! {x - 9},2!", gold, 4, 3.4f, inner: () =>
                {
                    g.Fill(Ell(x, -38, 3), gold.Dark);
                    g.Fill(Ell(x, -10, 3), gold.Dark);
                });
            g.Body("-64,-54! 66,-54! 65,-44! -62,-44!", gold, 3, 3.4f);
            g.Body("-12,-54! 14,-54! 14,-32 1,-22 -12,-32", gold, 5);
            // The keyhole is a disc with a wedge below that widens from 4 to 8.
            g.Fill(Ell(1, -40, 4), Creature.Dark);
            g.Fill("-1,-40! 3,-40! 5,-28! -3,-28!", Creature.Dark);
        };
        return parts;
    }
}
