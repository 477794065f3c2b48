/*
 * Starts the donation view at its root, and closes that view's colour picker before the window
 * itself closes.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The clothes bazaar.</summary>
public class CostumeDonationWindow : WindowUI
{
    private CostumeDonationView? view;

    public void Initialize()
    {
        view = this.Root<CostumeDonationView>();
        view.Initialize();
    }

    public override void Close(bool animation)
    {
        view.Alive()?.CloseColorPicker();
        base.Close(animation);
    }
}
