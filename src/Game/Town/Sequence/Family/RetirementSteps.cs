using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What all retirements share. The steps are parts of a sequence's script.</summary>
internal static class RetirementSteps
{
    public static IEnumerator SupplementTutorialForceRetire() => Explain(SupplementalTutorialModel.Categories.AvatarRetire);

    public static IEnumerator SupplementTutorialInheritance() => Explain(SupplementalTutorialModel.Categories.InheritanceFamiliy);

    /// <summary>
    /// The heir is chosen. Only the dusk of the window stays behind the celebrations; its list would come back between them, as if
    /// the player had to choose again.
    /// </summary>
    public static void PutChoiceAway(NavigationController? screens) => screens?.TopUI?.Suspend(true);

    /// <summary>Says good-bye to a member of the family who doesn't lead it.</summary>
    public static IEnumerator PlayRetireCutin(SequenceBase sequence, AvatarModel avatar, bool force) => SequenceBase.Await(done =>
        AvatarManager.Instance.Retire(avatar, force, _ => avatar.Retire()
            .WithLock(UIManager.LockType.Normal)
            .AddTo(sequence)
            .Done(result => Reward(avatar, result, done))
            .Conflict(static message => ConfirmWindow.GenerateOK(message).OnDisappeared = static () => SceneController.Current.Restart())));

    /// <summary>
    /// Hands the family over. The player has chosen, so it also happens where the server refuses: that is told to the callback.
    /// </summary>
    public static IEnumerator PlayInheritCutin(
        SequenceBase sequence, AvatarModel head, AvatarModel heir, bool retireWorking, bool newAdopted, Action onRefused) => SequenceBase.Await(done =>
    {
        heir.Inherit()
            .WithLock(UIManager.LockType.Normal)
            .AddTo(sequence)
            .Done(result =>
            {
                IngameController.Achieve(Model.MstAchievement.Categories.InheritFamily, 1);
                Change(() => Reward(head, result, done));
            })
            .Conflict(_ =>
            {
                onRefused();
                Change(done);
            });

        void Change(Action onChanged) => AvatarManager.Instance.Inherit(head, heir, retireWorking, newAdopted, onChanged);
    });

    /// <summary>Explains what is new to the player, and waits until it has been read.</summary>
    private static IEnumerator Explain(SupplementalTutorialModel.Categories category) => SequenceBase.Await(done => TutorialManager.Instance.Insert(category, done, true));

    /// <summary>Clothes for which the cabin had no room were sold, which the player hears first.</summary>
    private static void Reward(AvatarModel retired, Data.AvatarRetireResult result, Action onRewarded)
    {
        if (result.costumeMoney == 0)
        {
            Take();
            return;
        }

        var message = string.Format(Localization.Get("ButlerMessagePopup.CostumeSold"), retired.name, retired.costume.Mst.Name, result.costumeMoney);
        ButlerMessagePopup.Generate(message, () =>
        {
            IngameController.ObtainMoneyWithHomingIcon(result.costumeMoney, default);
            Take();
        });

        void Take()
        {
            IngameController.AddRankPoint(result.increaseRankPoint, Vector3.Zero, IconLauncher.Type.Homing, false);
            onRewarded();
        }
    }
}
