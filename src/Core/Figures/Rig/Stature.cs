using System.Numerics;

namespace Marrowby.Figures;

/// <summary>What age does to the proportions. All ages share the same pieces; only bones are scaled.</summary>
public sealed record Stature(float Scale, float Head, float Body, float Legs, float Stoop = 0)
{
    /// <summary>How much further than usual the hands hang from a round body.</summary>
    public float Girth { get; init; }

    /// <summary>Too young for a beard, though the pictures are those of later years.</summary>
    public bool IsYoung { get; init; }

    /// <summary>Too young for wrinkles.</summary>
    public bool IsSmooth { get; init; }

    /// <summary>From then on men may have a beard.</summary>
    public const int BeardAge = 18;

    /// <summary>From then on a face may have wrinkles.</summary>
    public const int WrinkleAge = 40;

    private const int AdultAge = 15, ChildAge = 3;

    public static Stature Of(int age) => age switch
    {
        < ChildAge => new(0.5f, 1.5f, 0.9f, 0.55f) { Girth = 52, IsYoung = true, IsSmooth = true },
        < AdultAge => Growing(age, (float)(age - ChildAge) / (AdultAge - ChildAge)),
        >= 60 => new(1, 1, 0.98f, 0.9f, 4),
        _ => new(1, 1, 1, 1) { IsYoung = age < BeardAge, IsSmooth = age < WrinkleAge },
    };

    /// <summary>The rest of a child catches up with the head, which would else become larger than that of a grown-up.</summary>
    private static Stature Growing(int age, float share) => new(0.64f + 0.03f * (age - ChildAge), 1.2f - 0.2f * share, 0.93f + 0.07f * share, 0.8f + 0.18f * share) { IsYoung = true, IsSmooth = true };

    /// <summary>The scale of a bone and its turn at rest.</summary>
    public (Vector2 Scale, float Turn) At(Bone bone) => bone switch
    {
        Bone.Skirt => (new(Body, (Legs + Body) / 2), 0),
        Bone.Body => (new(Body), Stoop),
        Bone.Head => (new(Head / Body), -Stoop),
        _ => (Vector2.One, 0),
    };
}
