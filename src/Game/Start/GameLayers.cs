using Marrowby.Engine;

namespace Marrowby;

/// <summary>Names the layers that cameras can leave out, and those that decide what is drawn over what.</summary>
public static class GameLayers
{
    /// <summary>Tells the engine the names. Call it before the first object is made that uses one.</summary>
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
