/*
 * Passes each change of the HUD's form to the play view and the editing tools together; both town
 * set-ups leave the tools switched off, and SetActiveLayoutEdit(true) is what shows them.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The HUD in its two forms: to play in the town, or to rearrange it.</summary>
public class IngamePanel : BaseUI
{
    [Authored]
    private PanelNormal normal = null!;

    [Authored]
    private PanelLayoutEdit layoutEdit = null!;

    public PanelNormal Normal => normal;

    public PanelLayoutEdit LayoutEdit => layoutEdit;

    public void InitializeForMyTerritory(Action? onShopButtonClick)
    {
        normal.InitializeForMyTerritory(onShopButtonClick);
        layoutEdit.Initialize(false);
    }

    public void InitializeForOtherTerritory(NeighborUserModel owner)
    {
        normal.InitializeForOtherTerritory(owner);
        layoutEdit.Initialize(false);
    }

    /// <summary>
    /// With true the tools read the current LayoutManager and throw when there is none, so it must
    /// exist before this call.
    /// </summary>
    public void SetActiveLayoutEdit(bool isActive)
    {
        normal.SetActiveLayoutEdit(isActive);
        layoutEdit.Initialize(isActive);
    }
}
