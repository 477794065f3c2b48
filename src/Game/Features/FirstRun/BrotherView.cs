/*
 * Shows the members in avatarModels and holds back the OK button until their figures are ready or
 * the wait runs out. OnStarted runs ShowFamily as a routine over several frames, and the button
 * then asks the window for the last page.
 */
using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The family that has come with its head.</summary>
public class BrotherView : BaseUI
{
    [Authored]
    private Button okButton = null!;

    [Authored("Where they stand.")]
    private List<UIAvatarView> avatarViews = [];

    [Authored("What they are called.")]
    private List<Label> nameLabels = [];

    /// <summary>Set before the view is started.</summary>
    public AvatarModel[] avatarModels { get; set; } = [];

    public void OnOkButton()
    {
        okButton.Enabled = false;
        ((AvatarCreateWindow)Navigation!.BaseUI!).Ask<AvatarCreateStartView>("AvatarCreate_04_Start");
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        StartRoutine(ShowFamily());
    }

    /// <summary>Places without a member stay empty.</summary>
    private IEnumerator ShowFamily()
    {
        okButton.Enabled = false;
        // Models beyond the number of views are left out. The same index reads nameLabels, which
        // needs at least as many entries.
        var count = Math.Min(avatarModels.Length, avatarViews.Count);
        for (var i = 0; i < count; i++)
        {
            avatarViews[i].Load(avatarModels[i]);
            nameLabels[i].Text = avatarModels[i].name;
        }

        // The time limit keeps a figure that never gets ready from locking the player in.
        for (var waited = 0f; waited < AvatarCreateConfirmView.longestWait && avatarViews.Take(count).Any(static view => !view.IsReady); waited += FrameClock.RealDelta)
        {
            yield return null;
        }

        okButton.Enabled = true;
    }
}
