using Marrowby.Engine;

namespace Marrowby;

/// <summary>Keeps the cells that are out of sight, so that a turning reel makes and loads nothing.</summary>
public class SlotMachinePrizePool : Component
{
    private readonly List<SlotMachinePrize> pooled = [];

    [Authored]
    private Prefab prizePrefab = null!;

    public SlotMachinePrize InstantiatePrize(EvtSlotMachinePrize evt)
    {
        var cell = prizePrefab.InstantiateTo<SlotMachinePrize>(Object);
        cell.Initialize(evt);
        Return(cell);
        return cell;
    }

    public SlotMachinePrize Require(EvtSlotMachinePrize evt, SceneObject parent)
    {
        var cell = pooled.Find(cell => cell.Model.id == evt.id) ?? InstantiatePrize(evt);
        pooled.Remove(cell);
        Util.Reparent(parent, cell.Object);
        cell.Object.SetActive(true);
        return cell;
    }

    public void Return(SlotMachinePrize prize)
    {
        prize.Object.SetActive(false);
        Util.Reparent(Object, prize.Object);
        pooled.Add(prize);
    }
}
