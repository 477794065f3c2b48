using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The way of the gifted knight, and the spots before the family's house.</summary>
public class FarmGiftedGuide : Component
{
    [Authored("Where the knight comes into the town.")]
    private Vector2 moveStartPos;

    [Authored("Where the way ends.")]
    private Vector2 moveEndPos;

    [Authored("Left of the house's door for whoever steps out.")]
    private Vector2 myHouseFrontLeftPos;

    [Authored("Right of it.")]
    private Vector2 myHouseFrontRightPos;

    /// <summary>Between the two before the door, at the height of their heads.</summary>
    public Vector3 CameraPos => new(((myHouseFrontLeftPos + myHouseFrontRightPos) / 2) + new Vector2(0, 40), 0);

    public Vector2 MoveStartPos => moveStartPos;

    public Vector2 MoveEndPos => moveEndPos;

    public Vector2 MyHouseFrontLeftPos => myHouseFrontLeftPos;

    public Vector2 MyHouseFrontRightPos => myHouseFrontRightPos;
}
