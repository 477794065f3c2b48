/*
 * Wraps a row that ties a decoration to its recycling points, and looks the facility up on demand.
 */
namespace Model;

/// <summary>What recycling a decoration brings.</summary>
public interface IMstGaraponPoint
{
    MstFacility? MstDecorationFacility { get; }

    int Point { get; }
}

/// <inheritdoc cref="IMstGaraponPoint"/>
public sealed class MstGaraponPoint(Data.MstGaraponPoint data) : IMstGaraponPoint
{
    private MstFacility? decorationFacility;

    /// <summary>
    /// A facility once found is kept; a null isn't, so the next read searches again.
    /// </summary>
    public MstFacility? MstDecorationFacility => decorationFacility ??= MstFacility.FindByID(MstDecorationFacilityId);

    public int Point => data.point;

    public int MstDecorationFacilityId => data.mstDecorationFacilityId;
}
