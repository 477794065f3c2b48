/*
 * Shows a message in a balloon beside an avatar and moves it along with that avatar. The shorter
 * Initialize overloads fill in default offsets and end in the last one, which stores the speaker
 * and the offset that OnUpdate reads. Reverse changes to the left balloon and has to come after
 * Initialize, which puts the right one back.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A speech balloon that follows an avatar through the town.</summary>
public class AvatarTalkPopup : BaseUI
{
    private const float defaultOffsetX = 10;
    private const float defaultOffsetY = 50;

    [Authored("Stands to the right of the speaker.")]
    private SceneObject balloonRight = null!;

    [Authored]
    private Label rightLabel = null!;

    [Authored("Stands to the left of the speaker.")]
    private SceneObject balloonLeft = null!;

    [Authored]
    private Label leftLabel = null!;

    private FieldObject? control;
    private Vector3 offset;

    /// <param name="isResizeFreely">The balloon is as wide as its words.</param>
    public void Initialize(FieldObject control, string message, bool isResizeFreely) =>
        Initialize(control, message, defaultOffsetX, isResizeFreely);

    public void Initialize(FieldObject control, string message, float offsetX, bool isResizeFreely) =>
        Initialize(control, message, new Vector3(offsetX, defaultOffsetY, 0), isResizeFreely);

    public void Initialize(FieldObject control, string message, Vector3 offset, bool isResizeFreely)
    {
        (this.control, this.offset) = (control, offset);
        // Both labels get the words, though one balloon is hidden, so Reverse needs to swap
        // nothing but the objects.
        foreach (var label in (ReadOnlySpan<Label>)[rightLabel, leftLabel])
        {
            label.Text = message;
            if (isResizeFreely)
            {
                label.Width = 0;
            }
        }

        balloonRight.SetActive(true);
        balloonLeft.SetActive(false);
    }

    /// <summary>Stands on the other side of the speaker.</summary>
    public void Reverse()
    {
        balloonRight.SetActive(false);
        balloonLeft.SetActive(true);
        // Mirrors the distance to the speaker: the default 10 becomes -10. The height stays the
        // same.
        offset.X = -offset.X;
    }

    protected override void OnUpdate()
    {
        // Once the speaker is gone, the balloon stays where it last stood; it isn't closed here.
        if (control.IsAlive())
        {
            // The offset is added in the field's coordinates, before the point is converted for
            // the interface, so it is measured in the field's units and not in those of the
            // screen.
            Object.Position = FieldPoints.ToInterface(control.Object.Position + offset);
        }
    }
}
