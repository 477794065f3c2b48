using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A charm with the day on which it ends.</summary>
public class InventoryTalisman : DetailCell
{
    [Authored("Shows the charm.")]
    private Picture icon = null!;

    [Authored("Its last day.")]
    private Label timeLabel = null!;

    private TalismanModel? talisman;

    public void Initialize(TalismanModel t)
    {
        icon.Sprite = null;
        talisman = t;
        if (t.Mst is { } mst)
        {
            AssetManager.Instance.Get<Sprite>(mst.ImagePath, Show);
            timeLabel.Text = TermText(mst, GameTimeHelper.GetMMDDTimeText(mst.ExpiresAt));
        }
    }

    /// <summary>How long the charm works; its last day is given as the screen writes days.</summary>
    public static string TermText(MstTalisman mst, string lastDay) => mst.IsForGood
        ? Localization.Get("Talisman.Inventory.ForGood")
        : string.Format(Localization.Get("Talisman.Inventory.TimeText"), lastDay);

    public void SetColor(Color color) => icon.Color = color;

    /// <summary>A disabled cell is empty and tells nothing.</summary>
    public void SetEnable(bool enabled)
    {
        icon.Enabled = enabled;
        Enabled = enabled;
    }

    protected override BaseUI? GenerateDetailUI(SceneObject target) =>
        talisman?.Mst is { } mst ? GenerateDetailUI("TalismanDetailUI", mst, target) : null;

    private void Show(Sprite? sprite) => icon.Sprite = sprite;
}
