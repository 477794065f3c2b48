using Model;

namespace Marrowby;

/// <summary>A building, field, tree or ornament of the town.</summary>
public class FacilityBase : TileObject
{
    public override string RootName => FarmRoot.facilitiesRootName;

    public FacilityModel? Model { get; set; }

    /// <summary>None without a model.</summary>
    public MstFacility? MstData => Model?.MstFacility;
}
