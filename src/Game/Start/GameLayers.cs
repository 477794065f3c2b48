using Marrowby.Engine;

namespace Marrowby;

/// <summary>The game's names for what cameras see and for what covers what.</summary>
public static class GameLayers
{
    /// <summary>Tells the engine; call it before anything is made that names a layer.</summary>
    public static void Define()
    {
        Layers.Name(1, "Avatar");
        Layers.Name(2, "Facility");
        Layers.Name(3, "Ignore");
        Layers.Name(4, "IgnoreCapture");
        SortingLayers.Define(
            OrderInLayerManager.GroundLayerName,
            OrderInLayerManager.FacilityGroundLayerName,
            OrderInLayerManager.FacilityCasterLayerName,
            OrderInLayerManager.ProjToGroundLayerName,
            OrderInLayerManager.DefaultLayerName,
            OrderInLayerManager.FacilityProductLayerName,
            OrderInLayerManager.ParticleLayerName);
    }
}
