/*
 * Leaves family names to UserDecorator, and passes an empty nickname when a request has no owner
 * profile.
 */
namespace Marrowby;

public static partial class EvtDecorator
{
    public static string FamilyName(IBusinessRequestModel request) => UserDecorator.FamilyName(request.RequestOwnerProfile?.Nickname ?? "");

    public static string FamilyName(IBusinessMemberModel member) => UserDecorator.FamilyName(member.AvatarOwnerProfile);
}
