/*
 * Shows one shape as an item that can be marked as chosen, original or unavailable. Initialize
 * resets the marks, so Select and NotAbvailable have to come after it. A tap reaches onClick only
 * while the item is available.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A shape of a part. One that never was in the family is pale and can't be chosen.</summary>
public class DNATrait : Component
{
    [Authored("Marks the chosen one.")]
    private SceneObject selectedObject = null!;

    [Authored("Marks the one that was there at first.")]
    private SceneObject origin = null!;

    [Authored("The shape.")]
    private Picture partsImage = null!;

    [Authored("Lies over what the family doesn't have.")]
    private SceneObject notAvailable = null!;

    [Authored("What it is called.")]
    private Label nameLabel = null!;

    private SpriteLoader? partsImageLoader;

    public MstAvatarTrait MstData { get; private set; } = null!;

    public Action<DNATrait>? onClick { get; set; }

    public bool IsEnable
    {
        set => Object.GetComponent<Button>()!.Enabled = value;
    }

    /// <summary>
    /// An item can be filled again with another trait: the marks are reset and the loader is
    /// reused, but onClick stays as it was.
    /// </summary>
    public void Initialize(MstAvatarTrait trait, AvatarModel.Gender gender, bool isOrigin)
    {
        MstData = trait;
        nameLabel.Text = trait.Name;
        origin.SetActive(isOrigin);
        notAvailable.SetActive(false);
        IsEnable = true;
        selectedObject.SetActive(false);
        partsImageLoader ??= new SpriteLoader(partsImage, SpriteLoader.LoadingType.None);
        partsImageLoader.Load(gender == AvatarModel.Gender.Female ? trait.ThumbnailFeMaleResourcePath : trait.ThumbnailMaleResourcePath);
    }

    public void Select(bool isSelect) => selectedObject.SetActive(isSelect);

    /// <summary>It doesn't run in the family.</summary>
    public void NotAbvailable()
    {
        notAvailable.SetActive(true);
        IsEnable = false;
    }

    /// <summary>
    /// The overlay itself holds this state. Setting IsEnable to false, as the catalogue does,
    /// blocks the button but leaves the item available here.
    /// </summary>
    public bool IsAbvailable() => !notAvailable.IsActiveSelf;

    public void OnClicked()
    {
        if (IsAbvailable())
        {
            onClick?.Invoke(this);
        }
    }
}
