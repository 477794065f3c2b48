/*
 * Tests the life of scene objects and their components: order of hooks, copying, changes among
 * children, routines and the change of scenes. A Diary component writes its label and a short mark
 * for each hook into one static list. Told reads that list as a single line and empties it, so
 * each assertion sees only what happened since the last reading. Frames drives the engine, and
 * tests call it where something must wait for a frame.
 */
using System.Collections;
using System.Numerics;

namespace Marrowby.Tests;

public class LifecycleTests : EngineTest
{
    /// <summary>
    /// The marks are "+" for created and "-" for destroyed; with the label "a", being created and
    /// enabled reads "a+ aon".
    /// </summary>
    private sealed class Diary : Component
    {
        /// <summary>
        /// One list for all instances, so that the lines of several objects stand in the order in
        /// which they happened. It outlives each test, which is why the constructor clears it.
        /// </summary>
        public static readonly List<string> Lines = [];
        [Authored] public string Label = "";
        [Authored(Optional = true)] public Diary? Friend;
        [Authored(Optional = true)] public List<SceneObject>? Others;
        /// <summary>
        /// Not authored, unlike the fields above, so a copy must not take it over.
        /// </summary>
        public int Fresh;
        /// <summary>
        /// Runs inside OnCreated after the note is written, so a test can throw from within the
        /// hook.
        /// </summary>
        public Action? WhenCreated;

        private void Note(string hook) => Lines.Add(Label + hook);
        protected override void OnCreated() { Note("+"); WhenCreated?.Invoke(); }
        protected override void OnEnabled() => Note("on");
        protected override void OnStarted() => Note("start");
        protected override void OnUpdate() => Note("u");
        protected override void OnLateUpdate() => Note("l");
        protected override void OnDisabled() => Note("off");
        protected override void OnDestroyed() => Note("-");
        /// <summary>
        /// Waits for the inner routine, so "ran" is noted only when that one has finished.
        /// </summary>
        public IEnumerator Run(IEnumerator inner) { yield return inner; Note("ran"); }
    }

    public LifecycleTests() => Diary.Lines.Clear();

    private static string Told()
    {
        var told = string.Join(' ', Diary.Lines);
        Diary.Lines.Clear();
        return told;
    }

    [Fact]
    public void HooksComeInTheirOrderAndWaitForTheFirstActivation()
    {
        var parent = new SceneObject("parent", active: false);
        var child = new SceneObject("child", parent);
        // The label can be set after adding because OnCreated waits for the inactive parent. On an
        // active object the first notes would already be written without it.
        child.AddComponent<Diary>().Label = "a";
        Assert.Equal("", Told());
        parent.SetActive(true);
        Assert.Equal("a+ aon", Told());
        Frames();
        // The start hook waits for the first frame and comes before the updates of that same
        // frame.
        Assert.Equal("astart au al", Told());
        parent.SetActive(false);
        parent.SetActive(true);
        // A second activation enables again but doesn't create again, so there is no "a+".
        Assert.Equal("aoff aon", Told());
        // Destroy only marks the object: the child lives through one more update before it is
        // disabled and destroyed.
        parent.Destroy();
        Assert.True(child.IsAlive());
        Frames();
        Assert.Equal("au al aoff a-", Told());
        Assert.False(child.IsAlive());
        Assert.Throws<ObjectDisposedException>(() => child.AddComponent<Diary>());
    }

    [Fact]
    public void AFailingHookIsLoggedAndTheOthersRun()
    {
        var node = new SceneObject("node", active: false);
        node.AddComponent<Diary>().WhenCreated = () => throw new InvalidOperationException("broken");
        node.AddComponent<Diary>().Label = "b";
        node.SetActive(true);
        // Only the second component is looked for, as the first has no label. What becomes of the
        // one that failed is left open.
        Assert.Contains("b+", Told());
        Assert.Contains("broken", Assert.Single(Failures).Text);
    }

    [Fact]
    public void CopiesPointIntoThemselves()
    {
        var outside = new SceneObject("outside");
        var root = new SceneObject("root", active: false);
        var child = new SceneObject("child", root) { LocalPosition = new Vector3(3, 4, 5) };
        child.SetActive(false);
        var first = root.AddComponent<Diary>();
        var second = child.AddComponent<Diary>();
        first.Friend = second;
        // One object inside the copied tree and one outside it, as the two must be treated
        // differently.
        first.Others = [child, outside];
        first.Fresh = 7;

        var copy = root.Copy();
        var twin = copy.GetComponent<Diary>()!;
        // References into the tree lead to the copy's own objects, while the outside one stays the
        // same object.
        Assert.Same(copy.GetChild(0).GetComponent<Diary>(), twin.Friend);
        Assert.Equal([copy.GetChild(0), outside], twin.Others!);
        Assert.Equal(0, twin.Fresh);
        Assert.Equal(new Vector3(3, 4, 5), copy.GetChild(0).LocalPosition);
        Assert.False(copy.GetChild(0).IsActiveSelf);
        Assert.False(copy.IsActive);
    }

