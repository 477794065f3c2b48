/*
 * Draws a family tree with a card for each person and lines for marriages and children. Layout
 * walks down from the children of the root. Generation and FamilyLine must already be set on the
 * couples, since they decide the cell of each card.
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

    [Authored("Holds the cards.")]
    private SceneObject familyRecordSheet = null!;

    [Authored("Where the first card lies.")]
    private SceneObject familyRecordSheetOrigin = null!;

    [Authored("Holds what joins them, below the cards.")]
    private SceneObject lineSheet = null!;

    [Authored("Joins a couple.")]
    private Prefab marriageLinePrefab = null!;

    [Authored("Leads to a child beside its parents.")]
    private Prefab childLinePrefab = null!;

    [Authored("Leads to a child right below.")]
    private Prefab straightChildLinePrefab = null!;

    [Authored("Leads to an adopted child beside its parents.")]
    private Prefab adopteeLinePrefab = null!;

    [Authored("Leads to an adopted child right below.")]
    private Prefab straightAdopteeLinePrefab = null!;

    public static int BloodRelativeColumn(int familyLine) => 2 * familyLine;

    public static int SpouseColumn(int familyLine) => (2 * familyLine) + 1;

    /// <summary>The root has no card, and no branch starts from it.</summary>
    public void Layout(PrimogenialCouple root) => root.Children.ForEach(LayoutWithDescendants);

    public Vector2 RowColToPosition(int row, int column)
    {
        // Rows go down as Y falls. From an origin of (0, 0) with a width of 100 and a height of
        // 200, row 2 and column 3 give (300, -400).
        var origin = familyRecordSheetOrigin.LocalPosition;
        return new Vector2(origin.X + (column * gridWidth), origin.Y - (row * gridHeight));
    }

    private void LayoutWithDescendants(OffspringCouple couple)
    {
        LayoutSingleCouple(couple);
        foreach (var child in couple.Children)
        {
            // The child comes first, because the line to it reads the position of its card, which
            // doesn't exist before this call.
            LayoutWithDescendants(child);
            DrawChildLineBetween(couple, child);
        }
    }

    private void LayoutSingleCouple(OffspringCouple couple)
    {
        Put(couple.InstantiateBloodRelative(familyRecordSheet, familyRecordPrefab), BloodRelativeColumn(couple.FamilyLine));
        if (couple.HasSpouse())
        {
            Put(couple.InstantiateSpouse(familyRecordSheet, familyRecordPrefab), SpouseColumn(couple.FamilyLine));
            // Both cards must be in place by now, as the middle is taken from their positions.
            marriageLinePrefab.InstantiateTo(lineSheet).LocalPosition = new Vector3(MidPositionOfCouple(couple), 0);
        }

        // The root has generation 0 and no card, so generation 1 goes into row 0.
        void Put(FamilyRecord card, int column) =>
            card.Object.LocalPosition = new Vector3(RowColToPosition(couple.Generation - 1, column), 0);
    }

    private void DrawChildLineBetween(OffspringCouple parent, OffspringCouple child)
    {
        var start = MidPositionOfCouple(parent);
        var endX = child.BloodRelative!.Object.LocalPosition.X;
        // Rounding ignores tiny float differences. At a width of 100, a couple in columns 0 and 1
        // has its middle at 50, so a child at 0 is not straight below; it would be if the parent
        // had no spouse.
        var isStraight = MathF.Round(start.X - endX) == 0;
        SelectChildLinePrefab(child.IsAdopted, isStraight).InstantiateTo<ChildLine>(lineSheet).Layout(start, endX);
    }

    private Prefab SelectChildLinePrefab(bool isAdopted, bool isStraight) => (isAdopted, isStraight) switch
    {
        (false, false) => childLinePrefab,
        (false, true) => straightChildLinePrefab,
        (true, false) => adopteeLinePrefab,
        (true, true) => straightAdopteeLinePrefab,
    };

    private static Vector2 MidPositionOfCouple(OffspringCouple couple)
    {
        var one = couple.BloodRelative!.Object.LocalPosition;
        // Without a spouse the card itself is the middle, so the child line starts there.
        var middle = couple.Spouse is null ? one : Vector3.Lerp(one, couple.Spouse.Object.LocalPosition, 0.5f);
        return new Vector2(middle.X, middle.Y);
    }
}
