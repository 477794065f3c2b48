#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The player's part in a friend's parade.</summary>
public class ParadeParticipation
{
    public int? id;
    public string paradeOwnerName;

    /// <summary>When the participation ends.</summary>
    public GameTime? expiresAt;

    /// <summary>The participation has ended.</summary>
    public bool finished;

    /// <summary>The player's avatars in that parade.</summary>
    public List<ParadeMember> members;
}

/// <summary>The part after a retired avatar stepped in.</summary>
public class ParadeParticipationAssignOb
{
    /// <summary>The avatar placed by the OB assignment; not read by the client.</summary>
    public int assignedAvatarId;

    /// <summary>The participation after the assignment.</summary>
    public ParadeParticipation participation;
}

/// <summary>What joining a friend's parade brought.</summary>
public class ParadeParticipationResult
{
    /// <summary>The family name of the parade's owner.</summary>
    public string ownerNickname;

    /// <summary>The player's avatars that took part.</summary>
    public List<int> avatarIds;

    public int rankPoint;

    /// <summary>Experience gained; not read by the client.</summary>
    public int exp;

    public int money;
    public int cheerPoint;
    public int timeBonusPoint;
}
