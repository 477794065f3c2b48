using System.Reflection;

namespace Marrowby.ContentBuilder;

/// <summary>Hashes of the code that makes content, taken when the builder was compiled.</summary>
public static class Sources
{
    public static readonly string Bundles = Of("BundleSources"), Town = Of("TownSources"), Ui = Of("UiSources"), People = Of("PeopleSources"), Sound = Of("SoundSources"), Ground = Of("GroundSources");

    public static readonly string Features = Of("FeatureSources");

    /// <summary>Scenes show houses and people: all that is painted.</summary>
    public static readonly string Scenes = Of("SceneSources") + Town + People;

    private static string Of(string key) =>
        typeof(Sources).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(a => a.Key == key).Value ?? "";
}
