/*
 * Passes one polling result on: proposals, choppers and carts only when it reports them, features
 * and popularity every time.
 */
namespace Marrowby;

// What happens in the player's own town while it is shown.
public partial class IngameController
{
    private void OnPolled(Data.PollingResult news)
    {
        if (news.proposal)
        {
            AvatarEventChecker.Instance.ReloadAndCheckProposal();
        }

        if (news.choppedTreeExist)
        {
            FacilityManager.Instance.UpdateChoppers();
        }

        // Null and an empty array both fail this pattern.
        if (news.purchasedShoppingCartNumbers is { Length: > 0 } filled)
        {
            FacilityManager.Instance.Find<ShoppingCartFacility>()?.CartReturnFromOtherTerritory(filled);
        }

        foreach (var feature in TownFeature.All)
        {
            feature.OnPolled(news);
        }

        // Overwrites the counts, so a repeated result adds nothing twice.
        UpdateUserPopularity(news.popularity);
    }
}
