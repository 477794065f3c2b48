using System.Collections;
using Marrowby.Engine;
using Lesson = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby;

/// <summary>
/// The next noble comes. The player is free again while the car still rolls in. Only the knight, with whom a new parade begins, is awaited:
/// the menu opens then.
/// </summary>
public class SequenceParadeNobleEntry : SequenceParadeEntry
{
    protected override IEnumerator Flow()
    {
        yield return EntryNoble();
    }

    private IEnumerator EntryNoble()
    {
        var explained = ParadeManager.Explain(Lesson.ParadeHonoraryCostume);
        if (Game.User.ParadeBundle.Parade?.CurrentNoble is { NobleType: ParadeNobleType.Princess, Demand.IsCostume: true })
        {
            ApparelToolTip.StartPrincessOrder();
        }

        yield return explained.AsYield();
        var finish = false;
        troopsHandler.Enter(null);
        ClearRoad();
        yield return StartRoutine(troopsHandler.Noble.NobleType == ParadeNobleType.Knight
            ? Watch(null, () => !troopsHandler.IsComing)
            : Watch(() => finish = true, () => finish || IngameCamera.Instance.IsTouchingMoveArea(CameraBase.TouchMoveArea.Right)));
    }
}
