/*
 * Lists the recipes for all sound: one for each score and one for the effects together. A recipe
 * pairs a hash of its inputs with a function that makes its bundles, so listing reads only text,
 * and the costly mixing and encoding wait until that function's result is enumerated. A piece goes
 * into the shipped resources, into the downloads or into both, as Shipped and IsOffered decide.
 */
using System.Text.Json.Nodes;

namespace Marrowby.ContentBuilder.Sound;

/// <summary>Bundles of music and effects.</summary>
public static class SoundRecipes
{
    /// <summary>The table of effects that may be added without a new program. There are none yet.</summary>
    private const string LaterEffects = ContentBuild.Downloads + "sounds/se/sedb.vbundle";

    /// <summary>Plays at the title, and later in the town too.</summary>
    private const string Title = "RYOUKA";

    /// <summary>Pieces asked for by bare name: they play before anything is downloaded, or at sea.</summary>
    private static readonly string[] Shipped = [Title, "VOYAGE", "TRADE_CITY", "HAPPENING"];

    public static IEnumerable<Recipe> All(ContentFolder content)
    {
        foreach (string piece in SoundLibrary.PiecesOf(content))
        {
            // The text includes scores reached through "use", so a change in a shared score
            // changes the hash of every piece built on it.
            string inputs = Sources.Sound + Sources.Bundles + ContentBuild.Hash(SoundLibrary.TextOf(content, piece));
            yield return new($"music {piece}", inputs, () => Music(content, piece))
            {
                IsHeavy = true,
                IsShipped = Shipped.Contains(piece),
                IsForTown = piece != Title,
                Offers = IsOffered(piece) ? [FileOf(piece)] : [],
            };
        }

        string effects = string.Concat(Directory.GetFiles(content.PathOf("sound/effects")).Order(StringComparer.Ordinal).Select(File.ReadAllText));
        yield return new("effects", Sources.Sound + Sources.Bundles + ContentBuild.Hash(effects), () => Effects(content)) { IsHeavy = true, IsShipped = true, Offers = [LaterEffects] };
    }

    /// <summary>
    /// The title is both shipped and offered, VOYAGE is only shipped, and a piece outside Shipped
    /// is only offered.
    /// </summary>
    private static bool IsOffered(string piece) => piece == Title || !Shipped.Contains(piece);

    private static string FileOf(string piece) => $"{ContentBuild.Downloads}sounds/bgm/{piece.ToLowerInvariant()}.vbundle";

    private static IEnumerable<BundleDraft> Music(ContentFolder content, string piece)
    {
        var score = SoundLibrary.Read(content, piece);
        byte[] sound = OggFile.Encode(new Recording(score).Mix(), score.Loops);
        // One encoding serves both bundles, so the title yields two drafts with the same bytes.
        if (Shipped.Contains(piece))
        {
            var shipped = new BundleDraft($"resources/music-{piece.ToLowerInvariant()}.bundle");
            shipped.Add("Sound", piece, ".ogg", sound);
            yield return shipped;
        }

        if (!IsOffered(piece))
        {
            yield break;
        }

        var draft = new BundleDraft(FileOf(piece));
        draft.Add("Sound", piece, ".ogg", sound);
        yield return draft;
    }

    private static IEnumerable<BundleDraft> Effects(ContentFolder content)
    {
        var effects = SoundLibrary.EffectsOf(content);
        var sounds = new byte[effects.Count][];
        // Each result goes to the index of its effect, so the order holds whichever finishes
        // first, and Zip below pairs each name with its own sound. The limit of three bounds how
        // many are made at once.
        Parallel.For(0, sounds.Length, new() { MaxDegreeOfParallelism = 3 }, i => sounds[i] = OggFile.Encode(Workshop.Make(effects[i]), effects[i].Loops));
        var draft = new BundleDraft("resources/effects.bundle");
        foreach (var (effect, sound) in effects.Zip(sounds))
        {
            draft.Add("Sound", effect.Name, ".ogg", sound);
        }

        draft.Add("SEDB", "SEDB", new() { ["ses"] = new JsonArray([.. effects.Select(e => JsonValue.Create(e.Name))]) });
        yield return draft;

        // This table has the same shape as the one above but an empty list, so the offered file
        // exists even with nothing to add.
        var later = new BundleDraft(LaterEffects);
        later.Add("SEDB", "SEDB", new() { ["ses"] = new JsonArray() });
        yield return later;
    }
}
