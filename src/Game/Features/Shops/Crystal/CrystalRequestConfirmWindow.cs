using Marrowby.Engine;

namespace Marrowby;

/// <summary>Asks for an action whose price stands on the button. With too few crystals it stays open below the shop.</summary>
public class CrystalRequestConfirmWindow : ConfirmWindow
{
    [Authored("The words and the price on the button.", Optional = true)]
    private Container? okButtonTable;

    [Authored("The price with its mark.")]
    private SceneObject crystalPreview = null!;

    [Authored("The price.")]
    private Label crystalLabel = null!;

    private CrystalRequest? crystalRequest;

    /// <summary>What costs nothing shows no price.</summary>
    public virtual CrystalRequest? CrystalRequest
    {
        get => crystalRequest;
        set
        {
            crystalRequest = value;
            var price = value?.Crystal ?? 0;
            crystalPreview.SetActive(price >= 1);
            if (price >= 1)
            {
                crystalLabel.Text = price.ToString();
            }

            okButtonTable?.Reposition();
        }
    }

    public override void OnOKButtonClicked()
    {
        if (crystalRequest is { Crystal: >= 1 } request && request.RequireChargeIfNeeded())
        {
            return;
        }

        base.OnOKButtonClicked();
    }
}
