/*
 * Ties a weed's model to its obstacle on the field. Initialize must come before
 * RemoveWithoutEffect, which takes the weed off the field and passes its place in the obstacle
 * records to a new model.
 */
namespace Marrowby;

/// <summary>A weed on the field.</summary>
public partial class WeedObject : ObstacleObject
{
    private WeedModel? model;

    public WeedModel? WeedModel => model;

    public void Initialize(WeedModel model)
    {
        this.model = model;
        Initialize(model.MstObstacle);
    }

    public override void OnDespawned()
    {
        base.OnDespawned();
        model = null;
    }

    /// <summary>Pulls it out along with others: without sound and icons.</summary>
    public void RemoveWithoutEffect(WeedModel newModel)
    {
        PlayCutAnimation();
        FarmRoot.Instance.Remove(this);
        // Needs the old model, which OnDespawned clears, so the despawn is started only
        // afterwards.
        GrowAgain(newModel);
        StartRoutine(DespawnAfterRemoval());
    }

    private void GrowAgain(WeedModel newModel)
    {
        ObstacleController.StopTimerCount(model!.Counter);
        FarmRoot.Obstacle.RenewalWeedModels(model, newModel);
        FarmRoot.Obstacle.GrowthMonitor(newModel);
        OnRemovalSent();
    }
}
