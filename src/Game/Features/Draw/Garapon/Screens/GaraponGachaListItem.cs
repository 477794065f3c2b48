/*
 * Fills one prize card with ball, name, amount and picture, for the prize list as well as the
 * result window. Initialize picks name and amount by the prize's category and hands them to Show;
 * the picture's path comes from the prize itself.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A prize of the drum with the ball of its rank.</summary>
public class GaraponGachaListItem : Component
{
    [Authored]
    private SceneObject firstIcon = null!;

    [Authored]
    private SceneObject secondIcon = null!;

    [Authored]
    private SceneObject thirdIcon = null!;

    [Authored]
    private UI2DSpriteLoader spriteLoader = null!;

    [Authored("Tells more on a long press.", Optional = true)]
    private ItemDetailView? itemDetailView;

    [Authored]
    private Label amountLabel = null!;

    [Authored]
    private Label nameLabel = null!;

    /// <summary>Throws for a prize that is nothing.</summary>
    public void Initialize(IOprGaraponPrize prize)
    {
        SetRarity(prize.Rarity);
        switch (prize.Category)
        {
            case OprGaraponPrize.Categories.Money:
                // The sum is already in the text, so the amount is given as 1 and its label stays
                // hidden.
                Show(string.Format(Localization.Get("Common.Text.CoinWithAmount"), prize.Money), 1);
                break;
            case OprGaraponPrize.Categories.Item:
                // An item or facility prize must carry its master row, which is read without a
                // test. The detail view may be absent, and a money prize gives it nothing.
                itemDetailView?.Initialize(prize.MstItem!);
                Show(prize.MstItem!.Name, prize.ItemAmount);
                break;
            case OprGaraponPrize.Categories.Facility:
                itemDetailView?.Initialize(prize.MstDecorationFacility!);
                Show(prize.MstDecorationFacility!.Name, prize.DecorationFacilityAmount);
                break;
            default:
                // Leaves before a picture is loaded, though the ball has been set by then.
                throw OprGaraponPrize.NoPrize();
        }

        spriteLoader.Load(prize.ImagePath);
    }

    private void SetRarity(GaraponRarity rarity)
    {
        // At most one ball shows; a rank outside these three shows none.
        firstIcon.SetActive(rarity == GaraponRarity.First);
        secondIcon.SetActive(rarity == GaraponRarity.Second);
        thirdIcon.SetActive(rarity == GaraponRarity.Third);
    }

    private void Show(string name, int amount)
    {
        nameLabel.Text = name;
        amountLabel.Text = $"{amount}";
        // A single piece needs no number: 1 hides the label, 3 shows it.
        amountLabel.Object.SetActive(amount > 1);
    }
}
