using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// Things leave the plan for its store: one at a time, or in a wave that runs over the screen from its lower left corner.
public partial class LayoutManager
{
    private const float slowestInterval = 0.1f;

    /// <summary>Between so many things in sight the wave goes from its slowest to one a frame.</summary>
    private const int fewInScreen = 10, manyInScreen = 100;

    private const int outOfScreenInAFrame = 10;

    private static readonly WaitForSeconds beforeTheWave = new(0.5f);

    /// <summary>Many things change, and the backup waits for the last of them.</summary>
    private bool isBackupWaiting;

    private bool isOutScreenAllPutBackFinished;

    /// <summary>The wave is on its way.</summary>
    public bool IsClearing { get; private set; }

    /// <summary>Anything but a facility stays. The caller has looked that it may go.</summary>
    public void Putback(FieldObject fieldObj, bool inScreen)
    {
        if (fieldObj is not FacilityBase facility)
        {
            return;
        }

        IngameController.IngamePanel?.Normal.UpdateShopCountIcon(facility.MstData!);
        UpdateStock(facility.Model.id!.Value, facility.Model.mstFacilityId);
        FacilityManager.Instance.RemoveFromField(facility);
        if (inScreen)
        {
            facility.PlayPutbackEffect();
        }

        facility.Remove();
    }

    public void AllPutback(bool plowAndStockFarm, bool manufacturer, bool tree, bool deco)
    {
        onTapPanelUI?.Invoke();
        StartRoutine(AllPutbackRoutine(plowAndStockFarm, manufacturer, tree, deco));
    }

    private static float LengthFromBasePos(FieldObject fieldObj, Vector3 basePos, Vector3 projection) => Vector3.Dot(fieldObj.GroundPoint - basePos, projection);

    private static bool InScreen(FieldObject fieldObj) =>
        IngameCamera.Instance.Camera.WorldToViewport(fieldObj.GroundPoint) is { X: >= 0 and <= 1, Y: >= 0 and <= 1 };

    private IEnumerator AllPutbackRoutine(bool plowAndStockFarm, bool manufacturer, bool tree, bool deco)
    {
        using var watched = UIManager.Instance.LockWhile(this);
        SetClearing(true);
        yield return beforeTheWave;

        // What still loads would come back in place of its stand-in.
        while (FacilityManager.Instance.Find<FacilityShopMockup>() is not null)
        {
            yield return null;
        }

        var camera = IngameCamera.Instance.Camera;
        var (basePos, dir) = (camera.ScreenToWorld(Vector3.Zero), Vector3.Normalize(new Vector3(camera.PixelWidth, camera.PixelHeight, 0)));
        var targets = FacilityManager.Instance.CollectLayoutAllPutbackTargets(plowAndStockFarm, manufacturer, tree, deco)
            .OrderBy(target => LengthFromBasePos(target, basePos, dir))
            .ToLookup<FieldObject, bool>(InScreen);
        (isOutScreenAllPutBackFinished, isBackupWaiting) = (false, true);
        StartRoutine(OutScreenPutbackRoutine([.. targets[false]]));
        yield return InScreenPutbackRoutine([.. targets[true]]);
        SetClearing(false);
    }

    private void SetClearing(bool isClearing)
    {
        IsClearing = isClearing;
        IngameController.Instance!.SetRestingFrameRate();
    }

    private IEnumerator InScreenPutbackRoutine(List<FieldObject> targets)
    {
        var haste = Math.Clamp((float)(targets.Count - fewInScreen) / (manyInScreen - fewInScreen), 0, 1);
        var interval = haste < 1 ? new WaitForSeconds(float.Lerp(slowestInterval, 1f / Host.Current!.FrameRate, haste)) : null;
        foreach (var target in targets)
        {
            Putback(target, inScreen: true);
            yield return interval;
        }

        while (!isOutScreenAllPutBackFinished)
        {
            yield return null;
        }

        isBackupWaiting = false;
        SaveLocalData();
    }

    private IEnumerator OutScreenPutbackRoutine(List<FieldObject> targets)
    {
        for (var i = 0; i < targets.Count; i++)
        {
            Putback(targets[i], inScreen: false);
            if ((i + 1) % outOfScreenInAFrame == 0)
            {
                yield return null;
            }
        }

        isOutScreenAllPutBackFinished = true;
    }
}
