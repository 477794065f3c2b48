/*
 * Lists the avatars that the school accepts as pupils and opens SchoolSelectView with that same
 * sorted list; the facility is stored before UpdateProposal because UpdateView filters by it.
 */
namespace Marrowby;

/// <summary>Those who are at school, or could go there.</summary>
public class SchoolView : LearnerListPage
{
    private SchoolFacility facility = null!;

    public void Initialize(SchoolFacility school)
    {
        facility = school;
        ShowLoading();
        UpdateProposal();
    }

    protected override void UpdateView()
    {
        var schoolAvatars = InOrder(AvatarManager.Instance.Collection.Where(facility.IsPupil));
        Fill(schoolAvatars, (item, avatar) => item.Marks.ShowSchool(avatar, facility), avatar => Push<SchoolSelectView>().Initialize(facility, avatar, schoolAvatars));
    }
}
