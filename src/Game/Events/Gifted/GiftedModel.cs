namespace Marrowby;

/// <summary>The family's gifted child.</summary>
public interface IGiftedModel
{
    /// <summary>The family takes part in the event.</summary>
    bool IsEntered { get; }
}

/// <summary>What a family can do for its gifted child.</summary>
public interface IGiftedAction
{
    /// <summary>The avatar is the gifted child, and still lives with the family.</summary>
    bool IsGiftedAvatar(AvatarModel? avatar);
}

/// <inheritdoc cref="IGiftedModel"/>
public class GiftedModel : IGiftedModel, IGiftedAction
{
    private readonly Data.Gifted? data;

    public bool IsEntered => data is not null;

    public bool IsGiftedAvatar(AvatarModel? avatar) =>
        avatar is { id: { } id } && data is { awayAt: null } && data.avatarId == id;
}
