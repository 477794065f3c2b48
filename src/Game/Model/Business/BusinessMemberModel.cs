namespace Marrowby;

/// <summary>An avatar who works on a request.</summary>
public interface IBusinessMemberModel
{
    int Id { get; }

    int RequestId { get; }

    UserProfileModel AvatarOwnerProfile { get; }

    /// <summary>The avatar has come out of retirement for it.</summary>
    bool IsOb { get; }

    bool IsFriend { get; }

    /// <summary>The butler stands in for an avatar who has left the family.</summary>
    AvatarModel Avatar { get; }

    BusinessTrophy Trophy { get; }
}

/// <inheritdoc cref="IBusinessMemberModel"/>
public class BusinessMemberModel(Data.BusinessMember data) : IBusinessMemberModel
{
    public int Id => data.id;

    public int RequestId => data.requestId;

    public UserProfileModel AvatarOwnerProfile => new(data.avatarOwnerProfile);

    public bool IsOb => data.isOb;

    public bool IsFriend => data.isFriend;

    public AvatarModel Avatar => data.avatar ?? BusinessRequestModel.Substitute();

    public BusinessTrophy Trophy => data.trophy;
}
