/*
 * Looks up the page's avatar among the students of the current university and shows how long the
 * study still lasts. UpdateView hands the student found to Listen, which moves the completion
 * callback to that one, then gives the countdown its texts and the crystal purchase. When the
 * study completes, the callback closes the window. Destruction ends the listening.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Where an avatar studies and for how long still, with the way to end it for crystals. The window closes at the graduation.</summary>
public class UniversityStudentView : UniversityAvatarPage
{
    [Authored]
    private UniversityDetail universityDetail = null!;

    [Authored]
    private InnerUIRemainingTime remainTime = null!;

    /// <summary>
    /// Null while the avatar has no running study. Only Listen sets it, so the field and the
    /// subscription always change together.
    /// </summary>
    private UniversityStudent? currentUniversityStudent;

    protected override void UpdateView()
    {
        base.UpdateView();
        Listen(University.Current?.Students.FirstOrDefault(student => student.Avatar.id == Avatar.id));
        universityDetail.UpdateDetail(MstUniversity.FindByID(Avatar.universityDegree.mstUniversityId)!, Avatar);

        // One may have graduated while the player looked at another.
        remainTime.Object.SetActive(currentUniversityStudent is not null);
        if (currentUniversityStudent is not { } student)
        {
            return;
        }

        remainTime.Initialize(student.Counter, Text("Message"), Text("OK"), Text("Cancel"));
        remainTime.OnCrystalUsed = (price, apply) => student.University.GraduateWithCrystal(student.Avatar).WithLock()
            .Done(_ => apply(price, Vector3.Zero))
            .Conflict(static message =>
            {
                // Closing comes first, or it would take the message with it.
                UIManager.Instance.CloseAllUI();
                ConfirmWindow.GenerateOK(message);
            });

        static string Text(string key) => Localization.Get("UniversityStudentView.ConfirmForceGraduate." + key);
    }

    protected override void OnDestroyed() => Listen(null);

    private void Listen(UniversityStudent? student)
    {
        // The old student is let go before the field is overwritten. UpdateView may find the same
        // student again, and without this OnComplete would then be called twice.
        currentUniversityStudent?.OnCompleteCallBack -= OnComplete;
        currentUniversityStudent = student;
        student?.OnCompleteCallBack += OnComplete;
    }

    private void OnComplete(UniversityStudent student) => OnCloseButtonClicked();
}
