using System.Collections;
using Marrowby.Engine;
using Model;

namespace Marrowby;

// What the town itself shows when the player has got on: its buildings change, and the camera moves there.
public partial class IngameController
{
    private const float rankUpZoom = 43;
    private static readonly WaitForSeconds growth = new(2);
    private static readonly WaitForSeconds beforeTheShip = new(1.5f);

    /// <summary>Shows a new class of ranks in the town's large buildings and in its music.</summary>
    public void PlayRankUpField(Action onFinish)
    {
        var rank = User.Rank.Level;
        LockInput();
        StartRoutine(SilenceRoutine());
        FocusFacility(FacilityCategory.House, rankUpZoom, () =>
        {
            foreach (var facility in FacilityManager.Instance.FindAll<RankUpFacilityBase>())
            {
                facility.ShowLevelUpEffect(rank);
            }

            StartRoutine(ChangeBGMRoutine(rank, onFinish));
        });
    }

    /// <summary>
    /// Leads the camera to the first facility of a category. The player can do nothing until the callback unlocks the
    /// input. Without such a facility it calls back at once.
    /// </summary>
    public void FocusFacility(FacilityCategory category, Action onFinish) =>
        Focus(category, target => IngameCamera.Instance.ToFollowCamera(target, onFinish), onFinish);

    /// <inheritdoc cref="FocusFacility(FacilityCategory, Action)"/>
    public void FocusFacility(FacilityCategory category, float idealZoom, Action onFinish) =>
        Focus(category, target => IngameCamera.Instance.ToFollowCamera(target, idealZoom, onFinish), onFinish);

    private void Focus(FacilityCategory category, Action<SceneObject> follow, Action onFinish)
    {
        LockInput();
        if (FacilityManager.Instance.Find(facility => facility.Category == category) is { } found)
        {
            follow(found.Object);
        }
        else
        {
            onFinish();
        }
    }

    /// <summary>The tailor has opened, and the first ship with patterns comes up the river.</summary>
    public void PlayCostumeShipArrivingFirst() => StartRoutine(ShipArrivingRoutine());

    private IEnumerator ShipArrivingRoutine()
    {
        while (!SequenceManager.Instance.Empty)
        {
            yield return null;
        }

        LockInput();
        FacilityManager.Instance.Find<HarborFacility>()?.FirstArriveShip();
        yield return beforeTheShip;
        FocusFacility(FacilityCategory.Harbor, float.MinValue, FreePlayer);
    }

    /// <summary>Screens that have just closed ask for the town's old music in the next frame.</summary>
    private static IEnumerator SilenceRoutine()
    {
        yield return null;
        yield return null;
        BgmManager.Instance.Stop();
    }

    private IEnumerator ChangeBGMRoutine(int rank, Action onFinish)
    {
        yield return growth;
        SoundUtil.PlayBGMWithUserRank(rank, isForceChenge: true, isLock: false);
        FreePlayer();
        onFinish();
    }

    private void FreePlayer()
    {
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
        UnlockInput();
    }
}
