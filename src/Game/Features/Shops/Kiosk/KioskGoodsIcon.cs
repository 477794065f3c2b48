/*
 * Draws one kind of goods and can be used again for others, since Show makes the loader once and
 * sets picture and number anew.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The picture of goods, with their number and whom they fit.</summary>
public class KioskGoodsIcon : Component
{
    [Authored]
    private Picture icon = null!;

    [Authored]
    private Label amountLabel = null!;

    [Authored("Only costumes have it.")]
    private UIAvatarGenderIcon genderIcon = null!;

    private SpriteLoader? loader;

    public Color Tint
    {
        set => icon.Color = value;
    }

    public void Show(KioskGoods goods, int amount)
    {
        (loader ??= new SpriteLoader(icon, SpriteLoader.LoadingType.None)).Load(goods.ImagePath);
        amountLabel.Text = amount.ToString();
        // Switched both ways, because a reused icon may have shown a costume before.
        genderIcon.Object.SetActive(goods.Costume is not null);
        if (goods.Costume is { } costume)
        {
            genderIcon.Gender = costume.Gender;
        }
    }
}
