using Data;

namespace Marrowby;

/// <summary>What changing somebody's looks costs: a price for each part that ends up different.</summary>
public static class LooksRules
{
    private const int FrontHair = 3;
    private const int BackHair = 4;
    private const int LeftEyeColor = 8;
    private const int RightEyeColor = 9;

    /// <summary>Counts the changed parts between two lists of seven looks and five colours.</summary>
    public static int ChangedParts(MstAvatarTrait[] traits, IReadOnlyList<int> before, IReadOnlyList<int> after)
    {
        var changed = 0;
        for (var i = 0; i < after.Count; i++)
        {
            if (i is not (FrontHair or BackHair or LeftEyeColor or RightEyeColor) && before[i] != after[i])
            {
                changed++;
            }
        }

        return changed + ChangedEyes(before, after) + ChangedHair(traits, before, after);
    }

    /// <summary>One new colour for both eyes is one change, two colours are two.</summary>
    private static int ChangedEyes(IReadOnlyList<int> before, IReadOnlyList<int> after)
    {
        var left = after[LeftEyeColor] != before[LeftEyeColor] ? 1 : 0;
        var right = after[RightEyeColor] != before[RightEyeColor] ? 1 : 0;
        return after[LeftEyeColor] == after[RightEyeColor] ? Math.Max(left, right) : left + right;
    }

    /// <summary>A set of front and back hair is changed as a whole; plain halves one by one.</summary>
    private static int ChangedHair(MstAvatarTrait[] traits, IReadOnlyList<int> before, IReadOnlyList<int> after)
    {
        var (oldLook, newLook) = (Hairdo(traits, before), Hairdo(traits, after));
        if (!oldLook.IsSet && !newLook.IsSet)
        {
            return (before[FrontHair] != after[FrontHair] ? 1 : 0) + (before[BackHair] != after[BackHair] ? 1 : 0);
        }

        return oldLook.Front != newLook.Front && oldLook.Back != newLook.Back ? 2 : 0;
    }

    /// <summary>The hair as it shows: half of a set brings its other half along, the back one first.</summary>
    private static (int Front, int Back, bool IsSet) Hairdo(MstAvatarTrait[] traits, IReadOnlyList<int> looks)
    {
        var front = Array.Find(traits, row => row.id == looks[FrontHair]);
        var back = Array.Find(traits, row => row.id == looks[BackHair]);
        return back.setHair ? (Partner(traits, back).id, back.id, true)
            : front.setHair ? (front.id, Partner(traits, front).id, true)
            : (front.id, back.id, false);
    }

    private static MstAvatarTrait Partner(MstAvatarTrait[] traits, MstAvatarTrait hair) => Array.Find(traits, row =>
        row.category != hair.category && row.category is Model.MstAvatarTraitEnums.Categories.FrontHair or Model.MstAvatarTraitEnums.Categories.BackHair &&
        row.id != hair.id && row.setHair && row.maleImagePath == hair.maleImagePath && row.femaleImagePath == hair.femaleImagePath);
}
