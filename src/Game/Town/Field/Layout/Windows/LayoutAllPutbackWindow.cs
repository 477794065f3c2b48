/*
 * Lets the player tick kinds of facilities to take out of the plan, and passes the four choices to
 * onPutback only after a second window has been confirmed. The put-back button is enabled only
 * while at least one toggle is on.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Asks which kinds of facilities leave the plan at once.</summary>
public class LayoutAllPutbackWindow : WindowUI
{
    [Authored]
    private Toggle plowAndStockFarmToggle = null!;

    [Authored]
    private Toggle manufactorerToggle = null!;

    [Authored]
    private Toggle treeToggle = null!;

    [Authored]
    private Toggle decoToggle = null!;

    [Authored]
    private Button putbackButton = null!;

    /// <summary>Gets the choice in the order of the toggles.</summary>
    public Action<bool, bool, bool, bool>? onPutback;

    public void OnToggle() =>
        putbackButton.Enabled = plowAndStockFarmToggle.Value || manufactorerToggle.Value || treeToggle.Value || decoToggle.Value;

    public void OnPutbackButton() => AvatarConfirmWindow.GenerateAsButler(
        Localization.Get("LayoutAllPutbackWindow.Confirm.Message"),
        Localization.Get("LayoutAllPutbackWindow.Confirm.OK"),
        Localization.Get("LayoutAllPutbackWindow.Confirm.Cancel")).onOK = _ =>
    {
        // Close is called before onPutback, so what the callback does comes after this window has
        // begun to go. The toggles are still read afterwards.
        Close();
        onPutback?.Invoke(plowAndStockFarmToggle.Value, manufactorerToggle.Value, treeToggle.Value, decoToggle.Value);
    };

    protected override void OnCreated()
    {
        base.OnCreated();
        // Sets the button from the toggles' starting values, before any of them has been touched.
        OnToggle();
    }
}
