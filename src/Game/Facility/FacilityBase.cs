namespace Marrowby;

/// <summary>A building, field, tree or ornament of the town.</summary>
public class FacilityBase : TileObject
{
    public override string RootName => FarmRoot.facilitiesRootName;
}
