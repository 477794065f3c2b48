/*
 * Plays the arrival while thunder sounds from a routine of its own. The knight walks in, speaks
 * and leaves, then the butler's window puts the chosen gender into selectGender, which
 * CreateGifted sends to the server. Initialize must have set butler and knight before Flow runs.
 */
using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>In a thunderstorm a knight leaves a child with the family.</summary>
public class SequenceGiftedEntryKnight : GiftedSequence
{
    /// <summary>Which thunder, and the seconds until the next.</summary>
    private static readonly (int Clip, float Seconds)[] thunder = [(1, 3.9f), (2, 6.2f), (1, 2.2f), (1, 5.2f), (1, 9), (2, 5.3f), (1, 5.6f)];

    /// <summary>
    /// Stays Male unless the butler's window reports another choice.
    /// </summary>
    private AvatarModel.Gender selectGender = AvatarModel.Gender.Male;
    private AvatarControl butler = null!;
    private NpcAvatarControl knight = null!;

    public void Initialize(AvatarControl butler, NpcAvatarControl knight) => (this.butler, this.knight) = (butler, knight);

    protected override IEnumerator Flow()
    {
        // Started without yielding, because SoundEffect loops for ever and waiting for it would
        // hang the scene. The handle is what StopRoutine needs later.
        var storm = StartRoutine(SoundEffect());
        yield return Watch(EntryKnight(), BreathSeconds);
        yield return ShowKnightSlideWindow();
        yield return Watch(LeaveKnight());
        yield return ShowButlerSlideWindow();
        StopRoutine(storm);
        yield return CreateGifted();
    }

    private IEnumerator EntryKnight() => Await(arrived => knight.WalkToTarget(MoveEndPos, arrived));

    private IEnumerator ShowKnightSlideWindow() => Slides(window =>
    {
        window.InitializeForEntry();
        window.onOkButtonClicked = () => butler.OverrideAnimation("Gifted");
    });

    private IEnumerator LeaveKnight() => Leave(knight);

    private IEnumerator ShowButlerSlideWindow() => Slides(window =>
    {
        window.InitializeForGender();
        window.onSelectGender = gender => selectGender = gender;
    });

    /// <summary>
    /// Must be called after the butler's window has gone, since selectGender is read at the call.
    /// The avatar is registered only if the server answers.
    /// </summary>
    private IEnumerator CreateGifted() => Ask(GiftedAction.Create(selectGender), AvatarManager.Instance.RegisterNewAvatar);

    private static IEnumerator SoundEffect()
    {
        while (true)
        {
            // One round lasts 37.6 seconds: 0.2 here and 37.4 from the pauses in the table.
            yield return new WaitForSeconds(0.2f);
            foreach (var (clip, seconds) in thunder)
            {
                SoundManager.Instance.PlaySound($"se_etc_thunder{clip}");
                yield return new WaitForSeconds(seconds);
            }
        }
    }
}
