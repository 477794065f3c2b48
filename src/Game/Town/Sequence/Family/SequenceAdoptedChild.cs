/*
 * Plays the adoption scene as a sequence of one step: SetParameters must name the child before
 * Flow runs, and Flow ends once AvatarManager calls done.
 */
using System.Collections;

namespace Marrowby;

/// <summary>A child comes into the family.</summary>
public class SequenceAdoptedChild : SequenceBase
{
    private AvatarModel adoptedAvatar = null!;

    public void SetParameters(AvatarModel avatar) => adoptedAvatar = avatar;

    protected override IEnumerator Flow()
    {
        yield return PlayAdoptedChildCutin();
    }

    private IEnumerator PlayAdoptedChildCutin() => Await(done => AvatarManager.Instance.AdoptedChild(adoptedAvatar, done));
}
