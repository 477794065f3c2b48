/*
 * Plays small scripts through a SequenceManager and compares the order of what happens with one
 * line of text. Scripts log their words, finished sequences their names, stopped ones their names
 * with an exclamation mark, and the manager's global callbacks the brackets around a run. A test
 * queues or interrupts with named sequences, gives them steps, starts the manager and lets time
 * run before it reads Played.
 */
using System.Collections;

namespace Marrowby.Tests;

/// <summary>Which scripted scene plays when.</summary>
public sealed class SequenceTests : CoreTest
{
    /// <summary>
    /// Static because the nested scripts and static callbacks write to it too. The constructor
    /// clears it, since xUnit makes a new instance for each test but keeps static fields.
    /// </summary>
    private static readonly List<string> played = [];
    private readonly SequenceManager manager;

    public SequenceTests()
    {
        played.Clear();
        // This flag is static as well and holds back the steps, so a value left over from
        // elsewhere would stall the scripts.
        ErrorHandler.Showing = false;
        manager = new SceneObject("SequenceManager").AddComponent<SequenceManager>();
        manager.onStartGlobal = () => played.Add("(");
        manager.onFinishGlobal = () => played.Add(")");
    }

    private string Played => string.Join(' ', played);

    [Fact]
    public void WeddingsComeBeforeLevelsAndInterruptionsBeforeTheNextStep()
    {
        Queue<Level>("level").Steps = ["a", "b"];
        Queue<Plain>("plain").Steps = ["c"];
        Queue<Wedding>("wedding").Steps = ["d", 0.5f, "e"];
        var isFinished = false;
        // The callback must find the manager no longer started, or isFinished stays false.
        manager.StartSequence(() => isFinished = manager.IsStarted == false);
        Host.RunFor(0.2);
        Name(manager.Interrupt<Plain>(), "rank").Steps = ["!"];
        // A start during a run is not a run of its own, and its callback must not be called.
        manager.StartSequence(() => Assert.Fail("A run goes on already."));
        Host.RunFor(2);

        // The wedding goes first although it was queued last. The interruption, asked for during
        // its 0.5 wait, plays after e but before the wedding counts as finished.
        Assert.Equal("( d e ! rank wedding a b level c plain )", Played);
        Assert.True(isFinished && manager.Empty);
    }

    [Fact]
    public void WhatIsStartedDuringAnInterruptionFollowsIt()
    {
        Name(manager.Interrupt<Plain>(), "level").Steps = ["a", 0.5f];
        manager.StartSequence();
        Host.RunFor(0.2);
        Queue<Plain>("points").Steps = ["b"];
        // Started while the interruption still waits, this joins the run that is going on: the log
        // has one pair of brackets, not two.
        manager.StartSequence();
        Host.RunFor(2);

        Assert.Equal("( a level b points )", Played);
        Assert.True(manager.Empty);
    }

    [Fact]
    public void ARunIsOverOnlyWithWhatBeganInItsMidst()
    {
        Queue<Plain>("friend").Steps = ["a", 0.5f];
        manager.StartSequence();
        Host.RunFor(0.2);
        Name(manager.Interrupt<Plain>(), "heir").Steps = ["b", 1f, "c"];
        // TryInterrupt does not wait for the friend's step to end, so b comes during its 0.5 wait.
        // The heir's wait of 1 then outlasts the friend, and the closing bracket must still wait
        // for c.
        manager.TryInterrupt();
        Host.RunFor(3);

        Assert.Equal("( a b friend c heir )", Played);
    }

    /// <summary>
    /// A stop and an exception end alike: the name is logged with its mark, the word after it is
    /// not reached, and the next sequence begins.
    /// </summary>
    [Fact]
    public void OneThatStopsOrFailsLetsTheOthersPlay()
    {
        Queue<Plain>("stopped").Steps = ["a", "stop", "never"];
        Queue<Plain>("failed").Steps = ["b", "fail", "never"];
        Queue<Plain>("last").Steps = ["c"];
        manager.StartSequence();
        Host.RunFor(1);

        Assert.Equal("( a stopped! b failed! c last )", Played);
    }

    [Fact]
    public void NothingToPlayIsOverAtOnceAndAnErrorHoldsTheSteps()
    {
        var calls = 0;
        manager.StartSequence(() => calls++);
        // With nothing queued, the callback runs within StartSequence itself and the global
        // callbacks stay silent.
        Assert.Equal((1, ""), (calls, Played));

        ErrorHandler.Showing = true;
        Queue<Plain>("waiting").Steps = ["a", "b"];
        manager.StartSequence();
        Host.RunFor(1);
        // The error does not keep the first step from playing. It holds the script between a and b
        // until the flag is cleared.
        Assert.Equal("( a", Played);
        ErrorHandler.Showing = false;
        Host.RunFor(1);
        Assert.Equal("( a b waiting )", Played);
    }

    [Fact]
    public void ScriptsWaitForConditionsAndTellStaticMethodsToo()
    {
        var isDone = false;
        Queue<Plain>("waiting").Steps = ["a", new WaitUntil(() => isDone), "b"];
        manager.StartSequence(End);
        Host.RunFor(1);
        Assert.Equal("( a", Played);
        isDone = true;
        Host.RunFor(1);
        // The run's own callback comes after the last sequence has finished and before the global
        // one.
        Assert.Equal("( a b waiting end )", Played);
    }

    private static void End() => played.Add("end");

    /// <summary>
    /// The sequence is returned so that its steps can be set after it is queued, as long as that
    /// happens before it plays.
    /// </summary>
    private T Queue<T>(string name)
        where T : Plain, new() => Name(manager.Generate<T>(), name);

    private static T Name<T>(T sequence, string name)
        where T : Plain
    {
        sequence.onSequenceFinish = () => played.Add(name);
        sequence.onSequenceStop = () => played.Add(name + "!");
        return sequence;
    }

    private class Plain : SequenceBase
    {
        public object[] Steps { get; set; } = [];

        /// <summary>
        /// Runs lazily, so Steps is read when the manager first advances the script. Anything but a
        /// string, such as 0.5f or a WaitUntil, is handed to the manager as it is.
        /// </summary>
        protected override IEnumerator Flow()
        {
            foreach (var step in Steps)
            {
                switch (step)
                {
                    case "stop":
                        yield return SequenceStop;
                        break;
                    case "fail":
                        throw new InvalidOperationException("The script is wrong.");
                    case string word:
                        played.Add(word);
                        yield return 1;
                        break;
                    default:
                        yield return step;
                        break;
                }
            }
        }
    }

    private sealed class Level : Plain
    {
        /// <summary>
        /// Lower numbers play first: the wedding's 1 comes before this 6, and a Plain with the
        /// inherited priority comes after both.
        /// </summary>
        protected override int Priority => 6;
    }

    private sealed class Wedding : Plain
    {
        protected override int Priority => 1;
    }
}
