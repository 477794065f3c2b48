using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What all retirements share. The steps are parts of a sequence's script.</summary>
internal static class RetirementSteps
{
    public static IEnumerator SupplementTutorialForceRetire() => Explain(SupplementalTutorialModel.Categories.AvatarRetire);

    public static IEnumerator SupplementTutorialInheritance() => Explain(SupplementalTutorialModel.Categories.InheritanceFamiliy);

    /// <summary>Says good-bye to a member of the family who doesn't lead it.</summary>
    public static IEnumerator PlayRetireCutin(SequenceBase sequence, AvatarModel avatar, bool force)
    {
        var isFinished = false;
        AvatarManager.Instance.Retire(avatar, force, _ => avatar.Retire()
            .WithLock(UIManager.LockType.Normal)
            .AddTo(sequence)
            .Done(rankPoint =>
            {
                Reward(rankPoint);
                isFinished = true;
            })
            .Conflict(message => ConfirmWindow.GenerateOK(message).OnDisappeared = static () => SceneController.Current.Restart()));
        while (!isFinished)
        {
            yield return null;
        }
    }

    /// <summary>
    /// Hands the family over. The player has chosen, so it also happens where the server refuses: that is told to the callback.
    /// </summary>
    public static IEnumerator PlayInheritCutin(SequenceBase sequence, AvatarModel head, AvatarModel heir, bool retireWorking, bool newAdopted, Action onRefused)
    {
        var isFinished = false;
        heir.Inherit()
            .WithLock(UIManager.LockType.Normal)
            .AddTo(sequence)
            .Done(rankPoint =>
            {
                IngameController.Achieve(Model.MstAchievement.Categories.InheritFamily, 1);
                Change(() => Reward(rankPoint));
            })
            .Conflict(_ =>
            {
                onRefused();
                Change(null);
            });
        while (!isFinished)
        {
            yield return null;
        }

        void Change(Action? onChanged) => AvatarManager.Instance.Inherit(head, heir, retireWorking, newAdopted, () =>
        {
            onChanged?.Invoke();
            isFinished = true;
        });
    }

    /// <summary>Explains something that is new to the player, and waits until he has read it.</summary>
    private static IEnumerator Explain(SupplementalTutorialModel.Categories category) => MarriageSteps.Await(done => TutorialManager.Instance.Insert(category, done, true));

    private static void Reward(int rankPoint) => IngameController.AddRankPoint(rankPoint, Vector3.Zero, IconLauncher.Type.Homing, false);
}
