namespace Marrowby;

/// <summary>
/// A front or back hair. One that belongs to a set has its partner on the other side of the head, and both show together.
/// </summary>
public readonly record struct HairPart(int Id, bool IsFront, bool IsSet, int? PartnerId);

/// <summary>The front and back hair of an avatar.</summary>
public readonly record struct Hairdo(HairPart Front, HairPart Back)
{
    public bool IsSet => Front.IsSet || Back.IsSet;

    /// <summary>Whether that hair would look different from what shows now. Of a broken set the back half decides.</summary>
    public bool IsChangedBy(HairPart hair)
    {
        if (Back.IsSet)
        {
            return (hair.IsFront ? hair.PartnerId : hair.Id) != Back.Id;
        }

        if (Front.IsSet)
        {
            return (hair.IsFront ? hair.Id : hair.PartnerId) != Front.Id;
        }

        return hair.Id != (hair.IsFront ? Front : Back).Id;
    }
}

/// <summary>What changing an avatar's looks costs: a price for each part that ends up different.</summary>
public static class LooksRules
{
    private const int FrontHair = 3;
    private const int BackHair = 4;
    private const int LeftEyeColor = 8;
    private const int RightEyeColor = 9;

    /// <summary>Counts the changed parts between two lists of seven looks and five colours.</summary>
    public static int ChangedParts(IReadOnlyList<int> before, IReadOnlyList<int> after, Func<int, HairPart> findHair)
    {
        var changed = 0;
        for (var i = 0; i < after.Count; i++)
        {
            if (i is not (FrontHair or BackHair or LeftEyeColor or RightEyeColor) && before[i] != after[i])
            {
                changed++;
            }
        }

        return changed + ChangedEyes(before, after) + ChangedHair(Hairdo(before, findHair), Hairdo(after, findHair));
    }

    /// <summary>One new colour for both eyes is one change, two colours are two.</summary>
    private static int ChangedEyes(IReadOnlyList<int> before, IReadOnlyList<int> after)
    {
        var left = after[LeftEyeColor] != before[LeftEyeColor] ? 1 : 0;
        var right = after[RightEyeColor] != before[RightEyeColor] ? 1 : 0;
        return after[LeftEyeColor] == after[RightEyeColor] ? Math.Max(left, right) : left + right;
    }

    /// <summary>A set of front and back hair is changed as a whole; plain halves one by one.</summary>
    private static int ChangedHair(Hairdo before, Hairdo after)
    {
        if (before.IsSet || after.IsSet)
        {
            return before.IsChangedBy(after.Front) && before.IsChangedBy(after.Back) ? 2 : 0;
        }

        return (before.Front.Id != after.Front.Id ? 1 : 0) + (before.Back.Id != after.Back.Id ? 1 : 0);
    }

    private static Hairdo Hairdo(IReadOnlyList<int> looks, Func<int, HairPart> findHair) =>
        new(findHair(looks[FrontHair]), findHair(looks[BackHair]));
}
