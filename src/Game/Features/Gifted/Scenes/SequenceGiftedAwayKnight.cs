/*
 * Plays the child's departure as one coroutine: the knight runs in, the slides follow, child and
 * knight run out, the butler speaks, and only then is the server told. Initialize must supply the
 * knight before Flow runs. The child's control may be null, and then the knight runs out alone.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The knight comes at a run, and the child runs off with the knight.</summary>
public class SequenceGiftedAwayKnight : GiftedSequence
{
    private const string moveSoundName = "se_troops_enter";
    private const float moveSoundVolume = 0.5f;

    private AvatarControl? gifted;
    private NpcAvatarControl knight = null!;

    public void Initialize(AvatarControl? gifted, NpcAvatarControl knight) => (this.gifted, this.knight) = (gifted, knight);

    protected override IEnumerator Flow()
    {
        // Held from the start, so that the butler's slides and the release work on the same model,
        // whatever the request does to Game.User.Gifted.
        var child = Game.User.Gifted.Avatar;
        yield return Watch(EntryKnight(), BreathSeconds);
        yield return ShowKnightSlideWindow();
        yield return Watch(LeaveKnight(), BreathSeconds);
        yield return ShowButlerSlideWindow(child);
        yield return GoAwayGifted(child);
    }

    private static IEnumerator ShowKnightSlideWindow() => Slides(static window => window.InitializeForAway());

    private static IEnumerator ShowButlerSlideWindow(AvatarModel? child) => Slides(window => window.InitializeForAwayButler(child));

    private IEnumerator EntryKnight() => Run(MoveEndPos);

    private IEnumerator GoAwayGifted(AvatarModel? child)
    {
        yield return Ask(GiftedAction.GoAway(), static _ => { });
        // A refused request also gets here, so the avatar is released only if the child no longer
        // counts as growing.
        if (child is not null && !Game.User.Gifted.IsGrowing)
        {
            yield return Await(told => AvatarManager.Instance.ReleaseGiftedAvatar(child).Done(_ => told()));
        }
    }

    private IEnumerator LeaveKnight()
    {
        // Not waited for: the child has a head start of 0.2 seconds, and the step ends when the
        // knight arrives.
        gifted?.RunGifted(FarmRoot.GiftedGuide.MoveStartPos);
        yield return new WaitForSeconds(0.2f);
        yield return Run(MoveStartPos);
    }

    private IEnumerator Run(Vector3 target)
    {
        SoundManager.Instance.PlaySoundLoop(moveSoundName, moveSoundVolume);
        yield return Await(arrived => knight.RunToTarget(target, arrived));
        SoundManager.Instance.Stop(loopOnly: true);
    }
}
