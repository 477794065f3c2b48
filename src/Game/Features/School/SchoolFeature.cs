/*
 * Passes two events of the town on to the nursery: every poll updates its praise board, and the
 * MaidAppeared lesson calls the maid. Without a nursery both do nothing.
 */
namespace Marrowby;

/// <summary>The nursery in the town's life.</summary>
public sealed class SchoolFeature : TownFeature
{
    private static NurseryFacility? Nursery => FacilityManager.Instance.Find<NurseryFacility>();

    public override void OnPolled(Data.PollingResult news) => Nursery?.UpdateEffectPraiseBoard(news.praiseExist);

    public override void OnTaught(SupplementalTutorialModel.Categories lesson)
    {
        if (lesson == SupplementalTutorialModel.Categories.MaidAppeared)
        {
            Nursery?.CallMaidAvatar(isPut: false);
        }
    }
}
