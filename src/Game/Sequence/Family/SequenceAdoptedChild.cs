/*
 * Hands the avatar from SetParameters, which must be called before Flow, to AdoptedChild and waits
 * frame by frame until its callback comes.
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
        var isFinished = false;
        AvatarManager.Instance.AdoptedChild(adoptedAvatar, () => isFinished = true);
        while (!isFinished)
        {
            yield return null;
        }
    }
}
