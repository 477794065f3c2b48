/*
 * Gives FamilyTreeLayout and LineDrawer shared access to the scene objects they build on: cards go
 * to one layer, lines to another, and the origin marks row 0, column 0.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The layers of the sheet on which the family is drawn.</summary>
public class FamilyTreeUIRoot : SingletonBehaviour<FamilyTreeUIRoot>
{
    [Authored("Holds the cards.")]
    private SceneObject familyRecordSheet = null!;

    [Authored("Where the first card lies.")]
    private SceneObject familyRecordSheetOrigin = null!;

    [Authored("Holds what joins them, below the cards.")]
    private SceneObject lineSheet = null!;

    public SceneObject FamilyRecordSheet => familyRecordSheet;

    public SceneObject FamilyRecordSheetOrigin => familyRecordSheetOrigin;

    public SceneObject LineSheet => lineSheet;
}
