/*
 * Turns the slots of a drawn figure into sprites by building and looking up string keys.
 * Construction indexes the look's own pictures, the shared things and the timed animation frames
 * once; OfCast loads both atlases first and gives null if the look is missing. Picture then asks
 * KeyOf for a key that suits the slot and the pose, and fetches the sprite, from the things before
 * the look. A slot without a fitting picture gives null, so nothing is drawn there.
 */
using Marrowby.Engine;
using Marrowby.Figures;
using Newtonsoft.Json;

namespace Marrowby;

/// <summary>The pictures that a figure is put together from, and its proportions.</summary>
public sealed class FigureLooks
{
    internal const string Things = "Figures/Things";

    /// <summary>
    /// Filled by the first call of StatureOf and shared by the figures after it.
    /// </summary>
    private static Dictionary<string, Stature>? statures;

    private readonly Dictionary<string, Sprite> sprites;
    private readonly Dictionary<string, Sprite> things = [];
    private readonly ILookup<string, (string Key, int Milliseconds)> frames;
    private readonly bool hasHood;

    private FigureLooks(BindAsset looks, BindAsset? things, Stature stature)
        : this(TableOf(looks), things, stature)
    {
    }

    /// <param name="looks">The pictures by the keys of their slots.</param>
    internal FigureLooks(Dictionary<string, Sprite> looks, BindAsset? things, Stature stature)
    {
        // The table is kept, not copied, while hasHood and frames are worked out from it once.
        // Keys added to it later would not show up in those two.
        sprites = looks;
        Fill(this.things, things);
        Stature = stature;
        hasHood = sprites.ContainsKey("m_0_hood_000_00_F");
        // The last two segments of a key are the frame's number and its milliseconds:
        // "x_anime_01_100" becomes a frame of 100 ms in the loop "x_anime". Ordinal order plays
        // the frames by number only if the numbers have equal width, since "10" sorts before "2".
        frames = sprites.Keys.Where(static key => key.Contains("_anime_")).Order(StringComparer.Ordinal)
            .ToLookup(static key => string.Join('_', key.Split('_')[..^2]), static key => (key, int.Parse(key.Split('_')[^1])));
    }

    public Stature Stature { get; }

    /// <summary>Somebody of the fixed cast, by the name of his atlas. Held until the disposer is disposed.</summary>
    /// <param name="print">"_field" for the small print of those who walk about.</param>
    public static Promise<FigureLooks?> OfCast(string atlasName, int age, ICollection<IDisposable> disposer, string print = "") =>
        AssetPool.Load<BindAsset>(Things + print, disposer).Then(things => AssetPool.Load<BindAsset>("AvatarAtlasHolder/" + atlasName + print, disposer)
            .Select(looks => looks is null ? null : new FigureLooks(looks, things, StatureOf(atlasName, age))));

    /// <summary>What a slot shows in a pose, if anything.</summary>
    public Sprite? Picture(Slot slot, Pose pose, bool isMirrored, out bool isFlipped)
    {
        isFlipped = false;
        if (KeyOf(slot, pose) is not { } key)
        {
            return null;
        }

        // Things win over a picture of the same key in the look, and are not reported as flipped
        // even when the figure is mirrored.
        if (things.TryGetValue(key, out var thing))
        {
            return thing;
        }

        if (isMirrored && sprites.TryGetValue(key + "_flip", out var mirrored))
        {
            isFlipped = true;
            return mirrored;
        }

        // KeyOf returns only keys found in one of the two tables, and the things were ruled out
        // above, so this lookup finds its key.
        return sprites[key];
    }

    private static Dictionary<string, Sprite> TableOf(BindAsset looks)
    {
        var table = new Dictionary<string, Sprite>();
        Fill(table, looks);
        return table;
    }

    private static void Fill(Dictionary<string, Sprite> table, BindAsset? pictures)
    {
        foreach (var picture in pictures?.objects ?? [])
        {
            if (picture is Sprite sprite)
            {
                // The key is what follows the last slash, or the whole name if there is none. Of
                // two sprites with the same key the later one stays.
                table[sprite.Name[(sprite.Name.LastIndexOf('/') + 1)..]] = sprite;
            }
        }
    }

    private static Stature StatureOf(string atlasName, int age)
    {
        // A missing file leaves an empty table, which is kept too, so it is not looked for again
        // and the age decides the stature.
        statures ??= Resources.Load<TextAsset>("AvatarAtlasHolder/Statures") is { } file
            ? JsonConvert.DeserializeObject<Dictionary<string, Stature>>(file.Text)!
            : [];
        return statures.GetValueOrDefault(atlasName) ?? Stature.Of(age);
    }

    /// <summary>
    /// The order of the cases matters: an animated slot is answered before the hood can hide hair,
    /// and a held thing replaces the slot's own picture even if it has no picture itself.
    /// </summary>
    private string? KeyOf(Slot slot, Pose pose)
    {
        var key = slot.Key;
        if (frames.Contains(key))
        {
            return Frame(frames[key], pose.Seconds);
        }

        if (hasHood && key.Contains("_hair_"))
        {
            return null;
        }

        if (slot.Bone is Bone.HandL or Bone.HandR && pose.Things.TryGetValue(slot.Bone, out var held))
        {
            return Known("item_" + held);
        }

        if (key == "emo_ef_00")
        {
            return Known("emo_ef_" + pose.Mark);
        }

        // Arms follow the hand, and eyes and mouth follow the pose. If the look lacks the shaped
        // picture, the plain key serves below, and failing that the slot stays empty.
        var shaped = slot.Bone switch
        {
            Bone.ArmL => PartKey.Shaped(key, HandOf(Bone.HandL, key, 'L', pose)),
            Bone.ArmR => PartKey.Shaped(key, HandOf(Bone.HandR, key, 'R', pose)),
            Bone.Head when key.StartsWith("m_0_eye", StringComparison.Ordinal) => PartKey.Shaped(key, pose.Eyes),
            Bone.Head when key.StartsWith("m_0_mouth", StringComparison.Ordinal) => PartKey.Shaped(key, pose.Mouth),
            _ => key,
        };
        return Known(shaped) ?? Known(key);
    }

    private string? Known(string key) => sprites.ContainsKey(key) || things.ContainsKey(key) ? key : null;

    /// <summary>A hand that always carries something is closed, unless the movement says otherwise.</summary>
    private Hand HandOf(Bone hand, string armKey, char side, Pose pose) =>
        pose.Hands.TryGetValue(hand, out var told) ? told
        : sprites.ContainsKey($"b_{armKey[2]}_item_000_00_{side}") ? Hand.Fist : Hand.Relaxed;

    private static string Frame(IEnumerable<(string Key, int Milliseconds)> loop, float seconds)
    {
        // Wraps the time into one pass of the loop, then uses up the frames in turn. With frames
        // of 100 and 200 ms, 0.45 s gives 450 % 300 = 150; the first leaves 50, the second goes
        // below zero and is shown.
        var left = seconds * 1000 % loop.Sum(static frame => frame.Milliseconds);
        var key = "";
        foreach (var frame in loop)
        {
            key = frame.Key;
            left -= frame.Milliseconds;
            if (left < 0)
            {
                break;
            }
        }

        return key;
    }
}
