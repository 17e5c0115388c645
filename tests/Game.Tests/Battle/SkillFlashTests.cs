/*
 * Plays the flash effect from a small template and checks its size and fading over time. The
 * constructor registers the component types and the sprite before the template that names them is
 * made, under a parent of scale 2. Frames then moves time on in steps of an eighth of a second.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>The flash with which a great skill begins.</summary>
public sealed class SkillFlashTests : GameTest
{
    private readonly SceneObject effect;
    private readonly SpriteRenderer picture;

    public SkillFlashTests()
    {
        ComponentTypes.Add(typeof(GameManager).Assembly);
        Sprites.Add(new Sprite("flash", Texture.White, new Rect(0, 0, 1, 1), new Vector2(512)));
        Install("ui/styles.xml", "<Styles/>");
        Install("ui/flash_effect.xml", """
            <Box SkillVisualPostEffect._postEffectWidth="10" SkillVisualPostEffect._postEffectHeight="5.12" SkillVisualPostEffect._postEffectDuration="0.5"
                 SkillVisualPostEffect._postEffectFadeDelay="0.25" SkillVisualPostEffect._postEffectFadeDuration="0.25">
              <SpriteRenderer field="_postEffect" SpriteRenderer.Sprite="flash"/>
            </Box>
            """);
        var parent = new SceneObject("fighter");
        // A scaled parent shows that the flash reaches its size in the world, not merely its size
        // within the parent.
        parent.Transform.LocalScale = new Vector3(2, 2, 1);
        effect = Templates.Make("flash_effect", parent)!;
        picture = effect.GetBelow<SpriteRenderer>()!;
    }

    [Fact]
    public void It_grows_to_its_size_in_the_world_and_fades_each_time_it_appears()
    {
        for (var time = 0; time < 2; time++)
        {
            Assert.Equal((Vector3.Zero, 1), (picture.Owner.Transform.LocalScale, picture.Color.A));
            Frames(3, seconds: 0.125f);
            // After 0.375 of 0.5 seconds it has three quarters of its size: 10 / 5.12 / 2 * 0.75 =
            // 0.7324, the 2 being the parent's scale. Fading began at 0.25 and is half done.
            Assert.Equal((0.7324f, 0.5f), (MathF.Round(picture.Owner.Transform.LocalScale.X, 4), picture.Color.A));
            Frames(1, seconds: 0.125f);
            Assert.Equal((new Vector2(10, 5.12f), 0), (picture.Bounds.Size, picture.Color.A));
            // Switching it off and on must start growth and fading afresh, which the second round
            // checks.
            effect.SetActive(false);
            effect.SetActive(true);
        }
    }

    [Fact]
    public void At_rest_it_keeps_its_size_whatever_carries_it()
    {
        Frames(5, seconds: 0.125f);
        // The growth is over by now, yet the flash must still answer a change of its parent's
        // scale within one frame.
        effect.Parent!.Transform.LocalScale = new Vector3(4, 1, 1);
        Frames(1);
        Assert.Equal(new Vector2(10, 5.12f), picture.Bounds.Size);
    }
}
