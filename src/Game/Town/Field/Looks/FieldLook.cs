using System.Numerics;
using System.Text.Json;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// How a thing of the field is painted: its layers, what moves on it, and named points. The pictures come from the content
/// build, which tells by the thing's path ("Prefabs/Facility/Bakery") what belongs to it.
/// </summary>
public sealed class FieldLook
{
    private const string folder = "Looks";

    private static Dictionary<string, FieldLook>? all;

    private readonly Dictionary<string, Vector2> spots = [];
    private readonly List<Motion> motions = [];
    private readonly Dictionary<string, string> layers = [];

    /// <summary>Points from the thing's place: "smoke" over a chimney, "fruit0" in a crown.</summary>
    public IReadOnlyDictionary<string, Vector2> Spots => spots;

    public IReadOnlyList<Motion> Motions => motions;

    /// <summary>The corners of the line around its picture; none for decorations and other small things.</summary>
    public Vector2[]? Outline { get; private set; }

    /// <summary>Names of all its sprites.</summary>
    public IEnumerable<string> Pictures => layers.Values.Concat(motions.SelectMany(static motion => motion.Frames));

    /// <summary>
    /// Fetches all its pictures without holding up the frames. Keep the answer until they are shown: pictures without a holder are
    /// forgotten again.
    /// </summary>
    public Task<Sprite?[]> Load() => Task.WhenAll(Pictures.Select(Resources.LoadAsync<Sprite>));

    /// <summary>Looks are read anew at the next question, because more has been painted.</summary>
    public static void Forget() => all = null;

    /// <summary>The look of a path; none when nothing is painted for it.</summary>
    public static FieldLook? Find(string path)
    {
        all ??= ReadAll();
        return all.GetValueOrDefault(path);
    }

    /// <summary>
    /// The sprite of a layer: "floor", "shadow", "flippedShadow", "body", "front", or "joint" and the side of a neighbour.
    /// None when the thing has no such layer.
    /// </summary>
    public Sprite? Layer(string name) => layers.TryGetValue(name, out var sprite) ? Resources.Load<Sprite>(sprite) : null;

    private static Dictionary<string, FieldLook> ReadAll()
    {
        var found = new Dictionary<string, FieldLook>();
        foreach (var text in Resources.LoadAll<TextAsset>(folder))
        {
            using var document = JsonDocument.Parse(text.Text);
            foreach (var look in document.RootElement.EnumerateObject())
            {
                if (!found.TryGetValue(look.Name, out var known))
                {
                    found[look.Name] = known = new FieldLook();
                }

                known.Add(look.Value);
            }
        }

        return found;
    }

    /// <summary>Takes over what one of the assets tells about the thing.</summary>
    private void Add(JsonElement data)
    {
        foreach (var part in data.EnumerateObject())
        {
            switch (part.Name)
            {
                case "spots":
                    foreach (var spot in part.Value.EnumerateObject())
                    {
                        // Painters count downwards.
                        spots[spot.Name] = new Vector2(spot.Value[0].GetSingle(), -spot.Value[1].GetSingle());
                    }

                    break;
                case "outline":
                    var numbers = part.Value.EnumerateArray().Select(static number => number.GetSingle()).Chunk(2);
                    Outline = [.. numbers.Select(static corner => new Vector2(corner[0], -corner[1]))];
                    break;
                case "motions":
                    motions.AddRange(part.Value.EnumerateArray().Select(static motion => new Motion(motion)));
                    break;
                case "joints":
                    foreach (var joint in part.Value.EnumerateObject())
                    {
                        layers["joint" + joint.Name] = joint.Value.GetString()!;
                    }

                    break;
                default:
                    layers[part.Name] = part.Value.GetString()!;
                    break;
            }
        }
    }

    /// <summary>Something that moves on the thing: sails, a flag, smoke.</summary>
    public sealed class Motion(JsonElement data)
    {
        public string Name { get; } = data.GetProperty("name").GetString()!;

        /// <summary>Seconds for each picture.</summary>
        public float Seconds { get; } = data.GetProperty("seconds").GetSingle();

        /// <summary>It lies behind the body.</summary>
        public bool Behind { get; } = data.GetProperty("behind").GetBoolean();

        /// <summary>The part shows only while an avatar is at work.</summary>
        public bool Working { get; } = data.GetProperty("working").GetBoolean();

        /// <summary>It stands still until the thing is used.</summary>
        public bool Rest { get; } = data.GetProperty("rest").GetBoolean();

        internal string[] Frames { get; } = [.. data.GetProperty("frames").EnumerateArray().Select(static frame => frame.GetString()!)];

        public List<Sprite> LoadFrames() => [.. Frames.Select(Resources.Load<Sprite>).OfType<Sprite>()];
    }
}
