#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The owner of a visited town.</summary>
public class NeighborUser : User
{
    /// <summary>How the visited player stands to the user.</summary>
    public UserRelationship relationship;

    public FacilityCollection facilities;

    /// <summary>The town's family.</summary>
    public AvatarCollection avatars;

    /// <summary>The visited family's marriage proposals.</summary>
    public List<ProposalModel> proposals;

    /// <summary>The visited stall has products for sale.</summary>
    public bool kioskProductExist;

    /// <summary>Carried, not read by the client.</summary>
    public UserSubStatus nerseryStatus;

    public NeighborUser() => timer = new UserTimer();
}

/// <summary>All that a visited town shows.</summary>
public class NeighborBundle
{
    /// <summary>The town's owner with facilities and family.</summary>
    public NeighborUser user;

    /// <summary>Obstacles already cleared in that town.</summary>
    public List<RemovedObstacle> removedObstacles;

    /// <summary>Land already opened.</summary>
    public List<TappedLand> tappedLands;

    /// <summary>Children in the town's nursery.</summary>
    public List<NurseryFacilityStudentModel> nurseryFacilityStudents;

    /// <summary>The town's tutor, if any.</summary>
    public TutorModel tutor;

    /// <summary>Players cutting trees in that town.</summary>
    public List<Chopper> choppers;

    public TradeShip tradeShip;

    /// <summary>The visited town's avatar in the gifted event; handed to the gifted event manager of the visited town.</summary>
    public int? giftedAvatarId;
}
