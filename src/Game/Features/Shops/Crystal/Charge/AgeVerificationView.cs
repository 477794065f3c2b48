/*
 * Leads from the player's answer to OnVerified, which gets the age group and the month's spending.
 * The two younger groups go through AskParents, where consent is followed by a request for the
 * total; the oldest group is reported at once. PurchaseLimit and Allows hold the rule by which a
 * purchase can then be judged. Initialize hides the question once sales have stopped, but sets the
 * wall's button independently of that.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Asks how old the player is. The young need their parents' consent, and may spend only so much in a month.</summary>
public class AgeVerificationView : BaseUI
{
    [Authored]
    private SceneObject wallAdsButton = null!;

    [Authored]
    private SceneObject wallAdCampaignIcon = null!;

    [Authored("The question with its three answers.")]
    private SceneObject verificationContents = null!;

    [Authored("Nothing is sold any more.")]
    private Label stopLabel = null!;

    private ConfirmWindow? confirmWindow;
    private WallAdsView? wallAdsView;

    public enum Age
    {
        Under16 = 0,
        Under19 = 1,
        Over20 = 2,
    }

    /// <summary>Gets the age, and what has been spent this month.</summary>
    public Action<Age, int>? OnVerified { get; set; }

    /// <summary>For a month, in the unit of the packs' prices; -1 for no limit.</summary>
    public static int PurchaseLimit(Age age) => age switch
    {
        Age.Under16 => 5000,
        Age.Under19 => 10000,
        _ => -1,
    };

    /// <summary>
    /// The limit itself is still allowed: for Under16 a total of 5000 passes and 5001 does not. A
    /// negative limit lets any total through.
    /// </summary>
    public static bool Allows(Age age, int monthTotalPrice) => PurchaseLimit(age) is var limit && (limit < 0 || monthTotalPrice <= limit);

    public void Initialize()
    {
        wallAdsButton.SetActive(Game.Env.WallAdEnabled);
        wallAdCampaignIcon.SetActive(Game.Evt.IsWallAd);
        verificationContents.SetActive(!BuyStop.HasCome);
        stopLabel.Text = BuyStop.HasCome ? BuyStop.Notice(Game.Config.BuyStopTime) : "";
    }

    public void OnUnder16ButtonClicked() => AskParents(Age.Under16);

    public void OnUnder19ButtonClicked() => AskParents(Age.Under19);

    /// <summary>
    /// No total is fetched: this group has no limit, so the 0 changes nothing in Allows.
    /// </summary>
    public void OnOver20ButtonClicked() => OnVerified?.Invoke(Age.Over20, 0);

    public void OnAdsButtonClicked()
    {
        // A wall that is still alive is kept, so a second tap doesn't push another.
        wallAdsView = wallAdsView.Alive() ?? this.PushBeside<WallAdsView>();
    }

    private void AskParents(Age selectedAge)
    {
        // Repeated taps must not stack up confirmations; a closed one no longer counts as alive.
        if (confirmWindow.IsAlive())
        {
            return;
        }

        confirmWindow = ConfirmWindow.Generate(
            string.Format(Localization.Get("AgeConfirmWindow.Message"), PurchaseLimit(selectedAge)),
            Localization.Get("AgeConfirmWindow.OK"),
            Localization.Get("Common.ConfirmWindow.Default.Cancel"),
            "AgeConfirmWindow");
        confirmWindow.onOK = _ => Api.UserApi.CheckReceipt().WithLock().AddTo(this).Done(total => OnVerified?.Invoke(selectedAge, total));
    }
}
