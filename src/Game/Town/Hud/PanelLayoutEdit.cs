/*
 * Drives the tools of layout editing without keeping editing state of its own: each handler asks
 * the current LayoutManager, and the labels are drawn from what it says. Initialize shows the
 * tools and fills them in. Saving and both ways out begin with a promise of the manager and go on
 * only when it succeeds. Both ways out then call EndEdit, but only the back button opens the list
 * of plans afterwards.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The tools with which the town is rearranged.</summary>
public class PanelLayoutEdit : Component
{
    [Authored]
    private SceneObject oneTouchOff = null!;

    [Authored]
    private SceneObject oneTouchOn = null!;

    [Authored]
    private Button interruptButton = null!;

    [Authored]
    private Label editLayoutName = null!;

    [Authored("The town looks like this plan now.")]
    private SceneObject inUseIcon = null!;

    [Authored("The buttons at the lower edge.")]
    private Widget tools = null!;

    public Widget Tools => tools;

    /// <summary>
    /// Looked up at each use, and throws outside of an edit. That is why Initialize touches it only
    /// when active is true.
    /// </summary>
    private static LayoutManager Layout => IngameController.Layout ?? throw new InvalidOperationException("Nothing is being rearranged.");

    public void Initialize(bool active)
    {
        Object.SetActive(active);
        if (active)
        {
            UpdateOneTouch();
            UpdateEditLayoutInfomation();
        }
    }

    public void UpdateOneTouch()
    {
        oneTouchOn.SetActive(Layout.EditOneTouch);
        oneTouchOff.SetActive(!Layout.EditOneTouch);
    }

    public void UpdateEditLayoutInfomation()
    {
        // Without a plan to edit, the name and the icon keep what they showed before.
        if (Layout.EditTarget is { } plan)
        {
            editLayoutName.Text = plan.ShownName;
            inUseIcon.SetActive(plan.Active);
        }
    }

    public void SetInterruptButton(bool isActive) => interruptButton.Object.SetActive(isActive);

    /// <summary>The back key first ends the one-touch way, then leaves.</summary>
    public bool OnEscapeKeyPress()
    {
        if (Layout.EditOneTouch)
        {
            OnOneTouchButtonClicked();
        }
        else
        {
            OnBackButtonClicked();
        }

        return true;
    }

    /// <summary>
    /// A CancelException passes without a word; any other failure of the confirmation is shown to
    /// the player with its message.
    /// </summary>
    public void OnSaveButtonClicked() => Layout.ConfirmSaveLayout().AddTo(this).Done(_ => SaveLayout()).Fail(static e =>
    {
        if (e is not LayoutManager.CancelException)
        {
            AvatarConfirmWindow.GenerateOKAsButler(e.Message);
        }
    });

    public void OnAllPutbackButtonClicked() => UIManager.Instance.PresentUI<LayoutAllPutbackWindow>().onPutback = Layout.AllPutback;

    public void OnOneTouchButtonClicked()
    {
        Layout.ToggleEditOneTouch();
        UpdateOneTouch();
    }

    /// <summary>Back to the list of plans.</summary>
    public void OnBackButtonClicked()
    {
        // Has to come while the edit still runs, because the choice of sound reads IsModified from
        // the plan being edited.
        PlayLeaveSound();
        // EndEdit resolves with the plan, which RestoreLayoutWindow needs to open the list at it.
        Layout.ConfirmEndEdit().AddTo(this).Done(_ => Layout.EndEdit().Done(RestoreLayoutWindow));
    }

    /// <summary>Back to the town; the plan stays as it is until the player goes on with it.</summary>
    public void OnInterruptButtonClicked()
    {
        PlayLeaveSound();
        Layout.InterruptEndEdit().AddTo(this).Done(static _ => Layout.EndEdit());
    }

    private static void PlayLeaveSound() => SoundManager.Instance.PlaySound(Layout.EditTarget!.IsModified ? "se_common_open" : "se_common_return", 0);

    private void SaveLayout() => Layout.SaveLayoutEdit().WithLock(UIManager.LockType.Normal).AddTo(this)
        .Done(static _ => ConfirmWindow.GenerateOK(Localization.Get("Layout.Confirm.AfterSave")));

    private static void RestoreLayoutWindow(Model.LayoutModel plan) => UIManager.Instance.PresentUI<LayoutWindow>().InitializeFromEdit(plan);
}
