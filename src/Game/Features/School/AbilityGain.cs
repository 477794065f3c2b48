namespace Marrowby;

/// <summary>What lessons or praise have done to somebody's abilities. Studies can lower one, too.</summary>
public readonly record struct AbilityGain(int Vitality, int Intelligence, int Charm)
{
    /// <summary>All points won; losses don't count against them.</summary>
    private int Won => Math.Max(0, Vitality) + Math.Max(0, Intelligence) + Math.Max(0, Charm);

    /// <summary>Always with its sign.</summary>
    public static string Text(int change) => change.ToString("+0;-0");

    public void ApplyTo(AvatarModel avatar)
    {
        AvatarManager.Instance.AddAbility(avatar, AvatarModel.Ability.Type.Vitality, Vitality);
        AvatarManager.Instance.AddAbility(avatar, AvatarModel.Ability.Type.Intelligence, Intelligence);
        AvatarManager.Instance.AddAbility(avatar, AvatarModel.Ability.Type.Charm, Charm);
    }

    /// <summary>For the gifted child it counts in the knight's event, with a scene of its own. Then, or at once for others, it goes on.</summary>
    public void TryGainGiftedPoint(AvatarModel avatar, UniversityDegreeModel? degree = null, Action? onFinish = null)
    {
        var (ability, graduate, top) = IngameController.IsGiftedAvatar(avatar) && GiftedManager.EventActive && EvtGifted.Current is { } evt
            ? (evt.PointsPerAbility(Won), degree is null ? 0 : evt.PointsForUniversityGraduation, degree is { IsTop: true } ? evt.PointsForTopGraduation : 0)
            : default;
        if (ability + graduate + top <= 0)
        {
            onFinish?.Invoke();
            return;
        }

        var scene = SequenceManager.Instance.Generate<SequenceGiftedGainPoint>();
        scene.SetParameters(avatar, ability, graduate, top);
        scene.onSequenceFinish += onFinish;
        SequenceManager.Instance.StartSequence();
    }
}
