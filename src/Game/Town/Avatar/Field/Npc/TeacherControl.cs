using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets a tutor turn to a child nearby now and then. It is only for the eye: the strokes count for nothing.</summary>
public class TeacherControl : Component
{
    private const float nearest = 16;
    private const float furthest = 80;

    /// <summary>The sine of 15 degrees.</summary>
    private const float steepest = 0.2589f;

    private static readonly WaitForSeconds betweenLooks = new(0.1f);

    /// <summary>A child that stands so far from the tutor is within reach, at the left or right.</summary>
    public static bool CheckRegion(Vector2 way) => way.Length() is >= nearest and <= furthest && MathF.Abs(way.Y) <= way.Length() * steepest;

    protected override void OnEnabled() => StartRoutine(LookAfter(Object.GetComponent<AvatarControl>()!));

    private static IEnumerator LookAfter(AvatarControl teacher)
    {
        while (true)
        {
            yield return betweenLooks;
            if (teacher.ActStatus == ActionStatus.Wait && ChildBeside(teacher) is { } child && Dice.Range(0, 2) == 0)
            {
                ChildStroke(teacher, child);
            }
        }
    }

    private static INurseryChild? ChildBeside(AvatarControl teacher)
    {
        if (teacher.TileObject.Alive() is not { } nursery)
        {
            return null;
        }

        foreach (var child in nursery.AvatarControls)
        {
            if (child.IsNurseryPlaying() && CheckRegion(child.Position - teacher.Position))
            {
                return child.Object.GetComponent<INurseryChild>();
            }
        }

        return null;
    }

    private static void ChildStroke(AvatarControl teacherAvatar, INurseryChild child)
    {
        var childAvatar = child.Control;
        var isChildLeft = childAvatar.Position.X < teacherAvatar.Position.X;
        childAvatar.SetDirection(isFront: true, !isChildLeft);
        teacherAvatar.SetDirection(isFront: true, isChildLeft);
        child.PraiseAvatar();
        if (Dice.Range(0, 2) == 0)
        {
            teacherAvatar.TeacherStrokeAction();
        }
        else
        {
            teacherAvatar.TeacherWorkingAction();
        }
    }
}
