/*
 * Previews a child as a grown-up in a popup and passes on the wish for other looks. GeneratePopup
 * merely presents the window, so its caller still has to run SetupView and set onManipulate.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What a child will look like, and the way to change that.</summary>
public class DNAManipulateConfirm : WindowUI
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored("Leads to other looks.")]
    private SceneObject manipulateButton = null!;

    public Action? onManipulate { get; set; }

    public static DNAManipulateConfirm GeneratePopup() => UIManager.Instance.PresentUI<DNAManipulateConfirm>();

    public void SetupView(AvatarModel child)
    {
        // Age and costume are set on a clone, so the child itself, which the name view gets, keeps
        // its own.
        var grownUp = child.Clone();
        (grownUp.fixedAge, grownUp.costume) = (DNAManipulate.GrownUpAge, child.CloneWithDefaultCostume().costume);
        avatarView.Load(grownUp);
        nameView.Initialize(child);
        manipulateButton.SetActive(SceneContext.IsHome);
    }

    public void OnManipulate()
    {
        Close();
        onManipulate?.Invoke();
    }
}
