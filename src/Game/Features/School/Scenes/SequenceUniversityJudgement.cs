/*
 * Queues one sequence for each result that is out and plays it. A sequence shows the pass or fail
 * window, waits until it is closed, and then confirms the entry with the server. Avatar, town and
 * experience change only when that confirmation succeeds, and the entry is removed last.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Tells whether an examinee has passed. When the player has seen it, the examinee stays at the university or goes home.</summary>
public class SequenceUniversityJudgement : SequenceBase
{
    private UniversityEntryModel entry = null!;
    private UniversityModel university = null!;

    /// <summary>Tells every result that is out, each once.</summary>
    public static void CheckAndGenerate()
    {
        var sequences = SequenceManager.Instance;
        foreach (var university in IngameController.Instance!.Universities.Where(static university => university is { IsJudged: true, IsEnrolled: true }))
        {
            // Compares entries by identity with those of the sequences the manager still holds, so
            // calling this again adds no second sequence for the same entry.
            foreach (var entry in university.entries.Where(entry => !sequences.Exists<SequenceUniversityJudgement>(queued => queued.entry == entry)))
            {
                sequences.Generate<SequenceUniversityJudgement>().Initialize(entry, university);
            }
        }

        sequences.StartSequence();
    }

    public void Initialize(UniversityEntryModel entry, UniversityModel university) => (this.entry, this.university) = (entry, university);

    protected override IEnumerator Flow()
    {
        // An entry whose avatar is no longer among the user's is dropped without a window or a
        // request.
        if (Game.User.Avatars.FindByID(entry.avatarId) is not { } avatar)
        {
            university.DestroyEntry(entry);
            yield break;
        }

        yield return Play(avatar);
        yield return Confirm(avatar);
    }

    private IEnumerator Play(AvatarModel avatar) => Await(done =>
    {
        var window = UIManager.Instance.PresentUI<CutinJudgementWindow>(entry.accepted ? "CutinUniversityPass" : "CutinUniversityFail", null);
        window.Initialize(avatar, university, entry);
        window.onWindowClose = done;
    });

    /// <summary>
    /// On a conflict nothing is applied: the message is shown, and closing it ends the wait.
    /// </summary>
    private IEnumerator Confirm(AvatarModel avatar) => Await(done =>
        entry.Confirm().WithLock().AddTo(this).Conflict(message => ConfirmWindow.GenerateOK(message).OnDisappeared = done).Done(result =>
        {
            if (entry.accepted)
            {
                IngameController.Achieve(MstAchievement.Categories.PassUniversity, 1);
                // The degree must be set before Enroll, which may graduate the avatar at once and
                // then works on this degree.
                avatar.universityDegree = result.universityDegree;
                University.Current?.Enroll(avatar, university);
            }
            else
            {
                University.Current?.Reject(avatar);
            }

            // Experience is given for a pass and a failure alike.
            IngameController.AddExp(result.expPoint, Vector3.Zero, IconLauncher.Type.Homing, true);
            university.DestroyEntry(entry);
            done();
        }));
}
