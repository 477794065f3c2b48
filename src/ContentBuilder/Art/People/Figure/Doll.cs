/*
 * Prints the pieces of a person once, in the constructor, and then draws the figure in any pose on
 * a canvas. Draw goes through the slots of a view in their order, so later pieces cover earlier
 * ones. For each slot Picture chooses a key, the stance gives the matrix of the bone, and the
 * image is drawn flat or, for a limb, bent over a mesh. The mesh is one buffer that is refilled
 * for each limb, so a doll must not draw on two threads at once.
 */
using System.Collections.Concurrent;
using System.Numerics;

namespace Marrowby.ContentBuilder.People;

/// <summary>A person whose pieces are printed and coloured, ready to be posed. Stands in for the game's atlas and renderer.</summary>
public sealed class Doll
{
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>
    /// The pictures depend on the scale alone, since they are printed without the dye of a person.
    /// Dolls of one scale share the same images, so no doll may dispose of them.
    /// </summary>
    private static readonly ConcurrentDictionary<float, Dictionary<string, SKImage>> Things = [];

    private readonly Dictionary<string, SKImage> sprites, things;
    private readonly ILookup<string, (string Key, int Milliseconds)> frames;
    private readonly LimbMesh mesh = new();
    private readonly Person person;
    private readonly Stature stature;
    private readonly float scale;
    private readonly bool hasHood;

    public Doll(Person person, float scale = 1)
    {
        (this.person, this.scale) = (person, scale);
        stature = person.Stature;
        sprites = Printed(person.Cut(), person.Dye());
        // Printed reads the scale field, which therefore has to be set before this line to agree
        // with the key of the cache.
        things = Things.GetOrAdd(scale, _ => Printed(PropBox.Pictures, Dye.None));
        hasHood = sprites.ContainsKey("m_0_hood_000_00_F");
        // Splits a key such as "a_anime_02_100" into the slot key "a_anime" and a duration of 100
        // ms. Ordinal sorting puts the frames in playing order only if their numbers have equally
        // many digits, and the last part must be a whole number or parsing throws.
        frames = sprites.Keys.Where(key => key.Contains("_anime_")).Order(StringComparer.Ordinal)
            .ToLookup(key => string.Join('_', key.Split('_')[..^2]), key => (key, int.Parse(key.Split('_')[^1])));
    }

    public void Draw(SKCanvas canvas, float x, float y, float size, Pose pose, View view = View.Front, bool isMirrored = false)
    {
        // Has to come before the stance is built, so that the stance and the choice of pictures
        // see the pose with the costume's own motion in it.
        if (person.Costume.Motion is { } motion)
        {
            motion.Join(pose, motion.Seconds);
        }

        var stance = new Stance(pose, stature, view == View.Back);
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(isMirrored ? -size : size, size);
        foreach (var slot in Slots.Of(view))
        {
            if (!slot.IsDrawn(pose) || Picture(slot, pose) is not { } key)
            {
                continue;
            }

            // A shared thing is turned only in the back view. A piece of the person is turned only
            // if the figure is mirrored and a "_flip" picture exists; that picture is then
            // mirrored a second time, which cancels the mirrored canvas and shows it the way it
            // was printed.
            bool isThing = things.TryGetValue(key, out var sprite),
            isFlipped = isThing ? view == View.Back && PartKey.IsMirroredBehind(key) : isMirrored && sprites.ContainsKey(key + "_flip");
            sprite ??= sprites[isThing || !isFlipped ? key : key + "_flip"];
            var m = stance[slot.Bone];
            canvas.Save();
            // Matrix3x2 multiplies row vectors, so M21 and M12 change places on the way into the
            // row order of Skia.
            canvas.Concat(new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1));
            // Applied from the inside out: the middle of the sprite moves to the origin, pixels
            // become figure units, and then the middle moves to the place of the slot. At scale 2
            // a sprite 100 pixels wide reaches 25 units to either side of slot.X.
            var place = SKMatrix.CreateScale((isFlipped ? -1 : 1) / scale, 1 / scale)
                .PreConcat(SKMatrix.CreateTranslation(-sprite.Width / 2f,
                -sprite.Height / 2f)).PostConcat(SKMatrix.CreateTranslation(slot.X, slot.Y));
            if (slot.Limb is { } limb)
            {
                if (stance.PartOf(slot) is { } part)
                {
                    DrawLimb(canvas, sprite, place, limb, stance.FoldOf(slot.Bone), part);
                }
            }
            else
            {
                canvas.Concat(place);
                canvas.DrawImage(sprite, 0, 0, Smooth);
            }

            canvas.Restore();
        }

