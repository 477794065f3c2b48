/*
 * Shows the male and the female costume of one university. Each pattern id is first resolved to a
 * costume in the master data, then to the player's own entry for it; if no costume has that
 * pattern, the icon is initialized with null.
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

    public void ShowPageView(MstUniversity mst)
    {
        universityName?.Show(mst);
        Show(maleCostumeIcon, mst.TopMaleCostumePatternId);
        Show(femaleCostumeIcon, mst.TopFemaleCostumePatternId);
    }

    private static void Show(InventoryCostumeItem icon, int patternId)
    {
        icon.Initialize(MstCostume.FindByPatternID(patternId) is { } costume ? Game.User.Costumes.FindByMstCostume(costume) : null);
        icon.EnabledAmountLabel = false;
    }
}
