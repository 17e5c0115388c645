/*
 * Pins down when the hooks of components run as objects are built, switched on and off, destroyed
 * and replaced by a new scene, and how transforms follow their parents. Watch puts a Hooked
 * component on an object, and each hook it receives adds a line to the shared calls list. Tests
 * step the engine with Frames and compare Take, which also empties the list, so every comparison
 * covers only what happened since the one before. The order within a list matters as much as its
 * content.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public class SceneObjectTests : EngineTest
{
    private readonly List<string> calls = [];

    [Fact]
    public void A_window_made_under_an_inactive_canvas_is_created_at_once_and_starts_when_it_opens()
    {
        var canvas = new SceneObject("canvas");
        canvas.SetActive(false);
        // Inside Build the hooks wait until the whole tree stands, so Calls is set by the time
        // they run and the root is told before its child.
        var window = SceneObject.Build(() =>
        {
            var root = new SceneObject("window", canvas);
            Watch(root);
            Watch(new SceneObject("button", root));
            return root;
        });
        // The window is now inactive in its own right, so opening the canvas alone enables
        // nothing.
        window.SetActive(false);
        Assert.Equal(["window created", "button created"], Take());

        canvas.SetActive(true);
        Frames(1);
        Assert.Empty(Take());

        window.SetActive(true);
        Assert.Equal(["window enabled", "button enabled"], Take());
        Frames(1);
        Assert.Equal(["window started", "button started", "window frame", "button frame"], Take());

        // Switching off and on again repeats disabled and enabled, but started comes once in a
        // lifetime.
        window.SetActive(false);
        window.SetActive(true);
        Frames(1);
        Assert.Equal(["window disabled", "button disabled", "window enabled", "button enabled", "window frame", "button frame"], Take());
    }

    [Fact]
    public void An_exception_in_a_hook_is_logged_and_stops_nobody_else()
    {
        var broken = new SceneObject("broken").Add<Hooked>();
        // Do is set after Add has already run created and enabled, so started is the first hook to
        // throw. That frame is logged as well shows that a failed start does not cost the
        // component its frame.
        broken.Do = hook => throw new InvalidOperationException(hook);
        Watch(new SceneObject("sound"));
        Frames(1);
        Assert.Contains("sound frame", Take());
        Assert.Contains(Errors, error => error.Message.Contains("frame") && error.StackTrace.Contains(nameof(Hooked)));
    }

    /// <summary>Such as a manager for which a part of a window asks first.</summary>
    [Fact]
    public void What_belongs_to_no_tree_lives_while_one_is_being_built()
    {
        SceneObject.Build(() =>
        {
            Watch(new SceneObject("part"));
            // The hooks of the manager run before BuildApart returns, while those of the part
            // still wait for the outer tree; hence the list holds the manager's lines only.
            SceneObject.BuildApart(() => Watch(new SceneObject("manager")));
            Assert.Equal(["manager created", "manager enabled"], Take());
            return new SceneObject("window");
        });
        Frames(1);
        Assert.Contains("manager frame", Take());
    }

    [Fact]
    public void A_hook_may_have_a_namesake()
    {
        // Namesake has a second OnFrame with a parameter. Two frames must count exactly 2, so the
        // override without parameters has to be the one called, once a frame.
        var component = new SceneObject("namesake").Add<Namesake>();
        Frames(2);
        Assert.Equal(2, component.Frames);
    }

    [Fact]
    public void Objects_may_come_and_go_while_their_siblings_have_their_turn()
    {
        var first = Watch(new SceneObject("first"));
        var second = Watch(new SceneObject("second"));
        Frames(1);
        Take();
        // Changes the list of siblings in the middle of a frame. The second object must lose the
        // turn it had not had yet, and the third is created at once but waits for the next frame
        // to start.
        first.Do = hook =>
        {
            if (hook != "frame")
                return;
            second.Owner.DestroyNow();
            Watch(new SceneObject("third"));
            // Without this the next frame would destroy the second object again and add another
            // third.
            first.Do = null;
        };
        Frames(1);
        Assert.Equal(["first frame", "second disabled", "second destroyed", "third created", "third enabled"], Take());
        Assert.False(second.IsAlive());
        Frames(1);
        Assert.Equal(["third started", "first frame", "third frame"], Take());
    }

    [Fact]
    public void A_destroyed_object_lives_until_the_end_of_the_frame_and_takes_its_children_along()
    {
        var parent = new SceneObject("parent");
        var child = Watch(new SceneObject("child", parent));
        // Destroy only marks the object until the frame ends, unlike DestroyNow, whose hooks run
        // within the call.
        parent.Destroy();
        Assert.True(child.IsAlive());
        Frames(1);
        Assert.False(child.IsAlive());
        Assert.False(parent.IsAlive());
        Assert.Contains("child destroyed", Take());
    }

    [Fact]
    public void A_new_scene_stands_before_its_change_is_told_and_starts_afterwards()
    {
        Scenes.Register("town", () => Watch(new SceneObject("town")));
        Scenes.Register("field", () => Watch(new SceneObject("field")));
        var kept = Watch(new SceneObject("manager"));
        // Keeps the manager out of the scene change, so no disabled or destroyed line of its own
        // may turn up below.
        kept.Owner.SurvivesSceneLoads = true;
        Action told = () => calls.Add("told");
        Scenes.ActiveSceneChanged += told;

        Scenes.Load("town");
        Frames(2);
        Take();
        var load = Scenes.Load("field");
        Assert.False(load.IsDone);
        // The old scene still gets its frame, then goes; the new one is created and enabled before
        // the event is told. Its start belongs to the following frame.
        Frames(1);
        Assert.Equal(
            ["manager frame", "town frame", "town disabled", "town destroyed", "field created", "field enabled", "told"], Take());
        Frames(1);
        Assert.Equal(["field started", "manager frame", "field frame"], Take());
        Assert.True(load.IsDone);
        Assert.Equal("field", Scenes.ActiveName);
        // The event is static and would otherwise keep this test's handler for the tests after it.
        Scenes.ActiveSceneChanged -= told;
    }

    [Fact]
    public void Places_follow_parents_and_keep_the_world_place_when_asked()
    {
        var parent = new SceneObject("parent");
        parent.Transform.LocalPosition = new Vector3(10, 5, 0);
        parent.Transform.LocalScale = new Vector3(2, 2, 1);
        parent.Transform.LocalRotation = new Vector3(0, 180, 0);
        var child = new SceneObject("child", parent);
        child.Transform.LocalPosition = new Vector3(3, 1, 0);
        // Scale comes first, then rotation, then the shift: (3, 1) doubled is (6, 2), half a turn
        // about Y makes it (-6, 2), and adding (10, 5) gives (4, 7).
        Assert.Equal(new Vector3(4, 7, 0), child.Transform.Position);

        child.SetParent(null, keepWorldPlace: true);
        Assert.Equal(new Vector3(4, 7, 0), child.Transform.Position);
        // Without a parent the child has to carry the parent's scale itself to look the same.
        Assert.Equal(new Vector3(2, 2, 1), child.Transform.LocalScale);

        child.SetParent(parent);
        // Both flags are cleared after the change of parent, so only the parent's move can set the
        // child's again.
        parent.Transform.HasChanged = false;
        child.Transform.HasChanged = false;
        parent.Transform.LocalPosition = Vector3.Zero;
        Assert.True(child.Transform.HasChanged);
    }

    private List<string> Take()
    {
        // A copy is needed, because Clear empties the very list the caller would otherwise
        // receive.
        var taken = calls.ToList();
        calls.Clear();
        return taken;
    }

    /// <summary>
    /// Adds a recorder to the object. Outside Build, Add runs created and enabled before it
    /// returns, when Calls is still null, so those lines land in Missed and are moved over here.
    /// </summary>
    private Hooked Watch(SceneObject owner)
    {
        var component = owner.Add<Hooked>();
        component.Calls = calls;
        // Already created when no tree was under way: note what it could not.
        if (component.Missed.Count > 0)
            calls.AddRange(component.Missed);
        return component;
    }

    private sealed class Hooked : Component
    {
        public Action<string>? Do { get; set; }

        public List<string>? Calls { get; set; }

        public List<string> Missed { get; } = [];

        protected override void OnCreated() => Note("created");

        protected override void OnEnabled() => Note("enabled");

        protected override void OnStarted() => Note("started");

        protected override void OnFrame() => Note("frame");

        protected override void OnDisabled() => Note("disabled");

        protected override void OnDestroyed() => Note("destroyed");

        /// <summary>
        /// The line is written before Do runs, so it stands even if Do throws, and it precedes
        /// whatever hooks Do sets off.
        /// </summary>
        private void Note(string hook)
        {
            (Calls ?? Missed).Add($"{Owner.Name} {hook}");
            Do?.Invoke(hook);
        }
    }

    private sealed class Namesake : Component
    {
        public int Frames { get; private set; }

        protected override void OnFrame() => OnFrame(1);

        private void OnFrame(int frames) => Frames += frames;
    }
}
