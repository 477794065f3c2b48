/*
 * Sells cuts to the wait for the next parade. Present opens the window and draws the tiers; a
 * change of tab or a refusal by the server draws them again. A chosen tier is confirmed, then Send
 * asks the server and takes payment only after it has agreed. A cut to zero seconds ends with the
 * caller's callback.
 */
using System.Numerics;
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Shortens the wait for the next parade, for coins or for crystals.</summary>
public class ParadeReduceTimeWindow : WindowUI
{
    [Authored]
    private SmallTab coinTab = null!;

    [Authored]
    private SmallTab crystalTab = null!;

    [Authored("At once, a little, more, much.")]
    private List<ParadeReduceTimeTier> tiers = [];

    private bool isCoin = true;

    /// <summary>The wait is over.</summary>
    public Action? onImmediateReduce;

    private static ParadeModel Parade => Game.User.ParadeBundle.Parade!;

    public static void Present(Action onImmediateReduce) =>
        UIManager.Instance.PresentUI<ParadeReduceTimeWindow>(window => window.onImmediateReduce = onImmediateReduce).UpdateView();

    public void OnCoinButtonClicked() => PayWith(coins: true);

    public void OnCrystalButtonClicked() => PayWith(coins: false);

    private static string Text(string key) => Localization.Get("ParadeReduceTimeWindow." + key);

    private void PayWith(bool coins)
    {
        isCoin = coins;
        UpdateView();
    }

    private void UpdateView()
    {
        (coinTab.IsOpen, crystalTab.IsOpen) = (isCoin, !isCoin);
        // Tiers and costs are paired by position up to the end of the shorter list, so a tier
        // without a cost keeps its last state.
        foreach (var (tier, cost) in tiers.Zip(EvtParade.Current.setting.activateCost))
        {
            // cost.second is the wait left after paying: 1800 puts 30 into the text. The label
            // goes by position but Send by zero seconds, so the two agree only if the first cost
            // has 0.
            var time = tier == tiers[0] ? Text("Immediate.Text") : string.Format(Text("RemainTime.Text"), cost.second / 60);
            // Offered only while the present wait is longer than the one bought: 1800 is disabled
            // once 30 minutes or less remain.
            tier.Show(time, isCoin, isCoin ? cost.money : cost.crystal, Parade.ReEnableAt > GameTime.Now.AddSeconds(cost.second), () => ReduceTime(cost));
        }
    }

    private void ReduceTime(EvtParade.ActivateCost cost)
    {
        if (isCoin)
        {
            ButlerUseMoneyWindow.GenerateYesNo(cost.money, Text("ConfirmWindow.Money.Message")).onOK = _ => ReduceWithMoney(cost);
            return;
        }

        var question = ButlerUseCrystalWindow.GenerateYesNo(cost.crystal, Text("ConfirmWindow.Crystal.Message"));
        // apply takes the crystals once the request has succeeded. A conflict never gets that far,
        // so the question is closed here.
        question.onUseCrystal = apply => Send(Parade.ReduceReEnableTimeWithCrystal(cost.second).Conflict(_ => question.Close()), cost, () => apply(cost.crystal, Vector3.Zero));
    }

    private void ReduceWithMoney(EvtParade.ActivateCost cost)
    {
        if (Game.User.IsEnoughMoney(cost.money))
        {
            Send(Parade.ReduceReEnableTime(cost.second), cost, () => IngameController.PayMoney(cost.money));
        }
        else
        {
            ConfirmWindow.GenerateOK(Text("NotEnoughMoney"));
        }
    }

    private void Send(Promise<ParadeModel> request, EvtParade.ActivateCost cost, Action pay) => request.WithLock().Conflict(OnConflictWindow).AddTo(this).Done(_ =>
    {
        pay();
        Close();
        // Comes after the answer, so that the reminder counts from the shortened wait.
        ParadeManager.SetParadeNotification();
        if (cost.second == 0)
        {
            onImmediateReduce?.Invoke();
        }
    });

    private void OnConflictWindow(string message) => ConfirmWindow.GenerateOK(message).Then(this, UpdateView);
}

/// <summary>One offer to shorten the wait.</summary>
public class ParadeReduceTimeTier : Component
{
    [Authored]
    private Label timeLabel = null!;

    [Authored]
    private Picture priceIcon = null!;

    [Authored]
    private Label costLabel = null!;

    [Authored]
    private Button reduceButton = null!;

    [Authored("Tells why it can't be chosen.")]
    private SceneObject disabledNote = null!;

    private Action? onReduce;

    /// <summary>
    /// Runs again on each redraw and replaces the callback too, so a tap pays the cost now shown.
    /// </summary>
    public void Show(string time, bool isCoin, int cost, bool isOffered, Action onReduce)
    {
        this.onReduce = onReduce;
        timeLabel.Text = time;
        priceIcon.SpriteName = isCoin ? "Icon/coin" : "Icon/crystal";
        costLabel.Text = $"{cost:N0}";
        reduceButton.Enabled = isOffered;
        disabledNote.SetActive(!isOffered);
    }

    public void OnReduceButtonClicked() => onReduce?.Invoke();
}
