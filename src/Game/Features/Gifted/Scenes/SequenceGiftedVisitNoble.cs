/*
 * Lets the noble walk in and speak, then asks the server for the presents. Only if the user's
 * model says that they were received are they listed, booked and animated, while the noble walks
 * off. Amounts and items come from the current event, not from the server's answer. Initialize
 * must supply the noble first.
 */
using System.Collections;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The prince has heard of the child, and brings presents. They are shown once the server has granted them.</summary>
public class SequenceGiftedVisitNoble : GiftedSequence
{
    /// <summary>The player sees the new numbers before they fade.</summary>
    private const float lastLookSeconds = 2;

    private NpcAvatarControl noble = null!;

    public void Initialize(NpcAvatarControl noble) => this.noble = noble;

    protected override IEnumerator Flow()
    {
        yield return Watch(EntryNoble(), BreathSeconds);
        yield return ShowSlideWindow();
        yield return ReceiveVisitReward();
        // A refusal is shown by Ask and does not stop Flow, so the model decides whether there is
        // anything to hand out.
        if (Game.User.Gifted.IsVisitRewardReceived)
        {
            yield return ShowRewardList(EvtGifted.Current);
            yield return Watch(LeaveAndReceive(EvtGifted.Current));
        }
    }

    /// <summary>
    /// Entries without a master item are left out. The list, the booking and the icons all go
    /// through here, so they agree on what was given.
    /// </summary>
    private static IEnumerable<EvtGiftedPrince2Item> ItemsOf(EvtGifted evt) => evt.Prince2Items.Where(static item => item.MstItem is not null);

    private static IEnumerator ShowRewardList(EvtGifted evt) => Gone(ItemListWindow.Generate(
        [MstItemAndAmount.CoinDummy(evt.Prince2Money), MstItemAndAmount.CrystalDummy(evt.Prince2Crystal), .. ItemsOf(evt).Select(static item => new MstItemAndAmount(item.MstItem, item.Amount))],
        showZero: false,
        Localization.Get("Gifted.VisitNoble.ReceiveReward")));

    private static IEnumerator ReceiveReward(EvtGifted evt)
    {
        var icons = IconLauncher.Instance;
        foreach (var item in ItemsOf(evt))
        {
            // Booked before any icon flies, so the items do not depend on the animation.
            Game.User.Items.ObtainItem(item.mstItemId, item.Amount);
        }

        icons.CreateHomingProductIcons([.. ItemsOf(evt).Select(static item => new IconLauncher.HomingProductIconInfo(default, item.MstItem, item.Amount))], 0.2f);
        var purse = IngameController.IngamePanel!.Normal.Status;
        yield return Await(shown => purse.ShowCurrency().Done(_ => shown()));
        // Money and crystals are skipped at zero. For crystals the scene waits for the arrival,
        // for money just 0.2 seconds.
        if (evt.Prince2Money > 0)
        {
            IngameController.ObtainMoneyWithHomingIcon(evt.Prince2Money, default);
            yield return new WaitForSeconds(0.2f);
        }

        if (evt.Prince2Crystal > 0)
        {
            yield return Await(arrived => IngameController.ObtainCrystalWithHomingIcon(evt.Prince2Crystal, default).onArrived += _ => arrived());
        }

        // Keeps the purse open for a moment, since HideCurrency follows at once.
        yield return new WaitForSeconds(lastLookSeconds);
        yield return Await(hidden => purse.HideCurrency().Done(_ => hidden()));
    }

    private static IEnumerator ShowSlideWindow() => Slides(static window => window.InitializeForVisit());

    private IEnumerator EntryNoble() => Await(arrived => noble.WalkToTarget(MoveEndPos, arrived));

    private IEnumerator ReceiveVisitReward() => Ask(GiftedAction.ReceiveVisitReward(), static _ => { });

    private IEnumerator LeaveNoble() => Leave(noble);

    private IEnumerator LeaveAndReceive(EvtGifted evt)
    {
        // Started without yielding, so that the walk and the rewards overlap. The last yield makes
        // the scene wait for both: rewards that take 3 seconds leave about 2 of the walk's 5.
        var leaving = StartRoutine(LeaveNoble());
        yield return ReceiveReward(evt);
        yield return leaving;
    }
}
