namespace Marrowby.ContentBuilder;

/// <summary>Pictures that only one feature shows. They are painted apart from town and people, so that a change here is seen soon.</summary>
public static class FeaturePictures
{
    /// <summary>A shipped bundle for each feature. Its sprites are known by their names, and read when they are first drawn.</summary>
    private static readonly Dictionary<string, Func<IEnumerable<AtlasPicture>>> All = new()
    {
        ["marriage"] = MarriagePictures.All,
        ["fair"] = FairPictures.All,
        ["placement"] = PlacementArrows.All,
        ["gifted"] = GiftedPictures.All,
        ["kiosk"] = KioskPictures.All,
        ["railway"] = RailwayPictures.All,
        ["nursery"] = NurseryPictures.All,
        ["retirement"] = RetirementPictures.All,
    };

    public static IEnumerable<Recipe> Recipes() => All.Select(feature => new Recipe($"feature {feature.Key}", Sources.Features + Sources.Scenes + Sources.Ui + Sources.Bundles, () =>
    {
        var draft = new BundleDraft($"resources/feature-{feature.Key}.bundle");
        draft.AddPictures(feature.Key, [.. feature.Value()]);
        return [draft];
    }));
}
