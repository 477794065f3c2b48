namespace Marrowby;

/// <summary>All patterns of the slot machine's event.</summary>
public class PatternLineupWindow : WindowUI
{
    private PatternLineupView? view;

    public void Initialize(SlotMachineModel model)
    {
        view = UIManager.Instance.GenerateUI<PatternLineupView>();
        SetRootUI(view);
        view.Initialize(model);
    }

    public override void Close(bool animation)
    {
        base.Close(animation);
        view?.CloseColorPicker();
    }
}
