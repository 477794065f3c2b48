using System.Numerics;
using Marrowby.Engine;
using Marrowby.Figures;
using Newtonsoft.Json;

namespace Marrowby;

/// <summary>The pictures that a figure is put together from, and its proportions.</summary>
public sealed class FigureLooks
{
    /// <summary>Movements are drawn so finely.</summary>
    public const float DrawingsPerSecond = 24;

    internal const string Things = "Figures/Things";

    private const string flipped = "_flip";

    private static Dictionary<string, Stature>? statures;

    private readonly Dictionary<string, Sprite> sprites;
    private readonly Dictionary<string, Sprite> things;
    private readonly Dictionary<(Clip Clip, View View, bool IsMirrored, bool HasShadow), FigureFrame?[]> movements = [];
    private readonly ILookup<string, (string Key, int Milliseconds)> frames;
    private readonly bool hasHood;

    /// <summary>Some of its pictures look otherwise when the figure is turned round.</summary>
    private readonly bool hasFlipped;

    private float? height;

    /// <param name="looks">The pictures by the keys of their slots.</param>
    public FigureLooks(Dictionary<string, Sprite> looks, BindAsset? things, Stature stature)
        : this(looks, TableOf(things), stature)
    {
    }

    private FigureLooks(Dictionary<string, Sprite> looks, Dictionary<string, Sprite> things, Stature stature)
    {
        (sprites, this.things, Stature) = (looks, things, stature);
        hasHood = sprites.ContainsKey("m_0_hood_000_00_F");
        hasFlipped = sprites.Keys.Any(static key => key.EndsWith(flipped, StringComparison.Ordinal));
        frames = sprites.Keys.Where(static key => key.Contains("_anime_")).Order(StringComparer.Ordinal)
            .ToLookup(static key => string.Join('_', key.Split('_')[..^2]), static key => (key, int.Parse(key.Split('_')[^1])));
    }

    public Stature Stature { get; }

    /// <summary>From the ground to the tip of the hat when the figure stands still, in units of its own.</summary>
    public float Height => height ??= FindHeight();

    /// <summary>True for a person who never grows, such as the butler.</summary>
    public bool IsOfFixedStature { get; private init; }

    /// <summary>What the costume does of its own accord.</summary>
    public Clip? Motion { get; init; }

    /// <summary>
    /// Loads the looks of a person of the fixed cast by the name of the atlas. They are held until the disposer is disposed.
    /// </summary>
    public static Promise<FigureLooks?> OfCast(string atlasName, int age, ICollection<IDisposable> disposer, FigurePrint print) =>
        AssetPool.Load<BindAsset>(Things + print.Ending(), disposer).Then(things => AssetPool.Load<BindAsset>("AvatarAtlasHolder/" + atlasName + print.Ending(), disposer)
            .Select(looks => looks is null ? null : new FigureLooks(TableOf(looks), things, StatureOf(atlasName, age)) { IsOfFixedStature = true }));

    /// <summary>
    /// Makes the looks of a person from parts that are being packed, with the things that people carry. The texture ends with
    /// the disposer.
    /// </summary>
    /// <param name="motion">What the costume does of its own accord.</param>
    public static Promise<FigureLooks> Of(Promise<PackedParts> parts, Stature stature, Clip? motion, ICollection<IDisposable> disposer, FigurePrint print) =>
        parts.Then(packed =>
        {
            disposer.Add(packed);
            return AssetPool.Load<BindAsset>(Things + print.Ending(), disposer).Select(things => new FigureLooks(packed.ToSprites(), things, stature) { Motion = motion });
        });

    /// <summary>Returns looks with these pictures at another size.</summary>
    public FigureLooks WithStature(Stature stature) => new(sprites, things, stature) { Motion = Motion };

    /// <summary>
    /// Room for the drawings of a movement, small enough for those who walk about. Each is worked out when it is first seen, and
    /// shared by all who look so, so that a crowd costs little.
    /// </summary>
    public FigureFrame?[] Movement(Clip clip, View view, bool isMirrored, bool hasShadow)
    {
        var key = (clip, view, isMirrored && hasFlipped, hasShadow);
        if (!movements.TryGetValue(key, out var frames))
        {
            movements[key] = frames = new FigureFrame?[Math.Max(1, (int)MathF.Ceiling(clip.Seconds * DrawingsPerSecond))];
        }

        return frames;
    }

    public void ForgetMovements() => movements.Clear();

