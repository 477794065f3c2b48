/*
 * Sorts the family into examinees, students and possible entrants and opens the page that fits the
 * one tapped. Initialize fetches the universities before it calls the inherited UpdateProposal.
 * UpdateView and OnSelect both sort anew through CollectAvatars, and the list of the matching
 * group goes along to the next page for its arrows.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Students, examinees, and those who could enter. Results that are due are told before it shows them.</summary>
public class UniversityAvatarSelectView : LearnerListPage
{
    [Authored]
    private UniversityPeriodLabel periodLabel = null!;

    /// <summary>
    /// The three lists share no avatar: each later group leaves out those before it.
    /// </summary>
    private List<AvatarModel> enrollingAvatars = [];
    private List<AvatarModel> entryAvatars = [];
    private List<AvatarModel> availableAvatars = [];

    private static UniversityCollection Universities => IngameController.Instance!.Universities;

    public void Initialize()
    {
        ShowLoading();
        periodLabel.ShowCurrentPeriod();
        Universities.Update().AddTo(this).Done(_ => UpdateProposal());
    }

    protected override void AvatarEventCheck()
    {
        base.AvatarEventCheck();
        SequenceUniversityJudgement.CheckAndGenerate();
    }

    protected override void UpdateView()
    {
        periodLabel.ShowCurrentPeriod();
        CollectAvatars();
        Fill([.. enrollingAvatars, .. entryAvatars, .. availableAvatars], static (item, avatar) => item.Marks.SetUniversityIcon(avatar), OnSelect);
    }

    /// <summary>A gifted child may try at any age, as soon as it can walk. No avatar studies twice.</summary>
    private static bool CanEnter(AvatarModel avatar) => avatar.IsAvailable && avatar.universityDegree is not { state: UniversityDegreeModel.State.Received }
        && (avatar.CanEntryUniversity || (!avatar.IsBaby && IngameController.IsGiftedAvatar(avatar)));

    private void CollectAvatars()
    {
        var family = InOrder(AvatarManager.Instance.Collection);
        entryAvatars = [.. family.Where(Universities.ExistEntryingAvatar)];
        // An avatar with an entry counts as an examinee even if it is also marked as enrolled.
        enrollingAvatars = [.. family.Except(entryAvatars).Where(static avatar => avatar.IsEnrolledInUniversity)];
        availableAvatars = [.. family.Except(entryAvatars).Except(enrollingAvatars).Where(CanEnter)];
    }

    private void OnSelect(AvatarModel avatar)
    {
        // Sorted again, as an avatar may have changed groups since the list was drawn.
        CollectAvatars();
        if (entryAvatars.Contains(avatar))
        {
            ShowEntryView(avatar);
        }
        else if (enrollingAvatars.Contains(avatar))
        {
            ShowStudentView(avatar);
        }
        else
        {
            ShowSelectUniversityView(avatar);
        }
    }

    private void ShowEntryView(AvatarModel avatar) => Push<UniversityEntryView>().Initialize(entryAvatars, avatar);

    private void ShowStudentView(AvatarModel avatar) => Push<UniversityStudentView>().Initialize(enrollingAvatars, avatar);

    private void ShowSelectUniversityView(AvatarModel avatar)
    {
        // An avatar that was graduated by force gets a message instead of the list of
        // universities. The list is redrawn afterwards, if this page is still alive when the
        // message disappears.
        if (avatar.IsUniversityForceGraduated)
        {
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("UniversityAvatarSelectView.Graduated.Message")).OnDisappeared = () => this.Alive()?.UpdateView();
        }
        else
        {
            Push<SelectUniversityView>().Initialize(availableAvatars, avatar);
        }
    }
}
