using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The camera finds the ship, and a cloud hides it while the harbour gives it its new look.</summary>
public class SequenceShipGradeUp : SequenceBase
{
    private TradeShipHarbor harvor = null!;
    private TradeShipFieldObject fieldShip = null!;

    public void SetParameters(TradeShipHarbor harvor, TradeShipFieldObject fieldShip) => (this.harvor, this.fieldShip) = (harvor, fieldShip);

    /// <summary>Swings the camera to something in a second. The player's input must be locked.</summary>
    internal static IEnumerator Focus(SceneObject target)
    {
        IngameCamera.Instance.ToFollowCamera(target, 100);
        yield return new WaitForSeconds(1);
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
    }

    protected override IEnumerator Flow()
    {
        yield return Play();
    }

    private IEnumerator Play()
    {
        IngameController.Instance!.LockInput();
        yield return new WaitForSeconds(1);
        yield return Focus(fieldShip.PivotCenter);
        IngameController.Instance.UnlockInput();
        SharedPrefab.Find("EffectBokanGradeUp")!.InstantiateTo(harvor.Object).Position = fieldShip.PivotCenter.Position;
        SoundManager.Instance.PlaySound("se_common_building_end");
    }
}