    /// <summary>What a slot shows in a pose, if anything.</summary>
    public Sprite? Picture(Slot slot, Pose pose, bool isMirrored, out bool isFlipped)
    {
        isFlipped = false;
        if (KeyOf(slot, pose) is not { } key)
        {
            return null;
        }

        if (things.TryGetValue(key, out var thing))
        {
            isFlipped = slot.Bone is Bone.HandL or Bone.HandR && slot.Key[2] == '1' && PartKey.IsMirroredBehind(key);
            return thing;
        }

        if (isMirrored && sprites.TryGetValue(key + flipped, out var mirrored))
        {
            isFlipped = true;
            return mirrored;
        }

        return sprites[key];
    }

    private static Dictionary<string, Sprite> TableOf(BindAsset? pictures)
    {
        var table = new Dictionary<string, Sprite>();
        foreach (var picture in pictures?.objects ?? [])
        {
            if (picture is Sprite sprite)
            {
                table[sprite.Name[(sprite.Name.LastIndexOf('/') + 1)..]] = sprite;
            }
        }

        return table;
    }

    private static Stature StatureOf(string atlasName, int age)
    {
        statures ??= Resources.Load<TextAsset>("AvatarAtlasHolder/Statures") is { } file
            ? JsonConvert.DeserializeObject<Dictionary<string, Stature>>(file.Text)!
            : [];
        return statures.GetValueOrDefault(atlasName) ?? Stature.Of(age);
    }

    private float FindHeight()
    {
        var pose = Animations.Find(AnimationRequest.idleTag).At(0, View.Front);
        var stance = new Stance(pose, Stature, false);
        return Slots.Front.Where(static slot => slot.Bone is Bone.Head or Bone.Hair)
            .Max(slot => Picture(slot, pose, isMirrored: false, out _) is { } sprite
                ? -Vector2.Transform(new Vector2(slot.X, slot.Y - sprite.Area.Height / sprite.PixelsPerUnit / 2), stance[slot.Bone]).Y : 0);
    }

    private string? KeyOf(Slot slot, Pose pose)
    {
        var key = slot.Key;
        if (frames.Contains(key))
        {
            return Frame(frames[key], pose);
        }

        // Boys have the same pictures as the men that they will be.
        if ((hasHood && key.Contains("_hair_")) || (!IsOfFixedStature && Stature.IsYoung && key.Contains("_beard_")))
        {
            return null;
        }

        if (slot.Bone is Bone.HandL or Bone.HandR && pose.Things.TryGetValue(slot.Bone, out var held))
        {
            return Known("item_" + held);
        }

        if (key == "emo_ef_00")
        {
            return pose.Mark.Length == 0 ? null : Known("emo_ef_" + pose.Mark);
        }

        var shaped = slot.Bone switch
        {
            Bone.ArmL => PartKey.Shaped(key, HandOf(Bone.HandL, key, 'L', pose)),
            Bone.ArmR => PartKey.Shaped(key, HandOf(Bone.HandR, key, 'R', pose)),
            Bone.Head when key.StartsWith("m_0_eye", StringComparison.Ordinal) => PartKey.Shaped(key, pose.Eyes),
            Bone.Head when key.StartsWith("m_0_mouth", StringComparison.Ordinal) => PartKey.Shaped(key, pose.Mouth),
            Bone.Head when !IsOfFixedStature && Stature.IsSmooth && key.StartsWith("b_0_head", StringComparison.Ordinal) => PartKey.Shaped(key, PartKey.Young),
            _ => key,
        };
        return Known(shaped) ?? Known(key);
    }

    private string? Known(string key) => sprites.ContainsKey(key) || things.ContainsKey(key) ? key : null;

    /// <summary>A hand that always carries something is closed, unless the movement says otherwise.</summary>
    private Hand HandOf(Bone hand, string armKey, char side, Pose pose) =>
        pose.Hands.TryGetValue(hand, out var told) ? told
        : sprites.ContainsKey(armKey[2] == '0' ? side == 'L' ? "b_0_item_000_00_L" : "b_0_item_000_00_R" : side == 'L' ? "b_1_item_000_00_L" : "b_1_item_000_00_R")
            ? Hand.Fist : Hand.Relaxed;

    /// <summary>A picture of a piece that moves by itself. It moves as many whole times as suits the figure's own movement, so that both begin anew together.</summary>
    private static string Frame(IEnumerable<(string Key, int Milliseconds)> loop, Pose pose)
    {
        var length = loop.Sum(static frame => frame.Milliseconds);
        var times = MathF.Max(1, MathF.Round(pose.Round * 1000 / length));
        var left = pose.Round > 0 ? pose.Seconds / pose.Round * times % 1 * length : pose.Seconds * 1000 % length;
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
