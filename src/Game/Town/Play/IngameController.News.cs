namespace Marrowby;

// What has happened in the player's own town while he looks at it.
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

        if (news.purchasedShoppingCartNumbers is { Length: > 0 } filled)
        {
            FacilityManager.Instance.Find<ShoppingCartFacility>()?.CartReturnFromOtherTerritory(filled);
        }

        Balloon?.RefreshBalloonModelByPolling(news.balloonHelperAmount);
        if (news.balloonCargoExists)
        {
            BalloonManager.FieldBalloon?.Shine(true);
        }

        FacilityManager.Instance.Find<NurseryFacility>()?.UpdateEffectPraiseBoard(news.praiseExist);
        FacilityManager.Instance.Find<KioskFacillity>()?.SetActiveEffect(news.soldoutKioskProductExist);
        UpdateUserPopularity(news.popularity);
    }
}
