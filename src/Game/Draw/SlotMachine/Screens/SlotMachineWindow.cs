namespace Marrowby;

/// <summary>The slot machine. It can't be left between a play and its prize.</summary>
public class SlotMachineWindow : WindowUI
{
    public void Initialize(SlotMachineModel model)
    {
        var view = UIManager.Instance.GenerateUI<SlotMachineView>();
        view.Initialize(model);
        SetRootUI(view);
        view.onPlay = LockButtons;
        view.onRecievePrize = UnlockButtons;
    }
}
