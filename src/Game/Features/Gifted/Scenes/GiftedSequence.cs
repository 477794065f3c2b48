using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The steps of which the scenes of the gifted event are made.</summary>
public abstract class GiftedSequence : SequenceBase
{
    /// <summary>Seconds that a visitor stands before speaking.</summary>
    protected const float BreathSeconds = 0.5f;

    /// <summary>Seconds for which the camera watches a leaving visitor.</summary>
    protected const float LeavingSeconds = 5;

    protected static Vector3 MoveStartPos => new(FarmRoot.GiftedGuide.MoveStartPos, 0);

    protected static Vector3 MoveEndPos => new(FarmRoot.GiftedGuide.MoveEndPos, 0);

    protected static IGiftedAction GiftedAction => Game.User.GiftedAction;

    /// <summary>The player only watches.</summary>
    protected static IEnumerator Watch(IEnumerator step, float thenSeconds = 0)
    {
        var scene = IngameController.Instance!;
        scene.LockInput();
        yield return step;
        yield return new WaitForSeconds(thenSeconds);
        scene.UnlockInput();
    }

    protected static IEnumerator Gone(BaseUI window) => Await(done => window.OnDisappeared += done);

    protected static IEnumerator Slides(Action<GiftedSlideWindow> initialize)
    {
        var window = UIManager.Instance.PresentUI<GiftedSlideWindow>();
        initialize(window);
        return Gone(window);
    }

    /// <summary>A visitor sets out down the road.</summary>
    protected static IEnumerator Leave(NpcAvatarControl visitor)
    {
        visitor.WalkToTarget(MoveStartPos);
        yield return new WaitForSeconds(LeavingSeconds);
    }

    /// <summary>Waits for the server. A refusal is shown, and the scene goes on without what it asked for.</summary>
    protected IEnumerator Ask<T>(Promise<T> request, Action<T> onAnswer) => Await(done => request.AddTo(this).Done(answer =>
    {
        onAnswer(answer);
        done();
    }).Fail(failure =>
    {
        if (failure is ServerConflict)
        {
            ConfirmWindow.GenerateOK(failure.Message).OnDisappeared += done;
        }
        else
        {
            done();
        }
    }));
}
