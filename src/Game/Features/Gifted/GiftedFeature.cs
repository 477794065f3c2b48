/*
 * Ties the gifted manager to the life of the town: Load makes it, and the other hooks pass their
 * call on to it. It is kept in IngameController.GiftedEvent, which the extension property Gifted
 * reads and writes; while that is null, the hooks do nothing.
 */
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The gifted child in the town's life.</summary>
public sealed class GiftedFeature : TownFeature
{
    public override EventManager? Manager => IngameController.Gifted;

    public override Promise<Unit> Load(IngameController town)
    {
        // Assigns null as well, so no manager of an earlier load stays behind during the tutorial
        // or without event data.
        IngameController.Gifted = Game.Evt.gifted is null || TutorialManager.InTutorial ? null : town.Make<GiftedManager>();
        return IngameController.Gifted?.Initialize(town.NeighborGiftedAvatarId) ?? UnitPromise.Resolved;
    }

    public override IScenarioFlow? GetLoadingScenario() => IngameController.Gifted?.GetLoadingScenarioFlow();

    public override void OnShown() => IngameController.Gifted?.UpdateSummary();

    public override void OnPlayerFree() => IngameController.Gifted?.ResumeObserve();

    public override void OnPlayerBusy() => IngameController.Gifted?.SuspendObserve();
}

public static class GiftedOfTown
{
    extension(IngameController)
    {
        /// <summary>Looks after the gifted child of the town shown; null while there is none.</summary>
        public static GiftedManager? Gifted
        {
            get => IngameController.GiftedEvent as GiftedManager;
            set => IngameController.GiftedEvent = value;
        }
    }
}
