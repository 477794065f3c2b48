using System.Collections;

namespace Marrowby;

/// <summary>A member of the family retires because the player wishes it.</summary>
public class SequenceRetire : SequenceBase
{
    private AvatarModel retireAvatar = null!;

    protected internal override int Priority => 3;

    public void SetParameters(AvatarModel avatar) => retireAvatar = avatar;

    /// <summary>A wedding that waited plays first, and may have led the avatar out of the family already.</summary>
    protected override IEnumerator Flow()
    {
        if (Game.User.Avatars.ExistsAvatar(retireAvatar))
        {
            yield return RetirementSteps.PlayRetireCutin(this, retireAvatar, force: false);
        }
    }
}

/// <summary>A member of the family retires by age.</summary>
public class SequenceForceRetire : SequenceBase
{
    private AvatarModel retireAvatar = null!;

    protected internal override int Priority => 3;

    public void SetParameters(AvatarModel avatar) => retireAvatar = avatar;

    /// <inheritdoc cref="SequenceRetire.Flow"/>
    protected override IEnumerator Flow()
    {
        if (Game.User.Avatars.ExistsAvatar(retireAvatar))
        {
            yield return PlayForceRetireCutin();
            yield return RetirementSteps.SupplementTutorialForceRetire();
        }
    }

    private IEnumerator PlayForceRetireCutin() => RetirementSteps.PlayRetireCutin(this, retireAvatar, force: true);
}
