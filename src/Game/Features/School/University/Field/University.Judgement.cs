using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

// The server judges by itself and sends no word: the town asks when the results are due.
public partial class University
{
    private static readonly WaitForSeconds aSecond = new(1);

    private bool awaitsJudgement;

    /// <summary>The player is free to hear a result.</summary>
    private static bool CheckActive => IngameController.IsNormalState && !TutorialManager.InTutorial;

    private static void SetExamNotification(AvatarModel avatar, UniversityModel university) =>
        Announce(NotificationModel.Type.Exam, "University.ExamEnd.Notification", avatar, university, university.enrollAt, NotificationModel.ExamEndNotificationID);

    private static void SetGraduateNotification(AvatarModel avatar, UniversityModel university) =>
        Announce(NotificationModel.Type.Graduate, "University.Graduate.Notification", avatar, university, university.graduateAt, NotificationModel.GraduateNotificationID);

    private static void CancelExamNotification(AvatarModel avatar) => LocalNotificationManager.CancelNotification(NotificationModel.ExamEndNotificationID + avatar.id!.Value);

    private static void CancelGraduateNotification(AvatarModel avatar) => LocalNotificationManager.CancelNotification(NotificationModel.GraduateNotificationID + avatar.id!.Value);

    private static void Announce(NotificationModel.Type type, string text, AvatarModel avatar, UniversityModel university, GameTime moment, int offset) =>
        LocalNotificationManager.SetNotification(
            type, string.Format(Localization.Get(text), avatar.name, university.MstUniversity.Name), GameTimeHelper.SubtractSeconds(moment, GameTime.Now), offset + avatar.id!.Value);

    private void SetupCheckRoutine()
    {
        // The results may have come out while the town was loading; then this town doesn't know them yet.
        if (!awaitsJudgement && Universities.Find(static university => university is { entries.Count: > 0 } and not { IsJudged: true, IsEnrolled: true }) is { } next)
        {
            // Not all towns ask in the same second.
            awaitsJudgement = true;
            StartRoutine(WaitForJedgement(next, next.enrollAt.AddSeconds(Dice.Range(0, Game.Config.University.resultCheckRandomizedSeconds))));
        }
    }

    private IEnumerator WaitForJedgement(UniversityModel judgementUniversity, GameTime checkTime)
    {
        while (checkTime >= GameTime.Now || !CheckActive)
        {
            yield return aSecond;
        }

        var isKnown = judgementUniversity.IsJudged;
        if (!isKnown)
        {
            Universities.Update().AddTo(this).Done(_ => isKnown = true);
        }

        while (!isKnown || !CheckActive)
        {
            yield return null;
        }

        SequenceUniversityJudgement.CheckAndGenerate();

        // An avatar may have entered the next intake meanwhile.
        awaitsJudgement = false;
        SetupCheckRoutine();
    }
}
