using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The train in the town's life.</summary>
public sealed class BusinessFeature : TownFeature
{
    public override EventManager? Manager => IngameController.Business;

    public override Promise<Unit> Load(IngameController town)
    {
        IngameController.Business = Game.Evt.business is null ? null : town.Make<BusinessManager>();
        return IngameController.Business?.Initialize() ?? UnitPromise.Resolved;
    }

    public override void OnLessonsEnded()
    {
        IngameController.Business?.StartEvent();
        FarmRoot.FixedObjects.Find<Train>()?.Shine(Game.Evt.business is { IsActive: true });
    }
}

public static class BusinessOfTown
{
    private static BusinessManager? manager;

    extension(IngameController)
    {
        /// <summary>Looks after the train of the town shown; null while there is none.</summary>
        public static BusinessManager? Business { get => manager.Alive(); set => manager = value; }
    }
}
