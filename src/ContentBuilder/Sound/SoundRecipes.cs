using System.Text.Json.Nodes;

namespace Marrowby.ContentBuilder.Sound;

/// <summary>Bundles of music and effects.</summary>
public static class SoundRecipes
{
    /// <summary>Pieces asked for by bare name: they play before anything is downloaded, or at sea.</summary>
    private static readonly string[] Shipped = ["RYOUKA", "VOYAGE", "TRADE_CITY", "HAPPENING"];

    public static IEnumerable<Recipe> All(ContentFolder content)
    {
        foreach (string piece in SoundLibrary.PiecesOf(content))
        {
            string inputs = Sources.Sound + Sources.Bundles + ContentBuild.Hash(SoundLibrary.TextOf(content, piece));
            yield return new($"music {piece}", inputs, () => Music(content, piece)) { IsHeavy = true };
        }

        string effects = string.Concat(Directory.GetFiles(content.PathOf("sound/effects")).Order(StringComparer.Ordinal).Select(File.ReadAllText));
        yield return new("effects", Sources.Sound + Sources.Bundles + ContentBuild.Hash(effects), () => Effects(content)) { IsHeavy = true };
    }

    private static IEnumerable<BundleDraft> Music(ContentFolder content, string piece)
    {
        var score = SoundLibrary.Read(content, piece);
        byte[] sound = OggFile.Encode(new Recording(score).Mix(), score.Loops);
        if (Shipped.Contains(piece))
        {
            var shipped = new BundleDraft($"resources/music-{piece.ToLowerInvariant()}.bundle");
            shipped.Add("Sound", piece, ".ogg", sound);
            yield return shipped;
            if (piece != "RYOUKA")
            {
                yield break;
            }
        }

        var draft = new BundleDraft($"assetbundles/sounds/bgm/{piece.ToLowerInvariant()}.vbundle");
        draft.Add("Sound", piece, ".ogg", sound);
        yield return draft;
    }

    private static IEnumerable<BundleDraft> Effects(ContentFolder content)
    {
        var effects = SoundLibrary.EffectsOf(content);
        var sounds = new byte[effects.Count][];
        Parallel.For(0, sounds.Length, new() { MaxDegreeOfParallelism = 3 }, i => sounds[i] = OggFile.Encode(Workshop.Make(effects[i]), effects[i].Loops));
        var draft = new BundleDraft("resources/effects.bundle");
        foreach (var (effect, sound) in effects.Zip(sounds))
        {
            draft.Add("Sound", effect.Name, ".ogg", sound);
        }
        draft.Add("SEDB", "SEDB", new() { ["ses"] = new JsonArray([.. effects.Select(e => JsonValue.Create(e.Name))]) });
        yield return draft;

        // The table of effects that may be added without a new program. There are none yet.
        var later = new BundleDraft("assetbundles/sounds/se/sedb.vbundle");
        later.Add("SEDB", "SEDB", new() { ["ses"] = new JsonArray() });
        yield return later;
    }
}
