/*
 * Presents the window with the three amounts, waits until it has disappeared, and then adds their
 * sum to the event's points. SetParameters must be called before the scene runs, because Flow
 * reads all its input from the fields.
 */
using System.Collections;

namespace Marrowby;

/// <summary>Shows what the gifted child has earned at one go, and books it when the window closes.</summary>
public class SequenceGiftedGainPoint : GiftedSequence
{
    private AvatarModel avatar = null!;
    private int abilityPoint;
    private int graduatePoint;
    private int topGraduatePoint;

    public void SetParameters(AvatarModel avatar, int abilityPoint, int graduatePoint, int topGraduatePoint) =>
        (this.avatar, this.abilityPoint, this.graduatePoint, this.topGraduatePoint) = (avatar, abilityPoint, graduatePoint, topGraduatePoint);

    protected override IEnumerator Flow()
    {
        var window = UIManager.Instance.PresentUI<GiftedGainPointWindow>();
        window.Initialize(avatar, new AnimationRequest(AnimationRequest.happyTag), abilityPoint, graduatePoint, topGraduatePoint);
        yield return Gone(window);
        // One call books everything: 30, 20 and 10 arrive as 60. Without a gifted controller
        // nothing is added.
        IngameController.Gifted?.TryAddPoint(avatar, abilityPoint + graduatePoint + topGraduatePoint, default);
    }
}
