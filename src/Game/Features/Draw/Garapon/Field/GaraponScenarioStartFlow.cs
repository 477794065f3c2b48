/*
 * Stages the arrival with a pair of hostesses of its own, apart from those the stall keeps.
 * PrepareScenario must come first: it finds the stall, hides its body, places the pair and fixes
 * the camera, and ShowScenario relies on the fields it fills. ShowEntry then hands all three to a
 * sequence and returns its promise. CleanupScenario opens the panel again and destroys the pair,
 * but leaves the stall's body to others.
 */
using System.Numerics;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Sets up the scene in which the sisters bring their drum to town, and clears it away.</summary>
public class GaraponScenarioStartFlow : Component, IScenarioFlow
{
    private const float startCameraZoom = 155;

    [Authored("Where Maron comes from, in the world.")]
    private Vector2 startMaronPos = new(2675, -676);

    [Authored("Where Caron comes from.")]
    private Vector2 startCaronPos = new(2753, -715);

    [Authored]
    private Vector2 startCameraPos = new(2155, -522);

    private Garapon? garapon;
    private NpcAvatarControl? maron;
    private NpcAvatarControl? caron;
    /// <summary>
    /// Kept after CleanupScenario, because WaitForFinish still asks it whether the report is
    /// pending. Before the first ShowEntry it is null, and nothing is waited for.
    /// </summary>
    private SequenceGaraponEntry? sequence;

    /// <summary>Until the server has heard of the scene. If it can't be told, the scene comes again at the next load.</summary>
    public bool WaitForFinish => sequence?.Report is { IsPending: true };

    public Promise<Unit> Initialize() => UnitPromise.Resolved;

    public void PrepareScenario()
    {
        IngameController.IngamePanel?.Close();
        SoundUtil.PlayBGMWithUserRank(Game.User.Rank.Level, isForceChenge: false, isLock: false);
        garapon = FarmRoot.FixedObjects.Find<Garapon>()!;
        garapon.HideBody();
        maron = Enter(DummyType.Maron, startMaronPos);
        caron = Enter(DummyType.Caron, startCaronPos);
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Fixed, new Vector3(startCameraPos, 0), startCameraZoom, clearDrag: true);
    }

    public Promise<Unit> ShowScenario() => ShowEntry(garapon!, maron!, caron!);

    /// <summary>
    /// Works on its arguments, not on the fields of the same names. It returns at once, and the
    /// promise ends when the sequence resolves the deferred it is given.
    /// </summary>
    public Promise<Unit> ShowEntry(Garapon garapon, NpcAvatarControl maron, NpcAvatarControl caron)
    {
        var deferred = new Deferred<Unit>();
        sequence = SequenceManager.Instance.Generate<SequenceGaraponEntry>();
        sequence.Initialize(garapon, maron, caron, deferred);
        SequenceManager.Instance.StartSequence();
        return deferred;
    }

    public void CleanupScenario()
    {
        IngameController.IngamePanel?.Open();
        AvatarManager.NpcAvatars.DestroyControl(maron);
        AvatarManager.NpcAvatars.DestroyControl(caron);
        (maron, caron) = (null, null);
    }

    private static NpcAvatarControl Enter(DummyType who, Vector2 place)
    {
        var hostess = Hostesses.Enter(who);
        hostess.SetDirection(isFront: true, isLeft: false);
        hostess.PutToTarget(new Vector3(place, 0));
        return hostess;
    }
}
