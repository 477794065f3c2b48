using System.Numerics;
using Model;

namespace Marrowby;

/// <summary>The choice on an assign screen, shared with the page of a single candidate.</summary>
public sealed class ParadeAssignDetailWindowParameter
{
    /// <summary>In the order shown.</summary>
    public readonly List<ParadeMemberModel> availableMembers = [];

    /// <summary>Those who stood in the line when the screen opened.</summary>
    public readonly List<ParadeMemberModel> originalSelectedMembers = [];

    public readonly List<ParadeMemberModel> selectedMembers = [];
    public required bool isMandatory;
    public required int maxAvailableAvatarCount;
    public required bool isPrince2;

    /// <summary>The rank of the player who holds the parade.</summary>
    public required MstRank paradeUserRank;

    /// <summary>It is a friend's parade.</summary>
    public required bool isSeatAvailabilityLabelType;

    /// <summary>None until the candidates are known.</summary>
    public ParadeMemberComparer? comparer;

    /// <summary>Chooses a candidate, or takes the choice back. Returns whether the candidate is chosen now; what speaks against it is shown at the point.</summary>
    public Func<ParadeMemberModel, Vector3, bool> selectAction = null!;
}
