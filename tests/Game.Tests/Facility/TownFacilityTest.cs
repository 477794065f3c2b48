using System.Numerics;

namespace Marrowby.Tests;

/// <summary>The whole game, with the player in his town and all of his facilities on the field.</summary>
public abstract class TownFacilityTest : FlowTest
{
    private readonly string pictures = Directory.CreateTempSubdirectory("marrowby").FullName;

    protected static FacilityManager Facilities => FacilityManager.Instance;

    protected static TerritoryTiles Tiles => FarmRoot.Territory.Tiles;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(pictures, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Up to the moment when the facilities begin to load.</summary>
    protected IProgressive Settle()
    {
        Enter();
        FieldTest.Ship(pictures);
        ShippedContent.Templates.Create("FieldCamera");
        ShippedContent.Templates.Create("FarmRoot");
        ShippedContent.Templates.Create("FacilityManager");
        OrderInLayerManager.Initialize();
        return Facilities.Initialize(Game.User.Facilities);
    }

    protected void EnterTown()
    {
        var progress = Settle();
        Player.WaitUntil(() => !progress.IsLoading, "The facilities", 60);
        FarmRoot.Instance.Initialize([], [], []);
        Facilities.SetupFarm();
        Host.Step();
    }
}
