namespace Marrowby;

/// <summary>What happens in the town when lessons or praise have changed an avatar's abilities.</summary>
public static class AbilityGains
{
    public static void ApplyTo(this AbilityGain gain, AvatarModel avatar)
    {
        AvatarManager.Instance.AddAbility(avatar, AvatarModel.Ability.Type.Vitality, gain.Vitality);
        AvatarManager.Instance.AddAbility(avatar, AvatarModel.Ability.Type.Intelligence, gain.Intelligence);
        AvatarManager.Instance.AddAbility(avatar, AvatarModel.Ability.Type.Charm, gain.Charm);
    }

    /// <summary>For the gifted child it counts in the knight's event, with a scene of its own. Then, or at once for others, it goes on.</summary>
    public static void TryGainGiftedPoint(this AbilityGain gain, AvatarModel avatar, UniversityDegreeModel? degree = null, Action? onFinish = null)
    {
        var (ability, graduate, top) = IngameController.IsGiftedAvatar(avatar) && GiftedManager.EventActive && EvtGifted.Current is { } evt
            ? (evt.PointsPerAbility(gain.Won), degree is null ? 0 : evt.PointsForUniversityGraduation, degree is { IsTop: true } ? evt.PointsForTopGraduation : 0)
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
