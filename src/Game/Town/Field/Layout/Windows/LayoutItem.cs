/*
 * Shows one cell of the layout strip in one of two forms: an owned layout with name, picture and
 * state icons, or a place for sale with its price. The window that creates it calls one of the two
 * initializers and then sets the callbacks. Clicks and name input only pass the layout or the
 * number on to those callbacks; the cell decides nothing itself. Its picture arrives later through
 * ApplyThumbnail and is destroyed along with the cell.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A place in the list of layouts: one that the player owns, or the next one for sale.</summary>
public class LayoutItem : Component
{
    [Authored("It is chosen.")]
    private SceneObject checkbox = null!;

    [Authored("The town looks like it.")]
    private SceneObject inUseIcon = null!;

    [Authored("Buildings are missing in it.")]
    private SceneObject unplacedIcon = null!;

    [Authored]
    private SceneObject ownedContents = null!;

    [Authored]
    private SceneObject notOwnContents = null!;

    [Authored("Holds the picture.")]
    private SceneObject capturedArea = null!;

    [Authored("Saved, but this machine has no picture of it.")]
    private SceneObject noCaptureArea = null!;

    [Authored("Never saved.")]
    private SceneObject noCaptureNoDataArea = null!;

    [Authored]
    private SceneObject copyToButton = null!;

    [Authored("Lies over the name while that can't be changed.")]
    private SceneObject banInputObject = null!;

    [Authored]
    private TextInput nameInput = null!;

    [Authored]
    private Label notOwnLayoutName = null!;

    [Authored("The picture.")]
    private Picture uiTexture = null!;

    [Authored("The price.")]
    private Label crystalAmountLabel = null!;

    /// <summary>
    /// Set only for a place for sale, and handed back when that place is clicked.
    /// </summary>
    private int notOwnLayoutNumber;

    public Action<LayoutModel>? onOwnedContentClicked;
    public Action<int>? onNotOwnContentClicked;
    public Action<LayoutModel>? onCopyToButtonClicked;
    public Action<LayoutItem, LayoutModel, string>? onChangeName;
    public Action<LayoutModel>? onBanInputObjectClicked;

    /// <summary>Only a place that the player owns has one.</summary>
    public LayoutModel layoutModel { get; private set; } = null!;

    /// <summary>
    /// Layout numbers begin at 1 and the settings at index 0, so layout 3 reads entry 2. The
    /// settings must be in the order of the numbers, and a number below 1 or beyond the last entry
    /// fails.
    /// </summary>
    public static int PriceOf(int layoutNumber) => Game.Mst.LayoutSettings[layoutNumber - 1].CrystalAmount;

    public void InitializeForOwnedContents(LayoutModel layout)
    {
        layoutModel = layout;
        SwitchContents(isOwned: true);
        // A layout that was never saved can't be activated either, but it gets no warning, since
        // it has no buildings that could be missing.
        unplacedIcon.SetActive(layout is { Activatable: false, IsDummy: false });
        inUseIcon.SetActive(layout.Active);
        RefreshLayoutName();
        // Shows one of the two areas without a picture until the window delivers a thumbnail, if
        // there is one.
        ApplyThumbnail(null);
    }

    public void InitializeForNotOwnContents(int layoutNumber)
    {
        notOwnLayoutNumber = layoutNumber;
        SwitchContents(isOwned: false);
        notOwnLayoutName.Text = LayoutModel.DefaultName(layoutNumber);
        crystalAmountLabel.Text = PriceOf(layoutNumber).ToString();
    }

    /// <summary>
    /// Also throws away what the player typed, so the window calls it after a refused name as well
    /// as after a changed one.
    /// </summary>
    public void RefreshLayoutName() => nameInput.Value = layoutModel.ShownName;

    /// <summary>The picture ends with this item.</summary>
    public void ApplyThumbnail(Texture? texture)
    {
        // Exactly one of the three areas is on: the picture if there is a texture, otherwise one
        // of the two empty areas, depending on whether the layout was ever saved.
        capturedArea.SetActive(texture is not null);
        noCaptureArea.SetActive(texture is null && !layoutModel.IsDummy);
        noCaptureNoDataArea.SetActive(texture is null && layoutModel.IsDummy);
        if (texture is not null)
        {
            uiTexture.Texture = texture;
            // From here on the cell owns the texture, so a caller must not share it with anything
            // that outlives the cell.
            Own(R3.Disposable.Create(texture.Destroy));
        }
    }

    public void SwitchCheckBox(bool active) => checkbox.SetActive(active);

    public void SwitchCopyToButton(bool active) => copyToButton.SetActive(active);

    public void SwitchBanInputObject(bool active) => banInputObject.SetActive(active);

    public void OnOwnedContentClicked() => onOwnedContentClicked?.Invoke(layoutModel);

    public void OnNotOwnContentClicked() => onNotOwnContentClicked?.Invoke(notOwnLayoutNumber);

    public void OnCopyToButtonClicked() => onCopyToButtonClicked?.Invoke(layoutModel);

    public void OnBanInputObjectClicked() => onBanInputObjectClicked?.Invoke(layoutModel);

    /// <summary>
    /// Passes the text on as typed; trimming and checking it is up to the receiver.
    /// </summary>
    public void OnSubmit() => onChangeName?.Invoke(this, layoutModel, nameInput.Value);

    private void SwitchContents(bool isOwned)
    {
        ownedContents.SetActive(isOwned);
        notOwnContents.SetActive(!isOwned);
    }
}
