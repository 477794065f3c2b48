/*
 * Lets the player choose an amount for a friend's noble and hands it to the callback given to
 * Initialize. The window sends nothing itself: OK runs the callback and closes, Cancel just
 * closes.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>How many go to a friend's noble. Only what is in store can be given.</summary>
public class ParadeFriendNobleDemandConfirmWindow : WindowUI
{
    [Authored]
    private Label confirmMessageLabel = null!;

    [Authored]
    private ProductItemIcon itemIcon = null!;

    [Authored("What the player has, and what is missing.")]
    private Label demandAmount = null!;

    [Authored("What they would bring at home.")]
    private Label beforeParadePointLabel = null!;

    [Authored]
    private ParadeAmountChooser chooser = null!;

    private Action deliver = null!;

    public void Initialize(FriendParadeNobleDemandModel nobleDemand, Action<FriendParadeNobleDemandModel, int> onDeliver)
    {
        var stock = nobleDemand.Stock.Amount();
        // Reads chooser.Amount when OK is pressed, so it delivers the last choice and not the one
        // the window opened with.
        deliver = () => onDeliver(nobleDemand, chooser.Amount);
        nobleDemand.ShowIn(itemIcon);
        demandAmount.Text = $"{stock}/{nobleDemand.RemainAmount}";
        confirmMessageLabel.Text = Text("Message", UserDecorator.FamilyName(nobleDemand.User.Nickname));
        // Set before the chooser is initialized, so that a change reported during its set-up
        // reaches the label too.
        chooser.OnChanged = () => beforeParadePointLabel.Text = Text("BeforeParadePoint", nobleDemand.ParadePoint(chooser.Amount));
        // The smaller of stock and need is the upper limit: 5 in store and 3 missing allow 1 to 3,
        // 2 in store allow 1 to 2. The caller must make sure that there is at least 1 in store, or
        // the range would be empty.
        chooser.Initialize(nobleDemand, 1, Math.Min(stock, nobleDemand.RemainAmount), nobleDemand.FriendParadePoint);
    }

    public void OnOKButtonClicked()
    {
        // Runs before Close, so the amount is read while the chooser is still there.
        deliver();
        Close();
    }

    public void OnCancelButtonClicked() => Close();

    private static string Text(string key, object value) => string.Format(Localization.Get("ParadeFriendNobleDemandConfirmWindow." + key), value);
}