    [Fact]
    public void ChildrenMayGoWhileSomebodyLoopsOverThem()
    {
        var parent = new SceneObject("parent");
        for (var i = 0; i < 5; i++)
        {
            _ = new SceneObject("child" + i, parent);
        }

        var seen = 0;
        // Children 1, 3 and 5 are moved away and 2 and 4 destroyed at once. The loop must still
        // meet all five, though the list shrinks under it.
        foreach (var child in parent.Children)
        {
            seen++;
            if (seen % 2 == 0)
            {
                child.DestroyNow();
            }
            else
            {
                child.SetParent(null);
            }
        }

        Assert.Equal((5, 0), (seen, parent.ChildCount));
    }

    [Fact]
    public void ReparentingKeepsThePlaceInTheWorld()
    {
        // The scale differs in sign but not in size, so the turned child needs no shear, which
        // position, rotation and scale could not express.
        var mirrored = new SceneObject("mirrored") { LocalScale = new Vector3(-2, 2, 1), LocalRotation = 30, LocalPosition = new Vector3(10, -4, 1) };
        var node = new SceneObject("node") { LocalPosition = new Vector3(3, 7, 2), LocalRotation = 45, LocalScale = new Vector3(-1, 1, 1) };
        // A point away from the node's origin, so that a wrong rotation or scale shows as well as
        // a wrong position.
        var corner = node.ToWorld(new Vector3(1, 2, 0));
        node.SetParent(mirrored);
        Assert.True(Vector3.Distance(corner, node.ToWorld(new Vector3(1, 2, 0))) < 1e-4f);
        Assert.True(node.Scale.X < 0);
        node.SetParent(null);
        Assert.True(Vector3.Distance(new Vector3(3, 7, 2), node.LocalPosition) < 1e-4f);
    }

    [Fact]
    public void RoutinesStartAtOnceAndEndWithTheirObject()
    {
        var log = new List<string>();
        var owner = new SceneObject("owner").AddComponent<Diary>();
        Told();

        // Logs once before each yield. The finally block tells whether the routine was released
        // even when it never reached its end.
        IEnumerator Steps(string name, int frames)
        {
            try
            {
                for (var i = 0; i < frames; i++) { log.Add(name + i); yield return null; }

                log.Add(name + " end");
            }
            finally { log.Add(name + " released"); }
        }

        // With no frames to wait for, the routine runs through to its release before StartRoutine
        // returns.
        owner.StartRoutine(Steps("done", 0));
        Assert.Equal(["done end", "done released"], log);
        log.Clear();

        var nested = owner.StartRoutine(owner.Run(Steps("n", 1)));
        Assert.Equal(["n0"], log);
        Frames();
        Assert.True(nested.IsDone);
        Assert.Contains("ran", Told());
        log.Clear();

        owner.StartRoutine(Steps("long", 100));
        // Deactivation releases the routine where it stands: its finally block runs, but "long
        // end" is never logged.
        owner.Object.SetActive(false);
        Assert.Equal(["long0", "long released"], log);
        Assert.Throws<InvalidOperationException>(() => owner.StartRoutine(Steps("late", 1)));
    }

    [Fact]
    public void StopAllFromWithinARoutineIsSafe()
    {
        var owner = new SceneObject("owner").AddComponent<Diary>();
        var released = false;
        IEnumerator Steps()
        {
            try
            {
                yield return null;
                // The stop comes while this very routine is running. It goes on to its next yield
                // and must not be resumed from there.
                owner.StopAllRoutines();
                yield return null;
                Assert.Fail("went on after its stop");
            }
            finally { released = true; }
        }

        owner.StartRoutine(Steps());
        Frames(3);
        Assert.True(released);
        Assert.Empty(Failures);
    }

    [Fact]
    public void ASceneChangeEndsTheOldSceneBeforeTheNewOneBegins()
    {
        var told = new List<string>();
        Scenes.Source = new Source(name => new SceneObject(name).AddComponent<Diary>());
        new SceneObject("old").AddComponent<Diary>().Label = "old";
        var kept = new SceneObject("kept");
        Scenes.Keep(kept);
        Told();
        var load = Scenes.Load("Ingame");
        Frames();
        // The old scene gets its whole frame and its end before the new object, which has no
        // label, notes "+ on".
        Assert.Equal("oldstart oldu oldl oldoff old- + on", Told());
        Assert.True(load.IsDone && kept.IsAlive());
        Assert.Equal("Ingame", Scenes.Current.Name);
        // The source is static and would otherwise remain set for later tests.
        Scenes.Source = null;
    }

    /// <summary>
    /// Preparation is complete at once, so the load has nothing to wait for but the frames.
    /// </summary>
    private sealed class Source(Action<string> build) : ISceneSource
    {
        public Task Prepare(string scene, IProgress<float> progress) => Task.CompletedTask;
        public void Build(string scene) => build(scene);
    }
}
