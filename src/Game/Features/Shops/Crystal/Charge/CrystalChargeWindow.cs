using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Where the player gets crystals. Players count as adults unless they have said otherwise; then the window asks each time, because what
/// a young player may still spend this month changes.
/// </summary>
public class CrystalChargeWindow : WindowUI
{
    /// <summary>Set them right after presenting: the tab with which it opens, if that sale runs.</summary>
    public bool forceTimeSale, forceAssortmentSale;

    /// <summary>Called when it begins to go, and once more when it has been destroyed.</summary>
    public Action? onWillDisappear;

    private const string minorKey = "Vantello/marrowbyfolk/purchaseLimited";

    private CrystalChargeView? chargeView;

    /// <summary>Something was bought here.</summary>
    public bool Charged { get; private set; }

    public void ForceTimeSale() => forceTimeSale = true;

    public void ForceAssortmentSale() => forceAssortmentSale = true;

    /// <summary>Shows the packs, within the limit of that age.</summary>
    public void OnAgeVerification(AgeVerificationView.Age age, int monthTotalPrice)
    {
        if (chargeView.IsAlive())
        {
            return;
        }

        chargeView = Show<CrystalChargeView>();
        chargeView.OnPaid = OnCrystalCharged;
        chargeView.OnAgeAsked = AskAge;
        chargeView.Initialize(age, monthTotalPrice);
        if (forceTimeSale)
        {
            chargeView.ForceOpenTimeSaleView();
        }
        else if (forceAssortmentSale)
        {
            chargeView.ForceOpenAssortmentView();
        }
    }

    public void OnCrystalCharged() => Charged = true;

    protected override void OnStarted()
    {
        base.OnStarted();
        if (Game.IsReady)
        {
            StartRoutine(Begin());
        }
    }

    protected override void WillDisappear()
    {
        base.WillDisappear();
        onWillDisappear?.Invoke();
        WallAdsView.HideWebViews(localNavigation!);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        onWillDisappear?.Invoke();
    }

    private IEnumerator Begin()
    {
        yield return null;
        if (Preferences.GetInt(minorKey) == 0)
        {
            OnAgeVerification(AgeVerificationView.Age.Over20, 0);
        }
        else
        {
            AskAge();
        }
    }

    private void AskAge()
    {
        chargeView = null;
        var question = Show<AgeVerificationView>();
        question.OnVerified = (age, total) =>
        {
            Preferences.SetInt(minorKey, age == AgeVerificationView.Age.Over20 ? 0 : 1);
            Preferences.Save();
            OnAgeVerification(age, total);
        };
        question.Initialize();
    }

    /// <summary>Question and packs take each other's place: no way leads back to packs without a limit.</summary>
    private T Show<T>()
        where T : BaseUI
    {
        localNavigation!.TopUI?.Close(false);
        var view = UIManager.Instance.GenerateUI<T>();
        SetRootUI(view);
        return view;
    }
}
