/*
 * Starts the scenes of a parade and turns the end of each into a promise. The public methods
 * differ only in the scene type and its arguments; Play does the rest.
 */
using R3;

namespace Marrowby;

/// <summary>The scenes of a parade. Each resolves when it has been played.</summary>
public static class ParadeEvents
{
    public static Promise<Unit> ShowKngihtEntry(ParadeTroopsHandler troopsHandler) => Play<SequenceParadeKnightEntry>(scene => scene.Initialize(troopsHandler));

    public static Promise<Unit> ShowNobleEntry(ParadeTroopsHandler troopsHandler) => Play<SequenceParadeNobleEntry>(scene => scene.Initialize(troopsHandler));

    public static Promise<Unit> ParadeCheering(ParadeTroopsHandler troopsHandler, ParadeMembersController membersController) =>
        Play<SequenceParadeCheering>(scene => scene.Initialize(troopsHandler, membersController));

    public static Promise<Unit> ShowNobleResult(ParadeMembersController membersController, bool penalty) =>
        Play<SequenceParadeFinishResult>(scene => scene.Initialize(membersController, penalty));

    /// <summary>
    /// Initialize comes before the start because the scene's flow reads the fields it sets. The
    /// finish handler is also attached before the start, so even a scene that ends at once resolves
    /// the promise.
    /// </summary>
    private static Deferred<Unit> Play<T>(Action<T> initialize)
        where T : SequenceBase, new()
    {
        var played = new Deferred<Unit>();
        var scene = SequenceManager.Instance.Generate<T>();
        initialize(scene);
        scene.onSequenceFinish = () => played.Resolve(Unit.Default);
        SequenceManager.Instance.StartSequence();
        return played;
    }
}
