/*
 * Looks up an explorer's facility by its id and yields that model's ExplorationSeconds, or 0 when
 * none is found.
 */
namespace Marrowby;

public static class ExplorerJourney
{
    extension(FacilityModel.Explorer explorer)
    {
        /// <inheritdoc cref="FacilityModel.ExplorationSeconds"/>
        public int GoingDuration => FacilityManager.Instance.FindModelById(explorer.facilityId)?.ExplorationSeconds ?? 0;
    }
}
