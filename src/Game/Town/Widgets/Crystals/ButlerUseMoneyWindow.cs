/*
 * Adds the butler and an amount of coins to a question built by the base window; Initialize
 * returns the window so that the factories can chain it.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The butler asks the player to confirm spending coins. The caller deducts them.</summary>
public class ButlerUseMoneyWindow : ConfirmWindow
{
    [Authored("Where the butler stands.")]
    private UIAvatarView avatarView = null!;

    [Authored("How much.")]
    private Label moneyAmountLabel = null!;

    public static ButlerUseMoneyWindow GenerateYesNo(int money, string message) =>
        GenerateYesNo<ButlerUseMoneyWindow>(message).Initialize(money);

    public static ButlerUseMoneyWindow Generate(int money, string message, string okString, string? cancelString = null) =>
        Generate<ButlerUseMoneyWindow>(message, okString, cancelString).Initialize(money);

    private ButlerUseMoneyWindow Initialize(int money)
    {
        avatarView.Load(DummyAvatarModelFactory.Create(DummyType.Butler, 1)!);
        // "N0" groups the digits by the current culture and drops decimals: 12500 reads 12,500 in
        // English.
        moneyAmountLabel.Text = money.ToString("N0");
        return this;
    }
}
