/*
 * Creates the lines of the family tree on the line sheet from positions that FamilyTreeLayout
 * reads off cards already placed. A marriage line is only put halfway between two cards, while a
 * child line is chosen by adoption and direction and then fitted by ChildLine.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Draws the branches that join the cards.</summary>
public class LineDrawer : Component
{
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

    /// <summary>
    /// Moved but not stretched: between x 0 and x 100 it lies at 50, with the length the prefab
    /// has.
    /// </summary>
    public void DrawMarrigeLine(Vector3 start, Vector3 end) => marriageLinePrefab.InstantiateTo(FamilyTreeUIRoot.Instance.LineSheet).LocalPosition = Vector3.Lerp(start, end, 0.5f);

    /// <param name="start">Between the parents.</param>
    /// <param name="endX">The middle of the child.</param>
    public void DrawChildLine(Vector2 start, float endX, bool isAdopted) =>
        SelectChildLinePrefab(isAdopted, MathF.Round(start.X - endX) == 0).InstantiateTo<ChildLine>(FamilyTreeUIRoot.Instance.LineSheet).Layout(start, endX);

    /// <summary>
    /// The caller rounds the horizontal distance, so an offset of 0.4 still counts as straight and
    /// 0.6 doesn't.
    /// </summary>
    private Prefab SelectChildLinePrefab(bool isAdopted, bool isStraight) => (isAdopted, isStraight) switch
    {
        (false, false) => childLinePrefab,
        (false, true) => straightChildLinePrefab,
        (true, false) => adopteeLinePrefab,
        (true, true) => straightAdopteeLinePrefab,
    };
}
