/*
 * Puts a diploma on the field for one graduate and opens the report when it is collected. The
 * constructor places the object and gives it CollectReport as its callback. CollectReport asks the
 * university for the report, and ReceivedReport then applies the gain, opens the window and takes
 * the diploma away. Rank points and gifted points wait until that window has disappeared, and the
 * costume check is handed on as a callback of the gifted step.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A diploma that lies before the university until the player reads it.</summary>
public sealed class UniversityReport
{
    private readonly UniversityModel university;
    private readonly FacilityProduct facilityProduct;
    private readonly Action<UniversityReport> onCollect;

    public UniversityReport(AvatarModel avatar, UniversityModel university, SceneObject spot, FieldObject parent, Action<UniversityReport> onCollect)
    {
        (Avatar, this.university, this.onCollect) = (avatar, university, onCollect);
        facilityProduct = FacilityProduct.InstantiateTo(spot, parent)!;
        facilityProduct.InitializeUniversityReport(avatar.universityDegree, university, _ => CollectReport());
    }

    public AvatarModel Avatar { get; }

    /// <summary>
    /// A conflict also ends in Remove, so a refused diploma doesn't stay on the field to be
    /// collected again.
    /// </summary>
    public void CollectReport() => university.Receive(Avatar).WithLock(UIManager.LockType.Normal).AddTo(facilityProduct).Done(ReceivedReport).Conflict(message =>
    {
        ButlerMessagePopup.Generate(message);
        Remove();
    });

    /// <summary>Takes it from the field.</summary>
    public void Remove()
    {
        facilityProduct.Object.Destroy();
        onCollect(this);
    }

    /// <summary>The graduate gains at once, the town when the report has been read.</summary>
    private void ReceivedReport(UniversityReportModel report)
    {
        report.Gain.ApplyTo(Avatar);
        UIManager.Instance.PresentUI<UniversityReportWindow>(window => window.Initialize(report, Avatar, university)).OnDisappeared = () =>
        {
            IngameController.AddRankPoint(report.rankPoint, Vector3.Zero, IconLauncher.Type.Homing, true);
            report.Gain.TryGainGiftedPoint(Avatar, Avatar.universityDegree, () => TryGainUniversityCostume(report));
        };
        // Runs while the window is still open, so the callback above must not need the diploma.
        Remove();
    }

    private void TryGainUniversityCostume(UniversityReportModel report)
    {
        if (report.costumePatternPresented)
        {
            SequenceManager.Instance.Interrupt<SequenceUniversityCostume>().Initialize(university.MstUniversity);
            SequenceManager.Instance.StartSequence();
            Game.User.IncrementalUniversityTopCount();
            IngameController.IngamePanel?.Normal.Status.UpdateUniversityTopCountLabel();
        }
    }
}
