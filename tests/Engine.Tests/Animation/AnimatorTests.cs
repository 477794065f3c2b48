/*
 * Checks the animator by playing a small machine, written as text below, on a node with a lamp and
 * a child called Head. The constructor parses the text and builds these objects, and xUnit makes a
 * new instance for each case, so no state passes between tests. A test assigns the controller,
 * sets parameters or calls Play, then lets frames pass through the base class and looks at the
 * state and at the driven values. The order matters: triggers and Play act when the next frame is
 * worked out, not at the call. Other tests take the standard controllers or faulty texts instead.
 */
using System.Numerics;

namespace Marrowby.Tests;

public class AnimatorTests : EngineTest
{
    /// <summary>
    /// What clips can drive and call: the text sets Glow and Word by their names, with or without
    /// the component's name before them, and its "at" lines call OnRing. Heard keeps the calls in
    /// order, so tests can count them.
    /// </summary>
    public sealed class Lamp : Component
    {
        [Authored] public float Glow = 0.5f;
        [Authored] public string Word = "";
        public readonly List<string?> Heard = [];
        public void OnRing(string? text) => Heard.Add(text);
    }

    /// <summary>
    /// The Turning state names this class after "runs". Told records the order of entering and
    /// updating, with the time at each update.
    /// </summary>
    public sealed class RestBehaviour : StateBehaviour
    {
        public readonly List<string> Told = [];
        protected override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer) => Told.Add("enter");
        protected override void OnStateUpdate(Animator animator, AnimatorStateInfo state, int layer) => Told.Add($"{state.NormalizedTime:0.00}");
    }

    /// <summary>
    /// Times are in seconds. "then" leaves a state when its clip has ended, and several "if" on one
    /// line must hold together. The words after a method's name are its argument. Tests depend on
    /// these numbers, so changing one means working out their expectations anew.
    /// </summary>
    private const string Machine = """
        clip Opens 0.2
            scale       0: 0.9   0.2: 1
            Head x      0: 10    0.2: 20 out
            Lamp.Glow   0: 0     0.2: 1
            at 0.2 OnRing opened at last
        clip Turns 1 loop
            rotation    0: 0  1: 360
            Word        0: day  0.5: night
            at 0 OnRing
        clip Gone
            Head active 0: false
        controller Test
            trigger show hide
            bool open
            int count
            state Start
            state Opening clip Opens then Shown
            state Shown
            state Turning clip Turns runs RestBehaviour
            state Swinging clip Turns speed 0.5
            state Hidden clip Gone
            any -> Opening on show
            any -> Hidden on hide
            Shown -> Turning if open if count > 2 blend 0.1
        """;

    private readonly AnimatorController machine;
    private readonly SceneObject node, head;
    private readonly Lamp lamp;
    private readonly Animator animator;

    public AnimatorTests()
    {
        // The text names types of this assembly, so the assembly must be in the catalogue before
        // the text is parsed.
        ComponentCatalogue.Add(typeof(AnimatorTests).Assembly);
        machine = AnimationText.Parse("test", Machine).Controllers["Test"];
        node = new SceneObject("node");
        // The clips find this child by its name. Three different coordinates show whether a clip
        // that drives x leaves the others alone, and what x returns to.
        head = new SceneObject("Head", node) { LocalPosition = new Vector3(5, 6, 7) };
        lamp = node.AddComponent<Lamp>();
        animator = node.AddComponent<Animator>();
    }

    private bool Is(string state) => animator.GetState().IsName(state);

    [Fact]
    public void ScreensOpenAndCloseByTriggers()
    {
        // An inactive node has no state, hence the hash of 0. Activating it enters Start at once,
        // without a frame.
        node.SetActive(false);
        animator.Controller = machine;
        Assert.Equal(0, animator.GetState().FullPathHash);
        node.SetActive(true);
        Assert.True(Is("Base Layer.Start"));

        // The first frame after the trigger shows the beginning of the way, not a flash of its end.
        animator.SetTrigger("show");
        Frames(1, 0.1);
        Assert.True(Is("Opening"));
        Assert.Equal((0.9f, 10f), (node.LocalScale.X, head.LocalPosition.X));
        Frames(1, 0.1);
        // The second frame stands at 0.1 s of 0.2 s, so Glow is half way from 0 to 1, and the call
        // at 0.2 s is still to come.
        Assert.InRange(lamp.Glow, 0.49f, 0.51f);
        Assert.Equal(7, head.LocalPosition.Z);
        Assert.Empty(lamp.Heard);
        // This frame reaches 0.2 s and leaves the state as well. The call at the clip's very end
        // must still be made, and only once.
        Frames(1, 0.1);
        Assert.True(Is("Shown"));
        Assert.Equal(["opened at last"], lamp.Heard);
        // What no clip drives any more is as it was.
        Assert.Equal((1f, 5f, 0.5f), (node.LocalScale.X, head.LocalPosition.X, lamp.Glow));
        lamp.Glow = 0.7f;
        Frames();
        Assert.Equal(0.7f, lamp.Glow);

        animator.SetTrigger("hide");
        Frames();
        Assert.True(Is("Hidden") && !head.IsActive);
        // Switching the node off gives back what the clip held. IsActiveSelf is asked because
        // IsActive also depends on the parent, which is off now.
        node.SetActive(false);
        Assert.True(head.IsActiveSelf);
        node.SetActive(true);
        Assert.True(Is("Start"));
    }

    [Fact]
    public void TriggersWaitForTheirTurnAndConditionsForAll()
    {
        animator.Controller = machine;
        animator.SetTrigger("show");
        animator.SetTrigger("hide");
        // Both triggers are set, but a frame takes one transition only. The unused trigger stays
        // set and takes effect in the next frame.
        Frames();
        Assert.True(Is("Opening"));
        Frames();
        Assert.True(Is("Hidden"));

        animator.Play("Shown");
        animator.SetBool("open", true);
        // The count is still 0, so "count > 2" fails and "open" alone must not start the
        // transition.
        Frames(2);
        Assert.True(Is("Shown"));
        animator.SetInteger("count", 3);
        Frames(1, 0.05);
        // During a blend the old state counts.
        Assert.True(Is("Shown") && animator.GetNextState().IsName("Turning"));
        // The blend takes 0.1 s. One frame of 0.05 s left it under way; three more bring 0.15 s
        // and finish it.
        Frames(3, 0.05);
        Assert.True(Is("Turning"));
    }

    [Fact]
    public void LoopsCountTheirPassesAndCallOnceInEach()
    {
        animator.Controller = machine;
        animator.Play("Turning", 0, 0.25f);
        // The frame after Play shows the given start without moving on: 0.25 of 360 degrees is 90,
        // and Word changes only at 0.5.
        Frames(1, 0.1);
        Assert.Equal((0.25f, 90f, "day"), (animator.GetState().NormalizedTime, node.LocalRotation, lamp.Word));
        // Thirty frames add 3 s to a clip of 1 s, giving 0.25 + 3 = 3.25. The passes beginning at
        // 1, 2 and 3 each call OnRing; the call at 0 lay before the start.
        Frames(30, 0.1);
        Assert.InRange(animator.GetState().NormalizedTime, 3.24f, 3.26f);
        Assert.Equal(3, lamp.Heard.Count);
        // The frame that enters a state brings no update, so the first time told is 0.25 + 0.1.
        Assert.Equal(["enter", "0.35", "0.45"], animator.GetBehaviour<RestBehaviour>()!.Told.Take(3));
        // Playing the state that plays already changes nothing; with a time it starts there.
        animator.Play("Turning");
        Frames(1, 0.1);
        Assert.True(animator.GetState().NormalizedTime > 3);
        animator.Play("Turning", -1, 1);
        Frames(1, 0.1);
        Assert.Equal(1, animator.GetState().NormalizedTime);
    }

    [Fact]
    public void AnotherControllerStartsWithTheNextFrame()
    {
        animator.Controller = machine;
        Frames();
        animator.Controller = null;
        animator.Controller = machine;
        Assert.Equal(0, animator.GetState().FullPathHash);
        // Play before the first frame takes precedence over the start state.
        animator.Play("Shown");
        Frames();
        Assert.True(Is("Shown"));
        // Switching only the component off and on keeps the state, unlike switching the node off,
        // which begins again at Start.
        animator.Enabled = false;
        animator.Enabled = true;
        Assert.True(Is("Shown"));

        var overrides = new AnimatorOverrides(machine);
        overrides.ReplaceAll(AnimationText.Parse("other", "clip Still 1\n    x 0: 77").Clips["Still"]);
        animator.Controller = overrides;
        animator.Play("Turning");
        Frames();
        Assert.Equal((77f, 0f), (node.LocalPosition.X, node.LocalRotation));
        // Unknown states and parameters are passed over without a failure.
        animator.Play("Nothing");
        animator.SetBool("nothing", true);
        Frames();
        Assert.Empty(Failures);
    }

    [Fact]
    public void GapsAreFound()
    {
        animator.Controller = machine;
        Assert.Empty(animator.FindGaps());
        lamp.DestroyNow();
        head.DestroyNow();
        var gaps = string.Join('\n', animator.FindGaps());
        Assert.Contains("'x' of 'Head'", gaps);
        Assert.Contains("calls 'OnRing'", gaps);
    }

    [Fact]
    public void SteadyFramesMakeNoGarbage()
    {
        animator.Controller = machine;
        animator.Play("Swinging");
        Frames(200);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // The first 200 frames let one-time work finish. Evaluate is then called directly, so that
        // only the animator's own allocations are counted.
        for (var i = 0; i < 20; i++)
        {
            animator.Evaluate(0.001f);
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>The window stands somewhere, half clear: it comes and goes from there.</summary>
    [Theory]
    [InlineData("Window"), InlineData("View"), InlineData("Fade"), InlineData("Bubble"), InlineData("LeftPanel"), InlineData("RightPanel"), InlineData("Toast")]
    public void StandardScreensComeAndGoInTime(string name)
    {
        var panel = new SceneObject("MainPanel", node) { LocalPosition = new Vector3(100, 0, 0) };
        panel.AddComponent<Veil>().Alpha = 0.5f;
        animator.Controller = StandardAnimations.FindController(name);
        Assert.Empty(animator.FindGaps());
        foreach (var (trigger, rest) in new[] { ("show", "Base Layer.Shown"), ("suspend", "Base Layer.Hidden"), ("resume", "Base Layer.Shown"), ("hide", "Base Layer.Hidden") })
        {
            animator.SetTrigger(trigger);
            var frames = 0;
            do
            {
                Frames();
            }
            while (!Is(rest) && ++frames < 100);
            // The count leaves out the frame that reaches the state, so 2 means the third frame. A
            // state never reached stops at 100 and fails here.
            Assert.InRange(frames, 2, 10);
            var isWhole = panel.LocalPosition.X == 100 && panel.LocalScale.X == 1 && panel.GetComponent<Veil>()!.Alpha == 0.5f;
            // Shown must restore all three values exactly; Hidden must differ in at least one.
            Assert.Equal(rest.EndsWith("Shown"), isWhole);
        }
    }

    public sealed class Veil : Component
    {
        [Authored] public float Alpha = 1;
    }

    [Theory]
    [InlineData("clip A\n  x 0: 1 2  1: 3", "test(2): All keys")]
    [InlineData("controller A\n  state B clip C", "test(2): There is no clip 'C'")]
    [InlineData("controller A\n  state B\n  B -> C at 1", "test(3): 'Base Layer' has no state 'C'")]
    [InlineData("controller A\n  state B\n  any -> B on go", "test(3): There is no parameter 'go'")]
    public void MistakesAreNamedWithTheirPlace(string text, string message) =>
        Assert.StartsWith(message, Assert.Throws<FormatException>(() => AnimationText.Parse("test", text)).Message);
}
