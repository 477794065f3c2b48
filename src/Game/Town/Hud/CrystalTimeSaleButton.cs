/*
 * Shows or hides the sale button according to the two sales in Game.User and keeps its countdown
 * current. Initialize or ShowView starts a subscription that calls UpdateView once a frame. When
 * no sale is active any more, UpdateView calls HideView, which ends the subscription, so a later
 * sale isn't noticed until Initialize or ShowView is called again. IsAssortmentShown decides which
 * sale is told of, both for the label and for the shop that a click opens.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Shown while crystals are on sale, with the time that is left of the sale that ends first.</summary>
public class CrystalTimeSaleButton : Component
{
    [Authored]
    private Label remainTimeLabel = null!;

    [Authored("Colour of the time in the last phase of a sale.")]
    private Color InflameLabelColor = new(0.76f, 0.27f, 0.27f);

    [Authored("Everything that shows.")]
    private SceneObject buttonObject = null!;

    [Authored]
    private SceneObject timeSaleSubTitle = null!;

    [Authored]
    private SceneObject assortmentSaleSubTitle = null!;

    private IDisposable? disposable;
    private Action? onClicked;
    private string shownText = "";
    /// <summary>
    /// Remaining time that shownText was made for; -1 until the first text is made.
    /// </summary>
    private int shownTime = -1;

    public bool IsTimeSaleActive => Game.User.timeSale is { IsActive: true };

    public bool IsAssortmentSaleActive => Game.User.assortmentSale is { IsActive: true };

    public bool IsSaleActive => IsTimeSaleActive || IsAssortmentSaleActive;

    public void Initialize(Action? onClicked)
    {
        this.onClicked = onClicked;
        if (IsSaleActive)
        {
            ShowView();
        }
        else
        {
            HideView();
        }
    }

    public void ShowView()
    {
        if (IsSaleActive)
        {
            buttonObject.SetActive(true);
            UpdateView();
            ObserveInterval();
        }
    }

    public void HideView()
    {
        buttonObject.SetActive(false);
        disposable?.Dispose();
    }

    public void ObserveInterval()
    {
        // Ends the earlier subscription first, so that a second call doesn't lead to two updates a
        // frame.
        disposable?.Dispose();
        disposable = Observable.EveryUpdate().Subscribe(_ => UpdateView()).AddTo(this);
    }

    public void UpdateView()
    {
        if (IsSaleActive)
        {
            buttonObject.SetActive(true);
            UpdateContents();
        }
        else
        {
            HideView();
        }
    }

    /// <summary>Of two sales that end together the assortment is shown.</summary>
    public void UpdateContents()
    {
        // Needs at least one active sale, which UpdateView checks before it calls this.
        var isAssortment = IsAssortmentShown;
        var time = isAssortment ? Game.User.assortmentSale.RemainTime : Game.User.timeSale.RemainTime;
        timeSaleSubTitle.SetActive(!isAssortment);
        assortmentSaleSubTitle.SetActive(isAssortment);
        // This runs each frame, so the text is built again only when the time has changed.
        if (time == shownTime && shownText.Length > 0)
        {
            return;
        }

        shownTime = time;
        shownText = isAssortment ? Game.User.assortmentSale.RemainingTimeToString()
            : Game.User.timeSale.IsInflameTime ? Game.User.timeSale.RemainingTimeToString(Util.ConvertToColorCode(InflameLabelColor))
            : Game.User.timeSale.RemainingTimeToString();
        remainTimeLabel.Text = shownText;
    }

    /// <summary>The shop opens at the sale that the button tells of.</summary>
    public void OnClicked()
    {
        var isAssortment = IsAssortmentShown;
        onClicked?.Invoke();
        FeatureScreens.Present("CrystalChargeWindow").Object.SendMessage(isAssortment ? "ForceAssortmentSale" : "ForceTimeSale");
    }

    /// <summary>
    /// The sale with less time left wins: with 300 left for the assortment and 600 for the time
    /// sale this is true, with the numbers swapped it is false.
    /// </summary>
    private bool IsAssortmentShown =>
        IsAssortmentSaleActive && (!IsTimeSaleActive || Game.User.assortmentSale.RemainTime <= Game.User.timeSale.RemainTime);
}
