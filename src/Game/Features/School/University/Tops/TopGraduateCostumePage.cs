/*
 * Turns a university's two pattern ids into costume icons, one male and one female, and shows its
 * name where the page has a place for it. The list of graduates uses it without colours, the
 * costume window with them.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The two costumes whose patterns a university gives to its best.</summary>
public class TopGraduateCostumePage : Component
{
    [Authored(Optional = true)]
    private UniversityNameView? universityName;

    [Authored]
    private InventoryCostumeItem maleCostumeIcon = null!;

    [Authored]
    private InventoryCostumeItem femaleCostumeIcon = null!;

    /// <param name="mst">The university.</param>
    /// <param name="withColors">Tells in how many colours there are.</param>
    public void ShowPageView(MstUniversity mst, bool withColors)
    {
        universityName?.Show(mst);
        ShowTopGraduateCostumeIcon(maleCostumeIcon, mst.TopMaleCostumePatternId, withColors);
        ShowTopGraduateCostumeIcon(femaleCostumeIcon, mst.TopFemaleCostumePatternId, withColors);
    }

    private static void ShowTopGraduateCostumeIcon(InventoryCostumeItem icon, int patternId, bool withColors)
    {
        // The pattern leads to a master costume, and that to the player's entry for it. A pattern
        // without a costume gives the icon null.
        icon.Initialize(MstCostume.FindByPatternID(patternId) is { } costume ? Game.User.Costumes.FindByMstCostume(costume) : null);
        icon.EnabledAmountLabel = false;
        if (!withColors)
        {
            icon.EnabledColorPattern = false;
        }
    }
}
