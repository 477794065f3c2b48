/*
 * Turns the rows and columns of a family into positions and creates the cards with the lines
 * between them. CoupleTreeBuilder must have set Generation and FamilyLine before, since they
 * decide where a card lies. The walk goes down from each couple below the root: its own cards
 * first, then each child with all descendants, then the line to that child.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Puts cards and branches on the sheet.</summary>
public class FamilyTreeLayout : Component
{
    [Authored("The card of a person.")]
    private Prefab familyRecordPrefab = null!;

    [Authored("From one column to the next.")]
    private int gridWidth;

    [Authored("From one generation to the next.")]
    private int gridHeight;

    [Authored]
    private LineDrawer lineDrawer = null!;

    public static int BloodRelativeColumn(int familyLine) => 2 * familyLine;

    public static int SpouseColumn(int familyLine) => (2 * familyLine) + 1;

    /// <summary>The root has no card, and no branch starts from it.</summary>
    public void Layout(PrimogenialCouple root) => root.Children.ForEach(LayoutWithDescendants);

    public Vector2 RowColToPosition(int row, int column)
    {
        var origin = FamilyTreeUIRoot.Instance.FamilyRecordSheetOrigin.LocalPosition;
        // Rows grow downwards, so y falls. With the origin at (0, 0), a width of 100 and a height
        // of 150, row 2 and column 3 give (300, -300).
        return new Vector2(origin.X + (column * gridWidth), origin.Y - (row * gridHeight));
    }

    private void LayoutWithDescendants(OffspringCouple couple)
    {
        LayoutSingleCouple(couple);
        foreach (var child in couple.Children)
        {
            LayoutWithDescendants(child);
            // Has to follow the child's layout, because it reads the position of the child's card.
            DrawChildLineBetween(couple, child);
        }
    }

    private void LayoutSingleCouple(OffspringCouple couple)
    {
        var sheet = FamilyTreeUIRoot.Instance.FamilyRecordSheet;
        Put(couple.InstantiateBloodRelative(sheet, familyRecordPrefab), BloodRelativeColumn(couple.FamilyLine));
        if (couple.HasSpouse())
        {
            Put(couple.InstantiateSpouse(sheet, familyRecordPrefab), SpouseColumn(couple.FamilyLine));
            lineDrawer.DrawMarrigeLine(couple.BloodRelative!.Object.LocalPosition, couple.Spouse!.Object.LocalPosition);
        }

        // Generation 1 lies in row 0, level with the origin.
        void Put(FamilyRecord card, int column) =>
            card.Object.LocalPosition = new Vector3(RowColToPosition(couple.Generation - 1, column), 0);
    }

    private void DrawChildLineBetween(OffspringCouple parent, OffspringCouple child) =>
        lineDrawer.DrawChildLine(MidPositionOfCouple(parent), child.BloodRelative!.Object.LocalPosition.X, child.IsAdopted);

    private static Vector2 MidPositionOfCouple(OffspringCouple couple)
    {
        var one = couple.BloodRelative!.Object.LocalPosition;
        // Without a spouse the line starts at the single card.
        var middle = couple.Spouse is null ? one : Vector3.Lerp(one, couple.Spouse.Object.LocalPosition, 0.5f);
        return new Vector2(middle.X, middle.Y);
    }
}
