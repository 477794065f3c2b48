/*
 * Fills three labels from a facility's master record when the base class calls UpdateView inside
 * Initialize; placing the bubble stays with the base.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A facility, and the ground that it takes.</summary>
public class FacilityDetailUI : DetailUI<MstFacility>
{
    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Label descriptionLabel = null!;

    [Authored("\"2x3\".")]
    private Label facilitySizeLabel = null!;

    protected override void UpdateView(MstFacility mst)
    {
        nameLabel.Text = mst.Name;
        // The words belong to the shop's entry, so a facility that has none there gets an empty
        // label.
        descriptionLabel.Text = MstShop.FindByFacilityID(mst.Id)?.Description ?? "";
        facilitySizeLabel.Text = $"{mst.SizeU}x{mst.SizeV}";
    }
}
