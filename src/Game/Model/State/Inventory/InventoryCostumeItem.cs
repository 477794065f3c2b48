/*
 * Fills a cell with a costume's thumbnail, gender sign, amount and number of colours. Initialize
 * with a costume hides both pictures, starts loading them and sets the labels; the overload with a
 * colour narrows thumbnail and amount to that colour and lets the cell answer taps. The parade and
 * princess variants show a bare mark instead. Pictures are loaded through Show, which switches
 * each on once its load is done.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>A costume: how many there are, whom it fits, and how many colours it has.</summary>
public class InventoryCostumeItem : Component
{
    [Authored("Shows the costume.")]
    private Picture icon = null!;

    [Authored("How many there are.")]
    private Label amountLabel = null!;

    [Authored("Whom it fits.")]
    private Picture genderIcon = null!;

    [Authored("The mark with the number of colours.")]
    private SceneObject colorPatternObject = null!;

    [Authored("The number of colours.")]
    private Label colorPatternLabel = null!;

    /// <summary>
    /// Null stands for the costume as a whole. LoadIcon, the amount and OnTap depend on it.
    /// </summary>
    private MstCostumeColor? mstColor;
    private LoadingIcon? loadingIcon;
    private SpriteLoader? iconLoader;
    private SpriteLoader? genderIconLoader;

    /// <summary>Taps on a cell that shows one colour.</summary>
    public Action<MstCostumeColor>? onTap;

    public CostumeItemModel? CostumeItem { get; set; }

    /// <summary>
    /// Made at first use, so a cell works without a call of the Initialize that takes nothing.
    /// </summary>
    public SpriteLoader IconLoader => iconLoader ??= new SpriteLoader(icon, SpriteLoader.LoadingType.None);

    public SpriteLoader GenderIconLoader => genderIconLoader ??= new SpriteLoader(genderIcon, SpriteLoader.LoadingType.None);

    public int IconDepth
    {
        set => icon.Depth = value;
    }

    public Color IconColor
    {
        set => icon.Color = value;
    }

    public int GenderIconDepth
    {
        set => genderIcon.Depth = value;
    }

    public Color GenderIconColor
    {
        set => genderIcon.Color = value;
    }

    public bool EnabledGenderIcon
    {
        set => genderIcon.Enabled = value;
    }

    public bool EnabledColorPattern
    {
        set => colorPatternObject.SetActive(value);
    }

    public bool EnabledAmountLabel
    {
        set => amountLabel.Enabled = value;
    }

    public void Initialize()
    {
        iconLoader = new SpriteLoader(icon, SpriteLoader.LoadingType.None);
        genderIconLoader = new SpriteLoader(genderIcon, SpriteLoader.LoadingType.None);
    }

    public void Initialize(CostumeItemModel? costumeItem)
    {
        // Neither the old costume nor an empty picture is seen while the new one loads; Show
        // switches them on again.
        foreach (var picture in new[] { icon, genderIcon })
        {
            picture.Object.SetActive(false);
            picture.Sprite = null;
        }

        // The cell may have shown something else before.
        CostumeItem = costumeItem;
        // ShowMark and the variant for one colour switch these off.
        EnabledAmountLabel = EnabledGenderIcon = true;
        LoadIcon();
        SetAmountLabelText();
        SetColorPatternObj();
    }

    /// <summary>Shows one colour of the costume.</summary>
    public void Initialize(CostumeItemModel? costumeItem, MstCostumeColor? mstCostumeColor)
    {
        // Has to come first: the call below reads the colour for the thumbnail and the amount.
        mstColor = mstCostumeColor;
        Initialize(costumeItem);
        // Has to come after that call, which switches the gender sign on and may do so with the
        // colour mark.
        EnabledColorPattern = false;
        EnabledGenderIcon = false;
    }

    /// <summary>Shows that any costume will do for a parade.</summary>
    public void InitializeParade() => ShowMark(CostumeItemModel.GetParadeIconPath());

    /// <summary>Shows that the princess asks for it.</summary>
    public void InitializePrincess() => ShowMark(CostumeItemModel.GetPrincessIconPath());

    public void LoadIcon()
    {
        if (CostumeItem is null)
        {
            return;
        }

        // Loading again while an icon still turns keeps that one instead of adding a second.
        loadingIcon = loadingIcon.Alive() ?? LoadingIcon.InstantiateTo(Object, true, LoadingIcon.Type.Gray);
        var imagePath = CostumeItem.MstCostume.ThumbnailPath(mstColor ?? CostumeItem.MstCostume.OnlyColor);
        // The gender sign's path is taken from the thumbnail's. The loading icon goes when both
        // pictures are there.
        Promises.AllDone(SetCostumeIcon(imagePath), SetGenderIcon(CostumeItemModel.ExtractGenderIconPath(imagePath)))
            .Done(_ => loadingIcon.Destroy());
    }

    /// <summary>
    /// No costume counts as 0. With 3 red and 2 blue ones, a cell for the whole costume shows 5,
    /// one for red shows 3.
    /// </summary>
    public void SetAmountLabelText() => SetAmountLabelText(
        CostumeItem is null ? 0 : mstColor is null ? CostumeItem.TotalAmount : CostumeItem.AmountOfColor(mstColor));

    public void SetAmountLabelText(int amount) => SetAmountLabelText(amount.ToString());

    public void SetAmountLabelText(string text) => amountLabel.Text = text;

    /// <summary>Only costumes that lack some of the colours tell how many they have.</summary>
    public void SetColorPatternObj()
    {
        if (CostumeItem is not { MstCostume: var costume })
        {
            return;
        }

        // If the tables know 12 colours, a costume with 5 gets the mark and one with all 12
        // doesn't; a default costume never does.
        EnabledColorPattern = costume.Colors.Count < Game.Mst.CostumeColors.Count && !costume.IsDefaultCostume;
        colorPatternLabel.Text = string.Format(Localization.Get("InventoryCostumeItem.ColorCount"), costume.Colors.Count);
    }

    public Promise<Unit> SetCostumeIcon(string iconPath) => Show(IconLoader, icon, iconPath);

    public Promise<Unit> SetGenderIcon(string iconPath) => Show(GenderIconLoader, genderIcon, iconPath);

    public void SetColor(Color color)
    {
        icon.Color = color;
        amountLabel.Color = color;
    }

    public void OnTap()
    {
        if (mstColor is not null)
        {
            onTap?.Invoke(mstColor);
        }
    }

    private static Promise<Unit> Show(SpriteLoader loader, Picture picture, string path) => loader.Load(path).Select(_ =>
    {
        // The cell may be destroyed before its sprite arrives.
        if (picture.IsAlive())
        {
            picture.Object.SetActive(true);
        }

        return Unit.Default;
    });

    private void ShowMark(string path)
    {
        // Show switches the costume picture on after loading; the rest is hidden because a mark
        // has no amount, gender or colours.
        SetCostumeIcon(path);
        genderIcon.Object.SetActive(false);
        EnabledAmountLabel = false;
        EnabledColorPattern = false;
    }
}
