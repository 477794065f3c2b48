using System.Collections;
using System.Numerics;
using Model;

namespace Marrowby;

/// <summary>What all weddings share. The steps are parts of a sequence's script.</summary>
internal static class MarriageSteps
{
    /// <summary>One has asked, and the other says yes.</summary>
    /// <param name="isBetterRing">It was asked with the ring that can't be refused.</param>
    public static IEnumerator PlaySuccessCutin(AvatarModel from, AvatarModel to, bool isBetterRing = false)
    {
        yield return FamilyCheer.Gather([from, to]);
        yield return SequenceBase.Await(done =>
        {
            var window = UIManager.Instance.PresentUI<CutinAvatarWindow>(isBetterRing ? "CutinProposeSuccessBetterRing" : "CutinProposeSuccess", null);
            window.Initialize(CutinType.ProposeSuccess, from, to);
            window.onWindowClose = done;
        });
    }

    public static void Reward(int rankPoint) => IngameController.AddRankPoint(rankPoint, Vector3.Zero, IconLauncher.Type.Homing, isSupportActive: true);

    /// <param name="isFirstTime">The two families have met for the first time, which counts as a deed.</param>
    public static void RewardMeeting(int rankPoint, bool isFirstTime)
    {
        if (isFirstTime)
        {
            IngameController.Achieve(MstAchievement.Categories.LocationMatching, 1);
        }

        Reward(rankPoint);
    }

    public static bool IsSame(ProposalModel? one, ProposalModel? other) => one?.id is not null && one.id == other?.id;
}
