/*
 * Runs a roulette play from the button to the last prize. Initialize chooses the crystal or the
 * ticket side, and everything about the fee then goes through that side. PlayRoulette checks that
 * the roulette is active and lets the side ask; ExecutePlay starts the wheel and sends the request
 * together. On success the fee is taken once, and a routine stops the wheel, shows and hands over
 * each prize in turn. On a conflict the wheel runs out without a prize, and a message leads out of
 * the view.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The wheel and what it costs. A play asks, spins while the server draws, and stops on each prize in turn.</summary>
public class RouletteView : NavigationUI<UITitleNavigationBar>
{
    private const string refreshMessage = "Refresh";

    /// <summary>The wheel is seen at rest before the prize covers it.</summary>
    private static readonly WaitForSeconds lastLook = new(0.35f);

    [Authored]
    private Button lineupButton = null!;

    [Authored("Another roulette is worth a look.")]
    private SceneObject lineupFirstTimeIcon = null!;

    [Authored]
    private RouletteCrystalContents crystalContents = null!;

    [Authored]
    private RouletteTicketContents ticketContents = null!;

    [Authored]
    private RouletteWheel wheelContents = null!;

    [Authored("The middle of the wheel.")]
    private SceneObject wheelPosition = null!;

    private OprRoulette oprRoulette = null!;
    private RouletteContentsBase contents = null!;
    private RouletteSaleSelectWindow? saleWindow;

    public Action? onPlay { get; set; }

    /// <summary>All prizes of a play have been taken.</summary>
    public Action? onRecievePrize { get; set; }

    private Vector3 WorldWheelPosition => wheelPosition.Position;

    public void Initialize(OprRoulette roulette, bool useLineup)
    {
        oprRoulette = roulette;
        lineupButton.Object.SetActive(useLineup);
        lineupFirstTimeIcon.SetActive(false);
        var isTicket = roulette.rouletteType == OprRoulette.Type.Ticket;
        crystalContents.Object.SetActive(!isTicket);
        ticketContents.Object.SetActive(isTicket);
        navigationBar!.SetTitle(Localization.Get(isTicket ? "RouletteView.Ticket.Title" : "RouletteView.Crystal.Title"));
        contents = isTicket ? ticketContents : crystalContents;
        contents.Initialize(roulette);
        wheelContents.Initialize(roulette.roulettePrizes);
        // Comes last, since it reads the roulette and the prizes that the side's Initialize has
        // stored.
        contents.UpdateView();
    }

    /// <summary>The window has come to rest.</summary>
    public void ShowFirstTimeMark()
    {
        // The mark appears only if some other active crystal roulette has a sale that the player
        // hasn't played.
        if (OprRoulette.ActiveCrystalRoulettes.Exists(other => other.id != oprRoulette.id && !Game.User.IsPlayedRouletteSale(other)))
        {
            FirstTimeMark.FadeIn(lineupFirstTimeIcon);
        }
    }

    public void OnPlay() => PlayRoulette(false);

    public void OnPlaySaleSingle() => PlayRoulette(false);

    public void OnPlaySaleMultiple() => PlayRoulette(true);

    public void OnOpenList() => UIManager.Instance.PresentUI<RoulettePrizeListWindow>(list => list.Theme = Theme).Initialize(oprRoulette);

    public void OnLineupListButtonClicked()
    {
        if (navigation?.BaseUI is RouletteWindow { IsAnimating: false } window)
        {
            // The lineup must open before this window closes: OpenLineup lets go of the waiting
            // lineup, which the closing window would otherwise destroy.
            window.OpenLineup();
            window.Close();
        }
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        // Appearing again doesn't stack a second sale window on a living one, but brings a new one
        // if the old is gone and the sale is still open.
        if (oprRoulette is { IsSaleOpen: true } && !saleWindow.IsAlive())
        {
            saleWindow = UIManager.Instance.GenerateUI<RouletteSaleSelectWindow>();
            AddChild(saleWindow, true);
            saleWindow.Initialize(oprRoulette);
            saleWindow.onBuySinglePlay = OnPlaySaleSingle;
            saleWindow.onBuyMutiplePlay = OnPlaySaleMultiple;
            saleWindow.Open();
        }
    }

    private Promise<Unit> ConfirmActive() => oprRoulette.IsActive ? UnitPromise.Resolved : UnitPromise.Rejected(new RouletteNotActiveException());

    private void PlayRoulette(bool isMultiple) => ConfirmActive()
        .Then(_ => contents.ConfirmPlay(isMultiple))
        .AddTo(this)
        .Done(_ =>
        {
            // Reached only after agreement, so the sale window stays open until the player has
            // said yes.
            saleWindow.Alive()?.Close();
            ExecutePlay(isMultiple);
        })
        .Fail(e =>
        {
            // A lack of tickets also ends up here, but the ticket side has already told the
            // player, so only expiry is reported.
            if (e is RouletteNotActiveException)
            {
                ShowExpirationMessage(null);
            }
        });

    private void ExecutePlay(bool isMultiple)
    {
        // The answer uses up the sale, so the price that the server takes must be read now.
        var fee = Game.User.GetRoulettePrice(oprRoulette, isMultiple);
        onPlay?.Invoke();
        lineupButton.Enabled = false;
        // The wheel turns freely from here on, until the answer brings a call to Stop, so the wait
        // for the server is covered.
        wheelContents.StartPlay(isMultiple);
        oprRoulette.Play(isMultiple).WithLock().AddTo(this).Done(results => OnPlaySuccess(results, fee)).Conflict(OnPlayConflict);
    }

    private void OnPlaySuccess(List<OprRoulette.Result> results, int fee)
    {
        IngameController.Achieve(MstAchievement.Categories.PlayRoulette, results.Count);
        // The fee covers the whole play, so it is taken once here and not again for each result.
        contents.ConsumeFee(fee, WorldWheelPosition);
        if (oprRoulette.IsSaleActive)
        {
            Game.User.PlayRouletteSale(oprRoulette);
        }

        StartRoutine(RecievePrizes(results));
    }

    private IEnumerator RecievePrizes(List<OprRoulette.Result> results)
    {
        for (var i = 0; i < results.Count; i++)
        {
            if (i > 0)
            {
                // The first result uses the spin begun in ExecutePlay. Each later one needs a new
                // spin, because the wheel's routine has ended; without it, Stop would never call
                // back and StopWheel would wait forever.
                wheelContents.StartPlay(isMultiple: true);
            }

            yield return StopWheel(results[i]);
        }

        onRecievePrize?.Invoke();
        lineupButton.Enabled = true;
    }

    private IEnumerator StopWheel(OprRoulette.Result result)
    {
        OprRoulettePrize? prize = null;
        var watched = UIManager.Instance.LockWhile(this);
        wheelContents.Stop(result.wheelIndex, stoppedOn => prize = stoppedOn);
        // The wheel calls back some frames later, when it has run out, and the prize it names ends
        // this wait.
        while (prize is null)
        {
            yield return null;
        }

        yield return lastLook;
        watched.Dispose();
        var view = UIManager.Instance.PresentUI<RouletteResultView>();
        view.Initialize(prize);
        while (view.IsAlive())
        {
            yield return null;
        }

        // The prize is handed over only after the result view has gone, so its gain isn't hidden
        // behind that view.
        RecievePrize(prize);
    }

    private void RecievePrize(OprRoulettePrize prize)
    {
        if (prize.MstShop?.MstFacility is { } decoration)
        {
            Presents.GainDecoration(decoration.Id, OprRoulettePrize.Amount, WorldWheelPosition);
        }
        else if (prize.MstItem is { } item)
        {
            Presents.GainItem(item, OprRoulettePrize.Amount, WorldWheelPosition);
        }

        // A prize may itself add to the balance on show, so it is refreshed after each one.
        contents.UpdateBalance();
    }

    private void OnPlayConflict(string message)
    {
        contents.OnConflict();
        // No field is meant by -1, so the wheel runs out on any of them, and without a callback
        // nothing is won.
        wheelContents.Stop(-1, null);
        // Only this exact message restarts the game. Any other text is shown as it is, with the
        // expiry text in place of an empty one, and closes the view afterwards.
        if (message == refreshMessage)
        {
            ConfirmWindow.GenerateOK(Localization.Get("RouletteView.Reset.Message")).OnDisappeared = static () => IngameController.Instance?.RestartAndReload();
        }
        else
        {
            ShowExpirationMessage(message);
        }
    }

    private void ShowExpirationMessage(string? message) =>
        ConfirmWindow.GenerateOK(string.IsNullOrEmpty(message) ? Localization.Get("RouletteView.Expiration.Message") : message).OnDisappeared = CloseNavigationUI;
}
