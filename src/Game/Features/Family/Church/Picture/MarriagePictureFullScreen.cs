/*
 * Moves a card between its place in the window and the full screen. Initialize has to come before
 * Open, since the start position and scale that it stores are read for each frame. Open runs Grow
 * towards 1 and Close towards 0, and Show turns that number into the background's alpha and the
 * card's position and scale.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The card grows out of its window until it fills the screen. A tap anywhere puts it back.</summary>
public class MarriagePictureFullScreen : BaseUI
{
    private const float seconds = 0.2f;

    [Authored("As large as the window.")]
    private Widget screen = null!;

    [Authored("Covers it.")]
    private Picture background = null!;

    [Authored]
    private MarriagePictureView pictureView = null!;

    private Vector2 startPos;
    private float startScale;
    private Routine? growth;

    public void Initialize(AvatarModel avatar, Vector2 startPos, float startScale)
    {
        (this.startPos, this.startScale) = (startPos, startScale);
        pictureView.Initialize(avatar);
        (BaseDepth, BaseRenderQueue) = (UIManager.NextUnusedPanelDepth(), UIManager.NextUnusedRenderQueue());
    }

    public override void Open(bool animation)
    {
        base.Open(animation);
        growth = StartRoutine(Grow(animation ? 0 : 1, 1, null));
    }

    public override void Close(bool animation)
    {
        navigation?.RemoveUI(this);
        LockUI();
        // An opening still under way would otherwise go on and set the same values as the closing.
        growth?.Stop();
        // The base class closes only after the card has shrunk. Without animation both ends are 0,
        // so Grow skips its loop and goes straight to the end.
        growth = StartRoutine(Grow(animation ? 1 : 0, 0, () => base.Close(false)));
    }

    public void OnTap() => Close();

    private IEnumerator Grow(float from, float to, Action? onEnd)
    {
        for (var passed = 0f; passed < seconds && from != to; passed += FrameClock.Delta)
        {
            // After 0.05 of the 0.2 seconds this gives 0.25 when opening and 0.75 when closing.
            Show(float.Lerp(from, to, passed / seconds));
            yield return null;
        }

        // The loop stops short of the target, so the end state is set outright.
        Show(to);
        onEnd?.Invoke();
    }

    private void Show(float t)
    {
        background.Alpha = t;
        pictureView.Object.LocalPosition = new Vector3(startPos * (1 - t), 0);
        pictureView.SetScale(float.Lerp(startScale, pictureView.CalculateScale(new Vector2(screen.Width, screen.Height)), t));
    }
}
