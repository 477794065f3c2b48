/*
 * Runs the strip of layouts as a small state machine: nothing selected, one selected, or looking
 * for a target to copy into. Initialize loads the layouts first, while InitializeFromEdit relies
 * on the manager having them already; both lead to UpdateView, which builds the cells anew and
 * reapplies the state through SetStatus. Clicks on cells come back through callbacks and change
 * selectedModel and oprStatus, from which the checkboxes, buttons and guide text follow. The
 * changes themselves go through the manager or the layout model, and the strip is rebuilt after a
 * save, copy or purchase. The scroll position is static, so it outlasts the window.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The saved arrangements of the town in a strip: the player chooses one to edit, copy or use, and buys places for more.</summary>
public class LayoutWindow : WindowUI
{
    /// <summary>Where the strip stood when the window last closed.</summary>
    private static float scrollHorizontalPosition;

    [Authored("What can be done with the chosen layout.")]
    private SceneObject buttons = null!;

    [Authored]
    private Button copyButton = null!;

    [Authored]
    private Button activateButton = null!;

    [Authored]
    private SceneObject copyCancelButton = null!;

    [Authored("The only thing to do until something is saved.")]
    private SceneObject firstSaveButton = null!;

    [Authored("Says what to do next.")]
    private Label guideLabel = null!;

    [Authored("A place.")]
    private Prefab layoutItem = null!;

    [Authored]
    private Grid grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    /// <summary>Those that the player owns.</summary>
    private readonly List<LayoutItem> layoutItems = [];

    /// <summary>
    /// Null only while the status is NotSelected. Handlers that read it with "!" rely on their
    /// buttons being out of reach until a layout is chosen.
    /// </summary>
    private LayoutModel? selectedModel;
    private OperationStatus oprStatus;

    public enum OperationStatus
    {
        NotSelected = 0,
        Selected = 1,

        /// <summary>The player looks for the place to copy into.</summary>
        Copying = 2,
    }

    private static LayoutManager Manager => IngameController.Layout!;

    public void Initialize()
    {
        // Stays off while the window is there; OnDisappear turns it on again.
        TutorialManager.Instance.ActiveSupplemental = false;
        // No cells exist yet, so this hides the action buttons and shows the guide for NotSelected
        // until the layouts arrive.
        UpdateButtons();
        LoadLayout();
    }

    /// <summary>The player comes back from editing; the layouts are known.</summary>
    public void InitializeFromEdit(LayoutModel editTarget)
    {
        TutorialManager.Instance.ActiveSupplemental = false;
        (oprStatus, selectedModel) = (OperationStatus.Selected, editTarget);
        UpdateView();
    }

    // ---- Buttons

    public void OnEditButtonClicked()
    {
        // For the layout in use, the player must first acknowledge a notice; editing starts from
        // its OK.
        if (selectedModel!.Active)
        {
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("LayoutWindow.EditActiveLayout.Message")).onOK = _ => EnterEditMode();
        }
        else
        {
            EnterEditMode();
        }
    }

    public void OnUseButtonClicked()
    {
        if (selectedModel!.Activatable)
        {
            // It goes on without the window, because the server may have changed the town already.
            Manager.ChangeLayout(selectedModel.LayoutNumber).Fail(e =>
            {
                // The request isn't bound to the window, so its failure can arrive after the
                // window was destroyed, when there are no cells left to rebuild.
                if (e is LayoutManager.NotActivatableException && !IsDestroyed)
                {
                    Rebuild();
                    TellNotActivatable();
                }
            });
        }
        else
        {
            TellNotActivatable();
        }
    }

    public void OnFirstSaveButtonClicked() => Manager.FirstSave(selectedModel!.LayoutNumber).AddTo(this).Done(_ => Rebuild());

    public void OnCopyButtonClicked() => SetStatus(OperationStatus.Copying);

    public void OnCopyCancelButtonClicked() => SetStatus(OperationStatus.Selected);

    public override bool OnEscapeKeyPress(bool animation)
    {
        // False tells the caller that the key was not used, while the window moves or the
        // interface is locked.
        if (IsAnimating || UIManager.Instance.IsLocked)
        {
            return false;
        }

        // While copying, the key only goes back to the selection; it takes a second press to close
        // the window.
        if (oprStatus == OperationStatus.Copying)
        {
            OnCopyCancelButtonClicked();
            SoundManager.Instance.PlaySound("se_common_cancel");
        }
        else
        {
            Close(animation);
        }

        return true;
    }

    public override void Close(bool animation)
    {
        // Must be read while the scroll view still exists; the next window's UpdateView starts
        // from it.
        scrollHorizontalPosition = scrollView.DragAmount.X;
        base.Close(animation);
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        // Called here and after loading, because either can finish last. The earlier call fails
        // the check in OfferBackup and does nothing.
        OfferBackup();
    }

    protected override void OnDisappear()
    {
        TutorialManager.Instance.ActiveSupplemental = true;
        base.OnDisappear();
    }

    private static void Tell(string message) => ConfirmWindow.GenerateOK(message);

    private static void TellNotActivatable() => AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("LayoutWindow.NotActivate.Message"));

    private void LoadLayout() => Manager.LoadLayouts().WithLock(UIManager.LockType.Icon).AddTo(this).Conflict(Tell).Done(_ =>
    {
        UpdateView();
        OfferBackup();
    });

    /// <summary>Waits for both the window and the layouts: the backup is of no use without them.</summary>
    private void OfferBackup()
    {
        // Asking for the top place also prevents a second offer while the first one lies over this
        // window.
        if (Manager is { IsReady: true, ExistLocalData: true } && !IsAnimating && Navigation?.TopUI == this)
        {
            var offer = UIManager.Instance.PresentUI<LayoutConfirmWindow>();
            offer.Initialize();
            // This window goes along with the offer, whichever way the player decided.
            offer.OnDisappearing += Close;
        }
    }

    /// <summary>The town closes this window as soon as the editing begins.</summary>
    private void EnterEditMode() => Manager.StartEdit(selectedModel!.LayoutNumber);

    // ---- The strip

    private void UpdateView()
    {
        Util.DeleteAllChildren(grid.Object);
        layoutItems.Clear();
        var layouts = Manager.Layouts!;
        layouts.ForEach(layout => GenerateOwnedLayoutItem(GenerateItem(layout.LayoutNumber), layout));
        // At most one place is for sale, right after the owned ones: with 3 owned and a maximum of
        // 5 it is number 4, and with 5 owned there is none.
        if (layouts.Count < Manager.MaxCount)
        {
            GenerateNotOwnLayoutItem(GenerateItem(layouts.Count + 1), layouts.Count + 1);
        }

        grid.Reposition();
        scrollView.ResetPosition();
        Scroll();
        // The new cells know nothing of the selection, so the current status is applied to them
        // again.
        SetStatus(oprStatus);

        // With its first frame the strip goes to its beginning.
        Observable.NextFrame().Subscribe(_ => Scroll()).AddTo(this);

        void Scroll() => scrollView.SetDragAmount(scrollHorizontalPosition, 0);
    }

    private LayoutItem GenerateItem(int layoutNumber)
    {
        var item = layoutItem.InstantiateTo<LayoutItem>(grid.Object);
        item.Object.Name = $"{layoutNumber:D4}_LayoutItem";
        return item;
    }

    private void GenerateOwnedLayoutItem(LayoutItem item, LayoutModel layout)
    {
        item.InitializeForOwnedContents(layout);
        item.onOwnedContentClicked = OnOwnedItemClicked;
        item.onCopyToButtonClicked = OnCopyToButtonClicked;
        item.onChangeName = OnChangeName;
        item.onBanInputObjectClicked = OnBanInputObjectClicked;
        layoutItems.Add(item);
        if (!layout.IsDummy)
        {
            // Bound to the cell and not to the window: the strip may be rebuilt before the picture
            // arrives, and the old cell must not receive it.
            Manager.Thumbnail.Load(layout.LayoutNumber).AddTo(item).Done(item.ApplyThumbnail);
        }
    }

    private void GenerateNotOwnLayoutItem(LayoutItem item, int layoutNumber)
    {
        item.InitializeForNotOwnContents(layoutNumber);
        item.onNotOwnContentClicked = OnNotOwnItemClicked;
    }

    private void SetStatus(OperationStatus status)
    {
        oprStatus = status;
        var isCopying = status == OperationStatus.Copying;
        foreach (var item in layoutItems)
        {
            var layout = item.layoutModel;
            item.SwitchCheckBox(layout == selectedModel);
            // Neither the source nor the layout in use can be a target. With 1 in use and 2
            // chosen, only 3 and higher owned places offer the button.
            item.SwitchCopyToButton(isCopying && layout != selectedModel && !layout.Active);
            // Names are locked for all cells while copying, and for a layout never saved at any
            // time.
            item.SwitchBanInputObject(isCopying || layout.IsDummy);
        }

        UpdateButtons();
    }

    private void UpdateButtons()
    {
        // Until one layout is saved, a selection offers only the first save in place of the usual
        // buttons.
        var isAnySaved = layoutItems.Exists(static item => !item.layoutModel.IsDummy);
        buttons.SetActive(isAnySaved && oprStatus == OperationStatus.Selected);
        firstSaveButton.SetActive(!isAnySaved && oprStatus == OperationStatus.Selected);
        copyCancelButton.SetActive(oprStatus == OperationStatus.Copying);
        // The layout in use may be copied but not activated again; one that was never saved allows
        // neither.
        copyButton.Enabled = selectedModel is { IsDummy: false };
        activateButton.Enabled = selectedModel is { IsDummy: false, Active: false };
        // The key ends with the name of the status, so renaming a member of OperationStatus needs
        // new text keys. A selection with nothing saved uses "FirstSave" instead.
        guideLabel.Text = Localization.Get("LayoutWindow.Guide." + (isAnySaved || oprStatus != OperationStatus.Selected ? oprStatus.ToString() : "FirstSave"));
    }

    // ---- What the places tell

    private void OnOwnedItemClicked(LayoutModel layout)
    {
        // The chosen layout is the source of the copy, so clicks on cells must not change it while
        // copying.
        if (oprStatus != OperationStatus.Copying)
        {
            selectedModel = layout;
            SetStatus(OperationStatus.Selected);
        }
    }

    private void OnNotOwnItemClicked(int layoutNumber)
    {
        if (oprStatus == OperationStatus.Copying)
        {
            return;
        }

        var price = LayoutItem.PriceOf(layoutNumber);
        var offer = UseDiamondWindow.GenerateYesNo(Localization.Get("LayoutWindow.Expand.Message"), price);
        // The price is applied only once the manager reports the purchase as done. A failure
        // closes the offer if it is still there, and a conflict shows its message.
        offer.onUseCrystal = apply => Manager.Expand(layoutNumber).WithLock().AddTo(this)
            .Done(_ =>
            {
                apply(price, Vector3.Zero);
                Rebuild();
                AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("LayoutWindow.ExpandSuccess.Butler.Message"));
            })
            .Fail(_ => offer.Alive()?.Close())
            .Conflict(Tell);
    }

    private void OnCopyToButtonClicked(LayoutModel targetLayout)
    {
        // A layout never saved holds nothing that could be overwritten, so the question is
        // skipped.
        if (targetLayout.IsDummy)
        {
            CopyLayout(targetLayout);
        }
        else
        {
            AvatarConfirmWindow.GenerateYesNoAsButler(Localization.Get("LayoutWindow.Confirm.Copy")).onOK = _ => CopyLayout(targetLayout);
        }
    }

    private void CopyLayout(LayoutModel targetLayout) => Manager.Copy(selectedModel!.LayoutNumber, targetLayout.LayoutNumber).WithLock().AddTo(this).Done(_ =>
    {
        // Set directly because Rebuild passes it to SetStatus once the new cells exist. The source
        // stays selected.
        oprStatus = OperationStatus.Selected;
        Rebuild();
    });

    /// <summary>Shows the strip anew where it stands.</summary>
    private void Rebuild()
    {
        // Without this, UpdateView would jump to where the strip stood at the last close or
        // rebuild.
        scrollHorizontalPosition = scrollView.DragAmount.X;
        UpdateView();
    }

    private void OnChangeName(LayoutItem item, LayoutModel layout, string inputString)
    {
        // Spaces at the ends don't count: " Farm " becomes "Farm", and spaces alone count as
        // empty. An unchanged name is answered like a success without calling ChangeName.
        var name = inputString.Trim();
        if (name.Length == 0)
        {
            Answer(Localization.Get("LayoutWindow.NameEmpty.Message"));
        }
        else if (name == layout.Name)
        {
            Answer(Localization.Get("LayoutWindow.ChangedName.Message"));
        }
        else
        {
            layout.ChangeName(name).WithLock().AddTo(item).Done(_ => Answer(Localization.Get("LayoutWindow.ChangedName.Message"))).Conflict(Answer);
        }

        void Answer(string message)
        {
            // Puts the model's name back into the field, which drops refused text and stray
            // spaces.
            item.RefreshLayoutName();
            Tell(message);
        }
    }

    /// <summary>
    /// Copying is tested first, so a layout never saved gets the copying message too while a target
    /// is sought.
    /// </summary>
    private void OnBanInputObjectClicked(LayoutModel layout) => Tell(Localization.Get(
        oprStatus == OperationStatus.Copying ? "LayoutWindow.CannotChangeName.Copying.Message" : "LayoutWindow.CannotChangeName.NoSave.Message"));
}
