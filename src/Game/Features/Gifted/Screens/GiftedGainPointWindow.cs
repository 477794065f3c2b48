/*
 * Shows the child with three kinds of points and their total. Show does two jobs for each kind,
 * filling or hiding its row and returning what it adds to the sum, so rows and total follow the
 * same rule.
 */
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The points that the gifted child has just earned, and what for.</summary>
public class GiftedGainPointWindow : WindowUI
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Label sumPointLabel = null!;

    [Authored("Each stands in a row that is hidden with it.")]
    private Label abilityPointLabel = null!;

    [Authored]
    private Label graduatePointLabel = null!;

    [Authored]
    private Label topGraduatePointLabel = null!;

    /// <summary>Less than nothing counts as nothing.</summary>
    public void Initialize(AvatarModel avatar, AnimationRequest animRequest, int abilityPoint, int graduatePoint, int topGraduatePoint)
    {
        avatarView.Load(avatar);
        avatarView.AnimationRequest = animRequest;
        // For 30, 0 and -5 only the first row is visible, and the sum is 30 + 0 + 0 = 30.
        var sum = Show(abilityPointLabel, abilityPoint) + Show(graduatePointLabel, graduatePoint) + Show(topGraduatePointLabel, topGraduatePoint);
        sumPointLabel.Text = sum.ToString(CultureInfo.InvariantCulture);
    }

    private static int Show(Label label, int point)
    {
        label.Text = point.ToString(CultureInfo.InvariantCulture);
        // The parent is the whole row, so its caption disappears along with the number.
        label.Object.Parent!.SetActive(point > 0);
        return Math.Max(0, point);
    }
}
