/*
 * Tests skeletal figures on a tiny one of two bones, written to a temporary folder and mounted as
 * assets for each test. SkeletonData is the shared description, Skeleton a single posed figure,
 * and AnimationState decides which animation runs and at what time. Most tests go through Play,
 * which advances the state, applies it to the skeleton and computes the bones. Expected positions
 * follow from the JSON: the arm sits 10 units along x from the root, and the figure's size doubles
 * everything.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public sealed class SkeletonTests : EngineTest
{
    private const string Figures = """
        [{ "name": "knight", "skeleton": "two_bones", "size": 2, "slots": {
            "body": { "body": { "picture": "knight/body", "x": 0, "y": 5, "width": 10, "height": 10 } },
            "arm": { "arm": { "picture": "knight/arm", "x": 0, "y": 0, "width": 4, "height": 4 },
                     "fist": { "picture": "knight/fist", "x": 0, "y": 0, "width": 4, "height": 4 } } } }]
        """;

    /// <summary>
    /// Walk moves the root from x 0 to 10 in one second and loops. Hit holds the root at y 4 for
    /// half a second and swaps the arm's picture for the fist at 0.2 seconds. Neither has keys for
    /// the other's property or for any scale, which several tests rely on.
    /// </summary>
    private const string TwoBones = """
        { "bones": [{ "name": "root", "x": 0, "y": 0, "rotation": 0 }, { "name": "arm", "parent": "root", "x": 10, "y": 0, "rotation": 90 }],
          "slots": [{ "name": "body", "bone": "root", "picture": "body" }, { "name": "arm", "bone": "arm", "picture": "arm" }],
          "animations": {
            "walk": { "duration": 1, "loop": true, "speed": 60, "swaps": [],
              "channels": [{ "target": "root", "property": "x", "curve": "linear", "keys": [{ "t": 0, "v": 0 }, { "t": 1, "v": 10 }] }] },
            "hit": { "duration": 0.5, "loop": false, "speed": 0, "swaps": [{ "slot": "arm", "time": 0.2, "picture": "fist" }],
              "channels": [{ "target": "root", "property": "y", "curve": "linear", "keys": [{ "t": 0, "v": 4 }, { "t": 0.5, "v": 4 }] }] } } }
        """;

    private readonly string folder = Directory.CreateTempSubdirectory("figures").FullName;
    private readonly Skeleton skeleton;
    private readonly AnimationState state;

    public SkeletonTests()
    {
        Directory.CreateDirectory(Path.Combine(folder, "figures/skeletons"));
        File.WriteAllText(Path.Combine(folder, "figures/figures.json"), Figures);
        File.WriteAllText(Path.Combine(folder, "figures/skeletons/two_bones.json"), TwoBones);
        // Data found earlier is dropped before the mount, so an earlier test's figures cannot
        // answer for these.
        SkeletonData.Forget();
        Assets.Mount(folder);
        // The file says knight in lower case, so the search has to ignore case.
        var data = SkeletonData.Find("Knight")!;
        skeleton = new Skeleton(data);
        state = new AnimationState(data);
    }

    public override void Dispose()
    {
        base.Dispose();
        // Forgets the data before its folder is unmounted and deleted, so nothing read from it
        // reaches the next test.
        SkeletonData.Forget();
        Assets.Unmount(folder);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_rider_keeps_to_its_bone()
    {
        var view = new SceneObject("wheel").Add<SkeletonView>();
        view.Zoom = 3;
        view.Figure = "knight";
        view.Play("walk");
        var rider = new SceneObject("prize", view.Owner).Add<BoneRider>();
        rider.Bone = "arm";
        Frames(2, 0.25f);
        Assert.Equal(new Vector3(view.Skeleton!.FindBone("arm")!.Position * 3, 0), rider.Owner.Transform.LocalPosition);
        // Rules out that both sides agree merely because nothing was placed.
        Assert.NotEqual(Vector3.Zero, rider.Owner.Transform.LocalPosition);
    }

    [Fact]
    public void Bones_follow_their_parents_in_the_figures_size()
    {
        state.Set("walk", true);
        Play(0.5f);
        // Half a second puts the root at x 5; the arm adds 10, and the size of 2 makes 30. One
        // more second is a whole pass, so the place is the same.
        Assert.Equal(new Vector2(30, 0), skeleton.FindBone("arm")!.Position);
        Play(1);
        Assert.Equal(new Vector2(30, 0), skeleton.FindBone("arm")!.Position);
        skeleton.Scale = new Vector2(-1, 1);
        Play(0);
        Assert.Equal(new Vector2(-30, 0), skeleton.FindBone("arm")!.Position);
        Assert.Null(skeleton.FindBone("tail"));
        Assert.Null(SkeletonData.Find("nobody"));
    }

    [Fact]
    public void A_loop_moves_as_smoothly_after_a_month()
    {
        // The month is 2,592,000 seconds, a whole number of passes. A float of that size moves in
        // steps of 0.25, so a clock kept in one would swallow the steps of 1/64 second and the
        // root would stand still.
        state.Set("walk", true)!.Time = 30 * 24 * 3600;
        Play(1 / 64f);
        var before = skeleton.FindBone("root")!.Position.X;
        Play(1 / 64f);
        Assert.Equal(2 * before, skeleton.FindBone("root")!.Position.X, 0.001);
    }

    [Fact]
    public void A_figure_that_is_used_again_keeps_nothing_of_its_last_life()
    {
        var data = SkeletonData.Find("knight")!;
        var renderer = new SceneObject("knight").Add<SkeletonRenderer>();
        renderer.Initialize(data);
        var used = renderer.Skeleton!;
        // From here on everything a figure can carry is changed: colours, skin, scale, held
        // picture, mix, and both a running and a queued animation.
        used.Color = Color.Black;
        used.Dark = Color.White;
        used.Scale = new Vector2(3);
        used.Wear(new Skin("rags"));
        used.Hold("arm", "fist");
        renderer.State!.DefaultMix = 1;
        renderer.State.Set("hit", false);
        renderer.State.Add("walk", true);
        renderer.State.Advance(0.3f);
        renderer.Pose();
        Assert.Equal("fist", used.PictureOf("arm"));

        renderer.Initialize(data);
        // A second is long enough for a leftover walk in the queue to take over, so an empty
        // Current shows that the queue was cleared too.
        renderer.State.Advance(1);
        renderer.Pose();
        Assert.Null(renderer.State.Current);
        Assert.Equal(0, renderer.State.DefaultMix);
        // The fixture's own skeleton has never been posed or changed here and serves as the model
        // of a fresh one.
        Assert.Equal(Describe(skeleton), Describe(renderer.Skeleton!));

        static (Color, Color, Skin?, string?, Vector2) Describe(Skeleton figure) =>
            (figure.Color, figure.Dark, figure.Skin, figure.PictureOf("arm"), figure.FindBone("arm")!.Position);
    }

    [Fact]
    public void An_animation_writes_only_what_it_has_keys_for()
    {
        var arm = skeleton.FindBone("arm")!;
        // No animation has keys for the scale, so the value set by hand has to survive both of
        // them.
        arm.ScaleX = 0;
        state.Set("walk", true);
        Play(0.5f);
        state.Set("hit", false);
        Play(0.25f);
        Assert.Equal(0, arm.ScaleX);
        // The arm is back at x 10 from the root, which hit raised by 4; doubled, that is (20, 8).
        Assert.Equal(new Vector2(20, 8), arm.Position);   // the walk's way is gone
        Assert.Equal("fist", skeleton.PictureOf("arm"));
        state.Set("walk", true);
        Play(0);
        Assert.Equal("arm", skeleton.PictureOf("arm"));
    }

    [Fact]
    public void A_held_picture_outlasts_animations_where_the_figure_has_it()
    {
        skeleton.Hold("arm", "fist");
        // Body has no picture called wings, so this hold must have no effect and the slot keeps
        // its own.
        skeleton.Hold("body", "wings");
        state.Set("hit", false);
        // Stops before the swap at 0.2 seconds, so the fist can only come from the hold.
        Play(0.1f);
        Assert.Equal(("fist", "body"), (skeleton.PictureOf("arm"), skeleton.PictureOf("body")));
        skeleton.Hold("arm", null);
        Assert.Equal("arm", skeleton.PictureOf("arm"));
    }

    [Fact]
    public void A_mix_blends_from_the_pose_shown_before()
    {
        state.Set("walk", true);
        Play(0.5f);
        state.Set("hit", false)!.MixDuration = 0.2f;
        Play(0.1f);
        // Halfway through the mix, x goes from 5 to 2.5 and y from 0 to 2; with the arm's 10 and
        // the size of 2 that is (25, 4). Had the walk gone on during the mix, x would be 26, so
        // the blend starts from a frozen pose.
        Assert.Equal(new Vector2(25, 4), skeleton.FindBone("arm")!.Position);
        // Neither clearing the state nor an empty animation without a mix may throw the figure
        // back to its setup pose.
        state.Clear();
        Play(1);
        Assert.Equal(new Vector2(25, 4), skeleton.FindBone("arm")!.Position);
        state.SetEmpty(0);
        Play(0);
        Assert.Equal(new Vector2(25, 4), skeleton.FindBone("arm")!.Position);
    }

    /// <summary>
    /// Each row names what is running, the delay, a moment just before the queued animation is due,
    /// and the moment it is due. A delay of 0 means waiting for the end of the present one: 0.5
    /// seconds for hit, 1 for a pass of walk.
    /// </summary>
    [Theory]
    [InlineData("", 0.2f, 0.15f, 0.2f)]       // on an empty track: after the delay
    [InlineData("hit", 0, 0.45f, 0.5f)]       // when the present one ends
    [InlineData("walk", 0, 0.95f, 1)]         // a looping one: at the end of the pass
    [InlineData("walk", 0.3f, 0.25f, 0.3f)]   // a delay counts from now
    public void A_queued_animation_starts_at_its_time(string present, float delay, float notYet, float started)
    {
        if (present.Length > 0)
            state.Set(present, present == "walk");
        var queued = state.Add("hit", false, delay);
        Play(notYet);
        Assert.NotSame(queued, state.Current);
        Play(started - notYet + 0.01f);
        Assert.Same(queued, state.Current);
        // The 0.01 seconds past the due time must go to the new animation, or a chain of
        // animations would lag behind a little more at each change.
        Assert.Equal(0.01f, queued!.Time, 3);
    }

    [Fact]
    public void Each_finished_pass_is_told()
    {
        var passes = 0;
        state.Set("walk", true)!.Completed += _ => passes++;
        Play(2.5f);
        Assert.Equal(2, passes);
        // The handler replaces the current animation while Advance is still at work on it, and the
        // replacement must stand.
        state.Set("hit", false)!.Completed += _ => state.Set("walk", true);
        Play(0.6f);
        Assert.Equal("walk", state.Current!.Name);
    }

    /// <summary>
    /// The order matters: Advance only moves the clock, Apply writes the bones' local values, and
    /// ComputeBones turns them into positions. With 0 seconds it poses anew without moving time.
    /// </summary>
    private void Play(float seconds)
    {
        state.Advance(seconds);
        state.Apply(skeleton);
        skeleton.ComputeBones();
    }
}
