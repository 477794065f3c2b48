/*
 * Turns authored tiles and points into flat positions for a parade. The troops' ends, the members'
 * direction and the check lines are worked out from FarmRoot.Territory.Tiles on every read, so the
 * territory must exist first. The troops' route and the first check line together give
 * RestorePoint, while the row and its crossings are plain data for the caller to combine.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The places of a parade: where its troops march, where its members wait, where others may cross.</summary>
public class FarmParadeGuide : Component
{
    /// <summary>How far the lines at which the troops are looked at reach back along v.</summary>
    private const int checkLineTiles = 3;

    [Authored("Where the first member stands.")]
    private Vector2 membersBasePos;

    [Authored("Distance between two members.")]
    private float membersDistance;

    [Authored("The tile where the troops begin.")]
    private GridUV troopsStartPoint;

    [Authored("The tile where they end.")]
    private GridUV troopsEndPoint;

    [Authored("How far beside the middle of their tiles they march.")]
    private Vector2 troopsRouteOffset;

    [Authored("Front end of the first line at which they are looked at.")]
    private Vector2 firstCheckLineStart;

    [Authored("Front end of the second line.")]
    private Vector2 secondCheckLineStart;

    [Authored("The way to where they wait.")]
    private List<Vector2> waitPointPath = [];

    [Authored("Top corner of the ground from which members return.")]
    private Vector2 returnAreaBase;

    [Authored("Its size in units along u and v.")]
    private Vector2 returnAreaSize;

    [Authored("The row of tiles on which they march.")]
    private int impassableV;

    [Authored("Where others may cross it all the same.")]
    private List<int> passableUList = [];

    public Vector2 MembersOrigin => membersBasePos;

    public Vector2 MembersDirection => Flat(Tiles.AxisU);

    /// <summary>
    /// Both ends get the same offset, so the route is shifted sideways but keeps its direction and
    /// length.
    /// </summary>
    public Vector2 TroopsStartPos => Flat(Tiles.UVToWorld(troopsStartPoint)) + troopsRouteOffset;

    public Vector2 TroopsEndPos => Flat(Tiles.UVToWorld(troopsEndPoint)) + troopsRouteOffset;

    public Vector2 FirstCheckStart => firstCheckLineStart;

    public Vector2 FirstCheckEnd => firstCheckLineStart + CheckLine;

    public Vector2 SecondCheckStart => secondCheckLineStart;

    public Vector2 SecondCheckEnd => secondCheckLineStart + CheckLine;

    /// <summary>Where the troops' way crosses the first line; the start of their way if it never does.</summary>
    public Vector2 RestorePoint
    {
        get
        {
            // Solves for the share of the way at which the two lines meet, using cross products.
            // With the start at (0, 0), a way of (10, 0) and a line from (4, 3) by (0, -6), turn
            // is -60 and the share -24 / -60 = 0.4, which gives (4, 0). Zero means parallel. The
            // share isn't clamped, so the point may lie beyond either end.
            Vector2 way = TroopsEndPos - TroopsStartPos, line = FirstCheckEnd - FirstCheckStart, between = FirstCheckStart - TroopsStartPos;
            var turn = way.X * line.Y - way.Y * line.X;
            return turn == 0 ? TroopsStartPos : TroopsStartPos + way * ((between.X * line.Y - between.Y * line.X) / turn);
        }
    }

    /// <summary>
    /// Built on the first read and kept; later reads return the same object.
    /// </summary>
    public Path2D WaitPointPath => field ??= new Path2D(waitPointPath, false);

    public int ImpassableV => impassableV;

    private static TerritoryTiles Tiles => FarmRoot.Territory.Tiles;

    private static Vector2 CheckLine => Flat(Tiles.AxisV) * (-checkLineTiles * Tiles.TileLength);

    /// <summary>
    /// Index 0 is the base itself; at a distance of 30, index 2 lies 60 times MembersDirection from
    /// it.
    /// </summary>
    public Vector2 GetMembersPoint(int index) => membersBasePos + MembersDirection * (index * membersDistance);

    /// <summary>The border belongs to it.</summary>
    public bool InsideReturnArea(Vector2 pos)
    {
        // Measured from the base corner and along the tile axes, so the area follows the grid and
        // not world x and y.
        var grid = Tiles.WorldToGridPosition(new Vector3(pos - returnAreaBase, 0) + Tiles.TileOrigin);
        return grid.X >= 0 && grid.X <= returnAreaSize.X && grid.Y >= 0 && grid.Y <= returnAreaSize.Y;
    }

    /// <summary>
    /// Compares u alone; whether the tile lies in the row ImpassableV is for the caller to check.
    /// </summary>
    public bool IsPassableU(GridUV uv) => passableUList.Contains(uv.u);

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
}
