namespace Marrowby;

/// <summary>The one list of all features that take part in the town's life.</summary>
public static class Features
{
    /// <summary>Names them in the order in which the town tells them of anything.</summary>
    public static void Register() => TownFeature.All =
    [
        new TradeFeature(),
        new ParadeFeature(),
        new BalloonFeature(),
        new BusinessFeature(),
        new DrawFeature(),
        new GiftedFeature(),
        new FamilyFeature(),
        new SchoolFeature(),
        new ShopsFeature(),
    ];
}
