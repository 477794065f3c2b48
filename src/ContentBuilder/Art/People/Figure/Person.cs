namespace Marrowby.ContentBuilder.People;

/// <summary>Everything that decides the looks of one figure.</summary>
public sealed record Person(bool IsMale, int Age)
{
    public Head Head { get; init; } = new();
    public Hairdo? FrontHair { get; init; }
    public BackHair BackHair { get; init; } = BackHair.Short;
    public Eyes Eyes { get; init; } = new();
    public Brows Brows { get; init; } = new();
    public Mouth Mouth { get; init; }
    public Beard Beard { get; init; }
    public Costume Costume { get; init; } = new();

    /// <summary>Follows from the gender, but for a few odd figures of the fixed cast.</summary>
    public Build Build { get => field ?? (IsMale ? Build.Male : Build.Female); init; }

    /// <summary>Follows from the age, but for a few odd figures of the fixed cast.</summary>
    public Stature Stature { get => field ?? Stature.Of(Age); init; }

    /// <summary>What the near and the far hand carry as a part of the looks, whatever the animation.</summary>
    public string? Holds { get; init; }
    public string? HoldsFar { get; init; }

    public Ramp FaceColor { get; init; } = "#FFD9B8";
    public Ramp HairColor { get; init; } = "#7A4A2B";
    public Ramp EyeColor { get; init; } = "#4F7FC0";
    public Ramp? LeftEyeColor { get; init; }
    public Ramp MouthColor { get; init; } = "#D9583F";
    public CostumeColor CostumeColor { get; init; } = new("#4F7FC0", "#FFF1D6", "#F7C948");

    /// <summary>Collects the pieces in the order of an avatar atlas: body, head, hair, eyes, brows, mouth, beard, costume.</summary>
    public Pattern Cut()
    {
        var pattern = new Pattern();
        BareBody.Cut(pattern, Build);
        Head.Cut(pattern);
        FrontHair?.CutFront(pattern);
        BackHair.Cut(pattern);
        Eyes.Cut(pattern);
        Brows.Cut(pattern);
        Mouths.Cut(pattern, Mouth);
        if (IsMale)
        {
            Beards.Cut(pattern, Beard);
        }

        Costume.Cut(pattern, Build);
        foreach (var view in Views.Both)
        {
            if (Holds is not null)
            {
                pattern.Add("item", view, 'R', b => b.Mirrored(view == View.Back, () => PropBox.Thing(Holds)(b)));
            }

            if (HoldsFar is not null)
            {
                pattern.Add("item", view, 'L', b => b.Mirrored(view == View.Back, () => PropBox.Thing(HoldsFar)(b)));
            }
        }

        pattern.Fit();
        return pattern;
    }

    public Dye Dye() => new(new Dictionary<Channel, Ramp>
    {
        [Channel.FaceColor] = FaceColor,
        [Channel.HairColor] = HairColor,
        [Channel.LeftEyeColor] = LeftEyeColor ?? EyeColor,
        [Channel.RightEyeColor] = EyeColor,
        [Channel.MouthColor] = MouthColor,
        [Channel.CostumeColor] = CostumeColor.Main,
        [Channel.CostumeTrim] = CostumeColor.Trim,
        [Channel.CostumeAccent] = CostumeColor.Accent,
    });
}
