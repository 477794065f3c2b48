/*
 * Shows a tutor's figure, name and words, and passes the tap on the ask button to whoever has set
 * onAsk.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A tutor who introduces himself.</summary>
public class TutorSelectItem : Component
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored("The tutor's words.")]
    private Label descriptionLabel = null!;

    public Action? onAsk { get; set; }

    public void Initialize(MstTutor mst)
    {
        mst.ShowIn(avatarView);
        (nameLabel.Text, descriptionLabel.Text) = (mst.Name, mst.Text);
    }

    /// <summary>
    /// Does nothing while onAsk is unset.
    /// </summary>
    public void OnAskButton() => onAsk?.Invoke();
}
