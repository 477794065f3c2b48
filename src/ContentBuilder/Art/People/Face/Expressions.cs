/*
 * Holds the tables of moods and mouth shapes by name. Eyes.Cut and Brows.Cut both walk the table
 * Eyes and register a shape under each key, while Mouths.Cut does the same with the table Mouths.
 * A new entry therefore turns up for each person whose parts are cut, with no change to those
 * methods.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>What a feeling does to the eyes (told whether it is the far one) and to the brows of a person.</summary>
public sealed record Expression(Func<Eyes, bool, Eyes> Eyes, float Raise = 0, float Tilt = 0, float Arch = 0)
{
    /// <summary>
    /// Adds to the person's own values instead of replacing them: a tilt of 2 under a mood of -10
    /// gives -8.
    /// </summary>
    public Brows Brows(Brows brows) => brows with { Raise = brows.Raise + Raise, Tilt = brows.Tilt + Tilt, Arch = brows.Arch + Arch };
}

/// <summary>The expressions that animations ask for. Each person keeps the size, the colours and the brows of the neutral face.</summary>
public static class Expressions
{
    /// <summary>
    /// Entries that change only lids or iris show just in eyes whose Look is Open, since Eyes.Place
    /// ignores both for the other looks. The flag is true for the far eye, which lets "wink" leave
    /// that one as it is. "cross" scales the person's iris, while "surprised" sets it to a fixed
    /// size.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Expression> Eyes = new Dictionary<string, Expression>
    {
        ["happy"] = new((eyes, _) => eyes with { Look = EyeLook.Smiling }, Raise: 5, Arch: 3),
        ["closed"] = new((eyes, _) => eyes with { Look = EyeLook.Shut }),
        ["wink"] = new((eyes, far) => far ? eyes : eyes with { Look = EyeLook.Smiling }, Raise: 3),
        ["sad"] = new((eyes, _) => eyes with { InnerLid = 0.04f, OuterLid = 0.34f }, Raise: 3, Tilt: 8),
        ["cross"] = new((eyes, _) => eyes with { InnerLid = 0.36f, OuterLid = 0.05f, Iris = eyes.Iris * 0.9f }, Raise: -3, Tilt: -10),
        ["surprised"] = new((eyes, _) => eyes with { InnerLid = 0, OuterLid = 0, Iris = 0.62f }, Raise: 11, Arch: 4),
        ["tired"] = new((eyes, _) => eyes with { InnerLid = 0.42f, OuterLid = 0.46f }, Tilt: 4),
        ["proud"] = new((eyes, _) => eyes with { InnerLid = 0.36f, OuterLid = 0.36f }, Raise: 8, Arch: 4),
        ["weep"] = new((eyes, _) => eyes with { Look = EyeLook.Pinched }, Raise: 2, Tilt: 9),
        ["blank"] = new((eyes, _) => eyes with { Look = EyeLook.Dot }, Raise: 2, Arch: -3),
        ["dizzy"] = new((eyes, _) => eyes with { Look = EyeLook.Spiral }, Raise: 5, Tilt: 6),
        ["love"] = new((eyes, _) => eyes with { Look = EyeLook.Heart }, Raise: 7),
        ["starry"] = new((eyes, _) => eyes with { Look = EyeLook.Star }, Raise: 7),
    };

    public static readonly IReadOnlyDictionary<string, Mouth> Mouths = new Dictionary<string, Mouth>
    {
        ["talk"] = Mouth.Talk,
        ["round"] = Mouth.Round,
        ["small"] = Mouth.Small,
        ["grin"] = Mouth.Grin,
        ["laugh"] = Mouth.Laugh,
        ["frown"] = Mouth.Frown,
        ["wavy"] = Mouth.Wavy,
        ["wail"] = Mouth.Wail,
        ["flat"] = Mouth.Flat,
        ["smirk"] = Mouth.Smirk,
        ["chew"] = Mouth.Chew,
        ["clench"] = Mouth.Clench,
        ["smile"] = Mouth.Smile,
    };
}
