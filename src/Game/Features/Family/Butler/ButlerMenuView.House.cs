/*
 * Offers to extend the bonus room of the house for a chosen period, free or for crystals.
 * CollectOptions builds the offers from the configured rules and the current status, and
 * OnMyHouseBonusExpansionFlow shows them or lets the butler refuse. OnExpandSelect asks for
 * confirmation and sends the request, after which OnUpdateSuccess or OnUpdateConflict closes the
 * windows that are still open.
 */
using System.Numerics;
using Marrowby.Engine;
using Status = Marrowby.ButlerMenuButton.BonusExpansionStatus;

namespace Marrowby;

// The butler lends the family a room for some days, so that more people can live in the house.
public partial class ButlerMenuView
{
    /// <summary>
    /// HouseText puts this before its key, so "Comment" is looked up as
    /// "ButlerMenuView.MyHouseExpansion.Comment".
    /// </summary>
    private const string houseTexts = "ButlerMenuView.MyHouseExpansion.";

    /// <summary>The first offer is for players who never had one. Renewing early costs less, but can't reach too far ahead.</summary>
    public static List<AvatarPeriodOption> CollectOptions()
    {
        var (rules, status, now) = (Game.Config.HouseBonusExpansion, ButlerMenuButton.MyHouseBonusExpansionStatus, GameTime.Now);
        // FirstTime offers only the first rule, Start the others at full price. Any other status
        // gets the early price and needs HouseExpandUntil to be set. There an option is enabled
        // only if the new end stays before the limit: with a maxPeriod of 30 and a period of 7, 20
        // days left give 27 and pass, while 23 days left give 30 and fail.
        List<AvatarPeriodOption> options = status == Status.FirstTime
            ? [new(rules.options[0].category, rules.options[0].period, rules.options[0].crystal, true)]
            : [.. rules.options.Skip(1).Select(option => status == Status.Start
                ? new AvatarPeriodOption(option.category, option.period, option.crystal, true)
                : new AvatarPeriodOption(
                    option.category,
                    option.period,
                    CrystalCalculator.EarlyRenewal(option.crystal, rules.earlyRenewalDiscountRate),
                    Game.User.HouseExpandUntil!.Value.AddDays(option.period) < now.AddDays(rules.maxPeriod)))];
        // Disabled options stay in the list beside an enabled one. If none is enabled the list is
        // empty, which the caller takes as the sign to refuse.
        return options.Exists(static option => option.isEnabled) ? options : [];
    }

    private static string HouseText(string key) => Localization.Get(houseTexts + key);

    private void OnMyHouseBonusExpansionFlow()
    {
        var (options, status) = (CollectOptions(), ButlerMenuButton.MyHouseBonusExpansionStatus);
        if (options.Count == 0)
        {
            ButlerMessagePopup.Generate(HouseText("Hate.Comment"), AnimationRequest.Avatar.Hate("Unwilling"), null, HouseText("Hate.Message"));
            return;
        }

        var window = AvatarPeriodWindow.Generate(
            DummyAvatarModelFactory.Butler(),
            HouseText(status == Status.FirstTime ? "FirstTime.Comment" : "Comment"),
            string.Format(HouseText("Message"), Game.Config.HouseBonusExpansion.amount),
            options,
            AnimationRequest.Avatar.Hate("Sweat"),
            selectWithClose: false);
        // The window reports only an id, so the option is found again in the list it was given.
        // Only Continue counts as a renewal.
        window.onSelect = (_, id) => OnExpandSelect(window, options.Find(option => option.id == id)!, status == Status.Continue);
    }

    private void OnExpandSelect(AvatarPeriodWindow periodWindow, AvatarPeriodOption option, bool isRenewal)
    {
        // An option that costs nothing needs a plain yes or no, and is never sent as a renewal.
        if (option.needCrystal < 1)
        {
            ConfirmWindow.GenerateYesNo(HouseText("FirstTime.Confirm.Message")).onOK = _ =>
                Game.User.HouseBonusExpand(option.id, false).WithLock().AddTo(this).Done(_ => OnUpdateSuccess(periodWindow));
            return;
        }

        var crystalWindow = UseDiamondWindow.GenerateYesNo(HouseText("UseDiamondWindow.Message"), option.needCrystal);
        crystalWindow.onUseCrystal = apply => Game.User.HouseBonusExpand(option.id, isRenewal).WithLock().AddTo(this)
            .Done(_ =>
            {
                apply(option.needCrystal, Vector3.Zero);
                OnUpdateSuccess(periodWindow);
            })
            .Conflict(message => OnUpdateConflict(message, periodWindow, crystalWindow));
    }

    private void OnUpdateSuccess(AvatarPeriodWindow periodWindow)
    {
        // The period window doesn't close on selection, so it has to be closed here, before the
        // list of avatars is presented.
        periodWindow.Close();
        CloseNavigationUI();
        UIManager.Instance.PresentUI<AvatarListWindow>(static list => list.EventSkip = list.BonusExpand = true);
        IngameController.IngamePanel?.Normal.Status.UpdateAvatarLabel();
    }

    /// <summary>
    /// The windows stay until the player has dismissed the message, then close in the reverse of
    /// the order in which they were opened.
    /// </summary>
    private void OnUpdateConflict(string message, AvatarPeriodWindow periodWindow, UseDiamondWindow crystalWindow) => ConfirmWindow.GenerateOK(message).OnDisappeared = () =>
    {
        crystalWindow.Close();
        periodWindow.Close();
        CloseNavigationUI();
    };
}
