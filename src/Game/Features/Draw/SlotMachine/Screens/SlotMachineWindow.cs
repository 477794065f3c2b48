namespace Marrowby;

/// <summary>Holds the slot machine.</summary>
public class SlotMachineWindow : MachineWindow
{
    public void Initialize(SlotMachineModel model)
    {
        var view = UIManager.Instance.GenerateUI<SlotMachineView>();
        view.Initialize(model);
        SetRootUI(view);
        (view.onPlay, view.onRecievePrize) = (BeginPlay, EndPlay);
    }
}
