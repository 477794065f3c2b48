/*
 * Ties a pooled obstacle to a weed's model and clears it singly, by tool or crystals, or in bulk.
 * Both ways play the cut, take it off the field and end in GrowAgain, which puts the next model in
 * the old one's place and starts its timer. The object returns to the pool only after GrowAgain
 * has run and the cut animation has ended.
 */
using Marrowby.Engine;
using Model;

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

    /// <summary>It is small, and may have grown behind a house: it must not be out of reach there.</summary>
    public override int RaycastPriority(List<SceneObject> hitObjs) => 0;

    public override void OnDespawned()
    {
        base.OnDespawned();
        model = null;
    }

    protected override bool Remove(SceneObject selection)
    {
        var weed = model!;
        if (TakeTool())
        {
            RemoveCommon(weed.Remove());
        }
        else
        {
            AskForCrystals(apply => RemoveCommon(weed.AlchemizeRemove().Done(_ => apply())));
        }

        return false;
    }

    /// <summary>Pulls it out along with others: without sound and icons.</summary>
    public void RemoveWithoutEffect(WeedModel newModel)
    {
        CountRemoval();
        PlayCutAnimation();
        FarmRoot.Instance.Remove(this);
        GrowAgain(newModel);
        StartRoutine(DespawnAfterRemoval());
    }

    private static void CountRemoval() => IngameController.Achieve(MstAchievement.Categories.RemoveWeed, 1);

    private void RemoveCommon(Promise<WeedModel> promise)
    {
        CountRemoval();
        var pos = FallDown("se_etc_weed_cut");
        promise.Done(next =>
        {
            // The reward comes from the weed just pulled out, not from next, which has yet to
            // grow.
            GainDropItem(model!.MstObstacleDrop, pos);
            GrowAgain(next);
        }).AddTo(Object);
        StartRoutine(DespawnAfterRemoval());
    }

    private void GrowAgain(WeedModel newModel)
    {
        // The old counter is stopped here because its model leaves the list, and OnDestroyed stops
        // only counters of listed weeds.
        ObstacleController.StopTimerCount(model!.Counter);
        FarmRoot.Obstacle.RenewalWeedModels(model, newModel);
        FarmRoot.Obstacle.GrowthMonitor(newModel);
        // This comes last: it lets the waiting routine despawn the object, which clears model.
        OnRemovalSent();
    }
}
