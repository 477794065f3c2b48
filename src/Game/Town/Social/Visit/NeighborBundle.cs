/*
 * Turns the server's data about a visited town into models once, in the constructor; the
 * properties have no setters, though the lists themselves can still be changed.
 */
using Marrowby;

namespace Model;

/// <summary>A visited town.</summary>
public sealed class NeighborBundle
{
    public NeighborBundle(Data.NeighborBundle data, Mst mst)
    {
        User = new NeighborUserModel(data.user, mst);
        RemovedObstacles = data.removedObstacles.ConvertAll(static row => new RemovedObstacle(row));
        TappedLands = data.tappedLands.ConvertAll(static row => new TappedLandModel(row));
        NurseryFacilityStudents = data.nurseryFacilityStudents;
        Tutor = data.tutor;
        // The trade ship takes the neighbour's model, so User has to be built before it.
        TradeShip = new TradeShipModel(User, data.tradeShip);
        GiftedAvatarId = data.giftedAvatarId;
        // VisitorBundle converts all three lists, so visitors and shoppers are given as empty
        // lists rather than left out.
        VisitorBundle = new VisitorBundle(new Data.VisitorBundle { visitors = [], shoppers = [], choppers = data.choppers });
    }

    public NeighborUserModel User { get; }

    public List<RemovedObstacle> RemovedObstacles { get; }

    public List<TappedLandModel> TappedLands { get; }

    public List<NurseryFacilityStudentModel> NurseryFacilityStudents { get; }

    /// <summary>Null without a tutor.</summary>
    public TutorModel? Tutor { get; }

    public TradeShipModel TradeShip { get; }

    public int? GiftedAvatarId { get; }

    /// <summary>Only those who have felled trees: a guest meets no other guests.</summary>
    public VisitorBundle VisitorBundle { get; }
}
