/*
 * Finds and reads the scores and effects in the content folder. File lists are sorted by ordinal
 * value, since Directory.GetFiles promises no order and the recipes and hashes built on them must
 * not change from machine to machine. Read and EffectsOf parse, while TextOf only gathers raw
 * text, so that a caller can hash all that a piece depends on.
 */
namespace Marrowby.ContentBuilder.Sound;

/// <summary>The scores and effects of the content folder.</summary>
public static class SoundLibrary
{
    public static IEnumerable<string> PiecesOf(ContentFolder content) =>
        Directory.GetFiles(content.PathOf("sound/scores"), "*.score").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal);

    public static Score Read(ContentFolder content, string piece) => new ScoreReader(content.PathOf("sound/scores")).Read(piece);

    public static IReadOnlyList<Effect> EffectsOf(ContentFolder content) =>
        [.. EffectFilesOf(content).SelectMany(EffectReader.Read)];

    public static IEnumerable<string> EffectFilesOf(ContentFolder content) =>
        Directory.GetFiles(content.PathOf("sound/effects"), "*.effects").Order(StringComparer.Ordinal);

    /// <summary>All that a piece is read from: its own score and, through "use", those of others.</summary>
    public static string TextOf(ContentFolder content, string piece)
    {
        var files = new SortedSet<string>(StringComparer.Ordinal);
        Collect(piece + ".score");
        return string.Concat(files.Select(file => File.ReadAllText(content.PathOf($"sound/scores/{file}"))));

        void Collect(string file)
        {
            // A file already in the set ends the descent, so scores that use each other cannot
            // recurse forever.
            if (!files.Add(file))
            {
                return;
            }

            foreach (string line in File.ReadLines(content.PathOf($"sound/scores/{file}")))
            {
                // Only an unindented "use" counts. The name after it is taken as a file name,
                // extension included.
                if (line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) is ["use", var other, ..] && line[0] == 'u')
                {
                    Collect(other);
                }
            }
        }
    }
}