        canvas.Restore();
    }

    private void DrawLimb(SKCanvas canvas, SKImage sprite, SKMatrix place, Limb limb, Fold fold, LimbPart part)
    {
        // MapRect sorts its edges, so the box is upright even when place mirrors the sprite. The
        // mesh rests in these units, and the shader gets the same matrix, so the rest points serve
        // as texture coordinates while the folded points say where they land.
        var box = place.MapRect(new(0, 0, sprite.Width, sprite.Height));
        mesh.Fill(limb, fold, new(box.Left, box.Top), new(box.Right, box.Bottom), part);
        using var vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, Points(mesh.Folded), Points(mesh.Rest),
            [.. mesh.Solid.Select(solid => SKColors.White.WithAlpha((byte)(255 * solid)))], LimbMesh.Indices);
        using var paint = new SKPaint { IsAntialias = false };
        paint.Shader = sprite.ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal, Smooth, place);
        // Modulate multiplies the sprite by white of varying alpha, so the colours stay and only
        // the opacity follows Solid, which has to lie between 0 and 1.
        canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);

        static SKPoint[] Points(Vector2[] points) => Array.ConvertAll(points, p => new SKPoint(p.X, p.Y));
    }

    /// <summary>
    /// Pieces are printed in parallel, in no fixed order, which a dictionary does not mind; two
    /// pieces with one key would throw. Pieces without plates are left out, so a missing key means
    /// there is nothing to draw.
    /// </summary>
    private Dictionary<string, SKImage> Printed(Pattern pattern, Dye dye) => pattern.Pictures().ToArray().AsParallel()
        .Select(picture => Piece.Print(picture, Slots.MiddleOf(picture.Slot), scale)).Where(piece => piece.Plates.Count > 0)
        .ToDictionary(piece => piece.Key, piece => SKImage.FromBitmap(piece.Coloured(dye)));

    /// <summary>The key of the picture that a slot shows in a pose, if there is one.</summary>
    private string? Picture(Slot slot, Pose pose)
    {
        string key = slot.Key;
        if (frames.Contains(key))
        {
            return Frame([.. frames[key]], pose.Seconds);
        }

        if (hasHood && key.Contains("_hair_"))
        {
            return null;
        }

        // The pattern covers both hands before the && applies. The key is returned without a look
        // into the dictionaries, so the pose must name a thing that has a picture, or Draw fails
        // on the lookup.
        if (slot.Bone is Bone.HandL or Bone.HandR && pose.Things.TryGetValue(slot.Bone, out string? thing))
        {
            return "item_" + thing;
        }

        if (key == "emo_ef_00")
        {
            key = "emo_ef_" + pose.Mark;
        }

        string shaped = slot.Bone switch
        {
            Bone.ArmL => PartKey.Shaped(key, HandOf(Bone.HandL, person.HoldsFar, pose)),
            Bone.ArmR => PartKey.Shaped(key, HandOf(Bone.HandR, person.Holds, pose)),
            Bone.Head when key.StartsWith("m_0_eye") => PartKey.Shaped(key, pose.Eyes),
            Bone.Head when key.StartsWith("m_0_mouth") => PartKey.Shaped(key, pose.Mouth),
            Bone.Head when stature.IsYoung && key.StartsWith("b_0_head") => PartKey.Shaped(key, PartKey.Young),
            _ => key,
        };
        // Falls back to the plain key if the shape asked for was not printed, and to null, which
        // skips the slot, if that is missing too.
        return sprites.ContainsKey(shaped) ? shaped : sprites.ContainsKey(key) || things.ContainsKey(key) ? key : null;
    }

    /// <summary>
    /// A hand set by the pose wins; otherwise it closes around a belonging and is relaxed without
    /// one.
    /// </summary>
    private static Hand HandOf(Bone hand, string? belonging, Pose pose) =>
        pose.Hands.GetValueOrDefault(hand, belonging is null ? Hand.Relaxed : Hand.Fist);

    private static string Frame((string Key, int Milliseconds)[] loop, float seconds)
    {
        // Takes the durations off the time within the loop until it turns negative. With six
        // frames of 100 ms, 0.25 s leaves 250, then 150, 50 and -50, so the third frame shows. The
        // last frame also catches what rounding may leave over.
        float left = seconds * 1000 % loop.Sum(frame => frame.Milliseconds);
        return loop.First(frame => (left -= frame.Milliseconds) < 0 || frame == loop[^1]).Key;
    }
}
