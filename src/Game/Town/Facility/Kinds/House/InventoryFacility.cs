/*
 * Presents the window named by ui when the facility is tapped at home, after the tutorial manager
 * has had its turn.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Barn, silo or costume cabin: a tap shows what lies there.</summary>
public class InventoryFacility : RankUpFacilityBase
{
    [Authored("The window that shows it."), Names(NamesAttribute.Template)]
    private string ui = "";

    private BaseUI? window;

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (isHome)
        {
            TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.InventoryTap, OpenWindow, true);
        }
    }

    private void OpenWindow()
    {
        // The last window is remembered, so tapping again while it is open doesn't present a
        // second one.
        if (!window.IsAlive())
        {
            window = UIManager.Instance.PresentUI(ui);
        }
    }
}
