/*
 * Builds 500 plants that share one controller, parsed once from text, each with a child for the
 * clip to move. One engine frame runs before anything is measured. The benchmark then goes round
 * the engine loop and evaluates each animator directly by a sixtieth of a second, so the rest of a
 * frame stays out of the figure.
 */
using BenchmarkDotNet.Attributes;
using Marrowby.Engine;

namespace Marrowby.Bench;

/// <summary>500 animators that turn, move and scale something at once: a frame of them must stay under 0.2 ms and make no garbage.</summary>
[MemoryDiagnoser]
public class AnimatorBench
{
    private const string Machine = """
        clip Sways 1 loop
            rotation   0: 0  0.5: 10 smooth  1: 0 smooth
            +x         0: 0  0.5: 5          1: 0
            *scale     0: 1  0.5: 1.1 out    1: 1
            Leaf y     0: 0  1: 4
        controller Plant
            state Swaying clip Sways
        """;

    private readonly List<Animator> animators = [];

    [GlobalSetup]
    public void Setup()
    {
        EngineLoop.Start(TimeProvider.System);
        var controller = AnimationText.Parse("bench", Machine).Controllers["Plant"];
        for (var i = 0; i < 500; i++)
        {
            var plant = new SceneObject("plant");
            // The clip's line "Leaf y" addresses this child by name, so the two must stay alike.
            _ = new SceneObject("Leaf", plant);
            var animator = plant.AddComponent<Animator>();
            animator.Controller = controller;
            animators.Add(animator);
        }

        EngineLoop.RunFrame();
    }

    [Benchmark]
    public void Frame()
    {
        foreach (var animator in animators)
        {
            animator.Evaluate(1 / 60f);
        }
    }

    [GlobalCleanup]
    public void Cleanup() => EngineLoop.Clear();
}
