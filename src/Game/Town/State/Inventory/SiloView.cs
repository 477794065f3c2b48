/*
 * Supplies the shared list screen with the silo's facility, count and items, asking the user's
 * data anew at each access.
 */
namespace Marrowby;

/// <summary>What lies in the silo.</summary>
public class SiloView : SimpleInventoryViewBase
{
    public override FacilityModel Facility => Game.User.Facilities.Silo!;

    protected override int itemCount => Game.User.Items.SiloCount();

    protected override List<ItemModel> items => Game.User.Items.SiloItems();
}
