using Marrowby.Engine;

namespace Marrowby;

/// <summary>An item that is needed for something: how many there are, and how many it takes.</summary>
public class IngredientItem : Component
{
    [Authored("Shows the item.")]
    private Picture icon = null!;

    [Authored("\"2/5\".")]
    private Label numLabel = null!;

    [Authored("What it is called.", Optional = true)]
    private Label? nameLabel;

    /// <summary>What doesn't suffice is told in red, and its picture is dull.</summary>
    public void Initialize(ItemModel item, int indicateNum)
    {
        var isEnough = item.IsEnough(indicateNum);
        numLabel.Text = $"{(isEnough ? "" : "[C14444]")}{item.amount}{(isEnough ? "" : "[-]")}/{indicateNum}";
        icon.Color = isEnough ? Color.White : new Color(0.6f, 0.6f, 0.6f);
        if (nameLabel.IsAlive())
        {
            nameLabel.Text = item.Mst?.Name ?? "";
        }

        if (item.Mst is { } mst)
        {
            new SpriteLoader(icon).Load(mst.ImagePath);
        }
    }

    public void SetIconColor(Color color) => icon.Color = color;
}
