using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Effects over the finished scene, below all canvases. What is at its resting value costs nothing.</summary>
public static class PostEffects
{
    private const string Code = """
        uniform vec4 bloom;      // threshold, intensity
        uniform vec4 vignette;   // intensity, smoothness
        uniform vec4 gain;       // colour
        uniform vec4 blur;       // radius, colour fringe, share of this frame
        uniform vec4 view;       // of the camera, in shares of the screen: corner, then size
        vec3 look(vec2 p, vec2 fringe, float step) {
            return vec3(textureLod(picture, p - fringe, step).r, textureLod(picture, p, step).g, textureLod(picture, p + fringe, step).b);
        }
        void main() {
            vec2 middle = (at - view.xy) / view.zw - .5;
            vec2 fringe = middle * blur.y;
            vec3 c = look(at, fringe, 0.);
            if (blur.x > 0.) {   // points on a spiral, each as coarse as its neighbours are far
                vec2 size = vec2(textureSize(picture, 0)), unit = blur.x * vec2(1, size.x / size.y);
                float step = max(log2(blur.x * size.x / 4.), 0.);
                for (float i = 1.; i < 40.; i++)
                    c += look(clamp(at + sqrt(i / 40.) * unit * vec2(cos(i * 2.4), sin(i * 2.4)), view.xy, view.xy + view.zw), fringe, step);
                c /= 40.;
            }
            if (bloom.y > 0.) {
                vec3 glow = vec3(0);
                for (float step = 2.; step < 7.; step += 1.) glow += max(textureLod(picture, at, step).rgb - bloom.x, 0.);
                c += glow * bloom.y * .2;
            }
            float far = length(middle * vec2(1.2, 1.4));
            c *= 1. - vignette.x * smoothstep(1. - vignette.y, 1.2, far + vignette.x * .3);
            color = vec4(c * gain.rgb, 1) * blur.z;
        }
        """;

    private static readonly ScreenPass pass = new(Code);
    private static int lastFrame = -1;

    /// <summary>Parts brighter than this begin to glow.</summary>
    public static float BloomThreshold { get; set; } = 0.9f;

    public static float BloomIntensity { get; set; }

    /// <summary>How dark the corners are.</summary>
    public static float VignetteIntensity { get; set; }

    public static float VignetteSmoothness { get; set; } = 0.2f;

    /// <summary>By how much red, green and blue are multiplied, each also by the fourth number.</summary>
    public static Vector4 Gain { get; set; } = Vector4.One;

    public static float ChromaticAberration { get; set; }

    /// <summary>The share of the frame before that still shines through.</summary>
    public static float MotionBlur { get; set; }

    /// <summary>How blurred the scene is: 0 is sharp, 1 as blurred as can be.</summary>
    public static float DepthBlur { get; set; }

    internal static bool IsAnyOn =>
        BloomIntensity > 0 || VignetteIntensity > 0 || Gain != Vector4.One || ChromaticAberration > 0 || MotionBlur > 0 || DepthBlur > 0;

    /// <summary>Draws the scene into the present target.</summary>
    internal static void Draw(RenderTarget scene, Rect view)
    {
        const float MostBlur = 0.03f, MostFringe = 0.02f;
        // What was drawn before the effects began has nothing to shine through.
        var shareBefore = lastFrame == Clock.Frame - 1 ? MotionBlur : 0;
        lastFrame = Clock.Frame;
        scene.BindWithSmallerVersions();
        var shader = pass.Shader;
        shader.Set("bloom", BloomThreshold, BloomIntensity);
        shader.Set("vignette", VignetteIntensity, VignetteSmoothness);
        shader.Set("gain", Gain.X * Gain.W, Gain.Y * Gain.W, Gain.Z * Gain.W);
        shader.Set("blur", DepthBlur * MostBlur, ChromaticAberration * MostFringe, 1 - shareBefore);
        shader.Set("view", view.Min.X, view.Min.Y, view.Width, view.Height);
        pass.Draw(blends: shareBefore > 0);
    }
}
