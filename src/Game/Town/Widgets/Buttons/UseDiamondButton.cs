using System.Globalization;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A button that does something for crystals, after it has asked.</summary>
public class UseDiamondButton : Component
{
    [Authored("The price.")]
    private Label amountLabel = null!;

    private string dialogMessage = "";
    private string okButtonText = "";
    private string cancelButtonText = "";
    private int requireAmount;
    private UseDiamondWindow? offer;

    /// <summary>The player agreed. Takes the price, and what takes the crystals: how many, and the place where they fall.</summary>
    public Action<int, Action<int, Vector3>>? okOnClickListener { get; set; }

    public void Initialize(int amount) => Initialize(amount, dialogMessage);

    public void Initialize(int amount, string dialogMessage) =>
        Initialize(amount, dialogMessage, Localization.Get("UseDiamondButton.OK"), Localization.Get("UseDiamondButton.Cancel"));

    public void Initialize(int amount, string dialogMessage, string okText, string cancelText)
    {
        (requireAmount, this.dialogMessage, okButtonText, cancelButtonText) = (amount, dialogMessage, okText, cancelText);
        UpdateView();
    }

    public void UpdateView() => amountLabel.Text = requireAmount.ToString(CultureInfo.InvariantCulture);

    public void OnUseCrystal()
    {
        offer = UseDiamondWindow.Generate(dialogMessage, requireAmount, okButtonText, cancelButtonText);
        if (okOnClickListener is { } listener)
        {
            offer.onUseCrystal = apply => listener(requireAmount, apply);
        }
    }

    /// <inheritdoc cref="ConfirmWindow.CloseRefused"/>
    public void CloseRefused(string reason) => offer.Alive()?.CloseRefused(reason);
}
