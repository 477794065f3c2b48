namespace Marrowby;

/// <summary>The window of a machine. Between a play and the taking of its prize nothing closes it.</summary>
public abstract class MachineWindow : WindowUI
{
    public override void OnCloseButtonClicked()
    {
        if (!disableBackButton)
        {
            base.OnCloseButtonClicked();
        }
    }

    protected void BeginPlay()
    {
        LockButtons();
        disableBackButton = true;
    }

    protected void EndPlay()
    {
        UnlockButtons();
        disableBackButton = false;
    }
}
