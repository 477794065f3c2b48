using System.Globalization;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Something that a new level or rank opens, enlarges or gives.</summary>
public class UnlockIcon : Component
{
    private const string shopFolder = "Icons/Shop/";
    private const string facilityFolder = "Icons/Facility/";

    [Authored]
    private Picture icon = null!;

    [Authored]
    private Label amountLabel = null!;

    [Authored("What it is called.", Optional = true)]
    private Label? nameLabel;

    [Authored("The player hasn't had it before.")]
    private SceneObject newIcon = null!;

    [Authored("For whom clothes are.")]
    private Picture costumeGenderIcon = null!;

    protected Picture Icon => icon;

    protected Label AmountLabel => amountLabel;

    public void Initialize(string iconPath, int amount, bool isNew)
    {
        SetAmountLabel(amount);
        newIcon.SetActive(isNew);
        CreateUnlockIcon(iconPath);
        if (nameLabel.IsAlive())
        {
            nameLabel.Text = amount == 0 ? NameOfOpened(iconPath) : NameOfCounted(iconPath);
        }

        // The cabin where clothes hang is for both sexes.
        var isCostume = MstCostume.IsThumbnail(iconPath);
        costumeGenderIcon.Object.SetActive(isCostume);
        if (isCostume)
        {
            new SpriteLoader(costumeGenderIcon, SpriteLoader.LoadingType.None).Load(CostumeItemModel.ExtractGenderIconPath(iconPath));
        }
    }

    /// <summary>None needs no number.</summary>
    public virtual void SetAmountLabel(int amount)
    {
        amountLabel.Object.SetActive(amount != 0);
        amountLabel.Text = string.Create(CultureInfo.InvariantCulture, $"+{amount}");
    }

    public void CreateUnlockIcon(string path) => new SpriteLoader(icon).Load(path);

    /// <summary>Clothes aren't given with a rank: the ship at the harbour sells their pattern from then on.</summary>
    protected virtual string NameOfOpened(string path) => Game.Mst.Costumes.Find(costume => costume.ThumbnailPath(null) == path) is { } clothes
        ? string.Format(Localization.Get("UnlockIcon.AtHarbor"), clothes.Name)
        : NameFor(path);

    /// <summary>
    /// Beside a building the number isn't a gift: so many more have room in it, or so many more can be bought in the shop.
    /// </summary>
    private string NameOfCounted(string path) =>
        path.StartsWith(shopFolder, StringComparison.Ordinal) ? string.Format(Localization.Get("UnlockIcon.More"), NameFor(path))
        : path.StartsWith(facilityFolder, StringComparison.Ordinal) && "UnlockIcon.Room." + path[facilityFolder.Length..] is var room && Localization.Has(room) ? Localization.Get(room)
        : NameFor(path);

    /// <summary>The tables name the picture of a thing, not the thing itself.</summary>
    protected virtual string NameFor(string path)
    {
        var word = path[(path.LastIndexOf('/') + 1)..].TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9');
        return Game.Mst.Items.Find(item => item.ImagePath == path)?.Name
            ?? Game.Mst.Shops.Find(row => row.ImagePath == path)?.Name
            ?? Game.Mst.Costumes.Find(costume => costume.ThumbnailPath(null) == path)?.Name
            ?? Game.Mst.Universities.Find(row => row.ImagePath == path)?.FullName
            ?? Game.Mst.Facilities.Find(row => word.StartsWith(row.Category.ToString(), StringComparison.Ordinal))?.Name
            ?? (Localization.Has("UnlockIcon." + word) ? Localization.Get("UnlockIcon." + word) : "");
    }
}
